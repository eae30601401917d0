/*
 * Handles an agent's customers: the lists, the single record, the follow-up and viewing logs, and
 * the houses chosen or recommended for them. Nearly everything hangs on the customer's `work`,
 * which holds the logs, `houses` (chosen) and `recommendedHouses` (suggested, awaiting a
 * decision). Handlers first fetch the customer through `readable` or `editable`, depending on what
 * they do, and then alter the object in place. Houses are stored by id alone and joined with their
 * current record when read, so deleted ones drop out or appear without details.
 */
import { type Api, type Input, Refusal } from '../api'
import { flag, nextId, page, sent } from '../records'
import type { CustomerPool, CustomerProject } from '../world/customers'
import { RENT, SALE } from '../world/house'
import type { Member } from '../world/organisation'
import type { World } from '../world'

/**
 * The kind given to developments, which are kept apart from the houses for sale and rent.
 */
const NEW = '1'
/** Under which a customer's house has its record, by its kind. */
const fieldNames: Record<string, string> = { [NEW]: 'houseNew', [SALE]: 'houseOld', [RENT]: 'houseRent' }
/** What a row shows of a house besides its picture. */
const shownFields = [
  'villageName', 'houseRoomName', 'houseHallName', 'houseToiletName', 'houseArea', 'floorOn', 'floorTotal', 'priceTotal', 'priceAvg', 'createTime',
  'minRoom', 'maxRoom', 'areaMin', 'areaMax', 'minPrice',
]
/**
 * The keys are the states a recommendation passes through: INIT when added, then ACCEPTED or
 * REJECTED for good.
 */
const recommendStatuses = { INIT: '待处理', ACCEPTED: '已预选', REJECTED: '不符合' }

/** The customers of the agents: lists, records, what is done for them, and the houses that are chosen for them. */
export function customersArea(api: Api, { customers, collections, houses, developments, files, visitors }: World): void {
  const path = (name: string) => `/api/agent/customer/${name}`

  // Each list endpoint differs just in the pool it reads, so the loop below registers them all.
  const lists: Record<string, CustomerPool> = {
    listCustomerProjectByPage: 'served', listRecommendProjectByPage: 'recommended', listCooperateProjectByPage: 'shared', listPublishProjectByPage: 'public',
  }
  for (const [name, pool] of Object.entries(lists)) {
    api.post(path(name), ({ input, member }) => page(customers.list(member, pool, input), input, (each) => customers.record(each, member)))
  }
  api.get(path('getCustomerProject'), ({ input, member }) => {
    const customer = customers.readable(input.id, member)
    // Raised before the record is built, so the answer is made from a customer that already counts
    // this view.
    customer.viewNum += 1
    const record = customers.record(customer, member)
    const visitor = visitors.all.find((each) => each.id === record.visitorId)
    if (!visitor) return record
    // Renamed because the customer's record is spread into the same answer, where plain `nickname`
    // and `avatar` wouldn't say whose they are.
    const { nickname: visitorNickName, avatar: visitorAvatar, visitorCompanyUserId } = visitors.record(visitor, member)
    return { ...record, visitorNickName, visitorAvatar, visitorCompanyUserId }
  })
  api.post(path('saveCustomerProject'), ({ input, member }) => customers.save(member, input))
  api.post(path('delCustomerProject'), ({ input, member }) => customers.remove(customers.editable(input.id, member)))
  api.get(path('getCustomerDocument'), ({ input, member }) => {
    // Identity documents ask for `editable`, while the record itself is open to whoever passes
    // `readable`.
    const { id, work } = customers.editable(input.id, member)
    return { id, documentImgList: files.records(work.documentImgList) }
  })
  api.post(path('updateCustomer'), ({ input, member }) => {
    const customer = customers.editable(input.id, member)
    // The list is replaced, not extended, so the client has to send the pictures that should stay.
    customer.work.documentImgList = files.take(input.documentImgList)
    customers.log(customer, member.id, 'OPERATE', '上传了客户证件')
  })

  for (const [name, agentPublicFlag, words] of [['changeToPublicCustomer', 1, '转为公客'], ['changeToPrivateCustomer', 0, '转为私客']] as const) {
    api.post(path(name), ({ input, member }) => {
      // `Object.assign` writes into the customer it is given and returns that same object, so the
      // flag is stored here.
      const customer = Object.assign(customers.editable(input.id, member), { agentPublicFlag })
      // Who takes a customer out of the public pool keeps them.
      if (!agentPublicFlag) customer.people.agent = member.id
      customers.log(customer, member.id, 'OPERATE', words)
    })
  }
  // Stars and pins are kept under the user's id, not the member's. A star needs a readable
  // customer, a pin an editable one.
  api.post(path('signStar'), ({ input, member }) => collections.set(member.userId, 'customer', customers.readable(input.id, member).id, input.collectStatus))
  api.post(path('setTopFlag'), ({ input, member }) => collections.set(member.userId, 'customerOnTop', customers.editable(input.id, member).id, input.flag))
  api.post(path('setAssist'), ({ input, member }) => {
    // A request without an assistant clears the role.
    customers.editable(input.id, member).people.assist = String(input.assistUserId ?? '')
  })

  api.post(path('followUp'), ({ input, member }) => {
    if (!input.contentInfo) throw new Refusal('请填写跟进内容')
    customers.log(customers.editable(input.id, member), member.id, 'FOLLOW_UP', String(input.contentInfo), { publicFlag: flag(input.publicFlag) })
  })
  for (const [name, logType, words] of [['takeToSee', 'TAKE_TO_SEE', '录入了带看'], ['addTakeToSeePlan', 'PLAN', '录入了约看']] as const) {
    api.post(path(name), ({ input, member }) => {
      const customer = customers.editable(input.customerProjectId, member)
      // Two entries are written: the details as JSON under their own type, and a short line for
      // the operation log. `takeToSeeNum` and the viewing lists parse this JSON again, so its
      // `houseProjectList` must keep its shape.
      customers.log(customer, member.id, logType, JSON.stringify({ ...input, id: input.id ?? nextId() }))
      customers.log(customer, member.id, 'OPERATE', words)
    })
  }

  /** A house as a member reads it; nothing once it is deleted. */
  const houseOf = (id: string, member: Member): { houseType: string; record: Input } | undefined => {
    // Houses are searched first, then developments; an id found in neither gives undefined, which
    // callers take as deleted.
    const house = houses.all.find((each) => each.id === id)
    if (house) return { houseType: house.houseType, record: houses.record(house, member) }
    const development = developments.find(id)
    return development && { houseType: NEW, record: developments.record(development, member) }
  }
  // Joins chosen entries with their houses and drops those that are gone. The record goes under a
  // name that depends on its kind: a house for sale arrives as `houseOld`, one for rent as
  // `houseRent`.
  const existing = <Chosen extends { houseProjectId: string }>(chosen: Chosen[], member: Member) => chosen.flatMap((each) => {
    const house = houseOf(each.houseProjectId, member)
    return house ? [{ ...each, houseType: house.houseType, [fieldNames[house.houseType]]: house.record }] : []
  })
  /** How often the customer has seen a house. */
  const takeToSeeNum = ({ logs }: CustomerProject['work'], houseId: string) => logs.filter((log) =>
    log.logType === 'TAKE_TO_SEE' && (JSON.parse(log.contentInfo).houseProjectList ?? []).some((house: Input) => String(house.houseProjectId) === houseId)).length

  // These logs open with `readable`; the viewing logs below demand `editable`.
  for (const [name, logType] of [['listFollowUpLogByPage', 'FOLLOW_UP'], ['listOperateLogByPage', 'OPERATE']] as const) {
    api.post(path(name), ({ input, member }) => page(customers.logsOf(customers.readable(input.id, member), logType, member), input))
  }
  for (const [name, logType] of [['listTakeToSeeLogByPage', 'TAKE_TO_SEE'], ['listTakeToSeePlanLogByPage', 'PLAN']] as const) {
    api.post(path(name), ({ input, member }) => {
      const customer = customers.editable(input.id, member)
      return page(customers.logsOf(customer, logType, member), input, (log) => {
        const content: Input = JSON.parse(log.contentInfo)
        const houseProjectList = (content.houseProjectList ?? []).map((chosen: Input) => {
          // A deleted house yields an empty record, so its row remains in the viewing with what
          // was saved at the time.
          const { record = {} } = houseOf(String(chosen.houseProjectId), member) ?? {}
          // The order of the spreads decides: what was saved with the viewing wins over the
          // house's present data. The count comes last and covers all viewings in the customer's
          // log, not those up to this entry.
          return { ...sent(record, shownFields), imgStrList: record.imgStrList?.slice(0, 1), ...chosen, takeToSeeNum: takeToSeeNum(customer.work, String(chosen.houseProjectId)) }
        })
        // Packs the enriched list into JSON again, in a new object; the stored log keeps its short
        // form.
        return { ...log, contentInfo: JSON.stringify({ ...content, houseProjectList }) }
      })
    })
  }

  /** Chooses a house for the customer, or no longer does. */
  const choose = (customer: CustomerProject, houseProjectId: string, isChosen: boolean, member: Member) => {
    // The list without this house serves twice: it shows whether the house was in it, and it is
    // the base of the new list.
    const others = customer.work.houses.filter((each) => each.houseProjectId !== houseProjectId)
    // `<` binds tighter than `===`, so this reads: return if the wish equals the present state.
    // With two houses, choosing one of them again gives 1 < 2, true equals true, and nothing is
    // done; dropping an unknown one gives 2 < 2, false equals false. Repeated calls thus add
    // neither duplicates nor log lines.
    if (isChosen === others.length < customer.work.houses.length) return
    customer.work.houses = isChosen ? [{ id: nextId(), houseProjectId }, ...others] : others
    // A deleted house can still be dropped from the list, hence the substitute name for the log.
    const name = houseOf(houseProjectId, member)?.record.villageName ?? '已下架'
    customers.log(customer, member.id, 'OPERATE', `${isChosen ? '预选了' : '取消预选'}房源“${name}”`)
  }
  api.post(path('listCustomerHouse'), ({ input, member }) => {
    const { work } = customers.editable(input.id, member)
    // Deleted houses are removed before paging, so they take up no places on a page.
    return page(existing(work.houses, member).map((each) => ({ ...each, takeToSeeNum: takeToSeeNum(work, each.houseProjectId) })), input)
  })
  api.post(path('addCustomerHouse'), ({ input, member }) => {
    choose(customers.editable(input.customerProjectId, member), String(input.houseProjectId), true, member)
  })
  api.post(path('delCustomerHouse'), ({ input, member }) => {
    choose(customers.editable(input.customerProjectId, member), String(input.houseProjectId), false, member)
  })

  api.post(path('listRecommendHouse'), ({ input, member }) => {
    const { recommendedHouses } = customers.readable(input.customerProjectId, member).work
    // Any source other than AGENT_RECOMMEND answers with an empty page. The large page size
    // applies if the request names none.
    return page(input.source === 'AGENT_RECOMMEND' ? existing(recommendedHouses, member) : [], { pageSize: 500, ...input })
  })
  api.post(path('addRecommendHouse'), ({ input, member }) => {
    // Recommending needs no more than `readable`, so agents who can't edit the customer may still
    // suggest a house.
    const { recommendedHouses } = customers.readable(input.customerProjectId, member).work
    const houseProjectId = String(input.houseProjectId)
    // A house counts as recommended whatever its state, so a rejected one can't be suggested again
    // until its entry is deleted.
    if (recommendedHouses.some((each) => each.houseProjectId === houseProjectId)) throw new Refusal('该房源已推荐')
    recommendedHouses.unshift({ id: nextId(), houseProjectId, recommendStatus: 'INIT' })
  })
  api.post(path('delRecommendHouse'), ({ input, member }) => {
    const { work } = customers.readable(input.customerProjectId, member)
    // Takes away the recommendation alone; a house already accepted stays among the chosen ones.
    work.recommendedHouses = work.recommendedHouses.filter((each) => each.houseProjectId !== String(input.houseProjectId))
  })
  api.post(path('confirmRecommendHouse'), ({ input, member }) => {
    const isMeant = (each: { id: string }) => each.id === String(input.id)
    // The request carries the id of the recommendation, not of the customer, so the customer is
    // found by searching all of them. `editable` then settles whether the member may decide. The
    // `!` on the next line relies on `editable` not returning when no customer was found.
    const customer = customers.editable(customers.all.find((each) => each.work.recommendedHouses.some(isMeant))?.id, member)
    const house = customer.work.recommendedHouses.find(isMeant)!
    if (house.recommendStatus !== 'INIT') throw new Refusal('已推荐，无法操作')
    house.recommendStatus = flag(input.flag) ? 'ACCEPTED' : 'REJECTED'
    // Accepting also chooses the house; if it was chosen by hand before, `choose` returns without
    // a second entry.
    if (flag(input.flag)) choose(customer, house.houseProjectId, true, member)
  })

  /** Houses to choose from, each with what it is to the customer already. */
  const candidate = (input: Input, member: Member) => {
    // The customer is fetched once, when the marker is made, so access is settled before any house
    // is listed, and the returned function is then applied to each row.
    const { work } = customers.readable(input.customerProjectId, member)
    return <House extends { id: string }>(house: House) => {
      const recommendStatus = work.recommendedHouses.find((each) => each.houseProjectId === house.id)?.recommendStatus
      return {
        ...house, customerHouseFlag: work.houses.some((each) => each.houseProjectId === house.id) ? 1 : 0,
        recommendStatus, recommendStatusName: recommendStatus && recommendStatuses[recommendStatus],
      }
    }
  }
  for (const [name, houseType] of [['listHouseOldByPage', SALE], ['listHouseRentByPage', RENT]] as const) {
    api.post(path(name), ({ input, member }) => {
      const marked = candidate(input, member)
      // Marking happens in the row callback, after the house has been turned into its record for
      // this member.
      return page(houses.list(houseType, member, input), input, (house) => marked(houses.record(house, member)))
    })
  }
  api.post(path('listHouseNewByPage'), ({ input, member }) => {
    const marked = candidate(input, member)
    // Developments are filtered under other names than the request uses, so minPriceTotal 100 is
    // passed on as minPrice 100. `input` is spread last, so a minPrice sent directly takes
    // precedence.
    const { minPriceTotal: minPrice, maxPriceTotal: maxPrice, houseRoom: bedroom } = input
    return page(developments.list(member, { minPrice, maxPrice, bedroom, ...input }), input, (development) => marked(developments.record(development, member)))
  })
}
