import { defineStore } from 'pinia'
import { ref } from 'vue'
import type { FingerprintInfo, IccardInfo, KeyboardPwdInfo, LockInfo } from '@/api/lock'
import type { Id } from '@/api/types'

/** A house's pages hand on its own record, with the lock beside it. */
type LockAtWork = Partial<LockInfo> & { lockId?: Id; houseId?: Id; lock?: LockInfo | null }
type ShownPasscode = Partial<KeyboardPwdInfo> & { lockId?: Id }

/** What one lock page hands to the next. Kept in memory only, until the session ends, and never logged: it opens doors. */
export const useLocksStore = defineStore('locks', () => {
  const lockInfo = ref<LockAtWork>({})
  const pwdInfo = ref<ShownPasscode>({})
  const iccardInfo = ref<Partial<IccardInfo>>({})
  const fingerprintInfo = ref<Partial<FingerprintInfo>>({})

  const updateLockInfo = (lock: LockAtWork) => void (lockInfo.value = lock)
  const updatePwdInfo = (passcode: ShownPasscode) => void (pwdInfo.value = passcode)
  const updateIccardInfo = (card: Partial<IccardInfo>) => void (iccardInfo.value = card)
  const updateFingerprintInfo = (fingerprint: Partial<FingerprintInfo>) => void (fingerprintInfo.value = fingerprint)

  uni.$on('session:cleared', () => {
    for (const record of [lockInfo, pwdInfo, iccardInfo, fingerprintInfo]) record.value = {}
  })

  return { lockInfo, pwdInfo, iccardInfo, fingerprintInfo, updateLockInfo, updatePwdInfo, updateIccardInfo, updateFingerprintInfo }
})
