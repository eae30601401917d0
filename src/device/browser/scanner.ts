import type { Scanner } from '../scanner'
import { DeviceError } from '../errors'
import { standIn } from './standIn'

export const scannerStandIn = standIn<Scanner>('scanner', {
  async scan() {
    const text = window.prompt('浏览器不能扫码，请输入二维码的内容')
    if (text === null) throw new DeviceError('cancelled')
    return text
  },
})
