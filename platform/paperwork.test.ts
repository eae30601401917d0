/*
 * Takes houses through contracts, deals and expenses and checks after each step that the records
 * agree. Calls go through the endpoints, while houses, contracts and expenses are also read
 * straight from the world; the houses and contracts held there are live objects, so a reference
 * taken at the start shows later changes. The order of steps within a test matters, since a status
 * decides what may come next.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { account, outcome } from './account'
import { daysAgo } from './records'
import { type Platform, startPlatform } from './server'

let platform: Platform
beforeAll(async () => { platform = await startPlatform() })
afterAll(() => platform.close())

/** Answers with the reply's data, or with what a refusal says. */
const signIn = (phone: string) => {
  const { read, send } = account(platform, phone)
  return {
    read: (path: string, query: object) => outcome(read(`vorar/${path}`, query)),
    send: (path: string, body: object) => outcome(send(`vorar/${path}`, body)),
  }
}

test('house, contract and deal say the same at each step', async () => {
  const { houses, organisation } = platform.world
  const [founder, agent] = [signIn('13800000001'), signIn('13800000002')]
  const house = houses.samples.bare
  const [, chen] = organisation.membersOf(house.companyId)
  const form = { projectId: house.id, agreementNo: 'HT1', startTime: '2026-12-01', endTime: '2099-12-01', houseArea: '76', priceTotal: '168', ownerName: '沈先生', imgStrList: [] }
  const { id: contractId } = await agent.send('houseAgreement/saveAgreementZxdm', form)
  expect(house).toMatchObject({ projectStatus: 'SIGNED', people: { agreement: chen.id } })
  expect(await agent.send('houseAgreement/saveAgreementZxdm', form)).toBe('该房源已有收房合同')
  // Fetched anew at each use, so that a change made through the deal shows.
  const contract = () => agent.read('houseAgreement/getAgreementZxdm', { id: contractId })

  // The agent asks for REVIEWED, yet the deal starts as AUDIT, as the check below shows. The time
  // goes in as milliseconds and comes back as text; noon keeps well clear of a change of day.
  const sale = { entityId: house.id, transactionPrice: '175', transactionTime: Date.parse('2026-12-31T12:00:00'), transactionCompanyUserId: chen.id, status: 'REVIEWED' }
  const { id } = await agent.send('transaction/saveTransactionZxdm', sale)
  const deal = () => agent.read('transaction/getTransactionZxdm', { id })
  expect(await deal()).toMatchObject({ status: 'AUDIT', transactionPrice: 175, transactionTime: expect.stringMatching(/^2026-12-31 /) })
  expect(await agent.send('transaction/updateTransactionStatus', { id, status: 'REVIEWED' })).toBe('仅创建人和管理员有权限操作！')

  // The founder's approval moves house, contract and deal together, and the contract takes over
  // the deal's code.
  await founder.send('transaction/updateTransactionStatus', { id, status: 'REVIEWED' })
  expect(house).toMatchObject({ projectStatus: 'COMPLETE_DEAL', people: { transaction: chen.id } })
  expect(await contract()).toMatchObject({ status: 'FILLED', transactionCode: (await deal()).reportCode })
  expect(await agent.read('houseZxdm/getHousePayments', { id: house.id })).toMatchObject({ agreementPrice: 168, transactionPrice: 175 })

  // Undone from the inside out: lifting the deal returns the house to SIGNED and clears the code
  // from the contract, and lifting the contract then returns the house to INIT.
  await founder.send('transaction/updateTransactionStatus', { id, status: 'LIFTED' })
  expect(house).toMatchObject({ projectStatus: 'SIGNED', houseStatus: '1' })
  expect(await contract()).toMatchObject({ status: 'INIT', transactionCode: '' })
  await founder.read('houseAgreement/updateAgreementStatusZxdm', { id: contractId, status: 'LIFTED' })
  expect(house).toMatchObject({ projectStatus: 'INIT', agentPublicFlag: 0 })
  expect(platform.problems).toEqual([])
})

test('a contract waits for its renewal from the day after its last one', async () => {
  const { houses, contracts } = platform.world
  const agent = signIn('13800000002')
  const house = houses.samples.received
  const { id } = contracts.current(house)!
  const endOn = async (endTime: string) => {
    const contract = await agent.read('houseAgreement/getAgreementZxdm', { id })
    // The fetched contract carries its id, so saving changes it instead of meeting the refusal for
    // a house that already has one.
    await agent.send('houseAgreement/saveAgreementZxdm', { ...contract, startTime: '2020-01-01', endTime })
    const { status } = await agent.read('houseAgreement/getAgreementZxdm', { id })
    return { status, ...contracts.houseFields(house) }
  }
  // The last day still belongs to the contract: ending yesterday gives one day overdue, ending
  // today one day left.
  expect(await endOn(daysAgo(1).slice(0, 10))).toMatchObject({ status: 'RENEW', overdueDay: 1 })
  expect(await endOn(daysAgo(0).slice(0, 10))).toMatchObject({ status: 'INIT', endDay: 1 })
})

test('an expense counts once it is paid, and each step is taken by whom it belongs to', async () => {
  const { houses, expenses, files } = platform.world
  const [founder, agent] = [signIn('13800000001'), signIn('13800000002')]
  const house = houses.samples.received
  // Taken beforehand, since the house may have expenses already.
  const before = house.outlayPrice
  const proof = [files.add('image/jpeg', 'proof').fileId]
  expect(await agent.send('outlay/submitOutlayApproval', { projectId: house.id, outlayPrice: '-5', outlayType: 'OfficeDeal' })).toBe('请输入正确的支出金额')
  await agent.send('outlay/submitOutlayApproval', { projectId: house.id, outlayPrice: '120.5', outlayType: 'OfficeDeal' })
  const [{ id }] = expenses.all
  const move = (who: typeof agent, approvalStatus: string) => who.send('outlay/confirmOutlayApproval', { id, approvalStatus, auditImgStrList: proof })
  // Who moves the expense, to which status, with what refusal, and the house's total afterwards.
  // From a total of 1000 it stays there through PAY, stands at 1120.5 from CONFIRM through FINISH,
  // and returns to 1000 with DISUSE.
  const steps: [who: typeof agent, status: string, refusal: string | null, total: number][] = [
    [agent, 'PAY', '仅创建人和管理员有权限操作！', before], [founder, 'PAY', null, before], [founder, 'CONFIRM', null, before + 120.5],
    [founder, 'FINISH', '仅支出单申请人有权限确认收款！', before + 120.5], [agent, 'FINISH', null, before + 120.5], [founder, 'DISUSE', null, before],
  ]
  for (const [who, status, refusal, total] of steps) {
    expect(await move(who, status)).toBe(refusal)
    // Checked after refusals as well: a step turned down must leave the total alone.
    expect(house.outlayPrice).toBe(total)
  }
})

test('a deal that is corrected leaves a finished contract finished, and lifting it begins the contract anew', async () => {
  const { deals, contracts, houses, organisation } = platform.world
  const founder = signIn('13800000001')
  const [{ companyId }] = organisation.companies
  // The deal needs a contract that is FILLED, as the next step finishes it.
  const deal = deals.all.find((each) => each.companyId === companyId && each.status === 'REVIEWED' && contracts.current(houses.find(each.entityId))?.status === 'FILLED')!
  const contract = contracts.current(houses.find(deal.entityId))!
  await founder.read('houseAgreement/updateAgreementStatusZxdm', { id: contract.id, status: 'FINISH' })
  // The id makes this a correction of the existing deal. The bare date is completed to midnight,
  // 2026-12-30 00:00:00, and passed on to the contract.
  await founder.send('transaction/saveTransactionZxdm', { id: deal.id, transactionPrice: '99', transactionTime: '2026-12-30' })
  expect(contract).toMatchObject({ status: 'FINISH', transactionTime: '2026-12-30 00:00:00' })
  // Unlike the correction, lifting the deal resets the contract and clears both of its times.
  await founder.send('transaction/updateTransactionStatus', { id: deal.id, status: 'LIFTED' })
  expect(contract).toMatchObject({ status: 'INIT', transactionTime: '', finishTime: '' })
})
