import { expect, it } from 'vitest'
import { stillShown } from './takenTexts'

it.each([
  ['the field shows all that was taken', ['在吗', '三点到'], '我', '在吗三点到我先', '我先'],
  ['it shows the last one', ['在吗', '三点到'], '', '三点到w', 'w'],
  ['it shows none any more', ['在吗', '三点到'], '我', '我先', '我先'],
  ['the same is typed once more', ['好'], '', '好', '好'],
  ['the next text begins like the last one', ['好'], '好', '好的', '好的'],
  ['it does, and the field still shows both', ['好'], '好', '好好的', '好的'],
  ['its end is deleted', ['好'], '好的', '好', '好'],
  ['all that is new is deleted', ['在吗'], 'k', '在吗', ''],
  ['everything is deleted', ['在吗'], '我', '', ''],
])('%s', (_, taken, typed, text, isNew) =>
  expect(text.slice(stillShown(taken, typed, text).join('').length)).toBe(isNew))
