/*
 * Pins down the rules for merging chat records: which copies count as one message, what survives
 * of the older copy, and where messages and sessions then stand. The tables pair a stored and an
 * incoming side with the outcome, and small builders fill in defaults so that a row names only
 * what matters to it. The last table checks how message content is decoded.
 */
import { describe, expect, it } from 'vitest'
import type { ChatMessage, ChatSession } from '@/api/message'
import { decodeContent } from '@/utils/chatContent'
import { mergeMessages, mergeSessions, RECALLED } from './chatRecords'

/**
 * Text, time and sender are equal by default, so two messages without a common id can still match
 * by these.
 */
const message = (fields: Partial<ChatMessage>): ChatMessage =>
  ({ contentType: 'TXT', content: '在吗', createTime: '2024-05-01 10:00:00', publishCompanyUserId: 7, ...fields }) as ChatMessage
/**
 * An id that begins with "B_" doesn't count as the platform's, so a platform copy can still settle
 * this message.
 */
const echo = (id: string, fields: Partial<ChatMessage> = {}) =>
  message({ id, messageId: id, clientMsgId: id, status: 'failed', isReadFlag: 1, ...fields })
const picture = (fields: object) => ({ contentType: 'IMG', contentDecode: { fileUrl: 'a.jpg', ...fields } })

describe('taking a message into its room', () => {
  // 'both' means that the two stay apart. In the row by time and text, B_1 has no platform id and
  // 9 no clientMsgId, so they match; the result has a platform id, which turns 'failed' into
  // 'sent'. B_1 and B_2 each have a clientMsgId, so equal text doesn't join them.
  it.each<[string, Partial<ChatMessage>, Partial<ChatMessage>, Partial<ChatMessage> | 'both']>([
    ['finds the same id, as number or text', { id: 5 }, { id: '5', content: '改' }, { content: '改' }],
    ['finds the message id', { id: 'x', messageId: 5 }, { id: 'y', messageId: '5' }, { id: 'y' }],
    ['settles the echo of a sent message', echo('B_1'), { id: 9, clientMsgId: 'B_1' }, { id: 9, status: 'sent' }],
    ['settles an echo by time and text', echo('B_1'), { id: 9 }, { id: 9, clientMsgId: 'B_1', status: 'sent' }],
    ['ignores an echo that fails after the platform has the message', { id: 9, clientMsgId: 'B_1' }, echo('B_1'), { id: 9, status: 'sent' }],
    ['keeps the same text from the platform twice', { id: 5 }, { id: 6 }, 'both'],
    ['keeps the same text sent twice in a second', echo('B_1'), echo('B_2'), 'both'],
    ['keeps the same text of two people', echo('B_1'), { id: 6, publishCompanyUserId: 8 }, 'both'],
    ['leaves read what was read', { id: 5, isReadFlag: 1 }, { id: 5, isReadFlag: 0 }, { isReadFlag: 1 }],
    ['keeps the name of its sender', { id: 5, publishCompanyUserName: '王磊' }, { id: 5, publishCompanyUserName: undefined }, { publishCompanyUserName: '王磊' }],
    ['keeps the file of a picture', { id: 5, ...picture({ imgCache: 'f' }) }, { id: 5, ...picture({}) }, picture({ imgCache: 'f' })],
    ['takes back a recalled text', { id: 5, content: '错了' }, { id: 5, content: '错了', recallFlag: 1 }, { content: RECALLED, contentDecode: RECALLED }],
    ['never shows it again', { id: 5, recallFlag: 1 }, { id: 5, content: '错了', contentDecode: '错了', recallFlag: 0 }, { content: RECALLED, contentDecode: RECALLED }],
  ])('%s', (_, stored, incoming, result) => {
    const merged = mergeMessages([message(stored)], [message(incoming)])
    if (result === 'both') expect(merged).toHaveLength(2)
    else expect(merged).toEqual([expect.objectContaining(result)])
  })
})

describe('the order of a room', () => {
  // The id serves as the text too, so messages with different ids don't match by time and text.
  const at = (id: number | string, minute: string) => message({ id, content: String(id), createTime: minute && `2024-05-01 10:${minute}:00` })
  const underWay = (id: string, minute: string) => ({ ...at(id, minute), clientMsgId: id, status: 'sending' })
  const ids = (messages: ChatMessage[]) => messages.map(({ id }) => id).join(' ')

  // In the second row B_a ties with 1 at 10:01 and goes behind it, since only later messages are
  // passed; B_c has no time and ends last. In the last row 5 settles B_b, which is then no longer
  // 'sending', so B_a moves behind it.
  it.each([
    ['the platform lists it', [at(3, '03'), at(1, '01')], [at(2, '02'), at(1, '01'), at(3, '03')], true, '2 1 3'],
    ['what the list lacks stands by its time', [at('B_a', '01'), at('B_b', '09'), at('B_c', '')], [at(1, '01'), at(5, '05')], true, '1 B_a 5 B_b B_c'],
    ['single messages come by their time', [at(1, '01'), at(5, '05')], [at(3, '03'), at(6, '06')], false, '1 3 5 6'],
    ['a changed message keeps its place', [at(1, '01'), at(5, '05')], [at(1, '09')], false, '1 5'],
    ['what is under way stands last, whatever the clock of this phone says', [at(3, '03')], [underWay('B_a', '01'), at(5, '05')], false, '3 5 B_a'],
    ['the platform has the second one first', [underWay('B_a', '01'), underWay('B_b', '01')], [{ ...at(5, '05'), clientMsgId: 'B_b' }], false, '5 B_a'],
  ])('%s', (_, stored, incoming, isWholeRoom, order) => {
    expect(ids(mergeMessages(stored, incoming, isWholeRoom))).toBe(order)
  })
})

it('shows pinned sessions first, then the newest, and those without a readable time last of their kind', () => {
  const session = (id: number, lastSendTimeStr?: string, topFlag?: 0 | 1): ChatSession => ({ id, lastSendTimeStr, topFlag })
  const stored = [session(1, 'soon'), session(2, '2024-05-01 10:00:00'), session(3, undefined, 1), session(4, '2023-01-01 10:00:00', 1)]
  const merged = mergeSessions(stored, [session(5, '2024-05-02 08:00:00'), { id: 2, roomName: '新名字' }])
  expect(merged.map(({ id }) => id)).toEqual([4, 3, 5, 2, 1])
  // The incoming copy of 2 brings no time: the stored one must survive the merge, or 2 would lose
  // its place.
  expect(merged[3]).toEqual({ ...stored[1], roomName: '新名字' })
})

// The long row of digits exceeds what a number holds exactly, so it must stay text, while 123
// becomes a number. Broken JSON comes back as it is.
it.each([
  ['{"type":"tip"}', { type: 'tip' }],
  ['123', 123],
  ['{"fileUrl":"a.jpg","imgCache":"a path on somebody else’s phone"}', { fileUrl: 'a.jpg' }],
  ['110101199003071234', '110101199003071234'],
  ['null', 'null'],
  ['[图片', '[图片'],
])('decodes the content %s', (content, value) => expect(decodeContent(content)).toEqual(value))
