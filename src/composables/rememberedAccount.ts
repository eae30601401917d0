import { safeStore } from '@/device/safeStore'
import { readStored, writeStored } from '@/utils/storage'

/** What "记住密码" fills in at the next sign-in. The password lies in the phone's safe store. */
interface RememberedAccount {
  account?: string
  rememberPassword?: 0 | 1
}

const ACCOUNT = 'accountInfo'
const PASSWORD = 'accountPassword'
const report = (error: unknown) => console.warn('记住密码失败:', error)

export const rememberedAccount = (): RememberedAccount => readStored(ACCOUNT, {})

export const rememberedPassword = (): Promise<string> => safeStore.read(PASSWORD).catch(() => '')

export function rememberAccount(account: string, password: string): void {
  writeStored(ACCOUNT, { account, rememberPassword: 1 })
  safeStore.keep(PASSWORD, password).catch(report)
}

/** Also for whoever gets a new password or phone number: what is remembered would be refused from now on. */
export function forgetAccount(): void {
  writeStored(ACCOUNT, {})
  safeStore.forget(PASSWORD).catch(report)
}
