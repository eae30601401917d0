import type { BrowserContext, Page } from '@playwright/test'
import type { PhoneOptions, Screen } from '../phone'
import type { Files } from './files'
import { bundled } from './framework'
import type { Wiring } from './wiring'

/** With these, Chromium lets pages read the phone's files and the platform's pictures, as a phone's web view does. */
export const phoneSwitches = ['--allow-file-access-from-files', '--disable-web-security']

interface Tab {
  page: Promise<Page>
  /** The logic's code runs one piece after the other. */
  last: Promise<unknown>
}

/** The screen: the framework's own view layer draws each page in a tab. */
export async function openScreen(context: BrowserContext, files: Files, wiring: Wiring, onError: PhoneOptions['onError']) {
  const tabs = new Map<string, Tab>()

  await context.exposeFunction('tellPhone', (message: string) => {
    const { type, args } = JSON.parse(message)
    if (type === 'subscribeHandler') wiring.tell(args.type, args.data, args.pageId)
    else wiring.tell(`plusMessage.${type}`, args)
  })
  await context.exposeFunction('savePhoneFile', (path: string, base64: string) => files.save(path, Buffer.from(base64, 'base64')))
  await context.exposeFunction('fetchPhoneFile', (url: string) => files.fetch(url).catch(() => ''))
  await context.addInitScript({ content: await bundled({ entryPoints: ['scripts/phone/tab.ts'] }) })

  async function newTab(id: string): Promise<Page> {
    const page = await context.newPage()
    page.on('pageerror', (error) => onError(error))
    page.on('console', (message) => {
      const { url } = message.location()
      // A page without styles of its own asks for them all the same.
      if (message.type() === 'error' && !url.endsWith('.css')) onError(new Error(`${message.text()} ${url}`))
    })
    await page.addInitScript(`window.__id__ = '${id}'; window.phoneFiles = '${files.root}'`)
    await page.goto(`file://${files.root}/_www/__uniappview.html`)
    return page
  }

  /** A page that has gone draws nothing more, whatever it was about. */
  const unlessGone = (id: string) => (error: unknown) => tabs.has(id) && onError(error)

  const screen: Screen = {
    open(id) {
      const page = newTab(id)
      tabs.set(id, { page, last: page })
      page.catch(unlessGone(id))
    },
    run(id, code) {
      const tab = tabs.get(id)
      if (!tab) return
      const ran = tab.last.then(async () => (await tab.page).evaluate(code))
      tab.last = wiring.busy(ran).catch(unlessGone(id))
    },
    close(id) {
      const page = tabs.get(id)?.page
      tabs.delete(id)
      page?.then((each) => each.close()).catch(unlessGone(id))
    },
  }
  return {
    ...screen,
    tab: (id: string) => tabs.get(id)!.page,
    /** The size of a picture, if it is one. */
    async measure(file: string) {
      const page = await [...tabs.values()].at(-1)!.page
      return page.evaluate(async (address) => {
        const picture = new Image()
        picture.src = address
        return picture.decode().then(() => ({ width: picture.naturalWidth, height: picture.naturalHeight }), () => undefined)
      }, `file://${file}`)
    },
    switchOff: () => tabs.clear(),
  }
}
