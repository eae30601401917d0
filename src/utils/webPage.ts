import { toast } from './feedback'
import { openPage } from './navigation'

/** Only the web's own addresses: anything else could start another app or run a script. */
export function isWebAddress(address: string): boolean {
  return /^https?:\/\/[^\s/]/i.test(address)
}

/** Shows a web page from outside inside the app. */
export function openWebPage(address: string | undefined): void {
  const url = address?.trim() ?? ''
  if (isWebAddress(url)) openPage('pages/house/detail/out/vrPage', { vrUrl: url })
  else toast('链接无法打开')
}
