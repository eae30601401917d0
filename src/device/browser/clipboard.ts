/*
 * Copies through uni without its toast; a refusal is only logged, and the caller sees success.
 */
import type { Clipboard } from '../clipboard'
import { standIn } from './standIn'

export const clipboardStandIn = standIn<Clipboard>('clipboard', {
  async copy(text) {
    try {
      await uni.setClipboardData({ data: text, showToast: false })
    } catch (error) {
      console.warn('浏览器不允许复制:', error)
    }
  },
})
