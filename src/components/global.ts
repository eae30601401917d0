import type { App, SetupContext } from 'vue'
import { loadingProps } from 'wot-design-uni/components/wd-loading/types'
import Popup from 'wot-design-uni/components/wd-popup/wd-popup.vue'
import { closeOnBack } from '@/composables/closeOnBack'
import BubbleMenu from './popup/BubbleMenu.vue'
import { bubbleMenu } from './popup/bubbleMenu'
import DictTag from './cell/DictTag.vue'
import './global.scss'
import HeadImage from './person/HeadImage.vue'

/** The kit draws its spinner as a picture: no style reaches its colour. */
loadingProps.color.default = '#4c6dfe'

/** The kit doesn't know the phone's back button. Its sheets and pickers are pop-ups, too. */
const popup = Popup as unknown as { setup: (props: { modelValue: boolean }, context: SetupContext) => unknown }
const { setup } = popup
popup.setup = (props, context) => {
  closeOnBack(() => props.modelValue, () => {
    context.emit('click-modal')
    context.emit('close')
    context.emit('update:modelValue', false)
  })
  return setup(props, context)
}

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
