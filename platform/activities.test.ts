import { afterAll, beforeAll, expect, test } from 'vitest'
import { daysAgo } from './records'
import { type Platform, startPlatform } from './server'

let platform: Platform
beforeAll(async () => { platform = await startPlatform() })
afterAll(() => platform.close())

test('an activity takes no step that its status does not offer, and no winner who missed a target', () => {
  const { activities, organisation } = platform.world
  const { underWay, closed } = activities.samples
  const [founder] = organisation.membersOf(closed.companyId)
  const form = { ...activities.record(closed, founder), projectIdList: closed.projectIdList }
  const [won] = closed.participants
  const missed = closed.participants.at(-1)!
  const award = (prizeLevel: string, ...winners: { companyUserId: string }[]) =>
    winners.map(({ companyUserId }, index) => ({ prizeLevel, companyUserId, winOrder: index + 1 }))

  expect(() => activities.save(founder, form)).toThrow('活动已截止')
  expect(() => activities.cancel(closed)).toThrow('活动已截止')
  expect(() => activities.sheet(underWay)).toThrow('活动进行中')
  expect(() => activities.save(founder, { ...form, id: null, settleTime: form.beginTime })).toThrow('截止时间必须晚于开始时间')
  expect(() => activities.draw(closed, award('一等奖', missed))).toThrow('获奖人未完成全部活动要求')
  expect(() => activities.draw(closed, award('一等奖', won, won))).toThrow('一等奖的获奖人数超过奖品数量')

  activities.draw(closed, award('一等奖', won))
  expect(activities.record(closed, founder)).toMatchObject({ stageStatus: 'DRAW', joinUserNum: 45, successUserNum: 27 })
  expect(() => activities.draw(closed, [])).toThrow('活动已开奖')
  closed.settleTime = daysAgo(7)
  expect(activities.record(closed, founder).stageStatus).toBe('END')
})
