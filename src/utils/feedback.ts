/** A short message that needs no answer. */
export function toast(title: string, icon: 'none' | 'success' | 'error' = 'none'): void {
  if (title) uni.showToast({ title, icon, duration: title.length > 12 ? 2600 : 1800 })
}

interface ConfirmOptions {
  title?: string
  confirmText?: string
  cancelText?: string
  showCancel?: boolean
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
