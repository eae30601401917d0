import type { Page } from '@playwright/test'
import { expect, open, signedIn, test } from './app'

const ASSISTANT = 'pages/chat/conversation/ai-chat'
const entry = (page: Page) => page.locator('.inbox-row:visible').filter({ hasText: 'AI助手' })
const field = (page: Page) => page.locator('.ai-chat textarea')
const button = (page: Page) => page.locator('.ai-chat .send')
const said = (page: Page) => page.locator('.ai-chat .bubble')

async function ask(page: Page, question: string) {
  await field(page).fill(question)
  await button(page).click()
}

test('the conversation survives a restart, and is another one in the other company', async ({ page, context, platform }) => {
  const { userId, companyId } = await signedIn(context, platform)
  const other = platform.world.organisation.companiesOf(userId).find((each) => each.companyId !== companyId)!
  await open(page, ASSISTANT)
  await expect(page.getByText('你好，我是Mirelda')).toBeVisible()
  await ask(page, '公司有几套两室的房子？')
  await expect(said(page)).toHaveText(['公司有几套两室的房子？', /^2室的在售房源有[1-9]\d*套，总价\d/])
  await field(page).fill('还有')
  const conversation = await said(page).allTextContents()
  // What is typed is written a moment later.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('chatDrafts'))).toContain('还有')
  await page.reload()
  await expect(said(page)).toHaveText(conversation)
  await expect(field(page)).toHaveValue('还有')

  await open(page, 'pages/house/index')
  await page.getByLabel('菜单').click()
  await page.locator('.menu:visible').getByText(other.companyName!).click()
  await entry(page).click()
  await expect(page.getByText('你好，我是Mirelda')).toBeVisible()
  await expect(field(page)).toHaveValue('')

  const company = platform.world.organisation.company(other.companyId)!
  company.aiAssistantFlag = 0
  await page.evaluate(() => {
    const record = JSON.parse(localStorage.getItem('companyInfo')!)
    localStorage.setItem('companyInfo', JSON.stringify({ ...record, data: { ...record.data, aiAssistantFlag: 0 } }))
  })
  await page.reload()
  await expect(page.getByText('当前公司未开启AI助手')).toBeVisible()
  await expect(page).toHaveURL(/pages\/chat\/index/)
  await expect(entry(page)).toHaveCount(0)
})

test('an answer after 15 seconds joins its conversation, also when the page was left', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  let answer = () => {}
  const thought = new Promise<void>((resolve) => (answer = resolve))
  await context.route('**/ai/aiAssistant', (route) => thought.then(() => route.continue()))
  await page.clock.install()
  await open(page, 'pages/chat/index')
  await entry(page).click()
  await ask(page, '吴中区有什么房子？')
  await expect(page.getByText('AI正在思考...')).toBeVisible()
  await page.locator('.ai-chat').getByLabel('返回').click()
  await expect(page.locator('.ai-chat')).toHaveCount(0)
  await page.clock.fastForward(15_000)
  await Promise.all([page.waitForResponse('**/ai/aiAssistant'), answer()])
  await entry(page).click()
  await expect(said(page)).toHaveText(['吴中区有什么房子？', /^吴中区的在售房源有/])
})

test('a failed question stays, and the next tap asks it again', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  await open(page, ASSISTANT)
  await field(page).fill('有300万以内的吗？')
  for (const kind of ['drop', 'refuse'] as const) {
    platform.faults.add({ path: 'aiAssistant', kind, times: 1 })
    await button(page).click()
    await expect(page.locator('uni-toast')).toHaveText('AI请求失败')
    await expect(said(page)).toHaveText(['有300万以内的吗？'])
    await expect(field(page)).toHaveValue('有300万以内的吗？')
    await expect(page.locator('uni-toast')).toBeHidden()
  }
  await button(page).click()
  await expect(said(page)).toHaveText(['有300万以内的吗？', /^300万以内的在售房源有/])
  await expect(field(page)).toHaveValue('')
})

test('a recommended house fits the words and opens; without one the assistant says so', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  await open(page, ASSISTANT)
  const recommend = async (wish: string) => {
    await page.getByText('系统房源推荐').click()
    await ask(page, wish)
  }
  platform.faults.add({ path: 'aiRecommendHouse', kind: 'drop', times: 1 })
  await recommend('5万以内的别墅')
  await expect(page.getByText('推荐失败')).toBeVisible()
  await expect(field(page)).toHaveValue('5万以内的别墅')
  await recommend('5万以内的别墅')
  await expect(said(page)).toHaveText(['暂时没有符合要求的房源，换个条件试试吧。'])
  await expect(field(page)).toHaveValue('')
  await recommend('两室，200-400万')
  const card = page.locator('.ai-chat .card')
  await expect(card).toContainText('2室')
  expect(Number(/(\d+)万/.exec((await card.textContent())!)![1])).toBeGreaterThanOrEqual(200)
  await expect(button(page)).toHaveText('发送')
  await card.click()
  await expect(page).toHaveURL(/house-detail2\/(received|include)\?id=\d+&type=/)
})
