/** What the app logs itself is its own matter, unless a fault of the code is behind it. */
export function codeFault(error: unknown): string | undefined {
  const { stack, errMsg } = Object(error) as { stack?: string; errMsg?: string }
  const text = String(stack ?? errMsg ?? error)
  return typeof error !== 'string' || /(Type|Reference|Range|Syntax)Error/.test(text) ? text.split('\n').slice(0, 3).join('\n') : undefined
}
