import type { Page } from '@playwright/test'
import type { Platform } from '../platform/server'
import { button, dialogButton, expect, field, memberOf, open, otherPhone, signedIn, test } from './app'
import { device } from './device'
import { asked } from './lists'

const LIN = '13800000001'
const CHEN = '13800000002'
const WANG = '13800000004'

const chatRow = (page: Page, name: string) => page.locator('.swipe-row').filter({ has: page.locator('.name').getByText(name, { exact: true }) })
const contact = (page: Page, name: string | RegExp) => page.locator('.contact-card:visible').filter({ hasText: name })
const cell = (page: Page, title: string) => page.locator('.cell:visible').filter({ hasText: title })
const gone = (page: Page) => page.getByText('群聊已解散，或您已不在群中')

/** An agent of another company who has nothing to do with a member yet. */
function strangerTo({ world: { contacts, organisation } }: Platform, own: string) {
  const hasAsked = (id: string) => contacts.applications.some((each) => [each.applyUserId, each.askedUserId].includes(id))
  const found = organisation.members.find(({ id, userId }) =>
    !contacts.areFriends(own, id) && !hasAsked(id) && organisation.companiesOf(userId).length === 1)!
  return { ...organisation.user(found.userId)!, companyUserId: found.id }
}

test('an agent is found by phone number and asked; a doubled tap accepts once, and greets once', async ({ page, context, platform, browser, contextOptions }) => {
  const { contacts, chat } = platform.world
  const lin = memberOf(platform, LIN)
  const stranger = strangerTo(platform, lin)
  await signedIn(context, platform, LIN)
  await open(page, 'pages/chat/index')
  await page.getByLabel('更多').click()
  await page.getByText('添加好友').click()
  await page.getByText('账号/手机号').click()

  const search = async (text: string) => {
    await field(page, '账号/手机号').fill(text)
    await page.keyboard.press('Enter')
  }
  await search('13')
  await expect(page.getByText('请输入正确账号或手机号')).toBeVisible()
  await search(stranger.phone)
  await contact(page, stranger.nickname).click()
  await field(page, '请输入申请理由').fill('王哥介绍的')
  await button(page, '取消').click()
  await search('1380000')
  await contact(page, '陈宇').first().click()
  await expect(page.locator('textarea:visible')).toHaveValue('')
  await button(page, '取消').click()
  await search(stranger.phone)
  await contact(page, stranger.nickname).click()
  await field(page, '请输入申请理由').fill('一起联卖狮山的房子')
  platform.faults.add({ path: 'submitAddFriendApply', kind: 'refuse', times: 1 })
  await button(page, '确认').click()
  await expect(page.locator('textarea:visible')).toHaveValue('一起联卖狮山的房子')
  await button(page, '确认').click()
  await expect(page.getByText('申请成功')).toBeVisible()

  const phone = await otherPhone(browser, contextOptions, platform, stranger.phone)
  await open(phone, 'pages/chat/index')
  await expect(phone.locator('.inbox-row').filter({ hasText: '系统消息' }).locator('.badge')).toHaveText('1')
  await open(phone, 'pages/contact/index')
  await phone.getByText('新的朋友').click()
  await expect(contact(phone, '林晓')).toContainText('一起联卖狮山的房子')
  await button(phone, '查看').click()
  await phone.getByText('通过添加验证').dblclick()
  const greeting = '我已通过你的朋友验证请求,现在我们可以开始聊天了'
  await expect(phone.locator('.message-row')).toHaveText(new RegExp(greeting))
  await expect(phone).toHaveURL(/conversation/)

  await open(page, 'pages/chat/index')
  await chatRow(page, stranger.nickname).click()
  await expect(page.locator('.message-row')).toHaveCount(1)
  const room = [...chat.rooms.values()].find(({ roomNo }) => roomNo.split('&').includes(stranger.companyUserId))!
  expect(room.messages.map(({ content }) => content)).toEqual([greeting])

  for (const [side, name] of [[page, stranger.nickname], [phone, '林晓']] as const) {
    await open(side, 'pages/contact/index')
    await expect(contact(side, name)).toBeVisible()
  }
  expect(contacts.areFriends(lin, stranger.companyUserId)).toBe(true)
  await phone.getByText('新的朋友').click()
  await button(phone, '通讯录').click()
  await expect(phone.locator('.information-detail')).toContainText(LIN)
  await phone.context().close()
})

test('a chat becomes one group of three; its name, who leaves, who is removed and its end show on the other phones', async ({ page, context, platform, browser, contextOptions }) => {
  const { chat } = platform.world
  await signedIn(context, platform, LIN)
  const before = chat.rooms.size
  await open(page, 'pages/chat/conversation/index', { type: 'SINGLE', roomNo: chat.samples.colleague })
  await page.getByLabel('聊天详情').click()
  await page.getByLabel('添加成员').click()
  await page.getByText('企业好友 (').click()
  await contact(page, '陈宇').click()
  await contact(page, '王磊').click()
  const sent = await asked(page, () => button(page, '确定·(1)').dblclick(), 'addUserToRoom')
  expect(sent).toEqual({ companyUserIdList: [WANG, CHEN, LIN].map((each) => memberOf(platform, each)), roomNo: chat.samples.colleague })
  await expect(page.locator('.message-row')).toHaveText(/大家好，欢迎加入群聊！/)
  expect(chat.rooms.size).toBe(before + 1)
  const { roomNo } = [...chat.rooms.values()].at(-1)!

  const [chen, wang] = [await otherPhone(browser, contextOptions, platform, CHEN), await otherPhone(browser, contextOptions, platform, WANG)]
  await open(chen, 'pages/chat/conversation/index', { type: 'ROOM', roomNo })
  await open(wang, 'pages/chat/index')
  await expect.poll(() => chat.lines.size).toBe(3)

  await page.getByLabel('聊天详情').last().click()
  await cell(page, '修改群昵称').click()
  platform.faults.add({ path: 'updateChatRoom', kind: 'drop', times: 1 })
  const name = page.locator('textarea:visible')
  await name.fill('狮山联卖')
  await button(page, '确定').click()
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  await expect(name).toHaveValue('狮山联卖')
  await button(page, '确定').click()
  await expect(cell(page, '修改群昵称')).toContainText('狮山联卖')
  await device(page).answer('album.choose', ['/static/house/house-no-img.png'])
  await cell(page, '群头像').click()
  await expect(cell(page, '群头像').locator('img')).toHaveAttribute('src', /profile/)
  await expect(chen.getByText('狮山联卖(3)')).toBeVisible()
  await expect(chatRow(wang, '狮山联卖').locator('img').first()).toHaveAttribute('src', /profile/)

  await chatRow(wang, '狮山联卖').click()
  await wang.getByLabel('聊天详情').click()
  await cell(wang, '修改群昵称').click()
  await expect(wang.getByText('只有群主才能修改')).toBeVisible()
  await cell(wang, '退出群聊').click()
  await dialogButton(wang, '确定').click()
  await expect(chatRow(wang, '陈宇')).toBeVisible()
  await expect(chatRow(wang, '狮山联卖')).toHaveCount(0)
  await expect(chen.getByText('狮山联卖(2)')).toBeVisible()

  await page.getByLabel('移除成员').click()
  await page.getByLabel('移除陈宇').click()
  await button(page, '确认移除').click()
  await expect(gone(chen)).toBeVisible()
  await expect(page.locator('.member:visible')).toHaveCount(1)

  await page.getByLabel('添加成员').click()
  await page.getByText('企业好友 (').last().click()
  await contact(page, '陈宇').click()
  await button(page, '确定·(1)').click()
  await expect(page.getByText('狮山联卖(2)')).toBeVisible()
  await open(chen, 'pages/chat/index')
  await chatRow(chen, '狮山联卖').click()
  await expect(chen.locator('.input-bar')).toBeVisible()
  await chen.getByLabel('返回').click()

  await page.getByLabel('聊天详情').last().click()
  await cell(page, '解散聊天').click()
  await dialogButton(page, '确定').click()
  await expect(chatRow(page, '湖西旗舰店')).toBeVisible()
  await expect(chatRow(page, '狮山联卖')).toHaveCount(0)
  await chatRow(chen, '狮山联卖').click()
  await expect(gone(chen)).toBeVisible()
  await Promise.all([chen, wang].map((phone) => phone.context().close()))
})

test('what is set for a chat shows in the list at once, and goes back when the platform refuses it', async ({ page, context, platform }) => {
  const { chat } = platform.world
  await signedIn(context, platform, LIN)
  await open(page, 'pages/chat/index')
  await chatRow(page, '王磊').click()
  await page.getByLabel('聊天详情').click()
  const isOn = (title: string) => cell(page, title).locator('.wd-switch.is-checked')

  platform.faults.add({ path: 'updateChatSession', kind: 'refuse', times: 1 })
  await cell(page, '置顶消息').locator('.wd-switch').click()
  await expect(isOn('置顶消息')).toHaveCount(0)
  await cell(page, '消息免打扰').locator('.wd-switch').click()
  await expect(page.getByText('暂未开放')).toBeVisible()
  await expect(isOn('消息免打扰')).toHaveCount(0)
  await cell(page, '置顶消息').locator('.wd-switch').click()
  await expect(isOn('置顶消息')).toHaveCount(1)
  await page.getByLabel('标星').click()
  await expect(page.getByLabel('取消标星')).toBeVisible()

  platform.faults.add({ path: '/api/agent/message', kind: 'drop' })
  await page.getByLabel('返回').last().click()
  await page.getByLabel('返回').last().click()
  await expect(page.locator('.swipe-row').first()).toContainText('王磊')
  await expect(chatRow(page, '王磊').locator('.star.i-ri-star-fill')).toBeVisible()

  // Two who have not written to each other yet.
  platform.faults.clear()
  const { companyUserId: stranger } = strangerTo(platform, memberOf(platform, LIN))
  const roomNo = [memberOf(platform, LIN), stranger].sort((one, other) => Number(one) - Number(other)).join('&')
  expect(chat.rooms.has(roomNo)).toBe(false)
  await open(page, 'pages/chat/conversation-detail/index', { roomNo })
  await expect(page.locator('.member:visible')).toHaveCount(2)
  await page.getByLabel('添加成员').last().click()
  await expect(page.getByText('非好友关系,无法建群')).toBeVisible()
})

test('who has left a page when the platform answers stays where they are, and sees what has changed', async ({ page, context, platform }) => {
  await signedIn(context, platform, LIN)
  await open(page, 'pages/chat/index')
  platform.faults.add({ path: '/api/agent/message', kind: 'slow', delay: 700 })
  await page.getByLabel('更多').click()
  await page.getByText('发起群聊').click()
  await page.getByText('企业好友 (').click()
  await contact(page, '王磊').click()
  await asked(page, () => button(page, '确定·(1)').click(), 'addUserToRoom')
  await page.goBack()
  await expect(chatRow(page, '林晓、王磊')).toBeVisible()

  await chatRow(page, '湖西旗舰店').click()
  await page.getByLabel('聊天详情').click()
  await cell(page, '解散聊天').click()
  await asked(page, () => dialogButton(page, '确定').click(), 'deleteChatRoom')
  await page.goBack()
  await expect(gone(page)).toBeVisible()
})
