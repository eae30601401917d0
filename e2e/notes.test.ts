import type { Page } from '@playwright/test'
import { button, dialogButton, expect, field, fill, open, otherPhone, signedIn, test, turnWheels } from './app'
import { device } from './device'
import { untilRepeatable } from './forms'
import { rows } from './lists'

const NOTES = 'pages/workspace/marketing/notes'
const PHOTO = '/static/house/house-no-img.png'
const place = { name: '东门岗亭,北侧', address: '狮山路18号&19号', latitude: 31.3, longitude: 120.6 }

const paper = (page: Page) => page.locator('.ql-editor:visible')
const cards = (page: Page) => page.locator('.note-row:visible')
const titles = (page: Page) => cards(page).locator('.title')
const tool = (page: Page, name: string) => page.locator('.editor-toolbar').getByLabel(name, { exact: true })
const tile = (page: Page, name: string) => page.locator('.editor-toolbar .icon-actions .action', { hasText: name })
const save = (page: Page) => page.locator('.editor-toolbar .save').click()

test.beforeEach(async ({ context, platform }) => void (await signedIn(context, platform)))

/** Ends what is typed so far with a new line, on which the next thing stands. */
async function type(page: Page, text: string) {
  await paper(page).click()
  await page.keyboard.press('Control+End')
  await page.keyboard.type(text)
}

test('a note with formats, pictures, a house and a place is one note however often it is saved, and others open what it shows', async ({ browser, contextOptions, page, platform }) => {
  const { marketingNotes, houses } = platform.world
  const before = marketingNotes.all.length
  await open(page, `${NOTES}/index`)
  await page.getByText('新增').click()
  await expect(page).toHaveTitle('新增笔记')
  await type(page, '本周主推')
  await save(page)
  await expect(page.getByText('请填写标题')).toBeVisible()
  expect(marketingNotes.all).toHaveLength(before)

  await fill(page, '请输入笔记标题', '周末一起看房')
  await paper(page).click()
  await page.keyboard.press('Control+A')
  await tool(page, '文字格式').click()
  await tool(page, '加粗').click()
  await expect(tool(page, '加粗')).toHaveClass(/active/)
  await type(page, '\n')
  await tool(page, '清单').click()
  await page.keyboard.type('带身份证\n\n')

  await device(page).answer('album.choose', [PHOTO, PHOTO])
  await tool(page, '插入').click()
  await tile(page, '相册').click()
  await expect(paper(page).locator('img')).toHaveCount(2)
  // A step back takes the last picture and no letter.
  await tool(page, '撤销').click()
  await expect(paper(page).locator('img')).toHaveCount(1)
  await expect(paper(page)).toContainText('本周主推')
  await tool(page, '重做').click()

  await tile(page, '二手房').click()
  await field(page, '请输入小区名称~').fill('星湖')
  await expect(rows(page).first()).toContainText('星湖')
  await button(page, '确定').click()
  await expect(page.getByText('请选择', { exact: true })).toBeVisible()
  await rows(page).first().click()
  await button(page, '确定').click()
  await expect(paper(page).locator('img')).toHaveCount(3)
  await device(page).answer('placeChooser.choose', place)
  await tile(page, '位置').click()
  await expect(paper(page).locator('img')).toHaveCount(4)

  await save(page)
  await expect(page.getByText('保存成功！')).toBeVisible()
  await untilRepeatable(page, 'saveArticle')
  await type(page, '周六九点集合')
  await save(page)
  await expect.poll(() => marketingNotes.all.at(-1)!.content).toContain('周六九点集合')
  expect(marketingNotes.all).toHaveLength(before + 1)

  const note = marketingNotes.all.at(-1)!
  expect(note).toMatchObject({ title: '周末一起看房', summaryCtx: expect.stringMatching(/^本周主推\n带身份证/) })
  expect(note.content).toContain('<strong>本周主推</strong>')
  expect(note.content).toContain('<ul data-checked="false"><li><strong>带身份证')
  expect(note.content).not.toMatch(/src="(?!http)/)
  expect(note.summaryImg).toBe(/src="([^"]+)/.exec(note.content)![1])
  const [, houseId] = /label=secondhand&amp;value=(\d+)/.exec(note.content)!
  expect(houses.find(houseId)).toBeTruthy()

  const other = await otherPhone(browser, contextOptions, platform, '13800000002')
  await open(other, `${NOTES}/view`, { id: note.id })
  await expect(other.getByText('阅读 1')).toBeVisible()
  await expect(button(other, '编辑笔记')).toHaveCount(0)
  const shown = other.locator('.body img')
  await shown.nth(3).click()
  await expect.poll(() => device(other).calls('placeChooser.open')).toEqual([[{ ...place, name: '东门岗亭，北侧' }]])
  await other.locator('.place-sheet .leave').click()
  await device(other).answer('album.preview', true)
  await shown.first().click()
  await expect.poll(() => device(other).calls('album.preview')).toEqual([[[expect.stringContaining('/profile/')]]])
  await shown.nth(2).click()
  await expect(other).toHaveURL(new RegExp(`detail/secondhand/index\\?id=${houseId}`))
  await other.context().close()

  await untilRepeatable(page, 'saveArticle')
  await page.getByLabel('更多').click()
  await page.getByText('添加标签').click()
  await turnWheels(page, '资讯')
  await expect(page.getByText('标签已选，保存笔记后生效')).toBeVisible()
  // A picture that is taken out is no cover any more.
  await paper(page).click()
  await page.keyboard.press('Control+A')
  await page.keyboard.type('改约下周')
  await save(page)
  await expect.poll(() => note).toMatchObject({ summaryCtx: expect.stringContaining('改约下周'), summaryImg: '', articleTags: '资讯' })
})

test('what others have put into a note runs neither where it is read nor where it is edited', async ({ page, platform }) => {
  const { all, add } = platform.world.marketingNotes
  const hostile = all.at(-1)!
  await open(page, `${NOTES}/index`)
  await page.getByText('热门笔记').click()
  await titles(page).getByText(hostile.title).click()
  for (const text of ['看完这篇再决定买不买。', '点此领取']) await page.locator('.body').getByText(text).click()

  const own = add({ ...hostile, id: '900001', userId: all[0].userId })
  await open(page, `${NOTES}/form`, { id: own.id })
  for (const text of ['看完这篇再决定买不买。', '点此领取']) await paper(page).getByText(text).click()
  await page.waitForTimeout(500)
  expect(await page.evaluate(() => 'hasRun' in window)).toBe(false)
})

test('without a connection nothing that was written or picked is lost, and a note that did not load is not overwritten', async ({ context, page, platform }) => {
  const { marketingNotes } = platform.world
  const [known] = marketingNotes.all
  const before = { ...known }
  platform.faults.add({ path: 'getArticle', kind: 'drop', times: 1 })
  await open(page, `${NOTES}/form`, { id: known.id })
  await expect(page.getByLabel('更多')).toHaveCount(0)
  await page.getByText('加载失败，点击重试').click()

  // Saved untouched, it stays as it was.
  await paper(page).getByText('客厅').click()
  await save(page)
  await expect(page.getByText('保存成功！')).toBeVisible()
  const { updateTime: _, ...facts } = marketingNotes.record(before as typeof known)
  expect(marketingNotes.record(known)).toMatchObject(facts)

  await untilRepeatable(page, 'saveArticle')
  await device(page).answer('album.choose', [PHOTO])
  await type(page, '下周降价')
  await context.setOffline(true)
  await tool(page, '插入').click()
  await tile(page, '拍照').click()
  await expect(page.getByText('1张图片未上传成功')).toBeVisible()
  await save(page)
  await expect(page.getByText('有文件未上传成功')).toBeVisible()
  await context.setOffline(false)
  await page.getByText('重试', { exact: true }).click()
  await expect(paper(page).locator('img')).toHaveCount(3)
  await context.setOffline(true)
  await save(page)
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  await expect(paper(page)).toContainText('下周降价')
  await context.setOffline(false)
  await save(page)
  await expect.poll(() => known.content).toContain('下周降价')

  await untilRepeatable(page, 'saveArticle')
  // A new note whose id the platform keeps to itself can't be saved a second time.
  marketingNotes.tellsId = false
  await open(page, `${NOTES}/index`)
  await page.getByText('新增').click()
  await fill(page, '请输入笔记标题', '新的一篇')
  await page.getByLabel('更多').click()
  await page.locator('.node-setting').getByText('保存笔记').click()
  await expect(titles(page).first()).toHaveText('新的一篇')
})

test('the list is filtered, searched to its end, and sets the kind and the cover of a note', async ({ context, page, platform }) => {
  const { marketingNotes: { all } } = platform.world
  await open(page, `${NOTES}/index`)
  await page.locator('.kind').getByText('政策').click()
  await expect(titles(page)).toHaveText(all.filter(({ articleTags, viewNum }) => articleTags === '政策' && viewNum < 100).map(({ title }) => title))
  await page.locator('.kind').getByText('全部').click()

  // On the second page of the platform's list.
  await page.getByLabel('搜索').click()
  await field(page, '请输入标题搜索').fill('契税')
  await expect(titles(page)).toHaveText(['契税调整后能省多少'])
  await page.locator('.list').tap({ position: { x: 200, y: 500 } })
  await expect(page.getByText('标题含“契税”的笔记')).toBeVisible()
  await expect(titles(page)).toHaveCount(1)
  await page.getByText('清除').click()
  await expect(titles(page).first()).toHaveText(all[0].title)

  // Meanwhile the note is written on. While that can't be read, nothing is saved over it.
  all[0].content += '<p>周六开放看房</p>'
  const { content, articleTags } = all[0]
  const settings = page.locator('.node-setting')
  await page.getByText('其他操作').first().click()
  await settings.getByText('编辑标签').click()
  platform.faults.add({ path: 'getArticle', kind: 'refuse', times: 1 })
  await turnWheels(page, '全部')
  await expect(page.getByText('设置未保存，是否重试？')).toBeVisible()
  expect(all[0]).toMatchObject({ content, articleTags })
  await dialogButton(page, '重试').click()
  await expect.poll(() => all[0].articleTags).toBe('')
  expect(all[0].content).toContain('周六开放看房')
  await untilRepeatable(page, 'saveArticle')

  await device(page).answer('album.choose', [PHOTO])
  await page.getByText('其他操作').first().click()
  await context.setOffline(true)
  const { summaryImg } = all[0]
  await settings.getByText('设置封面').click()
  await expect(page.getByText('图片未上传成功，是否重试？')).toBeVisible()
  expect(all[0].summaryImg).toBe(summaryImg)
  await context.setOffline(false)
  await dialogButton(page, '重试').click()
  await expect(page.getByText('设置成功')).toBeVisible()
  expect(all[0].summaryImg).not.toBe(summaryImg)
})
