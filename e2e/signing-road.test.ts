import { readFile } from 'node:fs/promises'
import { pdfPaper } from '../platform/world/esign/paper'
import { middleOfText } from '../platform/world/esign/readPaper'
import { button, dialogButton, expect, fill, open, saveAndLeave, section, signedIn, test } from './app'
import { device } from './device'
import { dragFinger } from './finger'
import { submit } from './forms'

/** Where the fingers put the stamps on the second page, in points. */
const places = { 房东: [130, 640], 经纪人: [430, 300] }

test('from a template with dragged stamps a deal gets its contract, all parties sign, and the stamps sit where they were put', async ({ page, browser, platform }) => {
  const { companyId } = await signedIn(page.context(), platform)
  const { deals, esignContracts } = platform.world
  const deal = deals.all.find((each) => each.companyId === companyId && each.status === 'REVIEWED' && esignContracts.summary(each.id).status === 'NONE')!

  await open(page, 'pages/workspace/esign-manage/template/list')
  await button(page, '新建模版').click()
  await fill(page, '如：三方居间合同', '两页合同')
  const asked = page.waitForEvent('filechooser')
  await page.getByText('上传文件', { exact: true }).click()
  await (await asked).setFiles({ name: '合同.pdf', mimeType: 'application/pdf', buffer: pdfPaper([['居间合同'], ['签署页']]) })
  await expect(page.locator('.file')).toHaveText('合同.pdf')
  for (const [role, [signX, signY]] of Object.entries(places)) {
    const signer = page.locator('.signer-card').nth(role === '房东' ? 0 : 2)
    await signer.getByText('坐标', { exact: true }).click()
    await button(page, '在 PDF 上选位置').last().click()
    await expect(page.getByText('1 / 2 · 本页 0 个 · 共 0 个')).toBeVisible()
    await page.getByText('下一页').click()
    await expect(page.getByText('2 / 2 · 本页 0 个 · 共 0 个')).toBeVisible()
    const canvas = page.locator('.stamped-pdf canvas')
    const marker = page.locator('.stamp-marker')
    // A tap that follows another one at once is taken for a double tap.
    await expect(async () => {
      if (!(await marker.count())) await canvas.tap({ position: { x: 60, y: 60 } })
      await expect(marker).toHaveText('章1', { timeout: 1500 })
    }).toPass()
    // Sooner it would be a double tap, after which the browser swallows the next one.
    await page.waitForTimeout(400)
    const { x, y, width, height } = (await canvas.boundingBox())!
    await dragFinger(page, { x: x + 60, y: y + 60 }, { x: x + (signX / 595) * width, y: y + (signY / 842) * height })
    await saveAndLeave(page, () => button(page, '确认选点').click())
    await expect(signer).toContainText(`第2页 (${signX}, ${signY}) 大小120`)
  }
  await saveAndLeave(page, () => submit(page))
  const template = page.locator('.template', { hasText: '两页合同' })
  await template.getByText('启用').click()
  await dialogButton(page, '确定').click()
  await expect(template.locator('.tag')).toHaveText('启用')

  await open(page, 'pages/workspace/deal-manage/detail', { id: deal.id })
  await button(page, '线上签约').click()
  await page.locator('.dialog:visible .wd-button').last().click()
  await page.locator('.wd-action-sheet:visible').getByText('两页合同').click()

  const signer = (role: string) => page.locator('.signer-row', { hasText: role })
  for (const role of ['房东', '购房客户']) {
    // The same call is refused for two seconds.
    await expect(async () => {
      await signer(role).locator('.wd-button', { hasText: '分享' }).click()
      await page.getByText('复制签署链接').click()
      await expect(page.getByText('链接已复制')).toBeVisible({ timeout: 1000 })
    }).toPass()
    const [link] = (await device(page).calls('clipboard.copy')).at(-1) as [string]
    const elsewhere = await (await browser.newContext()).newPage()
    await elsewhere.goto(link)
    await elsewhere.getByText('同意并签署').click()
    await expect(elsewhere.getByText('您已完成签署')).toBeVisible()
    await elsewhere.context().close()
  }
  await expect(signer('经纪人').getByText('分享')).toHaveCount(0)
  const paper = page.frameLocator('iframe')
  await expect(async () => {
    await signer('经纪人').locator('.wd-button', { hasText: '签署' }).click()
    await expect(paper.getByText('同意并签署')).toBeVisible({ timeout: 1000 })
  }).toPass()
  await paper.getByText('同意并签署').click()
  await expect(paper.getByText('您已完成签署')).toBeVisible()
  await page.goBack()
  await expect(page.locator('.signer-row').getByText('已签署')).toHaveCount(3)
  await page.goBack()
  await expect(section(page, '三方电子合同')).toContainText('已完成')

  await open(page, 'pages/workspace/esign-manage/completed/list')
  await fill(page, '合同编号 / 成交单号 / 房屋标的', ` ${deal.reportCode} `)
  await page.getByText('搜索', { exact: true }).click()
  await expect(page.locator('.completed-contract')).toHaveCount(1)
  const download = page.waitForEvent('download')
  await page.getByText('下载', { exact: true }).click()
  const signed = await readFile(await (await download).path())
  expect(await middleOfText(signed, 2, deal.ownerName)).toEqual(places.房东)
  // The seal's name stands below its middle.
  const [sealX, sealY] = places.经纪人
  expect(await middleOfText(signed, 2, '合同专用章')).toEqual([sealX, sealY + 32])
})
