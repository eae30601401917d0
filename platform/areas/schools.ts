/*
 * Lists, shows, collects and saves schools. A list request filters all the schools, sorts what is
 * left and hands it to the pager, which builds the answer through the neighbourhood. The market
 * lookup made for the member supplies both the sort keys and the house figures, so the order and
 * the records rest on the same numbers.
 */
import { type Api, Refusal } from '../api'
import { isExcluded, isSet, matches, mentions, page, sent, sorted } from '../records'
import { metresBetween } from '../world/places'
import type { School } from '../world/schools'
import type { World } from '../world'

/**
 * Fields that a save copies from the input without converting them. The satisfies clause makes the
 * compiler reject a name that School does not have.
 */
const texts = [
  'schoolName', 'schoolLevel', 'schoolNature', 'areaId', 'schoolPosX', 'schoolPosY', 'schoolAddress', 'schoolPhone', 'schoolUrl', 'schoolOfficialAccounts',
  'schoolTeachScope', 'enrollmentMethod', 'enrollmentBrochure', 'schoolIntro',
] as const satisfies (keyof School)[]

/** The schools, with the communities and houses of their catchments. */
export function schoolsArea(api: Api, { schools, houses, neighbourhood, collections, places, files }: World): void {
  const find = (id: unknown): School => {
    const school = schools.find(id)
    if (!school) throw new Refusal('学校不存在')
    return school
  }

  api.post('/api/agent/school/listSchoolByPage', ({ input, member }) => {
    const market = houses.market(member)
    // The single areaId or tradeId steps in only when the plural field is undefined; an empty list
    // does not fall back to it.
    const { scopeType, areaIds = input.areaId, tradeIds = input.tradeId } = input
    // Besides COLLECT and ALL, the scope is compared with the school's level, so PRIMARY as a
    // scope narrows the list just as a level does.
    const isInScope = (each: School) =>
      scopeType === 'COLLECT' ? collections.has(member.userId, 'school', each.id) : scopeType === 'ALL' || matches(scopeType, each.schoolLevel)
    const rows = schools.all.filter((each) =>
      isInScope(each) && places.isWanted({ cityId: input.cityId, areaId: areaIds, tradeId: tradeIds }, each) && mentions(input.keyword, each.schoolName) &&
      matches(input.schoolLevel, each.schoolLevel) && matches(input.schoolNature, each.schoolNature) &&
      !isExcluded(input.excludeIdList, each.id))
    // Number 1 and text "1" both become VIEWS_DESC; a value outside the table goes on to the
    // sorting as it came.
    const order = { 1: 'VIEWS_DESC', 2: 'DEALS_DESC' }[String(input.orderBy)] ?? input.orderBy
    return page(sorted(rows, order, {
      DISTANCE: (each) => metresBetween({ posX: each.schoolPosX, posY: each.schoolPosY }, input), SALE_HOUSE_NUM: (each) => market(each.id).saleHouseNum,
      SALE_HOUSE_AVG_PRICE: (each) => market(each.id).saleHouseAvgPrice ?? 0, VIEWS: (each) => each.viewNum, DEALS: (each) => market(each.id).dealNum,
    }), input, (each) => neighbourhood.school(each, market, input))
  })
  api.get('/api/agent/school/getSchool', ({ input, user, member }) => {
    const school = find(input.id)
    // Counted after the lookup, so an unknown id is refused without counting a view.
    school.viewNum += 1
    return { ...neighbourhood.school(school, houses.market(member), input), myCollectStatus: collections.has(user.id, 'school', school.id) }
  })
  api.post('/api/agent/school/collect', ({ input, user }) => collections.set(user.id, 'school', find(input.id).id, input.collectStatus))
  api.post('/api/agent/school/saveSchool', ({ input }) => {
    const district = places.district(input.areaId)
    if (!input.schoolName) throw new Refusal('请填写学校名称')
    if (!district) throw new Refusal('请选择所属区域')
    if (!['PRIMARY', 'MIDDLE'].includes(input.schoolLevel)) throw new Refusal('请选择学校类型')
    // The city is that of the district found, not one from the input, so a school's city and area
    // agree.
    const fields: Partial<School> = {
      ...sent(input, texts),
      cityId: district.cityId, schoolIntroImgList: files.take(input.schoolIntroImgList),
    }
    if (isSet(input.id)) Object.assign(find(input.id), fields)
    else schools.add(fields as School)
  })
}
