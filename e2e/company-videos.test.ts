import type { Page } from '@playwright/test'
import { button, expect, fill, open, otherPhone, saveAndLeave, signedIn, test } from './app'
import { device } from './device'
import { submit } from './forms'

const LIST = 'pages/workspace/company-video/index'
const COLLEAGUE = '13800000002'

const card = (page: Page, title: string) => page.locator('.video-card:visible', { hasText: title })
const menu = async (page: Page, title: string, entry: string) => {
  await card(page, title).getByLabel('更多').click()
  await page.locator('.wd-action-sheet').getByText(entry, { exact: true }).click()
}

test('a new video reaches the company\'s list and its card, with a cover that has arrived', async ({ browser, page, context, contextOptions, platform }) => {
  platform.world.organisation.userByPhone('13800000001')!.profileHomepageWechatChannels = 'sphAnju'
  await signedIn(context, platform)
  await open(page, LIST)
  await page.locator('.add-button').click()
  await submit(page)
  for (const message of ['请填写视频ID', '请填写视频标题', '请上传视频封面']) await expect(page.getByText(message)).toBeVisible()
  await fill(page, '请输入视频ID', 'export/1')
  await fill(page, '请输入视频标题', '一二三四五六七八九十一二三四五六七八九十一二三四五')

  platform.faults.add({ path: '/api/user/common/uploadAnonFile', kind: 'refuse', message: '图片过大', times: 1 })
  await device(page).answer('album.choose', ['/static/house/house-no-img.png'])
  await page.getByText('点击上传').click()
  await expect(page.getByText('图片过大')).toBeVisible()
  await submit(page)
  await expect(page.getByText('有文件未上传成功')).toBeVisible()
  await page.getByText('全部重试').click()
  await expect(page.getByText('全部重试')).toHaveCount(0)
  await context.setOffline(true)
  await submit(page)
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  await context.setOffline(false)
  await saveAndLeave(page, () => submit(page))

  const title = '一二三四五六七八九十一二三四五六七八九十一二三四'
  await expect(card(page, title)).toHaveCount(1)
  const colleague = await otherPhone(browser, contextOptions, platform, COLLEAGUE)
  await open(colleague, LIST)
  await expect(card(colleague, title)).toBeVisible()
  await expect(card(colleague, title).getByLabel('更多')).toHaveCount(0)
  await open(colleague, 'pages/workspace/company-card/index')
  await expect(colleague.locator('.video-grid .video', { hasText: title })).toBeVisible()
  expect(platform.world.companyVideos.all).toContainEqual(expect.objectContaining({ title, feedId: 'sphAnju', finderUserName: 'export/1' }))
})

test('a video that is opened and saved stays as it was, and can\'t be saved before it has loaded', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  const { companyVideos } = platform.world
  const [video] = companyVideos.all
  const before = { ...video }
  await open(page, LIST)
  platform.faults.add({ path: 'getCompanyVideo', kind: 'drop', times: 1 })
  await menu(page, video.title, '编辑')
  await expect(page.locator('.fixed-bottom-bar:visible')).toHaveCount(0)
  await page.getByText('加载失败，点击重试').click()
  await saveAndLeave(page, () => submit(page))
  expect(video).toEqual(before)
})

test('after a deletion the user scrolls past every other video', async ({ page, context, platform }) => {
  const { userId, companyId } = await signedIn(context, platform)
  const { companyVideos, organisation } = platform.world
  const [sample] = companyVideos.all
  const { id: publishCompanyUserId } = organisation.memberIn(userId, companyId!)!
  for (let number = 25; number > 0; number--) companyVideos.add({ ...sample, isTop: 0, publishCompanyUserId, title: `第${number}条` })
  await open(page, LIST)
  await menu(page, '第3条', '删除')
  platform.faults.add({ path: 'deleteCompanyVideo', kind: 'refuse', message: '系统繁忙', times: 1 })
  await button(page, '删除').click()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await button(page, '删除').click()
  await expect(card(page, '第3条')).toHaveCount(0)
  const end = page.getByText('没有更多了')
  await expect(async () => {
    await page.mouse.wheel(0, 3000)
    await expect(end).toBeVisible({ timeout: 300 })
  }).toPass()
  const titles = await page.locator('.video-card .title').allInnerTexts()
  expect(titles.sort()).toEqual(companyVideos.of(companyId!).map((each) => each.title).sort())
})
