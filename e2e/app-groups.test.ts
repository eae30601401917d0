import type { Page } from '@playwright/test'
import { expect, open, otherPhone, signedIn, test } from './app'
import { dragFinger } from './finger'

const PHONE = '13800000001'
const names = (page: Page, area: string) => page.locator(`${area}:visible .name`)
const group = (title: string) => `.grid-card:has-text("${title}")`

/** Opens the editor of a group from the workspace, ready to arrange. */
async function arrange(page: Page, title: string) {
  await page.locator(group(title)).getByText('更多', { exact: true }).click()
  await page.getByLabel('编辑').click()
}

/** A finger carries an app to where another one, or an area, is. */
async function drag(page: Page, name: string, target: string) {
  const middle = async (part: string) => {
    const box = (await page.locator(`.drag-card:visible ${part}`).boundingBox())!
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 }
  }
  const [from, to] = [await middle(`.entry:has-text("${name}")`), await middle(target)]
  await dragFinger(page, from, to, () => expect(page.locator('.copy')).toHaveText(name))
}

test('a finger arranges the apps of a group, and two phones that arrange different groups both keep theirs', async ({ page, browser, context, contextOptions, platform }) => {
  await signedIn(context, platform, PHONE)
  const other = await otherPhone(browser, contextOptions, platform, PHONE)
  for (const each of [page, other]) {
    await open(each, 'pages/workspace/index')
    await expect(names(each, group('运营管理'))).toHaveCount(6)
  }

  await arrange(page, '运营管理')
  await drag(page, '审批管理', '.entry:has-text("成交管理")')
  await expect(names(page, '.selected')).toHaveText(['收房合同', '成交管理', '审批管理', '财务管理', '团队统计'])
  await drag(page, '考勤管理', '.entry:has-text("收房合同")')
  await drag(page, '团队统计', '.hidden')
  await page.getByLabel('移除财务管理').click()
  const arranged = ['收房合同', '成交管理', '审批管理', '考勤管理']
  await expect(names(page, '.selected')).toHaveText(arranged)
  await expect(names(page, '.hidden')).toHaveText(['财务管理', '日程管理', '汇报管理', '人事助手', '采购清单', '电子签约', '团队统计'])

  await arrange(other, '社交关系')
  await other.getByLabel('移除视频号').click()
  await other.getByText('保存', { exact: true }).click()
  await expect(other.getByText('保存成功')).toBeVisible()

  // Without a connection nothing is lost, and the next tap saves it.
  platform.faults.add({ path: 'getUserMenu', kind: 'drop', times: 1 })
  const save = page.getByText('保存', { exact: true })
  await save.click()
  await expect(page.getByText('保存失败，请重试')).toBeVisible()
  await expect(names(page, '.selected')).toHaveText(arranged)
  await save.click()
  await expect(page.getByText('保存成功')).toBeVisible()

  for (const each of [page, other]) {
    await each.getByLabel('返回').click()
    await expect(names(each, group('运营管理'))).toHaveText([...arranged, '更多'])
    await expect(names(each, group('社交关系'))).toHaveText(['房友圈', '营销笔记', '经纪人群', '更多'])
  }
  await page.reload()
  await expect(names(page, group('运营管理'))).toHaveText([...arranged, '更多'])
  await other.context().close()
})
