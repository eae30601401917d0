import { daysAgo } from '../../records'
import type { World } from '..'
import type { Community } from '../communities'
import { PLACES } from '../demands'
import { RENT, SALE } from '../house'
import { HouseFacts } from '../houseFacts'
import { createHouseWriter } from '../houseWriter'
import { createRandom } from '../random'
import { wishes } from './customers'

const quotes = ['同小区近期成交单价略低于挂牌价，建议按市场价挂牌，议价空间3%左右。', '楼层和朝向都不错，可以比小区均价高一点。', '装修较旧，翻新后更好卖，欢迎面谈。']
const questions = ['房子空着，想知道现在能卖多少钱。', '打算置换，急需一个参考价格。', '精装修，家电齐全，想了解市场行情。', '']

const hopes = ['希望靠近地铁，周末可以看房。', '孩子明年上学，优先考虑学区。', '楼层不要太低，采光要好。', '']

/** How many demands and valuation requests there are, in the order of the companies. */
const sizes = [72, 12, 12, 24, 12]

/** What owners and buyers ask the companies for, and what owners want to know of every company in their city. */
export function seedDemands({ gallery, organisation, communities, contacts, demands, quotations }: World): void {
  const random = createRandom(71)
  const writer = createHouseWriter(gallery, random)
  const people = contacts.customers.map((each) => each.id)
  const house = (village: Community, houseType: typeof SALE | typeof RENT) => Object.assign(new HouseFacts(), writer.facts(village, houseType))

  organisation.companies.forEach(({ companyId, cityId }, index) => {
    const staff = organisation.membersOf(companyId).map((each) => each.id)
    const villages = communities.all.filter((each) => each.cityId === cityId)
    for (let row = sizes[index]; row > 0; row--) {
      const days = row * 0.7
      const request = {
        companyId, customerId: random.of(people), createTime: daysAgo(days), updateTime: daysAgo(days * random.of([1, 1, 0.6, 0.3])),
        activeTime: daysAgo((days * random.between(0, 9)) / 30), agentFlag: random.chance(0.15) ? 1 : 0,
        takenBy: random.chance(0.4) ? random.several(staff, random.between(1, PLACES)) : [],
      } as const
      const village = random.of(villages)
      const isForSale = row % 3 > 0
      if (row % 2) demands.add({ ...request, entrustType: isForSale ? '1' : '2', house: house(village, isForSale ? SALE : RENT) })
      else demands.add({ ...request, entrustType: isForSale ? '3' : '4', wishes: { ...wishes(random, [village], isForSale ? 'BUYER' : 'TENANT'), remark: random.of(hopes) } })
    }
  })

  const cities = [...new Set(organisation.companies.map((each) => each.cityId))]
  for (const cityId of cities) {
    const companies = organisation.companies.filter((each) => each.cityId === cityId)
    const villages = communities.all.filter((each) => each.cityId === cityId)
    for (let row = 26; row > 0; row--) {
      const village = random.of(villages)
      const { houseArea, houseRoom, houseHall, houseToilet, floorOn, floorTotal } = house(village, SALE)
      const request = quotations.add({
        villageId: village.id, houseArea, houseRoom: Number(houseRoom), houseHall: Number(houseHall), houseToilet: Number(houseToilet),
        floorOn: floorOn!, floorTotal: floorTotal!, customerId: random.of(people), remark: random.of(questions), createTime: daysAgo(row * 1.3),
      })
      for (const company of row % 4 ? random.several(companies, 2) : []) {
        quotations.quote(request, random.of(organisation.membersOf(company.companyId)), random.of(quotes), daysAgo(row))
      }
    }
  }
}
