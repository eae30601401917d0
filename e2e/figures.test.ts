import { button, expect, leaveAndReturn, memberOf, open, signedIn, test } from './app'
import { pushWheel } from './finger'
import { asked } from './lists'

test('the figures are those of the scope and the period that stand above them', async ({ page, context, platform }) => {
  const { organisation, houses, houseLogs } = platform.world
  const chen = organisation.member(memberOf(platform, '13800000002'))!
  const department = organisation.department(chen.orgId)!
  const { userId, companyId } = await signedIn(context, platform)
  const { orgId } = organisation.memberIn(userId, companyId)!
  const nobody = { storeId: '', orgId: '', userId: '' }
  const shares = page.locator('.figure').first()

  expect(await asked(page, () => open(page, 'pages/chat/record/index'), 'getDataSummary')).toEqual({ ...nobody, orgId, dayNum: 1 })
  await expect(shares).toContainText(/\d/)
  const week = () => page.getByText('周', { exact: true })
  platform.faults.add({ path: 'getDataSummary', kind: 'drop', times: 1 })
  await week().click()
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  await expect(page.locator('.chosen')).toHaveText('日')

  // The members of a row that is no longer open come late.
  await page.getByText('切换').click()
  platform.faults.add({ path: 'getStore', kind: 'slow', times: 1 })
  const row = (name: string) => page.locator('.scope:visible').filter({ hasText: name })
  await row('湖西旗舰店').click()
  await row(department.orgName).click()
  const people = organisation.membersOf(companyId).filter((each) => each.orgId === department.id)
  await expect(page.locator('.contact-card')).toHaveCount(people.length)
  expect(await asked(page, () => page.locator('.contact-card').filter({ hasText: '陈宇' }).click(), 'getDataSummary'))
    .toEqual({ ...nobody, userId: chen.id, dayNum: 1 })
  await expect(page.locator('.scope .name')).toHaveText('陈宇')

  const before = parseInt(await shares.innerText(), 10)
  houseLogs.add(houses.samples.complete.id, 'SHARE', chen.id)
  houseLogs.add(houses.samples.complete.id, 'SHARE', organisation.memberIn(userId, companyId)!.id)
  await week().click()
  await expect(page.locator('.chosen')).toHaveText('周')
  await page.getByText('日', { exact: true }).click()
  await expect(shares).toHaveText(`${before + 1}分享次数`)

  // Nothing tapped: the user's own store.
  await page.getByText('切换').click()
  await expect(row('湖西旗舰店')).toBeVisible()
  const { storeId } = organisation.memberIn(userId, companyId)!
  expect(await asked(page, () => button(page, '确定').click(), 'getDataSummary')).toEqual({ ...nobody, storeId, dayNum: 1 })
})

test('days on the wheels count once they are confirmed, and not when they were given up', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  await open(page, 'pages/workspace/main-data/index')
  const section = page.locator('.figure-section').first()
  const wheels = page.locator('.day-range-selector .wheels')
  const year = wheels.locator('.uni-picker-view-group').first()
  const today = new Date().toLocaleDateString('sv')

  await section.getByText('筛选周期').click()
  await page.locator('.day-range-selector .filter').click()
  await year.dispatchEvent('wheel', { deltaY: -100 })
  await expect(page.locator('.day-range-selector .end').first()).not.toHaveText(today)
  await page.getByLabel('关闭').click()
  await section.getByText('筛选周期').click()
  await expect(wheels).toHaveCount(0)
  await button(page, '确认').click()
  await expect(page.locator('.wd-popup:visible')).toHaveCount(0)
  expect(await asked(page, () => page.locator('.indicator').first().click(), 'getMarketData'))
    .toEqual({ startTime: `${today} 00:00:00`, endTime: `${today} 23:59:59` })

  const turnYear = async () => {
    await section.getByText('筛选周期').click()
    await page.locator('.day-range-selector .filter').click()
    await button(page, '确认').click({ trial: true })
    await pushWheel(page, year)
  }
  await turnYear()
  await page.locator('.sheet:visible').evaluate((sheet) => {
    const tap = (target: string) => sheet.querySelector<HTMLElement>(target)!.click()
    tap('.foot .wd-button')
    setTimeout(() => tap('[aria-label=关闭]'), 150)
  })
  await expect(page.locator('.wd-popup:visible')).toHaveCount(0)
  await expect(section.locator('.period')).toContainText(`${today}至`)
  await turnYear()
  await button(page, '确认').click()
  // Whoever is in a hurry goes on with the page already.
  await page.touchscreen.tap(195, 90)
  await expect(page.locator('.wd-popup:visible')).toHaveCount(0)
  await expect(section.locator('.period')).not.toContainText(`${today}至`)
})

test('a page that stayed open over night goes on with today, and no figures are drawn for days to come', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  const now = Date.now()
  const [yesterday, today] = [now - 86_400_000, now].map((time) => new Date(time).toLocaleDateString('sv'))
  const period = page.locator('.figure-section .period')
  await page.clock.install({ time: now - 86_400_000 })
  await open(page, 'pages/workspace/main-data/index')
  await expect(period.first()).toHaveText(`${yesterday}至${yesterday}`)
  const choose = async (section: number, preset: string) => {
    await page.getByText('筛选周期').locator('visible=true').nth(section).click()
    await page.locator('.preset:visible', { hasText: preset }).click()
    await button(page, '确认').click()
    await expect(page.locator('.wd-popup:visible')).toHaveCount(0)
  }
  await choose(0, '近30天')

  await page.clock.setSystemTime(now)
  // A phone that wakes up has no network yet.
  platform.faults.add({ path: 'getMarketDailyData', kind: 'drop', times: 1 })
  await leaveAndReturn(page)
  await expect(period.last()).toHaveText(new RegExp(`至${today}$`))
  await expect(page.getByText('后端接口连接异常')).toHaveCount(0)
  await choose(0, '今日')
  await expect(period.first()).toHaveText(`${today}至${today}`)
  await choose(1, '本月')
  await expect(page.locator('.chart .title').first()).toHaveText(today.slice(5))
})
