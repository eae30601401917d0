import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { stageStatusTranslate, statusTimeTranslate } from './activityStatus'

beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 5, 1, 12) }))
afterEach(() => void vi.useRealTimers())

it.each([
  ['PUB', '2026-06-01 12:00:59', '距离开始还有0分钟'],
  ['PUB', '2026-06-01 15:04:00', '距离开始还有3小时4分钟'],
  ['PUB', '2026-06-02 12:00:00', '距离开始还有1天0小时0分钟'],
  ['ING', '2026-06-03 12:05:00', '距离截止还有2天0小时5分钟'],
  ['PUB', '2026-06-01 12:00:00', '距离开始还有已结束'],
  ['ING', '', '距离截止还有已结束'],
  ['DRAW', '2026-06-03 12:05:00', '活动已开奖'],
  ['GONE', '2026-06-03 12:05:00', ''],
])('tells of the status %s with the time %j: %s', (status, time, text) => {
  expect(statusTimeTranslate(status, { beginTime: time, settleTime: time }).text).toBe(text)
})

it('has a grey badge without a name for a status it does not know', () => {
  expect(stageStatusTranslate(undefined)).toEqual({ name: '', bgColor: '#8C8C8C' })
})
