import { beforeEach, expect, it, vi } from 'vitest'
import type { ChatSession } from '@/api/message'
import { createStores } from '@/store'
import { useChatStore } from '@/store/chat'
import { catchUp } from './news'

vi.mock('@/device/badge', () => ({ badge: { set: async () => undefined } }))
vi.mock('@/utils/chatSocket', () => ({ isChatKeptUp: () => true }))

const ME = 12
const stored: ChatSession = {
  id: 1, roomNo: '7&12', roomName: '周女士', roomAvatar: 'a.jpg', topFlag: 0, lastContent: '三点看房', lastSendTimeStr: '2024-05-01 10:00:00', unreadNum: 0,
}

let list: ChatSession[]
let whileAsked: () => void
let chat: ReturnType<typeof useChatStore>

beforeEach(() => {
  const storage: Record<string, unknown> = { token: 't', userInfo: { id: 1, companyUser: { id: ME } }, lastUserId: '1', sessionList: { [ME]: [stored] } }
  whileAsked = () => undefined
  vi.stubGlobal('uni', {
    getStorageSync: (key: string) => storage[key] ?? '', setStorageSync: () => undefined, removeStorageSync: () => undefined, $on: () => undefined,
    request({ url, success }: { url: string; success: (answer: object) => void }) {
      if (url.endsWith('listChatSession')) whileAsked()
      success({ statusCode: 200, data: { code: 200, data: url.endsWith('listChatSession') ? list : { notice: [] } } })
    },
  })
  createStores()
  chat = useChatStore()
})

const later = '2024-05-01 11:00:00'
const marks: Partial<ChatSession> = { roomName: '周姐（狮山）', roomAvatar: 'b.jpg', topFlag: 1, starFlag: 1, noticeFlag: 0 }
const update = (fields: Partial<ChatSession>) => () => chat.updateSessionList({ companyUserId: ME, newSessions: [{ id: 1, roomNo: '7&12', ...fields }] })

it.each<[string, () => void, Partial<ChatSession>, Partial<ChatSession>]>([
  ['the name, the picture and the marks that were given elsewhere', () => undefined, marks, marks],
  ['later words', () => undefined, { ...marks, lastContent: '到了', lastSendTimeStr: later }, { ...marks, lastContent: '到了', lastSendTimeStr: later }],
  ['marks, but not words older than its own', update({ lastContent: '到了', lastSendTimeStr: later }), marks, { ...marks, lastContent: '到了', lastSendTimeStr: later }],
  ['marks, but not words that were taken back', update({ lastContent: '消息已撤回' }), marks, { ...marks, lastContent: '消息已撤回' }],
])('takes from the whole list %s', async (_, before, listed, shown) => {
  before()
  list = [{ ...stored, ...listed }]
  await catchUp()
  expect(chat.sessionList[ME]).toEqual([{ ...stored, ...shown }])
})

it('keeps a mark that the user sets while the list is on its way', async () => {
  list = [{ ...stored, topFlag: 1 }]
  whileAsked = update({ starFlag: 1 })
  await catchUp()
  expect(chat.sessionList[ME]).toEqual([{ ...stored, topFlag: 1, starFlag: 1 }])
})

it('leaves a chat away that the user took from the list, whatever else it is called now', async () => {
  chat.addDeletedSession({ companyUserId: ME, sessionId: 1 })
  list = [{ ...stored, ...marks }]
  await catchUp()
  expect(chat.deletedSessions[ME]).toEqual([1])
})
