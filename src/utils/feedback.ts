/**
 * Messages to the user. On a phone the loading indicator and the short message are one and the same window:
 * hiding the one would take the other away, so this module remembers which of them is on the screen.
 */
let loadingShown = false
/** What was said last, and when it has been read. */
let said: { message: UniApp.ShowToastOptions; end: number } | undefined

export function showLoading(title = '加载中'): void {
  loadingShown = true
  said = undefined
  uni.showLoading({ title, mask: true })
}

export function hideLoading(): void {
  if (!loadingShown) return
  loadingShown = false
  uni.hideLoading()
}

/** What fits in one line below the icon of a short message. */
const ICON_LINE = 7

/** A short message that needs no answer. With `mask`, nothing can be tapped while it shows. */
export function toast(title: string, icon: 'none' | 'success' | 'error' = 'none', { mask = false, duration = title.length > 12 ? 2600 : 1800 } = {}): void {
  if (!title) return
  hideLoading()
  said = { message: { title, icon: title.length > ICON_LINE ? 'none' : icon, mask }, end: Date.now() + duration }
  uni.showToast({ ...said.message, duration })
}

/** On a phone, a page that closes takes the message along: "saved" would never be read. It is said on, and holds up nobody there. */
export function keepToast(): void {
  const left = said ? said.end - Date.now() : 0
  if (left > 0) uni.showToast({ ...said!.message, mask: false, duration: left })
}

interface ConfirmOptions {
  title?: string
  confirmText?: string
  cancelText?: string
  showCancel?: boolean
  confirmColor?: string
}

/** Asks the user; resolves when the dialog closes. */
export function showConfirm(content: string, options: ConfirmOptions = {}): Promise<{ confirm: boolean }> {
  return new Promise((resolve) => {
    uni.showModal({
      title: '提示',
      content,
      confirmColor: '#4C6DFE',
      ...options,
      success: ({ confirm }) => resolve({ confirm }),
      fail: () => resolve({ confirm: false }),
    })
  })
}

/** Lets the user choose one of a few things to do; answers with its position, or with nothing when they leave it. */
export function showActions(title: string, itemList: string[]): Promise<number | undefined> {
  return new Promise((resolve) => {
    uni.showActionSheet({ title, itemList, success: ({ tapIndex }) => resolve(tapIndex), fail: () => resolve(undefined) })
  })
}
