import { createPinia } from 'pinia'
import { useChatStore } from './chat'
import { useContactsStore } from './contacts'
import { useCountersStore } from './counters'
import { useHistoriesStore } from './histories'
import { usePlaceStore } from './place'
import { useSessionStore } from './session'

/**
 * Every store reads what it keeps from the phone's storage when it is created, before the first page shows,
 * and from then on hears when the session ends or changes hands.
 */
export function createStores() {
  const pinia = createPinia()
  useSessionStore(pinia)
  usePlaceStore(pinia)
  useHistoriesStore(pinia)
  useCountersStore(pinia)
  useContactsStore(pinia)
  useChatStore(pinia)
  return pinia
}
