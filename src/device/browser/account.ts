/** The account this browser has with a sign-in service: the same person each time, another one in another browser. */
export function ownAccount(of: 'wechat' | 'apple'): string {
  const key = `tessaroDevice.${of}`
  const account = localStorage.getItem(key) ?? `${of}-${crypto.getRandomValues(new Uint32Array(2)).join('-')}`
  localStorage.setItem(key, account)
  return account
}
