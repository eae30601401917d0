import { hideLoading, showLoading, toast } from '@/utils/feedback'
import { type ApiResponse, isSuccess } from '@/utils/request'

interface CallOptions {
  /** Shown in the loading indicator for as long as the call runs. */
  loading?: string
  /** Shown when the platform has accepted. */
  success?: string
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
  { loading, success }: CallOptions = {},
): Promise<ApiResponse<T> | undefined> {
  if (loading) showLoading(loading)
  try {
    const reply = await call
    if (loading) hideLoading()
    if (!isSuccess(reply)) return undefined
    if (success) toast(success, 'success')
    return reply
  } catch {
    if (loading) hideLoading()
    return undefined
  }
}
