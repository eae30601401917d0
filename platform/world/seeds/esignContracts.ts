import { daysAgo } from '../../records'
import type { World } from '..'

/** The first company may sign, has its seal and a package of contracts, and some of them at every point of their way. The other companies haven't begun. */
export function seedEsignContracts({ organisation, deals, contracts, esignTemplates, esignSeals, esignQuota, esignContracts }: World): void {
  const [{ companyId }] = organisation.companies
  const [founder] = organisation.membersOf(companyId)
  esignSeals.authorise(companyId)
  esignSeals.generate(companyId, { sealName: '合同专用章', color: 0, toDefault: 1 })
  const order = (packageId: string, days: number) => {
    const { outTradeNo } = esignQuota.order(founder, { packageId, quantity: 2 })
    Object.assign(esignQuota.orders[0], { createTime: daysAgo(days) })
    return outTradeNo
  }
  esignQuota.pay(order('1', 30))
  Object.assign(esignQuota.orders[0], { payTime: daysAgo(29) })
  esignQuota.cancel(founder, order('3', 12))

  const template = (bizType: string) => esignTemplates.all.find((each) => each.companyId === companyId && each.bizType === bizType && each.status === 'ENABLED')!
  const make = (days: number, record: { transactionId: string } | { agreementId: string }) => {
    const contract = esignContracts.create(founder, { ...record, templateId: template('agreementId' in record ? 'AGREEMENT' : 'TRANSACTION').id })
    contract.createTime = daysAgo(days)
    return contract
  }
  const sign = ({ parties }: ReturnType<typeof make>, count = parties.length) => parties.slice(0, count).forEach((party) => esignContracts.sign(party.token))

  // The newest ones stay without a contract.
  const sold = deals.all.filter((each) => each.companyId === companyId && each.status === 'REVIEWED').reverse()
  const [revoked, expired, refused, completed, signing] = sold.slice(0, 5).map(({ id }, index) => make(20 - index * 3, { transactionId: id }))
  esignContracts.revoke(revoked)
  esignContracts.expire(expired)
  esignContracts.refuse(refused.parties[1].token)
  sign(completed)
  sign(signing, 1)
  const kept = contracts.all.filter((each) => each.companyId === companyId && each.status === 'INIT').reverse()
  sign(make(6, { agreementId: kept[0].id }))
  sign(make(2, { agreementId: kept[1].id }), 1)
}
