/*
 * Lets managers create and change their company's stores and put colleagues in them, and shows the
 * stores of all companies to users. Creating and saving share one form function, which checks the
 * input and returns a complete set of fields. Lookups come in two strengths: any store for viewing
 * and collecting, and a store of the member's own company for changes.
 */
import { type Api, type Input, Refusal } from '../api'
import { mentions, page } from '../records'
import { RENT, SALE } from '../world/house'
import type { Member, Store } from '../world/organisation'
import { byDistance } from '../world/places'
import type { World } from '../world'

/** The stores of the companies. */
export function storesArea(api: Api, { organisation, stores, houses, communities, collections, files, places }: World): void {
  const storeOf = (id: unknown): Store => {
    const store = stores.find(id)
    if (!store) throw new Refusal('门店不存在')
    return store
  }
  // Another company's store is refused with the same words as one that does not exist, so the
  // answer does not tell the two apart.
  const ownStore = (member: Member, id: unknown): Store => {
    const store = storeOf(id)
    if (store.companyId !== member.companyId) throw new Refusal('门店不存在')
    return store
  }

  /** What its people have registered and still offer. */
  const countHouses = (store: Store, houseType: string) => houses.all.filter((house) =>
    house.houseType === houseType && house.houseStatus === '1' && organisation.member(house.people.publish)?.storeId === store.id).length
  // A house counts for the store its publisher belongs to now. When addStoreMember moves that
  // person, their houses move to the new store's numbers with them. Each call walks all the houses
  // twice, once for each type.
  const counts = (store: Store) => ({ houseOldNum: countHouses(store, SALE), houseRentNum: countHouses(store, RENT) })

  /** What the store form fills in: pictures as file ids, communities as ids joined by ",". */
  const formOf = (input: Input, member: Member) => {
    organisation.assertManager(member)
    if (!input.storeName) throw new Refusal('请填写门店名称')
    // Empty pieces are dropped: "12,,15" gives two ids, and a missing value gives none, which
    // passes both checks below.
    const villageIds = String(input.businessVillageId ?? '').split(',').filter(Boolean)
    if (villageIds.length > 10) throw new Refusal('最多添加10个小区')
    // The function is handed over without its object and receives an index and the array after the
    // id, so find must work from its first argument alone.
    if (!villageIds.every(communities.find)) throw new Refusal('小区不存在')
    if (input.areaId && !places.district(input.areaId)) throw new Refusal('所属区域不存在')
    const text = (field: keyof Store) => String(input[field] ?? '')
    // A field absent from the input becomes an empty text, not undefined. Saving an existing store
    // therefore replaces all these fields, and a form that leaves out storePhone clears it.
    return {
      storeName: text('storeName'), storeAddress: text('storeAddress'), storeLocation: text('storeLocation'), storeLeader: text('storeLeader'),
      storePhone: text('storePhone'), storePosX: text('storePosX'), storePosY: text('storePosY'), areaId: text('areaId'),
      cityId: organisation.company(member.companyId)!.cityId, businessVillageId: villageIds.join(), storeIntroPicList: files.take(input.storeIntroPicList),
    }
  }

  api.post('/api/vorar/org/createStore', ({ input, member }) => void stores.add({ companyId: member.companyId, ...formOf(input, member) }))
  // The arguments are evaluated before Object.assign writes, so a refusal from either call leaves
  // the store untouched.
  api.post('/api/agent/orgManager/saveStore', ({ input, member }) => void Object.assign(ownStore(member, input.id), formOf(input, member)))

  api.post('/api/agent/orgManager/listStore', ({ input, member }) => {
    const rows = stores.of(member.companyId).filter((each) => mentions(input.storeName, each.storeName)).map((each) => stores.row(each))
    // The answer is a plain list in both cases; without a pageSize it holds all the matching
    // stores.
    return input.pageSize ? page(rows, input).dataList : rows
  })
  api.post('/api/agent/orgManager/addStoreMember', ({ input, member }) => {
    organisation.assertManager(member)
    const colleague = organisation.memberIn(input.userId, member.companyId)
    if (!colleague) throw new Refusal('该成员不存在')
    // Both the colleague and the store have to belong to the manager's company, and the store is
    // checked before the assignment takes place.
    colleague.storeId = ownStore(member, input.storeId).id
  })

  api.get('/api/agent/store/getStore', ({ input, user }) => {
    const store = storeOf(input.id)
    // Sent under two names in the answer below.
    const myCollectStatus = collections.has(user.id, 'store', store.id)
    return {
      ...stores.row(store, input), ...stores.details(store), ...counts(store), myCollectStatus, collectStatus: myCollectStatus,
    }
  })
  api.post('/api/agent/store/listStoreByPage', ({ input }) => {
    // Each store is wrapped with its position under the names posX and posY, and the pager's
    // callback takes it out again.
    const near = byDistance(stores.all.map((store) => ({ store, posX: store.storePosX, posY: store.storePosY })), input)
    return page(near, input, ({ store }) => ({ ...stores.row(store, input), ...counts(store) }))
  })
  api.post('/api/agent/store/collect', ({ input, user }) => collections.set(user.id, 'store', storeOf(input.id).id, input.collectStatus))
}
