/*
 * Registers the same set of routes twice, for houses for sale and for rent, from a table that
 * holds what differs: paths, names, house type and status words. Reading goes through find, while
 * changing a house goes through editable, which takes the member as well. Changes are mostly
 * written by houses.change, which gets the fields together with a log type and text, so that a
 * change and its log entry stay in one call. The log routes later read those entries back by
 * groups of types.
 */
import { type Api, type Input, Refusal } from '../api'
import { flag, isSet, page, sent } from '../records'
import { readFacts } from '../world/houseFacts'
import { CHANGES, LOOK_UPS, type LogType, WORK } from '../world/houseLogs'
import { type House, type HouseRole, maintained, RENT, SALE } from '../world/house'
import type { Member } from '../world/organisation'
import type { World } from '../world'

/** Houses for sale are read and saved on the company's side of the platform, where they go on as consignment houses; those for rent with all the rest. */
const kinds = [
  {
    kind: 'Old', houseType: SALE, statuses: ['暂不售', '出售中', '已出售'],
    records: '/api/vorar/houseZxdm', list: 'listHouseZxdmByPage', get: 'getHouseZxdm', save: 'saveHouseZxdm', remove: 'delHouseZxdm',
  },
  {
    kind: 'Rent', houseType: RENT, statuses: ['暂不租', '出租中', '已出租'],
    records: '/api/agent/houseRent', list: 'listHouseRentByPage', get: 'getHouseRent', save: 'saveHouseRent', remove: 'delHouse',
  },
] as const

/** The roles that an agent can take or hand on. */
const roles = ['publish', 'agent', 'key', 'survey'] as const satisfies HouseRole[]

/**
 * Stored details come first, so values that were sent replace them and the others stay. Without
 * this merge, saving one document would drop the rest.
 */
const detailsOf = (house: Partial<House>, input: Input): House['details'] => ({ ...house.details, ...sent(input, maintained) })

/** Follow-ups that were written on the company's side hold their text in JSON. */
function plainNote(contentInfo: string): string {
  // '{"notes":"a"}' gives "a". Plain text does not parse and comes back from the catch. Text that
  // parses but has no notes, such as "123" or the JSON of a landlord visit, comes back unchanged
  // as well.
  try {
    return JSON.parse(contentInfo).notes ?? contentInfo
  } catch {
    return contentInfo
  }
}

/** The houses of the companies: lists, records, and what agents do with them. */
export function housesArea(api: Api, world: World): void {
  const { houses, houseLogs, organisation, communities, files, neighbourhood, collections, contracts, fitments } = world
  const record = (house: House, member: Member) => {
    const fields = houses.record(house, member)
    // Sale records go out as they are, with lists of files. For rent, the lists become addresses
    // joined by commas, and priceAvg is worked out: 3000 for 60 square metres gives 50. An area of
    // 0 gives null instead of a division by zero.
    if (house.houseType === SALE) return fields
    // Records of houses for rent name their files in texts.
    return {
      ...fields, priceAvg: house.houseArea ? Math.round(house.priceTotal / house.houseArea) : null,
      imgStr: fields.imgStrList.map((each) => each.fileUrl).join(), houseLayout: fields.houseLayout.map((each) => each.fileUrl).join(),
      introVideo: fields.introVideo?.fileUrl ?? '', introVideoCoverImg: fields.introVideoCoverImg?.fileUrl ?? '',
    }
  }

  // Adds a house or changes one, depending on whether an id is set. The checks on area and price
  // hold for both, so an edit must send them again too.
  const save = (member: Member, houseType: House['houseType'], input: Input) => {
    const { villageId, ...facts } = readFacts(files, input)
    // The house is only read here, for its details; whether the member may edit it is settled by
    // editable further down.
    const fields: Partial<House> = { ...facts, details: detailsOf(isSet(input.id) ? houses.find(input.id) : {}, input) }
    // Written as "not greater than 0" so that missing or unreadable numbers are refused: they
    // become NaN, and a test for "0 or less" would let NaN through.
    if (!(Number(facts.houseArea) > 0)) throw new Refusal('请输入面积')
    if (!(Number(facts.priceTotal) > 0)) throw new Refusal('请输入总价')
    // An owner that is not sent stays untouched, while null empties the name. A name sent without
    // sex sets sex to 1.
    if (input.ownerName !== undefined) Object.assign(fields, { ownerName: input.ownerName ?? '', sex: input.sex ?? 1 })
    if (input.ownerPhone !== undefined) fields.ownerPhone = String(input.ownerPhone ?? '')
    if (isSet(input.cooperateFlag)) fields.cooperateFlag = flag(input.cooperateFlag)
    if (isSet(input.houseStatus)) fields.houseStatus = String(input.houseStatus)

    // The community was split off from the facts above and is not passed on, so an edit does not
    // move a house to another one.
    if (isSet(input.id)) return void houses.change(houses.editable(input.id, member), member, fields, 'UPDATE', '修改了房源信息')
    if (!communities.find(villageId)) throw new Refusal('请输入小区名称')
    // Type, company, community and publisher stand after the spread, so nothing among the fields
    // can replace them. Whoever enters the house becomes its publisher.
    const house = houses.add({ ...fields, houseType, companyId: member.companyId, villageId: String(villageId), people: { publish: member.id } })
    houseLogs.add(house.id, 'CREATE', member.id, '录入了房源')
  }

  // The save name from the table is renamed, as it would otherwise hide the save function that the
  // routes call.
  for (const { kind, houseType, statuses, records, list, get, save: saveName, remove } of kinds) {
    api.post(`${records}/${list}`, ({ input, member }) =>
      page(houses.list(houseType, member, input), input, (house) => record(house, member)))
    // Opening takes find, not editable. The owner's phone and the contract fields are added only
    // to a sale house of the member's own company; otherwise the condition is false, and spreading
    // false adds nothing.
    api.get(`${records}/${get}`, ({ input, member }) => {
      const house = houses.find(input.id)
      return {
        ...record(house, member), ...houses.details(house, member), ...neighbourhood.of(house, houses.market(member), input),
        ...(houseType === SALE && house.companyId === member.companyId && { ownerPhone: house.ownerPhone, ...contracts.houseFields(house) }),
        fitmentId: fitments.of(house)?.id,
      }
    })
    api.post(`${records}/${saveName}`, ({ input, member }) => save(member, houseType, input))
    api.get(`${records}/${remove}`, ({ input, member }) => {
      const house = houses.editable(input.id, member)
      // Being able to edit is not enough to remove a house: the member must have published it or
      // be a manager.
      if (house.people.publish !== member.id && !organisation.isManager(member)) throw new Refusal('您没有权限执行此操作')
      houses.remove(house)
    })
    api.post(`${records}/collect`, ({ input, user }) => collections.set(user.id, 'house', houses.find(input.id).id, input.collectStatus))
    api.post(`${records}/uploadHouseSurvey`, ({ input, member }) => {
      const house = houses.editable(input.id, member)
      // The first to upload a survey takes the survey role; later uploads leave the holder in
      // place.
      const fields: Partial<House> = { people: { ...house.people, survey: house.people.survey ?? member.id } }
      // Fields that are not sent keep their files, while a sent value replaces the whole list.
      // Videos and covers hold one file, so just the first is taken, or an empty text if there is
      // none.
      if (input.imgStr !== undefined) fields.imgStrList = files.take(input.imgStr)
      if (input.houseLayout !== undefined) fields.houseLayoutList = files.take(input.houseLayout)
      for (const field of ['introVideo', 'introVideoCoverImg'] as const) if (input[field] !== undefined) fields[field] = files.take(input[field])[0] ?? ''
      for (const field of ['finderUserName', 'feedId'] as const) if (input[field] !== undefined) fields[field] = String(input[field] ?? '')
      houses.change(house, member, fields, 'SURVEY', '上传了实勘')
    })

    const path = `/api/agent/house${kind}`
    api.post(`${path}/maintenanceHouse${kind}`, ({ input, member }) => save(member, houseType, input))
    api.get(`${path}/getHouse${kind}Document`, ({ input, member }) => {
      const { id, details: { documentImg = '', powerOfAttorneyImg = '' } } = houses.editable(input.id, member)
      return { id, documentImg, powerOfAttorneyImg }
    })
    api.post(`${path}/updateHouse${kind}`, ({ input, member }) => {
      const house = houses.editable(input.id, member)
      houses.change(house, member, { details: detailsOf(house, input) }, 'UPDATE', '更新了房源证件')
    })
    api.get(`${path}/getHouse${kind}Key`, ({ input, member }) => {
      const { keyUploadImgList, keyUploadRemark } = houses.editable(input.id, member)
      // Answers null until a remark or a picture of the key has been kept, so the app can tell "no
      // key" from an empty record.
      return keyUploadRemark || keyUploadImgList.length ? { keyUploadImg: keyUploadImgList.map(files.url).join(), keyUploadRemark } : null
    })
    api.post(`${path}/uploadHouseKey`, ({ input, member }) =>
      houses.keepKey(houses.editable(input.id, member), member, String(input.remark ?? ''), files.take(input.img)))
    api.post(`${path}/updateHouse${kind}Status`, ({ input, member }) => {
      // The status is an index into the words of this kind: for sale, "1" gives 出售中 and "3" finds
      // nothing and is refused. The word goes into the log, the number into the house.
      const name = isSet(input.houseStatus) && statuses[Number(input.houseStatus)]
      if (!name) throw new Refusal('请选择房屋状态')
      const reason = input.remark ? `：${input.remark}` : ''
      houses.change(houses.editable(input.id, member), member, { houseStatus: String(input.houseStatus) }, 'STATUS', `状态改为${name}${reason}`)
    })

    api.post(`${path}/followUp`, ({ input, member }) => {
      if (!input.contentInfo) throw new Refusal('请填写跟进内容')
      // The fields are empty because a follow-up changes nothing on the house; the call is made
      // for its log entry.
      houses.change(houses.editable(input.id, member), member, {}, 'FOLLOW_UP', String(input.contentInfo), { publicFlag: flag(input.publicFlag) })
    })
    api.post(`${path}/visitLandlord`, ({ input: { id, remark, sceneImg }, member }) => {
      if (!remark) throw new Refusal('请填写面访内容')
      if (!sceneImg) throw new Refusal('请上传面访图片')
      // Remark and picture share the one text of a log entry, so they are packed as JSON.
      houses.change(houses.editable(id, member), member, {}, 'VISIT_LANDLORD', JSON.stringify({ remark, sceneImg }))
    })
    // Registers one list over a group of log types. Rows are copied before the text is made plain,
    // so the stored entries keep their form.
    const logList = (name: string, types: LogType[]) => api.post(`${path}/${name}`, ({ input, member }) => {
      const { dataList, totalSize } = houseLogs.page(houses.find(input.id).id, types, member, input)
      return { dataList: dataList.map((log) => ({ ...log, contentInfo: plainNote(log.contentInfo) })), totalSize }
    })
    logList('listHouseLogByPage', WORK)
    logList('listUpdateHouseLogByPage', CHANGES)
    logList('listGetAddrAndGetPhoneLogByPage', LOOK_UPS)

    api.post(`${path}/addViewLog`, ({ input, member }) => {
      const house = houses.find(input.id)
      house.viewNum += 1
      // The stay is multiplied by 1000 for the log, 12 becoming 12000. A missing or unreadable
      // value gives NaN and falls back to 0.
      houseLogs.visit(house.id, member.id, Number(input.stayDuration) * 1000 || 0)
    })
    api.post(`${path}/listViewLogByPage`, ({ input }) => houseLogs.visitors(houses.find(input.id).id, input))
    // Looking up the address leaves a log entry. It needs find only, whereas the owner's phone
    // below needs a house that the member can edit.
    api.get(`${path}/getHouse${kind}Address`, ({ input, member }) => {
      const { id, buildingNo, unitNo, houseNo } = houses.find(input.id)
      houseLogs.add(id, 'GET_ADDRESS', member.id, '查看了楼栋号')
      return { buildingNo, unitNo, houseNo }
    })
    api.get(`${path}/getHouse${kind}OwnerPhone`, ({ input, member }) => {
      const { id, ownerName, ownerPhone } = houses.editable(input.id, member)
      houseLogs.add(id, 'GET_PHONE', member.id, '查看了业主电话')
      return { ownerName, ownerPhone }
    })
    api.post(`${path}/dialing`, ({ input, member }) => {
      if (!input.phone) throw new Refusal('暂无电话')
      houseLogs.add(houses.find(input.id).id, 'DIALING', member.id, `拨打了${input.phone}`)
    })

    api.post(`${path}/changeHouseRole`, ({ input, member }) => {
      const house = houses.editable(input.id, member)
      // One request can hand on several roles, as keyUserId and surveyUserId together; roles
      // without an id stay as they are. The new holder is looked up within the member's company.
      for (const role of roles.filter((each) => isSet(input[`${each}UserId`]))) {
        houses.appoint(house, member, role, organisation.memberIn(input[`${role}UserId`], member.companyId))
      }
    })
    api.post(`${path}/undertakeHouseAgent`, ({ input, member }) => {
      const house = houses.editable(input.id, member)
      for (const role of roles.filter((each) => flag(input[`${each}UserFlag`]))) {
        // A role counts as taken only if its holder is still found as a member, so the role of
        // someone who is gone can be taken up again.
        if (organisation.member(house.people[role])) throw new Refusal('该角色已有人承接')
        houses.appoint(house, member, role, member)
      }
    })
    api.post(`${path}/setRecommendBkFlag`, ({ input, member }) =>
      void houses.change(houses.editable(input.id, member), member, { recommendBkFlag: flag(input.flag) }, 'UPDATE', '修改了必看好房标识'))
    api.post(`${path}/setRecommendHzFlag`, ({ input, member }) =>
      void houses.change(houses.editable(input.id, member), member, { recommendHzFlag: flag(input.flag) }, 'UPDATE', '修改了合作标识'))
  }
}
