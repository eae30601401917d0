import { daysAgo } from '../../records'
import type { World } from '..'
import { SALE } from '../house'
import { createRandom } from '../random'

const renovations = ['水电改造', '泥瓦工程', '木工工程', '油漆工程', '']

/** The first company's paperwork: of deals and of expenses more than a page each waits for a manager. */
export function seedSheets({ organisation, houses, deals, expenses }: World): void {
  const random = createRandom(13)
  const [{ companyId }] = organisation.companies
  const staff = organisation.membersOf(companyId).map((each) => each.id)
  const own = houses.all.filter((house) => house.companyId === companyId && house.houseType === SALE && house.projectStatus !== 'INIT')

  for (let days = 40; days > 0; days--) {
    const house = random.of(own)
    deals.add({
      companyId, entityId: house.id, publishCompanyUserId: random.of(staff), transactionCompanyUserId: random.of(staff),
      status: days > 34 ? 'REJECTED' : days > 24 ? 'REVIEWED' : 'AUDIT', transactionPrice: house.priceTotal, transactionTime: daysAgo(days + 2).slice(0, 10),
      customName: '示例买家', createTime: daysAgo(days),
    })
    const outlayType = random.of(['DecorationDeal', 'DecorationDeal', 'CommissionDeal', 'MarketingDeal', 'OfficeDeal'])
    expenses.add({
      companyId, projectId: house.id, applyCompanyUserId: random.of(staff), outlayType, outlaySubtypeName: outlayType === 'DecorationDeal' ? random.of(renovations) : '',
      outlayStatus: days > 36 ? 'REJECT' : days > 25 ? 'PAY' : 'INIT', outlayPrice: random.between(2, 300) * 100, applyTime: daysAgo(days - 0.3),
    })
  }
}
