import { watch } from 'vue'
import { listCustomerProjectByPage } from '@/api/customer'
import type { Id } from '@/api/types'
import type { HouseChoice } from '@/components/customer/houseMatch'
import { useOptions } from '@/composables/useOptions'
import { useThrottle } from '@/composables/useThrottle'
import { goBack, openPage } from '@/utils/navigation'

/** What the forms for viewings have in common, whether they took place or are to come. */
export interface ViewingFields<House> {
  /** "1" new, "2" second-hand, "3" for rent. */
  houseType: string
  customerProjectId: Id
  /** "YYYY-MM-DD" */
  date: string
  /** "HH:mm", as the end. */
  startTime: string
  endTime: string
  houseProjectList: House[]
}

const houseTypes: Record<string, string> = { BUYER: '2', TENANT: '3' }

export const emptyViewing = (customerProjectId: Id = '', customerType = ''): ViewingFields<never> =>
  ({ houseType: houseTypes[customerType] ?? '', customerProjectId, date: '', startTime: '', endTime: '', houseProjectList: [] })

/** The times as the platform takes them. */
export const viewingTimes = ({ date, startTime, endTime }: Pick<ViewingFields<never>, 'date' | 'startTime' | 'endTime'>) =>
  ({ date: `${date} 00:00:00`, startTime: `${date} ${startTime}:00`, endTime: `${date} ${endTime}:00` })

/** The agent's customers, each with their number: many have the same name. One who is registered meanwhile is there, too. */
export const useCustomers = () => useOptions(
  () => listCustomerProjectByPage({ scopeType: 'ALL', page: 1, size: 9999 }),
  ({ dataList }) => (dataList ?? []).map(({ id, customerName, customerPhone }) => ({ value: id, label: customerName ?? '', description: customerPhone ?? '' })),
  'customer-project-list-refresh',
)

/**
 * The houses of a form, chosen on the page for it. Those that stay chosen stay as they are; houses of another kind are
 * another choice.
 */
export function useHouseChoice<House extends { houseProjectId: Id }>(
  form: Pick<ViewingFields<House>, 'houseType' | 'houseProjectList'>,
  create: (houseProjectId: Id) => House,
) {
  const take = (ids: Id[]) => {
    form.houseProjectList = ids.map((id) => form.houseProjectList.find((house) => String(house.houseProjectId) === String(id)) ?? create(id))
  }
  watch(() => form.houseType, () => (form.houseProjectList = []))

  function openHouses(id: Id, pageType: HouseChoice['pageType']) {
    const data: HouseChoice = { type: form.houseType, id, houseList: form.houseProjectList.map((house) => house.houseProjectId), pageType }
    openPage('/pages/customer/list/customer-choose', { data }, { events: { houseIds: take } })
  }

  /** The next house moves to where the finger is: the second tap of a double tap must not remove that, too. */
  const removeHouse = useThrottle((house: House) => (form.houseProjectList = form.houseProjectList.filter((each) => each !== house)))

  return { openHouses, removeHouse }
}

/** Back to the customer, whose page and lists show what is new. */
export function leaveSaved(): void {
  goBack()
  uni.$emit('customer-project-list-refresh')
  uni.$emit('refreshCustomer')
}
