import type { Id } from '@/api/types'
import { answered } from './errors'
import { service } from './host'

/** What the platform sends along with a push about a chat message. */
export interface ChatPushPayload {
  sessionType: 'SINGLE' | 'ROOM'
  roomNo: string
  /** The sender's company-user id. */
  publishCompanyUserId: Id
}

type Listener = (payload: Partial<ChatPushPayload>) => void

export interface Push {
  /** By this id the platform reaches the phone. */
  clientId(): Promise<string>
  /** The user tapped a push; also the one that started the app. */
  onClick(listener: Listener): void
  /** A push arrived while the app runs. */
  onReceive(listener: Listener): void
  /** Android's push service reports clicks by itself, too: the log tells whether one got lost on the way to `onClick`. */
  traceClicks(): void
}

/** Push services hand the payload over as a record or as its text, alone or inside the message. */
function payloadOf(data: unknown): Partial<ChatPushPayload> {
  const message = Object(data) as { payload?: unknown }
  const payload = message.payload ?? message
  if (typeof payload !== 'string') return Object(payload)
  try {
    return Object(JSON.parse(payload))
  } catch {
    return {}
  }
}

const hear = (type: 'click' | 'receive') => (listener: Listener) =>
  uni.onPushMessage((message) => message.type === type && listener(payloadOf(message.data)))

export const push: Push = service('push', {
  clientId: async () =>
    (await answered<PlusPushClientInfo>((done, failed) => plus.push.getClientInfoAsync(done, failed))).clientid ?? '',
  onClick: hear('click'),
  onReceive: hear('receive'),
  traceClicks: () => plus.push.addEventListener('click', () => console.log('点击推送消息')),
})
