import { hideLoading, showLoading, toast } from '@/utils/feedback'
import { type ApiResponse, isQuietCall, isSuccess, isThrottled, NO_MESSAGE } from '@/utils/request'

interface CallOptions {
  /** Shown in the loading indicator for as long as the call runs. */
  loading?: string
  /** Shown when the platform has accepted. */
  success?: string
  /** Shown when the platform refuses and gives no reason. Its own reason always goes first. */
  refused?: string
  /** Shown when the platform could not be reached, in place of the general message. */
  failed?: string
  /** Shown when it came too soon after the same call. Without it nothing is said: it was a double tap. */
  hurried?: string
  /**
   * Loads again what the page shows once the platform has answered, also when it refused: a colleague may have been faster.
   * A lost answer leaves the page as it is: whoever tries again at the same place must not hit another row there.
   */
  renew?: () => unknown
}

/** Not that the session has expired (401), which is asked in a dialog, or that the calls came too fast (400): these say nothing of the change. */
const isRefusal = ({ code }: ApiResponse<unknown>) => ![400, 401].includes(Number(code))

/**
 * Waits for a call to the platform. Answers with the reply when the platform accepted, and with nothing when it
 * refused or could not be reached: the user has been told why by then.
 *
 *     const page = pageInFront()
 *     const reply = await callPlatform(saveVillage(form), { loading: '保存中', success: '保存成功', refused: '保存失败' })
 *     if (reply) page.close()
 */
export async function callPlatform<T>(
  call: Promise<ApiResponse<T>>,
  { loading, success, refused, failed, hurried, renew }: CallOptions = {},
): Promise<ApiResponse<T> | undefined> {
  if (loading) showLoading(loading)
  try {
    const reply = await call
    if (loading) hideLoading()
    if (!isSuccess(reply)) {
      // Not the platform's answer, such as the web page of a network that wants a login. Nobody has said a word of it yet.
      if (reply?.code === undefined) toast(refused ?? (isQuietCall(call) ? '' : NO_MESSAGE))
      else if (renew && isRefusal(reply)) {
        // Until it has been read nothing can be tapped: what the page loads may bring something else under the finger.
        toast(reply.msg || refused || NO_MESSAGE, 'none', { mask: true })
        void renew()
      } else if (refused && Number(reply.code) !== 401) toast(reply.msg || refused)
      return undefined
    }
    if (success) toast(success, 'success')
    void renew?.()
    return reply
  } catch (error) {
    console.warn('Call failed:', error)
    if (loading) hideLoading()
    toast((isThrottled(error) ? hurried : failed) ?? '')
    return undefined
  }
}
