import { ref, shallowRef } from 'vue'
import { type ApiResponse, isSuccess } from '@/utils/request'
import type { FormStatus } from './useRecordForm'

/**
 * A record that a page shows, and loads again each time it is shown: `onShow(reload)`. What is on the screen stays
 * there until the new reply has arrived, and when none does; a reply to an earlier question is dropped. Until there is
 * a record, `<RecordState v-if="!record" :status="status" @retry="reload" />` stands in its place. What the phone knows
 * already may be given as `known`.
 */
export function useRecord<Loaded>(load: () => Promise<ApiResponse<Loaded>>, known?: Loaded) {
  const record = shallowRef(known)
  const status = ref<FormStatus>('loading')
  let latestQuery = 0

  async function reload(): Promise<void> {
    const query = ++latestQuery
    status.value = 'loading'
    const reply = await load().catch(() => undefined)
    if (query !== latestQuery) return
    // A reply without a record leaves the page as empty as none: it says so, and a tap asks again.
    const hasArrived = isSuccess(reply) && Boolean(reply?.data)
    if (hasArrived) record.value = reply?.data
    status.value = hasArrived ? 'ready' : 'failed'
  }

  return { record, status, reload }
}
