import { ref, shallowRef } from 'vue'
import { toast } from '@/utils/feedback'
import { type ApiResponse, isSuccess, quietly } from '@/utils/request'
import { usePersistentLoad } from './usePersistentLoad'
import type { FormStatus } from './useRecordForm'

/**
 * A record that a page shows. `onShow(refresh)` loads it, and loads it again each time the page comes back. That nobody
 * waits for: only a refusal is told, and what didn't arrive is asked for until it does. `reload` is for who waits, after
 * a tap or a pull-down. What is on the screen stays there until the new reply has arrived, and when none does; a reply to
 * an earlier question is dropped. Until there is a record,
 * `<RecordState v-if="!record" :status="status" :reason="reason" @retry="reload" />` stands in its place. What the phone
 * knows already may be given as `known`.
 */
export function useRecord<Loaded>(load: () => Promise<ApiResponse<Loaded>>, known?: Loaded) {
  const record = shallowRef(known)
  const status = ref<FormStatus>('loading')
  /** Why the platform refuses the record, in its own words. */
  const reason = ref('')
  let latestQuery = 0

  /** Answers with the reply, if there is one and it is the latest. */
  async function ask(call: () => Promise<ApiResponse<Loaded>>): Promise<ApiResponse<Loaded> | undefined> {
    const query = ++latestQuery
    const reply = await call().catch(() => undefined)
    if (query !== latestQuery) return undefined
    // A reply without a record leaves the page as empty as none: it says so, and a tap asks again.
    const hasArrived = isSuccess(reply) && Boolean(reply?.data)
    if (hasArrived) record.value = reply?.data
    status.value = hasArrived ? 'ready' : 'failed'
    reason.value = isSuccess(reply) ? '' : (reply?.msg ?? '')
    return reply
  }

  async function reload(): Promise<void> {
    status.value = 'loading'
    await ask(load)
  }

  const refresh = usePersistentLoad(async () => {
    if (!record.value) return reload().then(() => true)
    const reply = await ask(() => quietly(load))
    // After an expired session the user has been asked to sign in.
    if (reply && Number(reply.code) !== 401) toast(reason.value)
    return reply !== undefined
  })

  return { record, status, reason, reload, refresh }
}
