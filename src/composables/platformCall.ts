import { hideLoading, showLoading, toast } from '@/utils/feedback'
import { type ApiResponse, isSuccess, THROTTLE_MESSAGE } from '@/utils/request'

interface CallOptions {
  /** Shown in the loading indicator for as long as the call runs. */
  loading?: string
  /** Shown when the platform has accepted. */
  success?: string
  /** A call that the page makes by itself: the user doesn't hear of a refused repeat. */
  silent?: boolean
}

/**
 * Waits for a call to the platform. Answers with the reply when the platform accepted, and with nothing when it
 * refused or could not be reached: the user has been told why by then.
 *
 *     const reply = await callPlatform(saveVillage(form), { loading: '保存中', success: '保存成功' })
 *     if (reply) goBack()
 */
export async function callPlatform<T>(
  call: Promise<ApiResponse<T>>,
  { loading, success, silent }: CallOptions = {},
): Promise<ApiResponse<T> | undefined> {
  if (loading) showLoading(loading)
  try {
    const reply = await call
    if (loading) hideLoading()
    if (!isSuccess(reply)) return undefined
    if (success) toast(success, 'success')
    return reply
  } catch (error) {
    if (loading) hideLoading()
    // A transport failure has shown its own message; a refused repeat has not.
    if (!silent && error instanceof Error && error.message === THROTTLE_MESSAGE) toast(THROTTLE_MESSAGE)
    return undefined
  }
}
