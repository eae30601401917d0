import { type BrowserContext, type Locator, type Page, test as base, expect } from '@playwright/test'
import { type Platform, startPlatform } from '../platform/server'

/** The built app that the platform serves; DIST names another build. */
export const builtApp = process.env.DIST ?? new URL('../dist/build/h5', import.meta.url).pathname

/** Opens a page of the app by its route, with its query. */
export async function open(page: Page, route: string, query: Record<string, string | number | object> = {}) {
  const text = Object.entries(query)
    .map(([name, value]) => `${name}=${encodeURIComponent(typeof value === 'object' ? JSON.stringify(value) : String(value))}`)
    .join('&')
  await page.goto(`/#/${route}${text ? `?${text}` : ''}`)
}

/** The input of a field, found by its placeholder: the framework draws placeholders as texts of their own. */
export function field(page: Page | Locator, placeholder: string): Locator {
  return page.locator('uni-input, uni-textarea').filter({ hasText: placeholder }).locator('input, textarea')
}

/** Types into a field that still shows its placeholder. */
export async function fill(page: Page | Locator, placeholder: string, text: string) {
  await field(page, placeholder).first().fill(text)
}

/** Puts a session into the phone's storage, as a sign-in leaves it, so that a flow can start behind the login page. */
export async function signedIn(context: BrowserContext, platform: Platform, phone = '13800000001') {
  const { organisation } = platform.world
  const user = organisation.users.find((each) => each.phone === phone)
  if (!user) throw new Error(`No account ${phone}`)
  const session = organisation.signIn(user)
  const companies = organisation.companiesOf(user.id)
  const stored: Record<string, unknown> = {
    userInfo: organisation.userRecord(session),
    companyList: companies,
    companyInfo: companies.find((each) => each.companyId === session.companyId) ?? null,
    lastUserId: user.id,
  }
  await context.addInitScript(({ token, records }) => {
    // A new tab starts on an empty document, which has no storage.
    if (location.origin === 'null' || localStorage.getItem('signedInByTest')) return
    localStorage.setItem('signedInByTest', '1')
    localStorage.setItem('token', token)
    for (const [key, data] of Object.entries(records)) {
      localStorage.setItem(key, typeof data === 'string' ? data : JSON.stringify({ type: 'object', data }))
    }
  }, { token: session.token, records: stored })
  return session
}

/** Each test has a platform and a phone of its own; an error on a page fails the test. */
export const test = base.extend<{ platform: Platform; pageErrors: string[] }>({
  platform: async ({}, use) => {
    const platform = await startPlatform({ app: builtApp })
    await use(platform)
    await platform.close()
    expect(platform.problems, 'problems on the platform').toEqual([])
  },
  baseURL: async ({ platform }, use) => use(platform.origin),
  pageErrors: [async ({ context }, use) => {
    const errors: string[] = []
    context.on('weberror', (error) => errors.push(String(error.error().stack ?? error.error())))
    await use(errors)
    expect(errors, 'errors on the page').toEqual([])
  }, { auto: true }],
})

export { expect }
