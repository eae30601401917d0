import { useSessionStore } from '@/store/session'
import { currentToken } from '@/utils/credentials'
import { showConfirm } from '@/utils/feedback'
import { persistentLoad } from '@/utils/persistentLoad'
import { type ApiResponse, isSuccess, quietly } from '@/utils/request'

/** After so many refusals it isn't a moment's trouble any more. */
const PATIENCE = 4

/** Tells whether the user who is signed in now still is, for the same company. Signing in again changes nothing. */
export function ownSession(): () => boolean {
  const session = useSessionStore()
  const now = () => `${session.userInfo?.id} ${session.companyInfo?.companyId}`
  const own = now()
  return () => now() === own
}

interface LaterOptions {
  recorded?: () => void
  /** Whose work it was: it waits while somebody else is signed in. */
  isOwn?: () => boolean
  /** Ends it when there is nothing to record any more. */
  isWanted?: () => boolean
}

/**
 * Tells the platform, behind the user's back, what a lock has done already: nobody else knows of it, such as the new key.
 * It tries until the platform has taken that, and says so once when the platform goes on refusing.
 */
export function recordLater(
  record: () => Promise<ApiResponse<unknown>>,
  { recorded, isOwn = ownSession(), isWanted }: LaterOptions = {},
): Promise<void> {
  let refusals = 0
  let expired = ''
  return persistentLoad(async () => {
    const token = currentToken()
    // The user has been asked to sign in again, and would be asked with each try.
    if (!isOwn() || token === expired) return false
    const reply = await quietly(record)
    if (isSuccess(reply)) recorded?.()
    else if (Number(reply.code) === 401) expired = token
    else if (++refusals === PATIENCE) {
      void showConfirm(`门锁已完成操作，但平台没有保存：${reply.msg || '原因未知'}。应用打开时会继续重试。`, { showCancel: false })
    }
    return isSuccess(reply)
  }, isWanted)()
}
