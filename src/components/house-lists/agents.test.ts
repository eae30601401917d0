import { expect, it } from 'vitest'
import { type Agent, agentId, agentLabel, isMentioned } from './agents'

it.each<[agent: Agent, label: string]>([
  [{ nickname: ' 小林 ', realName: '林晓', phone: '13800000001' }, '小林 13800000001'],
  [{ nickname: ' ', realName: '林晓', phone: '', mobile: '13800000002' }, '林晓 13800000002'],
  [{ phone: '13800000003' }, '13800000003'],
  [{ realName: '林晓' }, '林晓'],
  [{}, '未命名'],
])('%o reads %s', (agent, label) => {
  expect(agentLabel(agent)).toBe(label)
})

it.each<[agent: Agent, id: Agent['companyUserId']]>([
  [{ brokerCompanyUserId: 0, companyUserId: 7 }, 0],
  [{ brokerCompanyUserId: '', companyUserId: 7 }, 7],
  [{ brokerCompanyUserId: null }, undefined],
])('%o is known by %s', (agent, id) => {
  expect(agentId(agent)).toBe(id)
})

it('finds an agent by any name, post or number', () => {
  const agent = { realName: '林晓', nickname: 'Linda', duty: '店长', phone: '13800000001' }
  expect(['', ' linda', '晓', '店长', '0001', '陈'].map((text) => isMentioned(agent, text))).toEqual([true, true, true, true, true, false])
})
