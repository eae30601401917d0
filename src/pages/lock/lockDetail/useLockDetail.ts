import { onPullDownRefresh, onShow } from '@dcloudio/uni-app'
import { computed, onMounted, onUnmounted, ref, watch } from 'vue'
import { delLock, getLock, getLockDetail, type LockInfo, unlock, updateElectricQuantity, wifiLockDetail } from '@/api/lock'
import type { Id } from '@/api/types'
import { callPlatform } from '@/composables/platformCall'
import { handedLock, useLockHandOver } from '@/composables/useLockAtWork'
import { usePageInFront } from '@/composables/usePageInFront'
import { usePersistentLoad } from '@/composables/usePersistentLoad'
import { useRecord } from '@/composables/useRecord'
import { lock as device } from '@/device/lock'
import { showConfirm, toast } from '@/utils/feedback'
import { pageInFront } from '@/utils/navigation'
import { isSuccess, quietly } from '@/utils/request'
import { getIsPermission } from '@/utils/roles'
import { within } from '@/utils/within'

const PATIENCE = 30_000
const TAKEN_OVER = '不是锁管理员'

/** A lock as the platform knows it, with what it tells itself while the phone is near, and its door. */
export function useLockDetail(id: Id) {
  const isManager = getIsPermission('admin')
  /** The lock has answered over Bluetooth. */
  const isConnected = ref(false)
  const isOpening = ref(false)

  const { record: lock, status, reason, reload, refresh } = useRecord(async () => {
    const reply = await getLock({ id })
    if (isSuccess(reply) && reply.data) readMore(reply.data)
    return reply
  })
  const isInFront = usePageInFront()
  const handOver = useLockHandOver()
  /** The next pages work on what this one shows. */
  const handOn = () => lock.value && handOver(handedLock(lock.value))
  let isOpen = true
  onUnmounted(() => (isOpen = false))
  /** What others don't know doesn't cover what the platform does. A late answer is none of the next lock's page. */
  function learn(fields: Partial<LockInfo>): void {
    if (!lock.value || !isOpen) return
    const known = Object.entries({ ...fields }).filter(([, value]) => value !== null)
    lock.value = { ...lock.value, ...Object.fromEntries(known) }
    handOn()
  }

  const readWifi = usePersistentLoad(async () => {
    const reply = await quietly(() => wifiLockDetail({ id }))
    if (isSuccess(reply)) learn(reply.data)
    return true
  })
  const key = computed(() => ({ lockData: lock.value?.lockData ?? '', lockMac: lock.value?.lockMac ?? '' }))

  async function readBattery({ lockData = '', lockMac = '' }: LockInfo): Promise<void> {
    const electricQuantity = await within(PATIENCE, 'lock', device.getBatteryLevel({ lockData, lockMac })).catch(() => undefined)
    if (electricQuantity === undefined) return
    isConnected.value = true
    learn({ electricQuantity })
    const reply = await quietly(() => updateElectricQuantity({ id, electricQuantity })).catch(() => undefined)
    if (isSuccess(reply)) uni.$emit('updateLock')
  }

  /** What the lock maker says against the lock. It waits until the user looks at this page. */
  const problem = ref<string>()
  watch([problem, isInFront], () => {
    if (problem.value === undefined || !isInFront.value) return
    void tellProblem(problem.value)
    problem.value = undefined
  })

  /** Whether the lock still answers to the company. */
  const readVendor = usePersistentLoad(async () => {
    const reply = await quietly(() => getLockDetail({ id }))
    // What the lock itself says of its battery is newer.
    if (isSuccess(reply)) learn({ ...reply.data, electricQuantity: lock.value?.electricQuantity })
    else if (Number(reply.code) !== 401) problem.value = reply.msg ?? ''
    return true
  })

  async function tellProblem(problem: string): Promise<void> {
    if (problem !== TAKEN_OVER) return void (await showConfirm(`获取锁详情失败! 错误码: ${problem}`, { showCancel: false }))
    const page = pageInFront()
    const { confirm } = await showConfirm('此锁被其他人换绑，已不在系统中！', { confirmText: '删除', confirmColor: '#ff0000', cancelText: '返回' })
    if (confirm && !(await callPlatform(delLock({ id, forceDel: 1 }), { loading: '删除中', renew: () => uni.$emit('updateLock') }))) return
    page.close()
  }

  function readMore(fresh: LockInfo): void {
    if (Number(fresh.wifiFlag) === 1 && isManager) void readWifi()
    void readBattery(fresh)
    void readVendor()
  }

  const isLoaded = () => lock.value !== undefined
  // The page above this one may show it, too.
  usePersistentLoad(async () => (await refresh(), learn({}), true), 'updateLockDetail')
  onShow(handOn)
  onMounted(async () => {
    void refresh()
    await (await device.isBLEEnabled().catch(() => false) ? device.prepareBTService() : device.requestBleEnable()).catch(() => undefined)
  })
  onPullDownRefresh(() => void reload().finally(() => uni.stopPullDownRefresh()))

  async function openByBluetooth(): Promise<void> {
    if (isOpening.value || !isLoaded()) return
    isOpening.value = true
    const isOpen = await within(PATIENCE, 'lock', device.unlock(key.value)).then(() => true, () => false)
    isOpening.value = false
    toast(isOpen ? '操作成功' : '连接超时', isOpen ? 'success' : 'error', { duration: 2000 })
  }

  async function openRemotely(): Promise<void> {
    const isOnline = Number(lock.value?.isOnline) === 1
    if (isOnline && (await callPlatform(unlock({ id }), { loading: '加载中', success: '操作成功' }))) return
    if (!isOnline) toast('锁不在线', 'error', { duration: 1000 })
    // It may have fallen asleep, or somebody at the door has woken it up: the next tap goes by that.
    void readWifi()
  }

  return { lock, status, reason, reload, isManager, isConnected, isOpening, key, openByBluetooth, openRemotely }
}
