/*
 * Tests the chat from the outside, with two or three phones connected to a running platform. Each
 * phone can call over HTTP and send over its socket, and collects the frames that arrive. The
 * tests act on one phone and look at another, so they cover delivery as well as the answer to the
 * sender. They also reach into the platform's world for sample rooms, ties and faults.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import WebSocket from 'ws'
import { account } from './account'
import { type Platform, startPlatform } from './server'

let platform: Platform
// A new platform for each test, so messages, blocks and planted faults do not carry over to the
// next.
beforeEach(async () => { platform = await startPlatform() })
afterEach(async () => {
  // Closed before the check, so a failing expectation does not leave the server running. Problems
  // the platform has noted fail a test even when its own expectations held.
  await platform.close()
  expect(platform.problems).toEqual([])
})

type Frame = Record<string, any> // eslint-disable-line @typescript-eslint/no-explicit-any -- frames as they come

/** A phone of an account: its endpoints, and its socket with what came over it. */
async function phone(number: string) {
  const { id, token, ...calls } = account(platform, number)
  const call = (path: string, body?: object) => calls.send(`agent/${path}`, body)
  // Only the first match is replaced, which turns http into ws and would turn https into wss.
  const socket = new WebSocket(`${platform.origin.replace('http', 'ws')}/prod-api/api/ws/chat?Authorization=${token}&cid=100001`)
  const frames: Frame[] = []
  // Attached before the connection can open, so the connect frame awaited below is not missed.
  socket.on('message', (data) => frames.push(JSON.parse(String(data))))
  // Waits until a frame of the type is there, then takes the oldest one out. Asking again for the
  // same type therefore waits for another frame, while frames of other types stay for later calls.
  const next = (type: string) => expect.poll(() => frames.find((each) => each.type === type)).toBeTruthy()
    .then(() => frames.splice(frames.findIndex((each) => each.type === type), 1)[0])
  // A phone is handed out only once it is connected, so tests can send at once.
  await next('connect')
  const send = (frame: Frame) => socket.send(JSON.stringify(frame))
  // Each notice is itself a JSON text. The call sends no notices along, so it only asks; the first
  // test settles them by sending them back.
  const notices = async () => (await call('sync/syncNotice')).data.notice.map((text: string) => JSON.parse(text).relationId)
  return { id, call, send, next, notices, frames, socket }
}

test('a message arrives, stays one message when it is sent again, and is news until its notice is settled', async () => {
  const [lin, chen] = [await phone('13800000001'), await phone('13800000002')]
  const { colleague: roomNo } = platform.world.chat.samples
  // The clientMsgId stays the same through all three sends below, and the test expects it to make
  // them one message.
  const message = { contentType: 'TXT', content: '钥匙到了', clientMsgId: 'B_1', receiveCompanyUserId: chen.id }
  // Loses one acknowledgement only, so the first send goes unanswered although the message itself
  // arrives.
  platform.faults.add({ path: 'chat_ack', kind: 'drop', times: 1 })
  lin.send({ type: 'chat_send', requestId: 'req_1', roomNo, ...message })
  const received = await chen.next('chat')
  expect(received).toMatchObject({ roomNo, content: '钥匙到了', clientMsgId: 'B_1', publishCompanyUserName: '林晓' })

  // Nobody acknowledged: the phone sends it once more over HTTP, then over the socket.
  expect((await lin.call('message/sendMsgToUser', message)).code).toBe(200)
  lin.send({ type: 'chat_send', requestId: 'req_2', roomNo, ...message })
  // The requestId shows that this answers the last send, and the message id that it points to the
  // message Chen already received.
  expect(await lin.next('chat_ack')).toMatchObject({ requestId: 'req_2', success: true, message: { id: received.id } })
  const { data } = await chen.call('message/listSessionMsg', { roomNo })
  expect(data.filter((each: Frame) => each.clientMsgId === 'B_1')).toHaveLength(1)

  expect(await chen.notices()).toContain(roomNo)
  // Taken before the second message is sent and settled after it, to show that settling covers
  // only what was in this answer.
  const pending = (await chen.call('sync/syncNotice')).data.notice
  await lin.call('message/sendMsgToUser', { ...message, clientMsgId: 'B_2' })
  await chen.call('sync/syncNotice', { notice: pending })
  // What came after the phone had asked is still news.
  expect(await chen.notices()).toEqual([roomNo])
})

test('reads and recalls reach the other side, refusals the sender', async () => {
  const [lin, chen] = [await phone('13800000001'), await phone('13800000002')]
  const { colleague: roomNo } = platform.world.chat.samples
  // Lin has to be the author of this message: the test expects Chen's recall to be refused and
  // Lin's to succeed.
  const [first] = (await lin.call('message/listSessionMsg', { roomNo })).data
  chen.send({ type: 'message_read', roomNo, lastReadMessageId: first.id })
  expect(await lin.next('message_read')).toMatchObject({ roomNo })
  chen.send({ type: 'message_recall', roomNo, messageId: first.id })
  // The refusal goes back to Chen, who asked, while the successful recall below reaches Chen as an
  // event.
  expect(await chen.next('message_recall_ack')).toMatchObject({ success: false, message: '只能撤回自己的消息' })
  lin.send({ type: 'message_recall', roomNo, messageId: first.id })
  expect(await chen.next('message_recall')).toMatchObject({ roomNo, messageId: first.id })
  // A recalled message keeps its place in the list and is only flagged.
  expect((await chen.call('message/listSessionMsg', { roomNo })).data[0].recallFlag).toBe(1)

  // Chen is the one who blocks Lin, so the refusal is expected on Lin's next message.
  platform.world.contacts.setTie(chen.id, lin.id, { isBlocked: true })
  lin.send({ type: 'chat_send', requestId: 'r', roomNo, contentType: 'TXT', content: '在吗' })
  expect(await lin.next('chat_ack')).toMatchObject({ requestId: 'r', success: false, message: '对方已拒收您的消息' })
})

test('a group is made of a chat, and is over for whoever leaves it', async () => {
  const [lin, chen, wang] = [await phone('13800000001'), await phone('13800000002'), await phone('13800000004')]
  // Lin and Chen are named although they are in the chat already; the member list checked later
  // holds Lin just once.
  const { data: roomNo } = await lin.call('message/addUserToRoom', { roomNo: platform.world.chat.samples.colleague, companyUserIdList: [wang.id, lin.id, chen.id] })
  await lin.call('message/sendMsgToRoom', { roomNo, contentType: 'TXT', content: '欢迎' })
  expect(await wang.next('chat')).toMatchObject({ roomNo, sessionType: 'ROOM' })

  // Lin made the group and so owns it, which is why Chen may not rename it.
  expect((await chen.call('message/updateChatRoom', { roomNo, roomName: '我的群' })).msg).toBe('只有群主才能操作')
  expect((await chen.call('message/exitChatRoom', { roomNo })).code).toBe(200)
  // Sent after Chen has left, so it must be missing from the messages Chen can still list.
  await lin.call('message/sendMsgToRoom', { roomNo, contentType: 'TXT', content: '只剩两人' })
  // The session still answers for someone who has left, marked as deleted for them; for Wang the
  // same room has delFlag 0.
  expect((await chen.call('message/getChatSession', { roomNo })).data.delFlag).toBe(1)
  expect((await chen.call('message/listSessionMsg', { roomNo })).data.map((each: Frame) => each.content)).not.toContain('只剩两人')
  expect((await wang.call('message/getChatSession', { roomNo })).data).toMatchObject({ delFlag: 0, memberList: [{ companyUserId: lin.id }, { companyUserId: wang.id }] })
  await lin.call('message/deleteChatRoom', { roomNo })
  // Deleting the group ends it for the remaining members too, with the refusal meant for people
  // who are not in it.
  expect((await wang.call('message/sendMsgToRoom', { roomNo, contentType: 'TXT', content: '喂' })).msg).toBe('您已不在该群聊中')
})

test('people become friends by request, and learn each other’s number', async () => {
  const [lin, chen] = [await phone('13800000001'), await phone('13800000002')]
  const stranger = platform.world.contacts.search('').find((id) => !platform.world.contacts.areFriends(chen.id, id))!
  // Before a friendship the number is blank, which the last checks contrast with a friend's
  // number.
  expect((await chen.call('contact/getFriendInfo', { id: stranger })).data).toMatchObject({ friendFlag: 0, phone: '' })
  const [request] = (await chen.call('contact/listMyFriendApply')).data.filter((each: Frame) => each.approvalStatus === 'INIT')
  // The request is addressed to Chen, so for Lin it does not exist. It must survive this attempt,
  // because Chen accepts it next.
  expect((await lin.call('contact/confirmAddFriendApply', { id: request.id, approvalStatus: 'PASS' })).msg).toBe('申请不存在')
  await chen.call('contact/confirmAddFriendApply', { id: request.id, approvalStatus: 'PASS' })
  await chen.call('contact/markFriendInfo', { companyUserId: request.companyUserId, markInfo: '老同学' })
  const groups = (await chen.call('contact/listMyBFriendByPY')).data
  // Acceptance makes the number visible, and the remark Chen wrote appears beside it.
  expect(groups.flatMap((each: Frame) => each.dataList)).toContainEqual(expect.objectContaining({ companyUserId: request.companyUserId, markInfo: '老同学', phone: expect.stringMatching(/^1/) }))
  // Sorting changes an array in place, so the expected order is made from a copy.
  expect(groups.map((each: Frame) => each.letter)).toEqual([...groups.map((each: Frame) => each.letter)].sort())
})
