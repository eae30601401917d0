import { expect, it } from 'vitest'
import { getRooms } from '@/components/house/houseFacts'
import { formatStayDuration, getInfoList, readLog } from './houseFacts'

it.each([
  [undefined, '0秒'], [0, '0秒'], [999, '999 毫秒'], [59_999, '59 秒'], [60_000, '1 分钟'], [3_599_999, '59 分钟'], [7_200_000, '2 小时'],
])('tells a stay of %s ms as "%s"', (milliseconds, text) => {
  expect(formatStayDuration(milliseconds)).toBe(text)
})

it('has a fact or says that there is none', () => {
  const told = (house: object) => Object.fromEntries(getInfoList({ id: 1, ...house }).map(({ label, content }) => [label, content]))
  expect(told({})).toMatchObject({ 单价: '暂无数据', 楼层: '暂无数据', 电梯: '无', 套内面积: '暂无数据', 梯户分比: '暂无数据' })
  expect(told({ floorOn: null, floorTotal: 6, isLift: 1, liftRate: '2,4' })).toMatchObject({ 楼层: '-/6', 电梯: '有', 梯户分比: '2梯4户' })
  expect(getRooms({ id: 1, houseRoomName: '3室', houseHallName: '2' }).map(({ count }) => count)).toEqual(['3', '2', '-'])
})

it.each([
  ['看过房，价格可谈', { content: '看过房，价格可谈', pictures: [] }],
  ['12', { content: '12', pictures: [] }],
  ['{"notes":"已回访"}', { content: '已回访', pictures: [] }],
  ['{"remark":"面谈","sceneImg":"https://a.example/1.jpg,https://a.example/2.jpg"}',
    { content: '面谈', pictures: ['https://a.example/1.jpg', 'https://a.example/2.jpg'] }],
])('reads the log entry %s', (contentInfo, read) => {
  expect(readLog({ id: 1, contentInfo })).toEqual(read)
})
