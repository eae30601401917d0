import { attempt } from './errors'
import { service } from './host'

export interface Clipboard {
  /** Says nothing by itself: the page tells the user what was copied. */
  copy(text: string): Promise<void>
}

export const clipboard: Clipboard = service('clipboard', {
  copy: (text) => attempt(async () => void (await uni.setClipboardData({ data: text, showToast: false }))),
})
