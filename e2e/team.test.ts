import type { Page } from '@playwright/test'
import { button, expect, open, otherPhone, signedIn, test } from './app'
import { device } from './device'
import { untilRepeatable } from './forms'
import { readThrough } from './lists'

const AGENT = '13800000002'
const TEAM = 'pages/workspace/team-manage'
const said = (page: Page, text: string) => expect(page.locator('uni-toast').getByText(text)).toBeVisible()

test('an applicant is passed as trusted, counts in the statistics, and leaves both when removed', async ({ page, browser, context, contextOptions, platform }) => {
  const { team, organisation } = platform.world
  const { companyId } = await signedIn(context, platform)
  const applicant = organisation.person(team.applications.find((each) => each.companyId === companyId && each.approvalStatus === 'INIT')!.companyUserId)!
  const before = team.sizeOn(companyId!, new Date().toLocaleDateString('sv'))
  const figures = async () => {
    const statistics = await context.newPage()
    await open(statistics, `${TEAM}/datas`)
    await expect(statistics.locator('.number').first()).not.toHaveText('')
    const texts = await statistics.locator('.figure .number').allInnerTexts()
    await statistics.close()
    return texts
  }
  const [, joined, left] = (await figures()).map(Number)

  const decide = async (phone: Page, decision: string) => {
    await phone.locator('.application-row', { hasText: applicant.nickname }).locator('.wd-button').click()
    await button(phone, decision).click()
  }
  const agent = await otherPhone(browser, contextOptions, platform, AGENT)
  await open(agent, 'pages/workspace/team-approval/list')
  await decide(agent, '通过')
  await said(agent, '仅创建人和管理员有权限操作！')
  await expect(agent.locator('.application-row', { hasText: applicant.nickname })).toBeVisible()

  await open(page, 'pages/workspace/team-approval/list')
  await decide(page, '通过')
  await said(page, '已通过')
  await expect(page.locator('.application-row', { hasText: applicant.nickname })).toHaveCount(0)
  expect(await figures()).toEqual([before + 1, joined + 1, left].map(String))

  await open(agent, `${TEAM}/index`)
  await expect(agent.getByText(`团队管理(${before + 1}人)`)).toBeVisible()
  const member = (phone: Page) => phone.locator('.agent-item:visible', { hasText: applicant.nickname })
  await expect(member(agent)).toContainText('已信任')
  await member(agent).getByText('注册时间').click()
  await agent.locator('.bar-entry').click()
  await agent.getByText('关闭信任').click()
  await said(agent, '仅创建人和管理员有权限操作！')
  await expect(agent.locator('.seller-row:visible')).toContainText('已信任')

  await open(page, `${TEAM}/index`)
  await member(page).getByText('注册时间').click()
  await page.locator('.bar-entry').click()
  await page.getByText('关闭信任').click()
  await said(page, '已关闭信任')
  await expect(page.locator('.seller-row:visible')).toContainText('未信任')
  await page.locator('.bar-entry').click()
  await page.getByText('踢出团队').click()
  await expect(page.getByText(`团队管理(${before}人)`)).toBeVisible()
  await expect(member(page)).toHaveCount(0)
  expect(await figures()).toEqual([before, joined + 1, left + 1].map(String))
  await agent.context().close()
})

test('a new company finds a finished invitation; its own words and picture reach a colleague and what is shared', async ({ page, browser, context, contextOptions, platform }) => {
  const { organisation, savedForms } = platform.world
  const [founder, colleague] = organisation.membersOf(organisation.companies[3].companyId).map((each) => organisation.user(each.userId)!.phone)
  await signedIn(context, platform, founder)
  await open(page, `${TEAM}/sell-invite`)
  await expect(page.getByText('诚邀同城经纪人加入我们的联卖团队')).toBeVisible()
  expect(savedForms.of(organisation.companies[3].companyId, 'HOUSE_INVITE')).toHaveLength(1)

  const phone = await otherPhone(browser, contextOptions, platform, colleague)
  await page.getByText('编辑', { exact: true }).click()
  await expect(page.locator('.fc-upload img')).toHaveCount(7)
  await page.locator('.form-item', { hasText: '团队介绍' }).locator('textarea').fill('锦程欢迎您')
  await device(page).answer('album.choose', ['/static/house/house-no-img.png'])
  await page.getByText('上传照片').click()
  await page.locator('.fc-upload .remove').first().click()
  // The page has filed the invitation that it found finished.
  await untilRepeatable(page, 'saveAutocomplete')
  await button(page, '提交').click()
  await expect(page).toHaveURL(/sell-invite/)
  await expect(page.getByText('锦程欢迎您')).toBeVisible()

  await open(phone, `${TEAM}/sell-invite`)
  await expect(phone.getByText('锦程欢迎您')).toBeVisible()
  const [{ content }] = savedForms.of(organisation.companies[3].companyId, 'HOUSE_INVITE') as { content: { imgStrList: string[] } }[]
  expect(content.imgStrList).toHaveLength(7)
  await expect(phone.locator(`.picture-carousel img[src*="${content.imgStrList[6].split('/').at(-1)}"]`).first()).toBeAttached()
  await button(phone, '邀请经纪人').click()
  await expect(phone.locator('textarea').last()).toHaveValue(/邀请您加入团队：锦程欢迎您/)
  await phone.context().close()
})

test('of many waiting sheets all can be reached, and only what the platform accepts leaves the list', async ({ page, browser, context, contextOptions, platform }) => {
  const { expenses, organisation } = platform.world
  const { userId, companyId } = await signedIn(context, platform)
  const waiting = expenses.list(organisation.memberIn(userId, companyId)!, { outlayStatus: 'INIT' })
  const cards = (phone: Page) => phone.locator('.sheet-card')
  const decide = async (phone: Page, decision: string) => {
    await phone.getByText('支出审批').click()
    await cards(phone).filter({ hasText: waiting[0].reportCode }).locator('.wd-button').click()
    await phone.locator('.wd-action-sheet:visible').getByText(decision).click()
  }
  expect(waiting.length).toBeGreaterThan(20)

  const agent = await otherPhone(browser, contextOptions, platform, AGENT)
  await open(agent, 'pages/workspace/approval/list')
  await decide(agent, '驳回')
  await said(agent, '仅创建人和管理员有权限操作！')
  await expect(cards(agent).filter({ hasText: waiting[0].reportCode })).toBeVisible()

  await open(page, 'pages/workspace/approval/list')
  await decide(page, '通过')
  await said(page, '已通过')
  await expect(cards(page).filter({ hasText: waiting[1].reportCode })).toBeVisible()
  const codes = (await readThrough(page, '.name', cards(page))).map((text) => text.split(' | ')[1])
  expect(codes.sort()).toEqual(waiting.slice(1).map((each) => each.reportCode).sort())
  expect(waiting[0].outlayStatus).toBe('PAY')
  await agent.context().close()
})

test('figures that arrive leave the days alone that the user is turning to', async ({ page, context, platform }) => {
  const { id } = platform.world.houses.samples.complete
  await signedIn(context, platform)
  let answer = () => {}
  const isTurned = new Promise<void>((resolve) => (answer = resolve))
  await page.route('**/getHouseDataStats?*', (call) => isTurned.then(() => call.continue()))
  await open(page, `${TEAM}/sell-team`, { id })
  await page.getByText('时间范围').click()
  await page.locator('.day-range-selector .filter').click()
  const start = page.locator('.day-range-selector .end').first()
  const today = await start.innerText()
  await page.locator('.wheels .uni-picker-view-group').first().dispatchEvent('wheel', { deltaY: -100 })
  await expect(start).not.toHaveText(today)
  const turned = await start.innerText()
  answer()
  await expect(page.locator('.sell-item').first()).toBeAttached()
  await button(page, '确认').click()
  await expect(page.locator('.filter').getByText(`${turned}至${today}`)).toBeVisible()
})
