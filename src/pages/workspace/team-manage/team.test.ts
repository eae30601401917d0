import { expect, it } from 'vitest'
import { completeInvitation, getDefaultInfo } from './invitation'
import { teamChart } from './teamChart'

it.each([
  [['2026-01-30', '2026-02-02'], ['1/30', '1/31', '2/1', '2/2'], [0, 12, 0, 15]],
  [['2026-02-01', '2026-02-01'], ['2/1'], [0]],
  [['2026-02-02', '2026-02-01'], [], []],
] as const)('the team from %s is drawn day by day', ([start, end], labels, values) => {
  const rows = [{ statDate: '2026-01-29', sellerNum: 9 }, { statDate: '2026-01-31', sellerNum: 12 }, { statDate: '2026-02-02', sellerNum: 15 }]
  const chart = teamChart([start, end], rows)
  expect([chart.labels, chart.series[0].values]).toEqual([labels, values])
})

it('a whole year of the team ends with its last day', () => {
  const { labels, series } = teamChart(['2025-07-01', '2026-06-30'], [{ statDate: '2026-06-30', sellerNum: 40 }])
  expect(labels.length).toBeLessThanOrEqual(31)
  expect([labels.at(-1), series[0].values.at(-1)]).toEqual(['6/30', 40])
})

it('an invitation gets only what it lacks', () => {
  const { teamIntroduction, reward, imgStrList } = getDefaultInfo()
  expect(completeInvitation(undefined)).toEqual(getDefaultInfo())
  const own = completeInvitation({ teamIntroduction: '', houseIntroduction: '只收学区房', imgStrList: ['/profile/upload/7.png'] })
  expect(own).toEqual({ teamIntroduction, houseIntroduction: '只收学区房', reward, imgStrList: ['/profile/upload/7.png'] })
  expect(completeInvitation({ teamIntroduction: '欢迎', imgStrList })).toEqual({ teamIntroduction: '欢迎', imgStrList })
})
