import { DeviceError, type Fault } from '../errors'

/**
 * The browser's half of the phone services. Each does what a willing user would do; `window.tessaroDevice` lets a test
 * or a developer decide otherwise and tells what the app asked of the phone.
 */
interface DeviceControls {
  /** What was asked, in order. Arguments of private services are left out. */
  calls: { call: string; with: unknown[] }[]
  /** The outcomes that were decided, by call. A test may set them before the app starts. */
  answers: Record<string, unknown>
  /**
   * `answer('wechat.signIn', { fail: 'cancelled' })` or `answer('scanner.scan', 'text')` holds until the next answer;
   * without an outcome the call does again what it does by itself.
   */
  answer(call: string, outcome?: unknown): void
  /** `emit('push.click', message)`: what the phone reports by itself. */
  emit(event: string, payload?: unknown): void
}

declare global {
  interface Window {
    tessaroDevice: DeviceControls
  }
}

type Listener = (payload: never) => void

const listeners = new Map<string, Set<Listener>>()

export function installControls(): void {
  const controls: DeviceControls = {
    calls: [],
    answers: window.tessaroDevice?.answers ?? {},
    answer(call, outcome) {
      if (outcome === undefined) delete controls.answers[call]
      else controls.answers[call] = outcome
    },
    emit(event, payload) {
      listeners.get(event)?.forEach((listener) => listener(payload as never))
    },
  }
  window.tessaroDevice = controls
  // A page that lets go of a service's failure has nothing to say about it: that is no error of the page.
  window.addEventListener('unhandledrejection', (event) => {
    if (!(event.reason instanceof DeviceError)) return
    event.preventDefault()
    console.warn('手机功能未完成:', event.reason.fault, event.reason.message)
  })
}

async function decided(outcome: unknown): Promise<unknown> {
  const { fail, message, code } = Object(outcome) as { fail?: Fault; message?: string; code?: number | string }
  if (fail) throw new DeviceError(fail, message, code)
  return outcome
}

/** Wraps what a willing user would do, so that each call is recorded and can be decided from outside. */
export function standIn<Service extends object>(name: string, willing: Service, { secret = false } = {}): Service {
  const operations = Object.entries(willing).map(([operation, act]) => {
    const call = `${name}.${operation}`
    const run = (...args: unknown[]) => {
      const { calls, answers } = window.tessaroDevice
      calls.push({ call, with: secret ? [] : args })
      return call in answers ? decided(answers[call]) : act(...args)
    }
    return [operation, run]
  })
  return Object.fromEntries(operations) as Service
}

/** An event that `tessaroDevice.emit` raises; answers with how to stop listening. */
export function listen<Payload>(event: string, listener: (payload: Payload) => void): () => void {
  const heard = listeners.get(event) ?? new Set()
  listeners.set(event, heard.add(listener))
  return () => void heard.delete(listener)
}
