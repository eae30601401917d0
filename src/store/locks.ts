import { defineStore } from 'pinia'
import { ref } from 'vue'
import type { KeyboardPwdInfo, LockInfo } from '@/api/lock'
import type { Id } from '@/api/types'

/** A house's pages hand on its own record, with the lock beside it. */
type LockAtWork = Partial<LockInfo> & { lockId?: Id; houseId?: Id; lock?: LockInfo | null }
type ShownPasscode = Partial<KeyboardPwdInfo> & { lockId?: Id }

/** A finger, card or face that opens a lock. Its number is the one that the lock gave it. */
export interface ShownCredential {
  id: Id
  number: string
  name: string
  /** Milliseconds; 0 without a limit. */
  startDate: number
  endDate: number
  companyUserName?: string
  createTime?: string
}

/** What one lock page hands to the next. Kept in memory only, until the session ends, and never logged: it opens doors. */
export const useLocksStore = defineStore('locks', () => {
  const lockInfo = ref<LockAtWork>({})
  const pwdInfo = ref<ShownPasscode>({})
  const credentialInfo = ref<Partial<ShownCredential>>({})
  /** What phones have read from locks and the platform has not taken yet, by lock. It can hold passcodes. */
  const unsentLogs = ref<Record<string, (string | unknown[])[]>>({})

  const updateLockInfo = (lock: LockAtWork) => void (lockInfo.value = lock)
  const updatePwdInfo = (passcode: ShownPasscode) => void (pwdInfo.value = passcode)
  const updateCredentialInfo = (credential: Partial<ShownCredential>) => void (credentialInfo.value = credential)

  uni.$on('session:cleared', () => {
    for (const record of [lockInfo, pwdInfo, credentialInfo, unsentLogs]) record.value = {}
  })

  return { lockInfo, pwdInfo, credentialInfo, unsentLogs, updateLockInfo, updatePwdInfo, updateCredentialInfo }
})
