import { daysAgo, timeText } from '../../records'
import type { World } from '..'
import { type House, SALE } from '../house'
import { createRandom } from '../random'
import { idCardNo } from './identity'

const DAY = 86_400_000
const buyers = ['周文涛', '钱雅琴', '孔令辉', '尤佳', '欧阳志远']
const reasons = ['材料采购，含运费', '人工费尾款', '按合同约定支付', '门店拓客物料', '']

/** The companies' paperwork: each sold house has its deal, each total of expenses its sheets. In the first company more than a page of each waits for a manager. */
export function seedSheets({ organisation, houses, contracts, deals, expenses, fitments, paperNotes }: World): void {
  const random = createRandom(13)
  const [{ companyId: anju }] = organisation.companies
  const staff = new Map(organisation.companies.map(({ companyId }) => [companyId, organisation.membersOf(companyId).map((each) => each.id)]))
  const papers = (house: House) => house.imgStrList.slice(0, random.between(0, 3))
  const forSale = houses.all.filter((house) => house.houseType === SALE)

  const sell = (house: House, days: number, more: Parameters<typeof deals.add>[0] | object = {}) => deals.add({
    companyId: house.companyId, entityId: house.id, publishCompanyUserId: random.of(staff.get(house.companyId)!),
    transactionCompanyUserId: house.people.transaction ?? random.of(staff.get(house.companyId)!), transactionTime: daysAgo(days + 1), createTime: daysAgo(days),
    customName: random.of(buyers), customPhone: `1360000${random.between(2000, 9999)}`,
    customIdcard: idCardNo(Number(house.id) + 7), ownerIdcard: idCardNo(Number(house.id)), agreementImgStrList: papers(house), ...more,
  })
  const spend = (house: House, days: number, outlayPrice: number, more: object = {}) => {
    const stage = random.chance(0.6) ? fitments.of(house)?.stages[0] : undefined
    return expenses.add({
      companyId: house.companyId, projectId: house.id, applyCompanyUserId: random.of(staff.get(house.companyId)!), outlayPrice, applyTime: daysAgo(days),
      outlayType: stage ? 'DecorationDeal' : random.of(['CommissionDeal', 'MarketingDeal', 'OfficeDeal']), outlaySubtype: stage?.type.id ?? '',
      outlaySubtypeName: stage?.type.fitmentName ?? '', applyRemark: random.of(reasons), zcImgStrList: papers(house), ...more,
    })
  }
  const founder = (companyId: string) => staff.get(companyId)![0]

  for (const house of forSale.filter((each) => each.projectStatus === 'COMPLETE_DEAL')) {
    const sold = Math.min((Date.now() - Date.parse(house.agentTime)) / DAY / 2, random.between(3, 60))
    const deal = sell(house, sold - 1, { status: random.chance(0.5) ? 'COMPLETED' : 'REVIEWED' })
    const contract = contracts.current(house)
    if (contract) Object.assign(contract, { transactionCode: deal.reportCode, transactionTime: deal.transactionTime })
    if (contract && deal.status === 'COMPLETED' && random.chance(0.6)) Object.assign(contract, { status: 'FINISH', finishTime: timeText(Date.parse(deal.transactionTime) + DAY) })
  }
  // What a house has cost is the sum of what was paid for it.
  for (const house of forSale.filter((each) => each.outlayPrice)) {
    const first = Math.round(house.outlayPrice * 0.7)
    const paid = { outlayStatus: 'FINISH', zcAuditCompanyUserId: founder(house.companyId), dkAuditCompanyUserId: founder(house.companyId), skImgStrList: papers(house) }
    spend(house, random.between(41, 90), first, paid)
    spend(house, random.between(41, 60), house.outlayPrice - first, { ...paid, outlayStatus: random.chance(0.3) ? 'CONFIRM' : 'FINISH' })
  }

  // Newer ones of the first company, at every point of their way.
  const own = forSale.filter((house) => house.companyId === anju && house.projectStatus === 'SIGNED' && !Object.values(houses.samples).includes(house))
  const decided = { zcAuditCompanyUserId: founder(anju) }
  own.slice(0, 38).forEach((house, index) => {
    const days = 38 - index
    sell(house, days, { status: days > 34 ? 'REJECTED' : days > 30 ? 'LIFTED' : 'AUDIT', transactionTime: daysAgo(days + 2) })
    spend(house, days - 0.3, random.between(2, 300) * 100, days > 36 ? { outlayStatus: 'REJECT', ...decided } : days > 34 ? { outlayStatus: 'CANCEL' }
      : days > 32 ? { outlayStatus: 'DISUSE', ...decided } : days > 28 ? { outlayStatus: 'PAY', ...decided } : {})
  })
  const [invalid] = contracts.all.filter((each) => each.companyId === anju && each.status === 'LIFTED')
  invalid.status = 'INVALID'

  for (const [index, { id }] of [...contracts.all.slice(0, 40), ...deals.all.slice(0, 40), ...expenses.all.slice(0, 40)].entries()) {
    for (let note = index % 6; note > 0; note--) paperNotes.add(id, founder(anju), random.of(['已和业主确认', '资料已补齐', '等待银行放款', '约了周五见面']), { createTime: daysAgo(note * 2.5) })
  }
}
