import type { Push } from '../push'
import { listen, standIn } from './standIn'

/** `tessaroDevice.emit('push.click', payload)` and `emit('push.receive', payload)` stand in for the push service. */
export const pushStandIn = standIn<Push>('push', {
  clientId: async () => 'browser',
  onClick: (listener) => void listen('push.click', listener),
  onReceive: (listener) => void listen('push.receive', listener),
  traceClicks: () => void listen('push.click', () => console.log('点击推送消息')),
})
