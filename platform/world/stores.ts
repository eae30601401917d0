import { nextId } from '../records'
import type { Communities } from './communities'
import type { Files } from './files'
import type { Organisation, Store } from './organisation'
import { distanceText, metresBetween } from './places'

export function createStores(files: Files, organisation: Organisation, communities: Communities) {
  const { stores } = organisation
  const membersOf = (store: Store) => organisation.members.filter((member) => member.storeId === store.id)

  return {
    all: stores,
    add(fields: Partial<Store> & Pick<Store, 'companyId' | 'storeName'>): Store {
      const store: Store = {
        storeAddress: '', storeLocation: '', storeLeader: '', storePhone: '', storePosX: '', storePosY: '', cityId: '', areaId: '',
        businessVillageId: '', storeIntroPicList: [], ...fields, id: nextId(),
      }
      stores.push(store)
      return store
    },
    find: (id: unknown) => stores.find((each) => each.id === String(id)),
    of: (companyId: string) => stores.filter((each) => each.companyId === companyId),

    /** A row of the lists; with a position, its distance from there. */
    row: (store: Store, from: { posX?: string; posY?: string } = {}) => ({
      ...store,
      storeIntroPicList: files.records(store.storeIntroPicList),
      distance: distanceText(metresBetween({ posX: store.storePosX, posY: store.storePosY }, from)),
      memberNum: membersOf(store).length,
    }),
    /** What a store's own page and form read besides. */
    details: (store: Store) => ({
      businessVillageList: store.businessVillageId.split(',').flatMap((id) => communities.find(id) ?? []).map(communities.record),
      memberList: membersOf(store).map(organisation.memberRecord),
    }),
  }
}

export type Stores = ReturnType<typeof createStores>
