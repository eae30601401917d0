import { expect, test } from 'vitest'
import { dayText } from './contractTexts'

const now = new Date('2026-03-10T12:00:00')

test.each([
  ['ends tomorrow', { status: 'INIT', endTime: '2026-03-11' }, '剩余1天', '剩余1天'],
  ['ended yesterday and is still in force', { status: 'INIT', endTime: '2026-03-09' }, '剩余-1天', '剩余-1天'],
  ['waits for its renewal', { status: 'RENEW', endTime: '2026-03-07' }, '逾期4天', '逾期4天'],
  ['was filled by a deal', { status: 'FILLED', transactionTime: '2026-03-01 12:00:00' }, '成交9天', '售卖9天'],
  ['was lifted, nobody knows when', { status: 'LIFTED' }, '解约-天', '解约-天'],
  ['is invalid', { status: 'INVALID' }, '天', ''],
])('a contract that %s', (_, contract, onPage, inList) => {
  expect([dayText(contract, false, now), dayText(contract, true, now)]).toEqual([onPage, inList])
})
