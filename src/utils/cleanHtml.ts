import { FilterXSS, getDefaultWhiteList, type IWhiteList } from 'xss'
import { isWebAddress } from './webPage'

/** Formatting only. What loads, embeds or sends something is no formatting. */
const dropped = ['audio', 'video', 'source', 'track', 'iframe', 'object', 'embed', 'form', 'input', 'button', 'details', 'summary']

/** What the text editor writes beside that: where a picture leads, ticked lists, and how far a line is set in. */
const ofEditor = ['style', 'class', 'data-custom', 'data-checked']

const whiteList = (): IWhiteList => Object.fromEntries(
  Object.entries(getDefaultWhiteList())
    .filter(([tag]) => !dropped.includes(tag))
    .map(([tag, attributes]) => [tag, [...(attributes ?? []), ...ofEditor]]),
)

const createFilter = () => new FilterXSS({
  whiteList: whiteList(),
  stripIgnoreTag: true,
  stripIgnoreTagBody: ['script', 'style', 'iframe', 'object', 'svg', 'math', 'template', 'noscript', 'title'],
  onTagAttr(tag, name, value) {
    if (name === 'class') return /^ql-indent-\d$/.test(value) ? undefined : ''
    if (name !== 'href' && name !== 'src') return undefined
    const allowed = isWebAddress(value) || (tag === 'img' && /^data:image\/(png|jpe?g|gif|webp);base64,/i.test(value))
    return allowed ? undefined : ''
  },
})

let filter: FilterXSS | undefined

/** Text with formatting that others wrote, made safe to show: no scripts, event attributes, frames or script links. */
export function cleanHtml(html: string): string {
  filter ??= createFilter()
  return filter.process(html ?? '')
}
