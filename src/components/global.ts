import type { App } from 'vue'
import BubbleMenu from './BubbleMenu.vue'
import { bubbleMenu } from './bubbleMenu'
import DictTag from './DictTag.vue'
import './global.scss'
import HeadImage from './HeadImage.vue'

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
