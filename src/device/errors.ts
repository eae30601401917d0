/** "cancelled": the user said no; "unavailable": this phone can't do it; "failed": it tried. */
export type Fault = 'cancelled' | 'unavailable' | 'failed'

/** How every phone service fails. */
export class DeviceError extends Error {
  override readonly name = 'DeviceError'

  constructor(readonly fault: Fault, message: string = fault, readonly code?: number | string) {
    super(message)
  }
}

const CANCELLED = /cancel|取消|resultCode is wrong/i
const UNAVAILABLE = /not supported|unsupported|not find|not found|not installed|未安装|不支持/i
/** The phone runtime's own numbers: -2 the user cancelled, -3 not supported, -8 the other app isn't installed. */
const faultOfCode: Record<number, Fault> = { [-2]: 'cancelled', [-3]: 'unavailable', [-8]: 'unavailable' }

/** Reads what the framework, the phone's runtime or a plug-in reports. */
export function deviceError(reason: unknown): DeviceError {
  if (reason instanceof DeviceError) return reason
  const { errMsg, message, errCode, code } = Object(reason) as Record<string, unknown>
  const text = String(errMsg || message || (typeof reason === 'string' ? reason : ''))
  const number = (errCode ?? code) as number | string | undefined
  const fault = faultOfCode[Number(number)] ?? (CANCELLED.test(text) ? 'cancelled' : UNAVAILABLE.test(text) ? 'unavailable' : 'failed')
  return new DeviceError(fault, text || fault, number)
}

/** Runs what asks the phone for something, and lets it fail as the services do. */
export async function attempt<T>(ask: () => Promise<T> | T): Promise<T> {
  try {
    return await ask()
  } catch (error) {
    throw deviceError(error)
  }
}

/** The same for the phone's runtime and its plug-ins, which answer by callbacks. */
export const answered = <T = void>(ask: (done: (answer: T) => void, failed: (reason?: unknown) => void) => void): Promise<T> =>
  attempt(() => new Promise<T>(ask))

export const isCancelled = (error: unknown): boolean => deviceError(error).fault === 'cancelled'
