import { expect, it } from 'vitest'
import { commissionText } from './commission'

it.each([
  ['1.5', '佣金比例1.5%'],
  ['20000', '成交佣金20000元'],
  ['成交佣金1%', '成交佣金1%'],
  ['', '暂未设置奖励'],
])('a base commission of "%s"', (commissionRecommendUser, text) => {
  expect(commissionText({ commissionRecommendUser, commissionCompleteDeal: '手机' })).toBe(`${text} | 手机`)
})
