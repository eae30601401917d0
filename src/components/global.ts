import type { App } from 'vue'
import { loadingProps } from 'wot-design-uni/components/wd-loading/types'
import BubbleMenu from './BubbleMenu.vue'
import { bubbleMenu } from './bubbleMenu'
import DictTag from './DictTag.vue'
import './global.scss'
import HeadImage from './HeadImage.vue'

/** The kit draws its spinner as a picture: no style reaches its colour. */
loadingProps.color.default = '#4c6dfe'

/** Every page may place these without importing them. */
export function installComponents(app: App): void {
  app.component('DictTag', DictTag)
  app.component('HeadImage', HeadImage)
  app.component('BubbleMenu', BubbleMenu)
  app.config.globalProperties.$bubbleMenu = bubbleMenu
}

declare module 'vue' {
  interface GlobalComponents {
    DictTag: typeof DictTag
    HeadImage: typeof HeadImage
    BubbleMenu: typeof BubbleMenu
  }
  interface ComponentCustomProperties {
    $bubbleMenu: typeof bubbleMenu
  }
}
