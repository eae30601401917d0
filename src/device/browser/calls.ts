import type { Calls } from '../calls'
import { standIn } from './standIn'

/** A `tel:` address would open a question of the browser's own, behind which the page hears no more taps. */
const tell = (title: string) => void uni.showToast({ title, icon: 'none', duration: 2000 })

export const callsStandIn = standIn<Calls>('calls', {
  dial: async (number) => tell(`浏览器不能拨号：${number}`),
  writeMessage: async (text) => tell(`浏览器不能发短信：${text}`),
})
