import { toast } from './feedback'
import { openPage } from './navigation'

/** Only the web's own addresses: anything else could start another app or run a script. */
export function isWebAddress(address: string): boolean {
  return /^https?:\/\/[^\s/]/i.test(address)
}

const NO_WAY = '链接无法打开'

/** What is wrong with a link that is to be saved. There may be none. */
export const linkFault = (link: string | undefined): string | undefined => (link && !isWebAddress(link.trim()) ? NO_WAY : undefined)

/**
 * The `webview-styles` of every web page from outside. Without them a phone hands it all that the app itself may use: the
 * token, the contacts, the files.
 */
export const outsideStyles: object = { plusrequire: 'none' }

/** Shows a web page from outside inside the app, under a title of its own if it has one. */
export function openWebPage(address: string | undefined, title = ''): void {
  const url = address?.trim() ?? ''
  if (!isWebAddress(url)) toast(NO_WAY)
  else if (title) openPage('pages/workspace/deal-manage/esign-webview', { url, title })
  else openPage('pages/house/detail/out/vrPage', { vrUrl: url })
}
