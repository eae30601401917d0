import { expect, it } from 'vitest'
import { filterEmoji, formatName, formatUserName } from './text'

it.each([
  ['一二三四五六七八', '一二三四五六七八'],
  ['一二三四五六七八九', '一二三四五六七八...'],
  ['一二三四五六七👨🏠九', '一二三四五六七👨...'],
  ['', ''],
  [null, ''],
])('shortens the name %j to 8 characters', (name, shown) => {
  expect(formatUserName(name)).toBe(shown)
})

it('shortens a name without dots', () => {
  expect(formatName('欧阳小明明')).toBe('欧阳小明')
})

it.each([
  ['家里的门锁👨‍👩‍👧1号', '家里的门锁1号'],
  ['☀️前门⏰ ★', '前门'],
  ['key_1 (主卧)!', 'key_1主卧'],
  ['“东门”—《备用》·A-1，。', '“东门”—《备用》·A-1，。'],
  ['\u202Etxt\u200B', 'txt'],
])('leaves of %j only what a name may hold', (text, kept) => {
  expect(filterEmoji(text)).toBe(kept)
})
