import type { ChatMessage } from '@/api/message'
import { isRecalled, RECALLED } from '@/store/chatRecords'
import { decodeContent } from '@/utils/chatContent'

type Fields = Record<string, unknown>

const kinds: Record<string, string> = { 0: 'TXT', 1: 'TXT', TEXT: 'TXT', 2: 'IMG', IMAGE: 'IMG', 3: 'CUSTOM' }
const house = ({ title }: Fields) => (title ? `[房源]${title}` : '[房源分享]')
const named = (name: string, field: string) => (card: Fields) => name + (card[field] || '')
const cards = new Map<unknown, (card: Fields) => string>([
  ['tip', () => '[会话提示]'], ['location', named('[位置]', 'name')], ['village', named('[小区]', 'title')], ['school', named('[学校]', 'title')],
  ['old', house], ['new', house], ['rent', house],
])
const textFields = ['text', 'content', 'message', 'msg', 'body', 'title', 'value', 'desc']
const LONGEST = 80

const isBlank = (value: unknown): boolean => value === undefined || value === null || value === ''
const recordOf = (value: unknown): Fields | undefined => (typeof value === 'object' && value && !Array.isArray(value) ? (value as Fields) : undefined)
/** A card has a picture, too, but also a type. */
const isPicture = (record: Fields | undefined): boolean => !record?.type && ['fileUrl', 'fileId', 'imgCache', 'img'].some((field) => record?.[field])

function clipped(text: string): string {
  const line = text.replace(/\s+/g, ' ').trim()
  return line.length > LONGEST ? `${line.slice(0, LONGEST)}...` : line
}

/** Some clients wrap a text in a record. */
function textIn(value: unknown): string {
  const record = recordOf(value)
  if (record) return textIn(textFields.map((field) => record[field]).find((text) => typeof text === 'string' && text.trim()))
  return ['string', 'number', 'boolean'].includes(typeof value) ? String(value).trim() : ''
}

/** The text as it was typed: only what looks like a record or a quotation is read as JSON. */
function typedText({ content }: ChatMessage): string {
  const text = typeof content === 'string' ? content.trim() : ''
  return textIn(/^[[{]|^".*"$/s.test(text) ? decodeContent(text) : text)
}

/** A message in one line. */
export function getMessagePreview(message: ChatMessage | undefined): string {
  if (!message) return ''
  if (isRecalled(message)) return RECALLED
  if (message.lastContent) return clipped(message.lastContent)

  const type = String(message.contentType || 'TXT').toUpperCase()
  const kind = kinds[type] ?? type
  const decoded = isBlank(message.contentDecode) ? decodeContent(message.content) : message.contentDecode
  const record = recordOf(decoded)
  if (kind === 'IMG' || isPicture(record)) return '[图片]'
  if (kind === 'CUSTOM' || record?.type) return cards.get(record?.type)?.(record!) ?? '[自定义消息]'
  return clipped(typedText(message) || textIn(decoded)) || '[消息]'
}
