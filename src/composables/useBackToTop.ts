import { onPageScroll } from '@dcloudio/uni-app'
import { ref } from 'vue'
import { appWindow } from '@/device/window'

/** Offers the way back up once a whole screen lies above; `top` in rpx. For `BackToTop`, on a page that has the scrolling to itself. */
export function useBackToTop(top = 0) {
  const isVisibleToppingButton = ref(false)
  onPageScroll(({ scrollTop }) => (isVisibleToppingButton.value = scrollTop >= (appWindow.windowInfo.windowHeight ?? Infinity)))

  const handlePageTopping = () => uni.pageScrollTo({ scrollTop: uni.upx2px(top), duration: 200 })

  return { isVisibleToppingButton, handlePageTopping }
}
