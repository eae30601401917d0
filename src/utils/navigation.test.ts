import { expect, it, vi } from 'vitest'
import { hideLoading, showLoading, toast } from './feedback'
import { installNavigationGuard, openPage } from './navigation'

it('opens a page once while it slides in, and again after that', () => {
  vi.useFakeTimers()
  const navigateTo = vi.fn()
  vi.stubGlobal('uni', { navigateTo })

  openPage('/pages/my/index')
  openPage('/pages/my/index')
  expect(navigateTo).toHaveBeenCalledTimes(1)
  navigateTo.mock.lastCall![0].complete()
  openPage('/pages/my/index')
  expect(navigateTo).toHaveBeenCalledTimes(2)

  // A phone that never answers doesn't close the way for good.
  vi.advanceTimersByTime(1000)
  openPage('/pages/my/index')
  expect(navigateTo).toHaveBeenCalledTimes(3)
})

it('says on what a page has said as it closed', () => {
  vi.useFakeTimers()
  let isBack = () => undefined as void
  const showToast = vi.fn()
  vi.stubGlobal('uni', {
    showToast, showLoading: vi.fn(), hideLoading: vi.fn(),
    addInterceptor: (_: string, { success }: { success?: typeof isBack }) => success && (isBack = success),
  })
  installNavigationGuard()

  toast('保存成功', 'success')
  vi.advanceTimersByTime(300)
  isBack()
  expect(showToast).toHaveBeenLastCalledWith({ title: '保存成功', icon: 'success', mask: false, duration: 1500 })
  vi.advanceTimersByTime(1500)
  isBack()
  toast('保存失败')
  showLoading()
  hideLoading()
  isBack()
  expect(showToast).toHaveBeenCalledTimes(3)
})
