import { daysAgo, nextId } from '../../records'
import type { World } from '..'
import type { Community } from '../communities'
import { type House, RENT, SALE } from '../house'
import { createHouseWriter, type HouseWriter, notes } from '../houseWriter'
import type { Company } from '../organisation'
import { createRandom, type Random } from '../random'
import { sampleHouses } from './sampleHouses'

const developmentNames = ['云璟', '天樾', '江南里', '观澜府', '铂悦湾', '春风里', '雅集', '云栖台']

/** How many houses each company sells and lets, in the order of the companies. */
const sizes = [[220, 60], [80, 25], [50, 15], [110, 30], [40, 10]]

/** What has become of a house for sale that was included so many days ago, stage by stage. */
function progress(random: Random, writer: HouseWriter, days: number, community: Community): Partial<House>[] {
  const stage = days < 4 ? 0 : random.between(0, 99)
  if (stage < 40) {
    return [{
      levelFlag: random.of(['A', 'B', 'C', '0', '0']), houseStatus: random.of(['1', '1', '1', '1', '1', '0', '2']),
      score: random.chance(0.4) ? random.between(55, 98) : null,
    }]
  }
  const signed: Partial<House> = {
    projectStatus: 'SIGNED', buildingStatus: 'INIT', agreementTime: daysAgo(days * 0.8), levelFlag: random.of(['A', 'B', 'C']),
    score: random.between(60, 98), sellerUnlockFlag: random.between(1, 4),
  }
  if (stage < 50) return [signed]
  const renovated: Partial<House> = {
    buildingStatus: stage < 57 ? 'WAIT' : 'FINISH', constructionTime: daysAgo(days * 0.7), outlayPrice: random.between(20, 180) * 1000,
  }
  if (stage < 62) return [signed, renovated]
  const agentTime = daysAgo(days * 0.3)
  const offered: Partial<House> = {
    agentPublicFlag: 1, agentTime, bookedSaleTime: random.chance(0.15) ? daysAgo(-random.between(2, 20)) : agentTime, recommendBkFlag: random.chance(0.3) ? 1 : 0,
    agentType: random.of(['AGENT_HOUSE', 'NEW_DECORATION_HOUSE', 'BEAUTIFY_HOUSE']), lock: random.chance(0.5) ? writer.lock(community) : null,
    commissionRecommendUser: random.of(['成交佣金1%', '成交佣金1.5%', '成交佣金20000元']), commissionCompleteDeal: random.chance(0.4) ? '奖励3000元红包' : '',
    cooperateDesc: JSON.stringify({ price1: random.chance(0.5) ? '带看奖励10元红包' : null, price2: null, name: null, phone: null }),
  }
  if (stage < 92) return [signed, renovated, offered]
  return [signed, renovated, offered, { projectStatus: 'COMPLETE_DEAL', houseStatus: '3', bookedSaleTime: agentTime }]
}

/** Fills the companies with houses at every stage, and the pools with what agents recommend and developers build. */
export function seedHouses(world: World): void {
  const random = createRandom(5)
  const writer = createHouseWriter(world.gallery, random)
  seedCompanies(world, random, writer)
  seedRecommendations(world, random, writer)
  seedDevelopments(world, random)
  sampleHouses(world, writer)
  world.houses.all.sort((one, other) => (one.createTime < other.createTime ? 1 : -1))
}

function seedCompanies({ organisation, communities, houses, houseLogs, team }: World, random: Random, writer: HouseWriter) {
  const offers = organisation.companies.flatMap((company, index) => {
    const [forSale, forRent] = sizes[index]
    const people = organisation.membersOf(company.companyId).map((each) => each.id)
    const places = communities.all.filter((each) => each.cityId === company.cityId)
    return Array.from({ length: forSale + forRent }, (_, row) => ({
      companyId: company.companyId, people, places, houseType: row < forSale ? SALE : RENT, days: (random.between(1, 1000) / 50) ** 2,
    } as const))
  })
  for (const { companyId, people, places, houseType, days } of offers.sort((one, other) => other.days - one.days)) {
    const community = random.of(places)
    const stages = houseType === SALE ? progress(random, writer, days, community) : [{ houseStatus: random.of(['1', '1', '1', '0', '2']) }]
    const maybe = (share: number) => (random.chance(share) ? random.of(people) : undefined)
    const key = maybe(0.45)
    const house = houses.add(writer.facts(community, houseType), writer.owner(), ...stages, {
      companyId, houseType, createTime: daysAgo(days), updateTime: daysAgo(days * 0.2), cooperateFlag: random.chance(0.75) ? 1 : 0, viewNum: random.between(0, 400),
      keyUploadRemark: key ? '钥匙在门店前台，登记后领取' : '',
      details: houseType === RENT ? { rentalMode: random.of([7, 7, 8]), paymentMode: random.of(['1,1', '1,3', '2,3']), viewingTime: '提前一天预约' } : {},
    })
    house.people = {
      publish: random.of(people), survey: maybe(0.6), key, agreement: house.agreementTime ? random.of(people) : undefined,
      agent: maybe(house.agentPublicFlag ? 1 : 0.5), transaction: house.projectStatus === 'COMPLETE_DEAL' ? random.of(people) : undefined,
    }
    if (house.agentPublicFlag) house.promoters = random.several(team.sellers, random.between(0, 5)).map((each) => each.companyUserId)

    houseLogs.add(house.id, 'CREATE', house.people.publish!, '录入了房源', { createTime: house.createTime })
    for (let part = random.between(3, 9); part > 1; part -= random.between(2, 4)) {
      houseLogs.add(house.id, 'FOLLOW_UP', random.of(people), JSON.stringify({ notes: random.of(notes) }), {
        publicFlag: random.chance(0.4) ? 1 : 0, createTime: daysAgo((days * part) / 10),
      })
    }
    if (house.lock) {
      const viewing = { unlockType: random.of(['PWD', 'BLUETOOTH']), intentionLevel: random.between(0, 5) }
      houseLogs.add(house.id, 'UNLOCK', random.of(people), JSON.stringify(viewing), { createTime: daysAgo(days * 0.1) })
    }
  }
}

/** What agents of the selling team recommend to the first company or to everyone; sometimes two of them the same house. */
function seedRecommendations({ organisation, communities, recommendations, team }: World, random: Random, writer: HouseWriter) {
  const [{ companyId, cityId }] = organisation.companies
  const places = communities.all.filter((each) => each.cityId === cityId)
  let facts = writer.facts(random.of(places))
  for (let index = 100; index > 0; index--) {
    const { companyUserId } = random.of(team.sellers)
    const isPublic = index % 5 < 2
    if (index % 9) facts = writer.facts(random.of(places))
    recommendations.add(facts, writer.owner(), {
      recommendedBy: companyUserId, publicFlag: isPublic ? 1 : 0, viewNum: random.between(0, 90), createTime: daysAgo(index * 0.9),
      updateTime: daysAgo((index * random.between(1, 8)) / 10),
      companies: isPublic && index % 4 ? {} : { [companyId]: { levelFlag: random.of(['A', 'B', 'C', '0']), score: random.chance(0.3) ? random.between(50, 95) : null } },
      messages: index % 6 ? [] : [{ id: nextId(), companyUserId, content: '业主报价可以再谈，请尽快联系我。', createTime: daysAgo(index * 0.5), readBy: [] }],
    })
  }
  // The company has taken some of them among its own, and waits for answers on others.
  const [applicant] = organisation.membersOf(companyId)
  recommendations.all.filter((each) => each.companies[companyId]).slice(0, 14).forEach((each, index) => {
    const application = recommendations.apply(each.id, applicant, each.updateTime)
    if (index > 2) recommendations.decide(application.id, index % 6 ? 'PASS' : 'REJECT', each.updateTime)
  })
  for (const seller of team.sellers) {
    seller.referHouseNum = recommendations.all.filter((each) => each.recommendedBy === seller.companyUserId && each.companies[seller.companyId]).length
  }
}

function seedDevelopments({ organisation, communities, developments, places, gallery }: World, random: Random) {
  const staff = (company: Company) => organisation.membersOf(company.companyId).map((each) => each.id)
  communities.all.filter((_, index) => index % 3 === 0).forEach((near, index) => {
    const agents = organisation.companies.filter((company) => company.cityId === near.cityId).flatMap(staff)
    const minRoom = random.between(2, 3)
    const areaMin = minRoom * random.between(30, 36)
    const priceAvg = Math.round((near.villageAvgPrice * random.between(105, 140)) / 10_000) * 100
    const createTime = daysAgo(random.between(10, 500))
    developments.add({
      villageName: `${places.tradeArea(near.tradeId)?.areaName}${developmentNames[index % developmentNames.length]}`,
      cityId: near.cityId, areaId: near.areaId, tradeId: near.tradeId, posX: near.villagePosX, posY: near.villagePosY, houseStatus: random.of([1, 1, 1, 1, 2, 3]),
      minRoom, maxRoom: minRoom + random.between(1, 2), areaMin, areaMax: areaMin + random.between(30, 90), minPrice: Math.round((areaMin * priceAvg) / 10_000), priceAvg,
      housePropertyRight: random.of([1, 1, 1, 2]), housePropertyYear: 4, handedRenovation: random.between(1, 3), isLift: 1, deliveryTime: random.between(1, 6),
      imgStrList: [...near.villageIntroImgList, ...random.of(gallery.homes).slice(0, 2)], agent: random.of(agents), createTime, updateTime: createTime,
    })
  })
}
