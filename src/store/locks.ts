import { defineStore } from 'pinia'
import { ref } from 'vue'

type Handed = Record<string, unknown>

/** What one lock page hands to the next. Kept in memory only, and never logged: it opens doors. */
export const useLocksStore = defineStore('locks', () => {
  const lockInfo = ref<Handed>({})
  const pwdInfo = ref<Handed>({})
  const iccardInfo = ref<Handed>({})
  const fingerprintInfo = ref<Handed>({})

  const updateLockInfo = (lock: Handed) => void (lockInfo.value = lock)
  const updatePwdInfo = (passcode: Handed) => void (pwdInfo.value = passcode)
  const updateIccardInfo = (card: Handed) => void (iccardInfo.value = card)
  const updateFingerprintInfo = (fingerprint: Handed) => void (fingerprintInfo.value = fingerprint)

  return { lockInfo, pwdInfo, iccardInfo, fingerprintInfo, updateLockInfo, updatePwdInfo, updateIccardInfo, updateFingerprintInfo }
})
