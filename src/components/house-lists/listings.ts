import { listHouseNewByPage, listHouseOldByPage, listHouseRentByPage } from '@/api/house'
import { listSchoolByPage } from '@/api/school'
import type { Id, Page, PageQuery } from '@/api/types'
import { listVillageByPage } from '@/api/village'
import type { Pictures } from '@/components/house/listing'
import { getImageList } from '@/utils/images'
import { openPage } from '@/utils/navigation'
import type { ApiResponse } from '@/utils/request'

/** A row of a list. Each kind has a cell that knows its other fields. */
export interface ListedRow {
  id: Id
  imgStr?: Pictures
}

interface Listing {
  load: (query: PageQuery) => Promise<ApiResponse<Page<{ id: Id }>>>
  /** Fields of every request. */
  fixed: { houseType?: string }
  /** The field of a row that may hold its pictures as a text. */
  pictures: string
  detail: string
}

/** What agents list and search, in the order of the search tabs. */
const listings = {
  secondhand: { load: listHouseOldByPage, fixed: { houseType: '2' }, pictures: 'imgStr', detail: 'secondhand' },
  new: { load: listHouseNewByPage, fixed: { houseType: '1' }, pictures: 'imgStr', detail: 'newly' },
  rent: { load: listHouseRentByPage, fixed: { houseType: '3' }, pictures: 'imgStr', detail: 'rental' },
  school: { load: listSchoolByPage, fixed: {}, pictures: 'schoolIntroImg', detail: 'school' },
  community: { load: listVillageByPage, fixed: {}, pictures: 'villageIntroImg', detail: 'community' },
} satisfies Record<string, Listing>

export type ListingKind = keyof typeof listings

export const isListingKind = (kind: string): kind is ListingKind => Object.keys(listings).includes(kind)

export const openListing = (kind: ListingKind, { id }: ListedRow): void => openPage(`/pages/house/detail/${listings[kind].detail}/index`, { id })

/** One page of a kind, its pictures as the lists that the cells read. */
export async function loadListing(kind: ListingKind, query: PageQuery): Promise<ApiResponse<Page<ListedRow>>> {
  const { load, fixed, pictures }: Listing = listings[kind]
  const reply = await load({ ...fixed, ...query })
  const dataList = (reply.data?.dataList ?? []).map((row: ListedRow) => {
    const text = (row as unknown as Record<string, unknown>)[pictures]
    return typeof text === 'string' && text ? { ...row, imgStr: getImageList(text) } : row
  })
  return { ...reply, data: { ...reply.data, dataList } }
}
