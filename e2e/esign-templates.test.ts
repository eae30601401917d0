import type { Page } from '@playwright/test'
import { pdfPaper } from '../platform/world/esign/paper'
import { button, dialogButton, expect, field, fill, open, saveAndLeave, section, signedIn, test } from './app'
import { dragFinger } from './finger'
import { saveAtLast, submit } from './forms'

const pages = 'pages/workspace/esign-manage/template'
const paper = (count: number) => pdfPaper(Array.from({ length: count }, (_, index) => [`第${index + 1}页`, '甲方签字']))

async function upload(page: Page, name: string, buffer: Buffer) {
  const asked = page.waitForEvent('filechooser')
  await page.getByText('上传文件', { exact: true }).click()
  await (await asked).setFiles({ name, mimeType: 'application/octet-stream', buffer })
}

const signer = (page: Page, place: number) => page.locator('.signer-card').nth(place)

test.beforeEach(async ({ context, platform }) => void (await signedIn(context, platform)))

test('a template is made from a PDF, with a stamp that a finger drags into place', async ({ page, platform }) => {
  const { all } = platform.world.esignTemplates
  const before = all.length
  await open(page, `${pages}/list`)
  await button(page, '新建模版').click()
  await submit(page)
  await expect(page.getByText('请填写模版名称').first()).toBeVisible()
  await fill(page, '如：三方居间合同', '两页合同')

  await signer(page, 0).getByText('坐标', { exact: true }).click()
  await upload(page, '合同.PDF', paper(2))
  await dialogButton(page, '去选点').click()
  const canvas = page.locator('.stamped-pdf canvas')
  await expect(page.getByText('1 / 2 · 本页 0 个 · 共 0 个')).toBeVisible()
  await button(page, '确认选点').click()
  await expect(page.getByText('请先点击 PDF 放置签章位置')).toBeVisible()
  await page.getByText('下一页').click()
  await expect(page.getByText('2 / 2 · 本页 0 个 · 共 0 个')).toBeVisible()

  await canvas.tap({ position: { x: 117, y: 234 } })
  const marker = page.locator('.stamp-marker')
  await expect(marker).toHaveText('章1')
  const box = (await canvas.boundingBox())!
  const at = (x: number, y: number) => ({ x: box.x + x, y: box.y + y })
  await dragFinger(page, at(117, 234), at(250, 300))
  await expect(page.getByText('2 / 2 · 本页 1 个 · 共 1 个')).toBeVisible()
  await button(page, '确认选点').click()

  const place = { pageNo: 2, signX: Math.round((250 / box.width) * 595), signY: Math.round((300 / box.height) * 842), size: 120 }
  await expect(signer(page, 0)).toContainText(`第2页 (${place.signX}, ${place.signY}) 大小120`)

  await saveAtLast(page, platform, 'template/save', '启用后才能用于签约')

  const row = page.locator('.template', { hasText: '两页合同' })
  await expect(row).toContainText('成交三方 · 签署方 3 人 · 无序签')
  expect(all).toHaveLength(before + 1)
  expect(all[0]).toMatchObject({ name: '两页合同', fileSuffix: 'pdf', status: 'DISABLED' })
  expect(JSON.parse(all[0].signers[0].areasJson)).toEqual([place])
  expect(JSON.parse(all[0].signers[2].keywordsJson)).toEqual([{ keyword: '丙方盖章', move: '0' }])

  await row.getByText('启用').click()
  await dialogButton(page, '确定').click()
  await expect(row.locator('.tag')).toHaveText('启用')
  expect(all[0].status).toBe('ENABLED')
})

test('a template saved untouched stays the same, and one that did not load cannot be saved', async ({ page, platform }) => {
  const { all } = platform.world.esignTemplates
  // More than the form shows.
  all[2].signers[0].keywordsJson = JSON.stringify([{ keyword: '甲方签字', move: '12' }, { keyword: '甲方盖章', move: '0' }])
  const before = structuredClone(all)
  platform.faults.add({ path: 'template/get', kind: 'drop', times: 1 })
  for (const { id, name } of before) {
    await open(page, `${pages}/list`)
    await page.locator('.template', { hasText: name }).getByText('编辑').click()
    const failed = page.getByText('加载失败，点击重试')
    if (name === before[0].name) {
      await expect(failed).toBeVisible()
      await expect(button(page, '保存模版')).toHaveCount(0)
      await failed.click()
    }
    await expect(field(page, '如：三方居间合同')).toHaveValue(name)
    const saved = page.waitForRequest(/template\/save/)
    await submit(page)
    expect((await saved).postDataJSON().id).toBe(id)
    await expect(page).toHaveURL(/template\/list/)
    // The app takes no second save within two seconds.
    await page.reload()
  }
  expect(all).toEqual(before)
})

test('stamps are placed, counted, resized and taken back over several pages', async ({ page, platform }) => {
  const { files } = platform.world
  const fileUrl = files.url(files.add('application/pdf', paper(3)).fileId)
  platform.faults.add({ path: '/profile/', kind: 'error', times: 1 })
  await open(page, `${pages}/stamp-picker`, { fileUrl, signerIndex: 0, areas: [{ pageNo: 9, signX: 5, signY: 5 }], size: 120 })
  await page.getByText('PDF 加载失败，请确认文件可公开访问且为 PDF').click()
  await expect(page.getByText('1 / 3 · 本页 0 个 · 共 1 个')).toBeVisible()

  const canvas = page.locator('.stamped-pdf canvas')
  await canvas.tap({ position: { x: 100, y: 100 } })
  await canvas.tap({ position: { x: 250, y: 100 } })
  await expect(page.locator('.stamp-marker')).toHaveText(['章2', '章3'])
  await page.getByText('下一页').click()
  await expect(page.getByText('2 / 3 · 本页 0 个 · 共 3 个')).toBeVisible()
  await page.getByText('撤销').click()
  await expect(page.getByText('2 / 3 · 本页 0 个 · 共 2 个')).toBeVisible()
  await page.getByText('上一页').click()
  await expect(page.locator('.stamp-marker')).toHaveText(['章2'])
  await page.getByText('清除本页').click()
  await expect(page.getByText('1 / 3 · 本页 0 个 · 共 1 个')).toBeVisible()
})

test('documents are uploaded or linked, also from a page of another origin', async ({ page, platform }) => {
  await open(page, `${pages}/edit`, { bizType: 'AGREEMENT' })
  await expect(section(page, '签署方（2人）')).toBeVisible()
  await upload(page, '合同.pdf.txt', Buffer.from('text'))
  await expect(page.getByText('仅支持 pdf / doc / docx').first()).toBeVisible()
  platform.faults.add({ path: 'uploadAnonFile', kind: 'error', times: 1 })
  await upload(page, '合同.docx', Buffer.from('text'))
  await expect(page.getByText('上传响应解析失败')).toBeVisible()
  await upload(page, '合同.docx', Buffer.from('text'))
  await expect(page.locator('.file')).toHaveText('合同.docx')

  // One that lies on another server stays there.
  const link = 'https://example.com/contract.pdf'
  await page.getByText('粘贴链接').click()
  await field(page, link).fill(` ${link} `)
  await button(page, '确定').click()
  await expect(page.locator('.file')).toHaveText(link)
  await fill(page, '如：三方居间合同', '收房合同')
  await saveAndLeave(page, () => submit(page))
  expect(platform.world.esignTemplates.record(platform.world.esignTemplates.all[0])).toMatchObject({ fileUrl: link, fileSuffix: 'pdf', bizType: 'AGREEMENT' })

  const token = await page.evaluate(() => localStorage.getItem('token')!)
  await page.goto(platform.origin.replace('127.0.0.1', 'localhost'))
  const reply = await page.evaluate(async ([address, Authorization]) => {
    const body = new FormData()
    body.append('file', new File(['text'], 'a.doc'))
    return (await fetch(address, { method: 'POST', headers: { Authorization, cid: '100005' }, body })).json()
  }, [`${platform.origin}/prod-api/api/agent/common/uploadAnonFile`, token])
  expect(reply.code).toBe(200)
})
