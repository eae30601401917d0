import type { Platform } from '../platform/server'

export type Query = Record<string, string | number | object>

/** What a page needs to be opened with, where it opens nothing sensible without. */
export const queries: Record<string, (platform: Platform) => Query> = {
  'pages/house/detail/secondhand/index': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/house/detail/community/index': ({ world }) => ({ id: world.communities.all[0].id }),
  'pages/house/detail/school/index': ({ world }) => ({ id: world.schools.all[0].id }),
  'pages/house/detail/out/vrPage': ({ origin }) => ({ vrUrl: `${origin}/static/house/house-no-img.png` }),
  'pages/customer/detail/visitor/index': ({ world }) => ({ id: world.visitors.all[0].id }),
  'pages/customer/detail/source/index': ({ world }) => ({ id: servedCustomer(world).id }),
  'pages/customer/detail/partner/index': ({ world }) => ({ id: servedCustomer(world).id }),
  'pages/chat/conversation/index': ({ world }) => ({ type: 'SINGLE', roomNo: world.chat.samples.colleague }),
  'pages/upgrade/index': () => ({ data: { version: '9.0.0', notes: '更快的列表', url: 'https://example.com/app.apk' } }),
  'pages/chat/information-detail/index2': ({ world }) => ({ id: world.organisation.members[1].id }),
}

/** A page's address below the app's own, every value encoded. */
export function pageAddress(route: string, query: Query = {}): string {
  const text = Object.entries(query)
    .map(([name, value]) => `${name}=${encodeURIComponent(typeof value === 'object' ? JSON.stringify(value) : String(value))}`)
    .join('&')
  return text ? `/${route}?${text}` : `/${route}`
}

/** A customer of the first company. */
function servedCustomer({ customers, organisation }: Platform['world']) {
  return customers.all.find((each) => each.companyId === organisation.companies[0].companyId && each.people.agent)!
}
