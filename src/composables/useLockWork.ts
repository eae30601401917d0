import { computed, onUnmounted, shallowRef } from 'vue'
import { type DeviceError, deviceError } from '@/device/errors'
import { hideLoading, showConfirm, showLoading, toast } from '@/utils/feedback'
import { goBack } from '@/utils/navigation'
import { persistentLoad } from '@/utils/persistentLoad'
import { type ApiResponse, quietly } from '@/utils/request'
import { within } from '@/utils/within'
import { closeOnBack } from './closeOnBack'
import { callPlatform } from './platformCall'

/** A lock out of reach may never answer. */
const PATIENCE = 30_000

export interface LockWork<Done, Recorded> {
  /** Said while lock and platform are at it. */
  loading: string
  /** What the lock does. */
  act: () => Promise<Done>
  /** Tells the platform of it. It may run long after the page has changed: it takes what it sends along. */
  record: (done: Done) => Promise<ApiResponse<Recorded>>
  /** Both have done their part. */
  finish: (reply: ApiResponse<Recorded>, done: Done) => void
  /** What the user reads when the lock did not. */
  refused?: (error: DeviceError) => string
  /** In milliseconds: some work waits for somebody at the lock. */
  patience?: number
}

/** Records behind the user's back what a lock has done, until the platform has answered. */
const recordLater = (record: () => Promise<ApiResponse<unknown>>): void =>
  void persistentLoad(async () => Boolean(await quietly(record)))()

/**
 * Work that a lock does first and the platform records after it. What the lock has accepted is never lost: while the
 * platform has not, `isHalfDone` holds, the page's fields are disabled, the same button repeats only the platform's half,
 * and who leaves is asked first. A lock that answers when nobody waits any more is recorded all the same.
 *
 *     const { isHalfDone, run } = useLockWork()
 *     const remove = () => run({ loading: '删除中', act: () => lock.deletePasscode(key, digits), record: () => delKeyboardPwd(…), finish: goBack })
 */
export function useLockWork() {
  /** The platform's half that is still to be done. */
  const unrecorded = shallowRef<{ repeat: () => Promise<void>; record: () => Promise<ApiResponse<unknown>> }>()
  const isHalfDone = computed(() => Boolean(unrecorded.value))
  let isBusy = false

  async function begin<Done, Recorded>({ loading, act, record, finish, refused, patience = PATIENCE }: LockWork<Done, Recorded>): Promise<void> {
    showLoading(loading)
    const acting = act()
    let done: Done
    try {
      done = await within(patience, 'lock', acting)
    } catch (reason) {
      acting.then((late) => recordLater(() => record(late)), () => undefined)
      hideLoading()
      return toast(refused?.(deviceError(reason)) || '连接超时', 'error', { duration: 2000 })
    }
    const repeat = async () => {
      const reply = await callPlatform(record(done), { loading })
      unrecorded.value = reply ? undefined : { repeat, record: () => record(done) }
      if (reply) finish(reply, done)
    }
    await repeat()
  }

  async function run<Done, Recorded>(work: LockWork<Done, Recorded>): Promise<void> {
    if (isBusy) return
    isBusy = true
    await (unrecorded.value ? unrecorded.value.repeat() : begin(work)).finally(() => (isBusy = false))
  }

  closeOnBack(() => isHalfDone.value, async () => {
    const { confirm } = await showConfirm('门锁已完成设置，但平台还没有保存。确定离开吗？', { confirmText: '离开' })
    if (!confirm || !unrecorded.value) return
    recordLater(unrecorded.value.record)
    unrecorded.value = undefined
    goBack()
  })
  onUnmounted(() => unrecorded.value && recordLater(unrecorded.value.record))

  return { isHalfDone, run }
}
