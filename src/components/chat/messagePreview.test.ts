import { expect, it } from 'vitest'
import type { ChatMessage } from '@/api/message'
import { getMessagePreview } from './messagePreview'

const card = (fields: object) => ({ contentType: 'CUSTOM', content: JSON.stringify(fields) })

it.each<[string, Partial<ChatMessage>]>([
  ['明天 见', { content: '\n明天\t\n见 ' }],
  [`${'长'.repeat(80)}...`, { content: '长'.repeat(100) }],
  ['123', { contentType: 'TEXT', content: '123', contentDecode: 123 }],
  ['你好', { contentType: 1, content: '{"id":1,"text":" ","msg":"你好"}', contentDecode: { id: 1 } }],
  ['[消息]', { content: '{"id":1}' }],
  ['[消息]', {}],
  ['{未写完', { content: '{未写完' }],
  ['消息已撤回', { recallFlag: 1, content: '秘密', lastContent: '秘密' }],
  ['现成的', { content: '别的', lastContent: ' 现成的' }],
  ['[图片]', { contentType: 'image', content: '' }],
  ['[图片]', { content: '{"fileUrl":"a.png"}' }],
  ['[房源]星湖花园', card({ type: 'old', img: 'a.png', title: '星湖花园' })],
  ['[房源分享]', card({ type: 'rent' })],
  ['[小区]', card({ type: 'village' })],
  ['[位置]东门', card({ type: 'location', name: '东门' })],
  ['[会话提示]', card({ type: 'tip' })],
  ['[自定义消息]', card({ type: 'constructor' })],
  ['[自定义消息]', { contentType: 3, content: '不是卡片' }],
])('previews %s', (preview, message) => expect(getMessagePreview(message as ChatMessage)).toBe(preview))
