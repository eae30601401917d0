import { ref, shallowRef } from 'vue'
import type { PickerOption } from '@/components/popup/PickerSheet.vue'
import type { ApiResponse } from '@/utils/request'
import { callPlatform } from './platformCall'

/**
 * The state of a `PickerSheet` that asks the platform for its options whenever it opens. Without them it closes again:
 * the user has been told why, and the next tap is another try.
 *
 *     const { isOpen, loading, options, open } = usePickerOptions(() => listStore(), ({ id, storeName = '' }) => ({ value: id, label: storeName }))
 */
export function usePickerOptions<Row>(load: () => Promise<ApiResponse<Row[]>>, optionOf: (row: Row) => PickerOption) {
  const isOpen = ref(false)
  const loading = ref(false)
  const options = shallowRef<PickerOption[]>([])

  async function open(): Promise<void> {
    isOpen.value = true
    loading.value = true
    const reply = await callPlatform(load())
    loading.value = false
    if (reply) options.value = (reply.data ?? []).map(optionOf)
    else isOpen.value = false
  }

  return { isOpen, loading, options, open }
}
