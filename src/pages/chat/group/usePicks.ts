import { computed, ref, shallowRef } from 'vue'
import type { Contact } from '@/api/contact'
import type { Id } from '@/api/types'

/** Some lists give the company-user id as `id` only. */
export const idOf = ({ companyUserId, id }: Contact): string => String(companyUserId ?? id)

/** Whom the user has picked for a group, the latest first. `members` belong to the room already. */
export function usePicks(members: readonly string[]) {
  const disableIds = ref([...members])
  const checks = shallowRef<Contact[]>([])
  const checkIds = computed(() => checks.value.map(idOf))

  const stateOf = (id: Id) => {
    if (disableIds.value.includes(String(id))) return 'in'
    return checkIds.value.includes(String(id)) ? 'picked' : 'free'
  }

  function handleRemove(contact: Contact) {
    checks.value = checks.value.filter((each) => idOf(each) !== idOf(contact))
  }

  function handleAdd(contact: Contact) {
    const state = stateOf(idOf(contact))
    if (state === 'picked') handleRemove(contact)
    if (state === 'free') checks.value = [contact, ...checks.value]
  }

  return { disableIds, checks, checkIds, stateOf, handleAdd, handleRemove }
}

export type Picks = ReturnType<typeof usePicks>
