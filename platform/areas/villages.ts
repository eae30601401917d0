/*
 * Lists, shows, collects and saves communities. The list narrows all communities by scope, place,
 * price, age and map edges, then sorts and pages them. One market lookup for the member feeds the
 * price filter, the sort keys and the records. Opening a single community also counts a view and
 * adds its schools.
 */
import { type Api, type Input, Refusal } from '../api'
import { isExcluded, isSet, matches, mentions, page, sent, sorted, within } from '../records'
import type { Community } from '../world/communities'
import type { Member } from '../world/organisation'
import { metresBetween } from '../world/places'
import type { World } from '../world'

/**
 * Copied from the input unconverted on a save, unlike the numeric fields listed below.
 */
const texts = [
  'villageName', 'villageAddress', 'villagePosX', 'villagePosY', 'areaId', 'tradeId', 'villagePropertyRight', 'landNature', 'villageBuiltYear', 'propertyCompany',
  'developerName', 'villageGreenRate', 'villagePlotRate', 'villageIntroDesc', 'houseLayout', 'primarySchoolId', 'middleSchoolId',
] as const satisfies (keyof Community)[]
/**
 * Converted on a save, where text that is no number becomes 0.
 */
const numbers = ['villageAvgPrice', 'buildingNum', 'houseNum', 'parkingNum', 'parkingFee', 'propertyPrice'] as const satisfies (keyof Community)[]

/**
 * Built in 2010 and asked in 2025, a community is 15 years old. Without a year the result is NaN,
 * because an empty year read as 0 would give an age of some two thousand years.
 */
const age = ({ villageBuiltYear }: Community) => (villageBuiltYear ? new Date().getFullYear() - Number(villageBuiltYear) : NaN)

/** The communities, with the houses that an agent finds in them. */
export function villagesArea(api: Api, { communities, stores, houses, neighbourhood, collections, places, files }: World): void {
  const find = (id: unknown): Community => {
    const community = communities.find(id)
    if (!community) throw new Refusal('小区不存在')
    return community
  }
  const list = (member: Member, input: Input) => {
    const market = houses.market(member)
    // The average of the houses on sale goes before the community's own figure, which is used only
    // when that average is null or undefined. The filter and the sorting share this function, so a
    // list ordered by price follows the values it was filtered by.
    const price = (each: Community) => market(each.id).saleHouseAvgPrice ?? each.villageAvgPrice
    const isInScope = (each: Community) => {
      if (input.scopeType === 'COLLECT') return collections.has(member.userId, 'village', each.id)
      // The communities that the agent's store works in.
      if (input.scopeType === '') return stores.find(member.storeId)?.businessVillageId.split(',').includes(each.id)
      // Compares the scope with a constant and not with a field of the community, so the remaining
      // scopes let through either all communities or none.
      return matches(input.scopeType, 'ALL')
    }
    // An average of 25,000 yuan is compared as 2.5. The limits named after the built year are
    // compared with the age, so a minimum of 10 asks for buildings of ten years or more.
    const rows = communities.all.filter((each) =>
      isInScope(each) && places.isWanted(input, each) && mentions(input.keyword, each.villageName) &&
      // The app asks for prices in ten thousand yuan, and for the age of the buildings.
      within(price(each) / 10_000, input.minVillageAvgPrice, input.maxVillageAvgPrice) &&
      within(age(each), input.minVillageBuiltYear, input.maxVillageBuiltYear) &&
      matches(input.villagePropertyRight, each.villagePropertyRight) &&
      matches(input.landNature, each.landNature) &&
      // A map asks for what lies between its edges.
      within(Number(each.villagePosX), input.minPosX, input.maxPosX) && within(Number(each.villagePosY), input.minPosY, input.maxPosY) &&
      !isExcluded(input.excludeIdList, each.id))
    // The codes 1 and 2 stand for the two named orders; other values reach the sorting unchanged.
    const order = { 1: 'VIEWS_DESC', 2: 'DEALS_DESC' }[String(input.orderBy)] ?? input.orderBy
    return page(sorted(rows, order, {
      // Distances are measured from the position in the input.
      DISTANCE: (each) => metresBetween({ posX: each.villagePosX, posY: each.villagePosY }, input), VILLAGE_AVG_PRICE: price,
      SALE_HOUSE_NUM: (each) => market(each.id).saleHouseNum, RENT_HOUSE_NUM: (each) => market(each.id).rentHouseNum,
      VIEWS: (each) => each.viewNum, DEALS: (each) => market(each.id).dealNum,
    }), input, (each) => neighbourhood.village(each, market, input))
  }

  api.post('/api/agent/village/listVillageByPage', ({ input, member }) => list(member, input))
  api.get('/api/agent/village/getVillage', ({ input, user, member }) => {
    const community = find(input.id)
    // Follows the lookup, so a refused id adds no view.
    community.viewNum += 1
    const market = houses.market(member)
    // The same market lookup serves the community and its schools.
    return {
      ...neighbourhood.village(community, market, input), ...neighbourhood.schoolsOf(community, market), myCollectStatus: collections.has(user.id, 'village', community.id),
    }
  })
  // Reads the id and the status from the query, although the request is a POST.
  api.post('/api/agent/village/collect', ({ query, user }) => collections.set(user.id, 'village', find(query.id).id, query.collectStatus))
  api.post('/api/agent/village/saveVillage', ({ input }) => {
    const district = places.district(input.areaId)
    if (!input.villageName) throw new Refusal('请输入楼盘名称')
    if (!district) throw new Refusal('请选择所属区域')
    // Built after the checks, so files are taken only for a form that passed them. The city
    // follows from the district, which keeps the two in agreement.
    const fields: Partial<Community> = {
      ...sent(input, texts),
      ...sent(input, numbers, (value) => Number(value) || 0),
      cityId: district.cityId, villageIntroImgList: files.take(input.villageIntroImgList),
    }
    // With an id the fields are laid over the existing community, and an unknown id is refused;
    // without one a new community is added.
    if (isSet(input.id)) Object.assign(find(input.id), fields)
    else communities.add(fields as Community)
  })
}
