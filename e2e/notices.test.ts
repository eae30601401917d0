/*
 * Runs three browser tests of the notices in the chat against the fake platform, reading and
 * changing `platform.world` directly while the pages are driven by hand. Expected badge numbers
 * are taken from the world's own lists instead of being written down, so the seeded notices may
 * change without breaking them. The first test needs a second signed-in phone, because the notice
 * arises from what a colleague does.
 */
import { button, expect, memberOf, open, otherPhone, signedIn, test } from './app'

test('the agent of a house reads who opened its door, and gets to the house; what was read no longer counts', async ({ page, context, platform, browser, contextOptions }) => {
  const { notices, houses: { samples: { complete } } } = platform.world
  const own = memberOf(platform, '13800000001')
  await signedIn(context, platform)
  const colleague = await otherPhone(browser, contextOptions, platform, '13800000004')
  await open(colleague, 'pages/workspace/house-detail2/received', { id: complete.id })
  // Counted before the door is opened, so that both the poll and the badge below expect exactly
  // one notice more than the world began with.
  const before = notices.services(own).length
  await button(colleague, '一键开锁').click()
  await expect.poll(() => notices.services(own).length).toBe(before + 1)
  await colleague.context().close()

  await open(page, 'pages/chat/index')
  const entry = page.locator('.inbox-row').filter({ hasText: '服务消息' })
  await expect(entry.locator('.badge')).toHaveText(String(before + 1))
  await entry.click()
  const notice = page.locator('.notice-card').last()
  await expect(notice).toContainText('经纪人')
  await expect(notice).toContainText('王磊打开了狮山星湖花园8幢1单元1602的门锁')
  await notice.getByText('跳转开锁房源').click()
  await expect(page).toHaveURL(new RegExp(`received\\?id=${complete.id}`))
  await page.goBack()
  await page.getByLabel('返回').last().click()
  await expect(entry.locator('.badge')).toHaveCount(0)
})

test('who asks the user for something stands in the system\'s notices, each with the way to decide', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  // The chats load their messages by the same endpoint.
  platform.faults.add({ path: 'listSessionMsg', kind: 'drop' })
  // The fault has no `times`, so loading keeps failing until it is cleared; clearing must come
  // before the tap on retry.
  await open(page, 'pages/chat/system-message/index')
  const again = page.getByText('加载失败，点击重试')
  await again.waitFor()
  platform.faults.clear()
  await again.click()

  const newest = (title: string) => page.locator('.notice-card:visible').filter({ hasText: title }).last()
  for (const [title, route] of [['好友添加申请', 'friend-new'], ['公司加入申请', 'member-join/apply']]) {
    await newest(title).getByText('系统客服').click()
    await expect(page).toHaveURL(new RegExp(route))
    await page.goBack()
  }
})

test('what is new in one company is neither counted nor forgotten in the other', async ({ page, context, platform }) => {
  const { notices, organisation } = platform.world
  const { userId, companyId } = await signedIn(context, platform)
  // First the company signed in to, then the first other one of the same user. With a single
  // company the second would be undefined and the test would fail at `other.companyName`.
  const [own, other] = [true, false].map((isCurrent) => organisation.companiesOf(userId).find((each) => (each.companyId === companyId) === isCurrent)!)
  notices.addService(own.companyUserId, { message: '门锁已打开' })
  const waiting = String(notices.of(own.companyUserId).filter(({ relationId }) => relationId.startsWith('SERVICE_')).length)
  const entry = page.locator('.inbox-row:visible').filter({ hasText: '服务消息' })
  const enter = async (name: string) => {
    await page.getByLabel('菜单').last().click()
    await page.locator('.menu:visible').getByText(name).click()
    // Waits for the menu to go, so that the next step does not meet it still open.
    await expect(page.locator('.menu:visible')).toHaveCount(0)
  }
  await open(page, 'pages/chat/index')
  await expect(entry.locator('.badge')).toHaveText(waiting)
  await enter(other.companyName)
  await expect(entry.locator('.badge')).toHaveCount(0)
  await entry.click()
  await expect(page.getByText('暂无消息')).toBeVisible()
  await page.getByLabel('返回').last().click()
  await enter(own.companyName)
  await expect(entry.locator('.badge')).toHaveText(waiting)
})
