import { button, expect, memberOf, open, signedIn, test } from './app'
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
