import type { ChatMessage, ChatPicture, ChatSession } from '@/api/message'
import type { ChatNotice } from '@/api/sync'
import type { Id } from '@/api/types'
import { decodeContent } from '@/utils/chatContent'
import { timestampToTime } from '@/utils/dates'

/**
 * The rules for chat records: which copies are one message, what a merge keeps, what stands where. Records are never
 * changed in place: a screen, and the storage, see by identity what is new.
 */

export const RECALLED = '消息已撤回'
export const isRecalled = ({ recallFlag }: Partial<ChatMessage>): boolean => Number(recallFlag) === 1

export const decoded = (message: ChatMessage): ChatMessage => ({ ...message, contentDecode: decodeContent(message.content) })

export function pictureOf(message: ChatMessage): ChatPicture | undefined {
  const picture = message.contentDecode as ChatPicture | undefined
  return message.contentType === 'IMG' && (picture?.fileUrl || picture?.imgCache) ? picture : undefined
}

/** The line under a session's name. */
export function previewOf({ contentType, content, contentDecode, recallFlag }: Partial<ChatMessage>): string {
  if (isRecalled({ recallFlag })) return RECALLED
  if (contentType === 'IMG') return '[图片]'
  if (contentType === 'CUSTOM') return Object(contentDecode).type === 'tip' ? '[会话提示]' : '[自定义消息]'
  return typeof contentDecode === 'string' ? contentDecode : (content ?? '')
}

/** Has not left this phone, as far as it knows. */
export const isUnsent = ({ status }: ChatMessage): boolean => status === 'sending' || status === 'failed'

/** The last words that have been said in a room: none that are unsent. */
export const lastSaid = (messages: readonly ChatMessage[]): ChatMessage | undefined =>
  [...messages].reverse().find((message) => !isUnsent(message))

export const countUnread = (messages: readonly ChatMessage[] = []): number =>
  messages.reduce((count, { isReadFlag }) => (isReadFlag === 0 ? count + 1 : count), 0)

/** Ids that begin with "B_" were given by a phone, before the platform knew the message. */
const isPlatformId = (id: Id | undefined): boolean => Boolean(id) && !String(id).startsWith('B_')

export const hasPlatformId = ({ id, messageId }: ChatMessage): boolean => isPlatformId(id) || isPlatformId(messageId)

const ID_FIELDS = ['id', 'messageId', 'clientMsgId'] as const

/** Tells one message by time and text, where an id can't tell. The same text sent twice in a second stays two messages. */
function isSameWithoutId(known: ChatMessage, message: ChatMessage): boolean {
  if (known.createTime !== message.createTime || known.content !== message.content) return false
  if (String(known.publishCompanyUserId) !== String(message.publishCompanyUserId)) return false
  if (hasPlatformId(known) && hasPlatformId(message)) return false
  return !known.clientMsgId || !message.clientMsgId
}

/** Whether a copy of a record says anything new. */
export const saysNews = <Copy extends object>(known: Copy | undefined, copy: Copy): boolean =>
  (Object.keys(copy) as (keyof Copy)[]).some(
    (field) => copy[field] !== known?.[field] && JSON.stringify(copy[field]) !== JSON.stringify(known?.[field]),
  )

/** The newer copy wins, but nothing becomes unread, unsent or readable again. */
function mergeMessage(known: ChatMessage | undefined, newer: ChatMessage): ChatMessage {
  const message = { ...known, ...newer }
  if (known && hasPlatformId(known) && !hasPlatformId(newer)) {
    message.id = known.id
    message.messageId = known.messageId
  }
  // A frame may come without them.
  message.publishCompanyUserName ||= known?.publishCompanyUserName
  message.publishCompanyUserAvatar ||= known?.publishCompanyUserAvatar
  if (known?.isReadFlag === 1) message.isReadFlag = 1
  if (known && isRecalled(known)) message.recallFlag = 1
  if (hasPlatformId(message) && isUnsent(message)) message.status = 'sent'
  if (isRecalled(message)) return { ...message, contentType: 'TXT', content: RECALLED, contentDecode: RECALLED }

  const { fileUrl, imgCache } = (known && pictureOf(known)) ?? {}
  const picture = pictureOf(message)
  if (fileUrl && imgCache && picture && !picture.imgCache) message.contentDecode = { ...picture, imgCache }
  return message
}

/** Puts some messages among others by their time. Neither list changes its own order; without a time one stands last. */
function placeByTime(ordered: readonly ChatMessage[], others: readonly ChatMessage[]): ChatMessage[] {
  const backwards: ChatMessage[] = []
  let left = ordered.length
  for (const other of [...others].reverse()) {
    while (left > 0 && other.createTime && ordered[left - 1].createTime! > other.createTime) backwards.push(ordered[--left])
    backwards.push(other)
  }
  return [...ordered.slice(0, left), ...backwards.reverse()]
}

/**
 * Takes messages into those stored of their room. With `isWholeRoom` they are the room as the platform lists it,
 * and the result keeps that order. Otherwise they come one after the other as the platform got them: also one of this
 * phone's own, whose place is known when the platform has numbered it. What is still under way stands last.
 */
export function mergeMessages(stored: readonly ChatMessage[], incoming: readonly ChatMessage[], isWholeRoom = false): ChatMessage[] {
  const merged = [...stored]
  const ids = ID_FIELDS.map((field) =>
    ({ field, wanted: new Set(incoming.map((message) => String(message[field]))), positions: new Map<string, number>() }))
  function enter(message: ChatMessage, position: number) {
    for (const { field, wanted, positions } of ids) {
      const id = String(message[field] || '')
      if (id && wanted.has(id) && !positions.has(id)) positions.set(id, position)
    }
  }
  merged.forEach(enter)

  const taken = new Set<number>()
  for (const message of incoming) {
    const matches = ids.flatMap(({ field, positions }) => positions.get(String(message[field])) ?? [])
    let position = matches.length ? Math.min(...matches) : stored.findIndex((_, at) => isSameWithoutId(merged[at], message))
    if (position < 0) position = merged.length
    const latest = mergeMessage(merged[position], message)
    if (saysNews(merged[position], latest)) merged[position] = latest
    enter(latest, position)
    taken.add(position)
  }

  const isNew = (position: number) => !stored[position] || (hasPlatformId(merged[position]) && !hasPlatformId(stored[position]))
  const positions = [...merged.keys()]
  const [ordered, others] = isWholeRoom
    ? [[...taken], positions.filter((position) => !taken.has(position))]
    : [positions.filter((position) => !isNew(position)), [...taken].filter(isNew)]
  const at = (position: number) => merged[position]
  const placed = placeByTime(ordered.map(at), others.map(at))
  return [...placed.filter(({ status }) => status !== 'sending'), ...placed.filter(({ status }) => status === 'sending')]
}

/** A time that sorts as text; the platform's own form does so as it stands. */
const sortableTime = (time = ''): string => (/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(time) ? time : timestampToTime(time))

/** Pinned sessions first, then the newest; one without a readable time comes last of its kind. */
function inDisplayOrder(sessions: ChatSession[]): ChatSession[] {
  return sessions
    .map((session) => ({ session, isPinned: Number(session.topFlag) === 1, time: sortableTime(session.lastSendTimeStr) }))
    .sort((a, b) => Number(b.isPinned) - Number(a.isPinned) || (a.time === b.time ? 0 : a.time < b.time ? 1 : -1))
    .map(({ session }) => session)
}

export function mergeSessions(stored: readonly ChatSession[], incoming: readonly ChatSession[]): ChatSession[] {
  const known = new Map(stored.map((session) => [String(session.id), session]))
  const updated = new Map<string, ChatSession>()
  for (const session of incoming) {
    const id = String(session.id)
    const before = updated.get(id) ?? known.get(id)
    updated.set(id, before && !saysNews(before, session) ? before : { ...before, ...session })
  }
  return inDisplayOrder([...updated.values(), ...stored.filter(({ id }) => !updated.has(String(id)))])
}

export interface PendingNotice {
  notice: ChatNotice
  /** As the platform sent it, and wants it back. */
  text: string
}

/** The last notice of each relation, at the place of its first. */
export function latestNotices(texts: readonly string[]): PendingNotice[] {
  const latest = new Map<string, PendingNotice>()
  for (const text of texts) {
    try {
      const notice = JSON.parse(text) as ChatNotice
      latest.set(String(notice.relationId), { notice, text })
    } catch (error) {
      console.error('通知格式错误:', error)
    }
  }
  return [...latest.values()]
}
