/*
 * Checks renovation projects through the endpoints: the statistics have to agree with the list
 * under the same filters, and a project's state has to follow from its tasks and reach its house.
 * The first test only reads; the second creates a project and takes it from template to
 * completion. Both use one platform, whose records supply the houses, members and companies for
 * the calls.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { account, outcome } from './account'
import { type Platform, startPlatform } from './server'

let platform: Platform
beforeAll(async () => { platform = await startPlatform() })
afterAll(() => platform.close())

const signIn = (phone: string) => {
  const { read, send } = account(platform, phone)
  return (name: string, body: object = {}) => {
    // The name decides between `read` and `send`: getFitmentInfo and getHouseFitment are read,
    // while getFitmentStatistics and listFitmentTemplate are sent. A new endpoint that has to be
    // read needs its name in here.
    const isRead = /^get(House|FitmentInfo|FitmentTemplate)|^list(FitmentPunch|FitmentLeaders)/.test(name)
    return outcome((isRead ? read : send)(`vorar/houseBuilding/${name}`, body))
  }
}

/** Each figure that counts projects, with the filter that its tap hands to the list. */
const figures: Record<string, object> = {
  initCount: { statusList: ['INIT'] }, pendingCount: { statusList: ['PENDING'] }, finishCount: { statusList: ['FINISH'] }, overdueCount: { statusList: ['OVERDUE'] },
  willOverdueCount: { scheduleAlertType: 'WILL_OVERDUE' }, progressAbnormalCount: { scheduleAlertType: 'PROGRESS_ABNORMAL' },
  waitAuditTaskCount: { taskFilterType: 'WAIT_AUDIT' }, rejectedTaskCount: { taskFilterType: 'REJECTED' },
  todayFollowedProjectCount: { followFilterType: 'TODAY_FOLLOWED' }, notFollowed3DaysCount: { followFilterType: 'NOT_FOLLOWED_3DAYS' },
  todayPunchedProjectCount: { punchFilterType: 'TODAY_PUNCHED' }, notPunched7DaysCount: { punchFilterType: 'NOT_PUNCHED_7DAYS' },
  monthNewCount: { createTimeRange: 'THIS_MONTH' }, monthFinishCount: { createTimeRange: 'THIS_MONTH', statusList: ['FINISH'] },
  finish0to30Count: { minFinishPercent: 0, maxFinishPercent: 30 }, finish90to100Count: { minFinishPercent: 90, maxFinishPercent: 100 },
}

test.each(['COMPANY', 'PERSONAL'])('every figure of the %s is what the list finds', async (filterType) => {
  const call = signIn('13800000001')
  const statistics = await call('getFitmentStatistics', { filterType })
  // `totalSize` counts the rows of all pages, so a page of one row is enough.
  const found = await Promise.all(Object.values(figures).map(async (filter) => (await call('listHouseFitment', { pageNo: 1, pageSize: 1, filterType, ...filter })).totalSize))
  expect(Object.fromEntries(Object.keys(figures).map((name) => [name, statistics[name]]))).toEqual(Object.fromEntries(Object.keys(figures).map((name, index) => [name, found[index]])))
  // Figures that are all 0 would agree with an empty list as well, so more than ten of the sixteen
  // have to find something.
  if (filterType === 'COMPANY') expect(found.filter(Boolean).length).toBeGreaterThan(10)
})

test('a project follows from what was done on it, and its house says the same', async () => {
  const { houses, organisation, fitments } = platform.world
  const [founder, agent] = [signIn('13800000001'), signIn('13800000002')]
  const [{ companyId }] = organisation.companies
  // The house must not have a project yet, because a second one is refused, as the repeated call
  // below shows. This is the record itself, so later changes show on it without another call.
  const house = houses.all.find((each) => each.companyId === companyId && each.projectStatus === 'SIGNED' && !fitments.of(each))!
  const [leader] = organisation.membersOf(companyId)
  const [template] = (await founder('listFitmentTemplate')).dataList.slice(-3)
  const create = { houseId: house.id, fitmentId: template.id, companyUserId: leader.id }
  const { id } = await founder('copyFitment', create)
  expect(await founder('copyFitment', create)).toBe('该房源已有施工项目')
  expect(house).toMatchObject({ buildingStatus: 'INIT' })

  // The expected end has to lie before the day of the run, since the project is to be OVERDUE
  // below.
  const start = { id, fitmentStatus: 'PENDING', startTime: '2026-01-01 00:00:00', expectEndTime: '2026-01-10 23:59:59' }
  expect(await agent('startFitment', start)).toBe('您没有权限执行此操作')
  await founder('startFitment', start)
  expect(house).toMatchObject({ buildingStatus: 'WAIT', constructionTime: start.startTime })

  // A reply is a snapshot, so the plan is read again after each change that matters.
  const plan = () => founder('getFitmentInfo', { id }).then((info) => info.fitmentGroupList)
  const [stage] = await plan()
  const finish = (task: { id: string }) => founder('startFitmentInfo', { id: task.id, fitmentStatus: 'FINISH', fitmentType: '2' })
  // A task can't be finished before its stage has started.
  expect(await finish(stage.fitmentItemList[0])).toBe('当前阶段尚未开始')
  await founder('startFitmentInfo', { id: stage.id, fitmentStatus: 'WAIT_FINISH', startTime: '2026-01-01 00:00:00', fitmentDay: '3' })
  // No call finishes the stage itself: it has to follow from its last task, while the next stage
  // stays at INIT.
  for (const task of stage.fitmentItemList) await finish(task)
  const [first, second] = await plan()
  expect([first.fitmentStatus, second.fitmentStatus]).toEqual(['FINISH', 'INIT'])
  expect(await founder('getHouseFitment', { id })).toMatchObject({ finishFitment: stage.fitmentItemList.length, status: 'OVERDUE', editFlag: 1, villageName: expect.any(String) })
  expect(await agent('getHouseFitment', { id })).toMatchObject({ editFlag: 0 })
  // The project can be finished although its second stage never began; from then on its tasks are
  // locked.
  await founder('startFitment', { id, fitmentStatus: 'FINISH' })
  expect(house).toMatchObject({ buildingStatus: 'FINISH' })
  expect(await finish(second.fitmentItemList[0])).toBe('项目已完工，无法修改')
  expect(platform.problems).toEqual([])
})
