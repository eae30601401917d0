import { config } from './config'

/**
 * How the app names itself to its platform, for each road that leads there.
 * The numbers are the platform's; what belongs to one road is refused on another.
 */
const clients = {
  request: { cid: '776229', scheme: '' },
  upload: { cid: '100005', scheme: 'Bearer ' },
  /** Seals and licences. */
  uploadDocument: { cid: '100005', scheme: '' },
  uploadVideoCover: { cid: '100007', scheme: 'Bearer ' },
  uploadNoteCover: { cid: '100001', scheme: 'Bearer ' },
  /** Pictures that the platform draws for one user. */
  picture: { cid: '100005', scheme: '' },
  assistant: { cid: '100005', scheme: 'Bearer ' },
  socket: { cid: '100001', scheme: '' },
} as const

export type Road = keyof typeof clients

let readToken: () => string = () => ''

/** The session store hands its token over here, so that the roads need not know the store. */
export function provideToken(read: () => string): void {
  readToken = read
}

export const currentToken = (): string => readToken()

export const clientId = (road: Road): string => clients[road].cid

/** Whether an address lies on the platform: the token never travels anywhere else. */
function isPlatformUrl(url: string): boolean {
  return url === config.baseUrl || url.startsWith(`${config.baseUrl}/`)
}

export function platformHeaders(road: Road, url: string, options: { noToken?: boolean } = {}): Record<string, string> {
  const { cid, scheme } = clients[road]
  const token = readToken()
  const headers: Record<string, string> = { cid }
  if (token && !options.noToken && isPlatformUrl(url)) headers.Authorization = scheme + token
  return headers
}
