/*
 * Follows contacts from the list and the search to the card of a person, and checks calls, remarks
 * and deletion against platform.world. Ties between people hang on the id of a membership, not of
 * a user, which is why several tests first turn userId and companyId into their own member id.
 * What a card permits depends on that tie: stranger, colleague and friend get different answers.
 * Lost or slow requests are staged with platform.faults to show that typed text stays and that
 * navigation doesn't jump.
 */
import { button, dialogButton, expect, field, fill, leaveAndReturn, open, signedIn, test } from './app'
import { device } from './device'

test('a friend is found by letter, called, and noted down', async ({ page, context, platform }) => {
  const { contacts, organisation } = platform.world
  const { userId, companyId } = await signedIn(context, platform)
  const own = organisation.memberIn(userId, companyId)!.id
  // person is handed to map as a bare function, so it has to work detached from contacts.
  const friends = contacts.friendsOf(own).agents.map(contacts.person)

  await open(page, 'pages/contact/index')
  await expect(page.getByText(`共${friends.length}人`)).toBeVisible()
  const row = page.locator('.contact-card').last()
  // The last card must start out of sight, or the jump by letter below would prove nothing.
  await expect(row).not.toBeInViewport()
  await page.locator('.letters .known').last().click()
  await expect(row).toBeInViewport()
  const name = await row.locator('.name').innerText()
  // The card shows no id, so the friend is traced by the nickname read from the row. If two
  // friends shared one, the first would be taken.
  const friend = friends.find(({ nickname }) => nickname === name)!
  await row.click()

  const card = page.locator('.information-detail:visible')
  await card.getByText('电话').click()
  // The outer array lists the calls and the inner one the arguments: one call, with the friend's
  // number.
  expect(await device(page).calls('calls.dial')).toEqual([[friend.phone]])

  await card.getByText('暂无备注').click()
  await field(page, '请输入备注').fill('狮山联卖')
  await field(page, '请输入描述内容').fill('周末也接电话')
  // Leaving in the middle of typing must not lose the remark.
  await leaveAndReturn(page)
  await expect(page.locator('.form-item input:visible')).toHaveValue('狮山联卖')

  platform.faults.add({ path: 'markFriendInfo', kind: 'drop', times: 1 })
  await page.getByText('完成').click()
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  // The first attempt was dropped, so this second press has to send the same text from the form
  // that stayed open.
  await page.getByText('完成').click()
  await expect(card.getByText('狮山联卖')).toBeVisible()
  expect(contacts.tie(own, friend.companyUserId)).toMatchObject({ markInfo: '狮山联卖', markDesc: '周末也接电话' })

  await card.getByText('发消息').click()
  await expect(page).toHaveURL(/conversation\/index\?type=SINGLE&user=/)
  // Two steps back: from the conversation to the card, then from the card to the list, whose row
  // must show the new description.
  await page.goBack()
  await page.goBack()
  await expect(row).toContainText('周末也接电话')
})

test('what a card offers depends on who it shows', async ({ page, context, platform }) => {
  const { contacts, organisation } = platform.world
  const { userId, companyId } = await signedIn(context, platform)
  const own = organisation.memberIn(userId, companyId)!.id
  const [friend] = contacts.friendsOf(own).agents
  // Any other member of the own company will do, but not oneself.
  const colleague = organisation.membersOf(companyId).find(({ id }) => id !== own)!.id
  // Found by the absence of a friendship, which is what the card's refusals to call and to note
  // depend on.
  const stranger = organisation.members.find(({ id }) => !contacts.areFriends(own, id))!.id
  const message = page.locator('uni-toast')

  await open(page, 'pages/chat/information-detail/index', { id: stranger })
  await page.getByText('电话').click()
  await expect(message).toHaveText('暂无电话,请添加好友')
  await page.getByText('描述', { exact: true }).click()
  await expect(message).toHaveText('非好友无法发备注')

  await open(page, 'pages/chat/information-setting/index', { id: colleague })
  await page.getByText('举报投诉').click()
  await expect(message).toHaveText('举报功能暂未开放')
  // A colleague can't be deleted, and the refusal comes at once, without the dialog that a
  // friend's deletion asks to confirm.
  await page.getByText('删除联系人').click()
  await expect(message).toHaveText('企业好友无法删除')

  await open(page, 'pages/chat/information-setting/index', { id: friend })
  // After the reload the app has no earlier page of its own to return to, so the deletion has to
  // end on the chat index.
  await page.reload()
  await page.getByText('删除联系人').click()
  await dialogButton(page, '确定').click()
  await expect(page).toHaveURL(/pages\/chat\/index/)
  expect(contacts.areFriends(own, friend)).toBe(false)
})

test('who has gone back while a friend is being deleted stays there', async ({ page, context, platform }) => {
  const { contacts, organisation } = platform.world
  const { userId, companyId } = await signedIn(context, platform)
  const own = organisation.memberIn(userId, companyId)!.id
  const [friend] = contacts.friendsOf(own).agents
  await open(page, 'pages/chat/information-detail/index', { id: friend })
  await page.getByLabel('更多').click()
  // One second of delay leaves room to confirm and go back before the answer arrives.
  platform.faults.add({ path: 'delFriend', kind: 'slow', delay: 1000, times: 1 })
  await page.getByText('删除联系人').click()
  await dialogButton(page, '确定').click()
  await page.goBack()
  await expect(page.getByText('删除成功')).toBeVisible()
  // Checked after the success message, the moment at which a late navigation would carry the user
  // away from the page they returned to.
  await expect(page).toHaveURL(/information-detail/)
  expect(contacts.areFriends(own, friend)).toBe(false)
})

test('a colleague without a nickname of their own is found by name, a friend by their remark, and both by what is pasted', async ({ page, context, platform }) => {
  const { contacts, organisation } = platform.world
  const { userId, companyId } = await signedIn(context, platform)
  const own = organisation.memberIn(userId, companyId)!.id
  Object.assign(organisation.userByPhone('13800000004')!, { nickname: '用户0004' })
  const [friend] = contacts.friendsOf(own).agents
  // The remark is set on the tie seen from the own side; the search must find it there and still
  // title the result with the friend's nickname.
  contacts.setTie(own, friend, { markInfo: '狮山联卖' })

  await open(page, 'pages/contact/index')
  // The search starts once the requests of the contact list have settled, so it doesn't run
  // against a half-loaded list.
  await page.waitForLoadState('networkidle')
  await page.locator('.search-bar').click()
  const found = page.locator('.search-result-cell:visible')
  // Each pair gives the text typed and the one title expected. The pasted number must lose its +86
  // and its hyphens to match 13800000004.
  for (const [text, name] of [['王磊', '王磊'], ['用户0004', '用户0004'], ['+86 138-0000-0004', '王磊'], ['狮山联卖', contacts.person(friend).nickname]]) {
    await page.locator('.search-page input').fill(text)
    await page.keyboard.press('Enter')
    // An array of one title also demands that there is exactly one result.
    await expect(found.locator('.title')).toHaveText([name])
  }

  const row = page.locator('.contact-card:visible').filter({ hasText: '王磊' })
  await open(page, 'pages/chat/group/index')
  // The text stops at the bracket, so the number behind it doesn't matter.
  await page.getByText('企业好友 (').click()
  await expect(row).toHaveCount(1)
})

test('whoever asks about a house writes to the agent whose name stands there', async ({ page, context, platform }) => {
  const { houses: { samples: { complete, foreign } }, organisation } = platform.world
  // The viewer is the agent of the foreign house, found by way of the membership and its user to
  // the phone number that signs in.
  await signedIn(context, platform, organisation.user(organisation.member(foreign.people.agent)!.userId)!.phone)
  await open(page, 'pages/house/detail/secondhand/index', { id: complete.id })
  await button(page, '在线咨询').click()
  // The card must be that of the agent of the house being viewed, not of the viewer.
  await expect(page.locator('.information-detail')).toContainText('陈宇')
})

test('a remark about a team member is saved, and what was typed survives a lost connection', async ({ page, context, platform }) => {
  const [seller] = platform.world.team.sellers
  await signedIn(context, platform)
  await open(page, 'pages/chat/information-detail/index2', { id: seller.companyUserId })
  const cell = page.locator('.cell', { hasText: '团队备注' })
  const save = page.locator('.wd-button', { hasText: '提交' })

  await cell.click()
  await fill(page, '请输入团队备注', '擅长狮山')
  await save.click()
  await expect(cell).toContainText('擅长狮山')
  expect(seller.teamUserRemark).toBe('擅长狮山')

  // Added after the first save has succeeded, so the loss hits the second one.
  platform.faults.add({ path: 'updateReferUserRemark', kind: 'drop', times: 1 })
  await cell.click()
  const text = page.locator('textarea:visible')
  await text.fill('擅长狮山和湖西')
  await save.click()
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  // The field must keep the longer text after the failure, so that it can be submitted again
  // without retyping.
  await expect(text).toHaveValue('擅长狮山和湖西')
})
