import { ref } from 'vue'
import type { ApiResponse } from '@/api/types'
import { toast } from '@/utils/feedback'

/** How the platform answers from now on. */
export const answers = ['正常', '很慢', '失败'].map((label) => ({ label, value: label }))
export const answer = ref('正常')

export async function platform<T>(data: T): Promise<ApiResponse<T>> {
  const answered = answer.value
  await new Promise((resolve) => setTimeout(resolve, answered === '很慢' ? 2500 : 300))
  if (answered !== '失败') return { code: 200, data }
  toast('平台繁忙，请稍后再试')
  return { code: 500, data }
}
