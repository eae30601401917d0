import request from '@/utils/request'
import type { Id } from './types'

/** Something new that the phone has not taken yet. */
export interface ChatNotice {
  /** Begins with "SYS_", "SERVICE_" or "MOMENT_"; anything else is the number of a room with new messages. */
  relationId: string
}

/** Lists the pending notices, each a `ChatNotice` as JSON text; given notices are removed instead. */
export const syncNotice = (data: { notice?: string[] } = {}) =>
  request<{ notice?: string[] }>({ url: '/api/agent/sync/syncNotice', method: 'POST', data, quiet: true })

/** Acknowledges the messages of a room up to the given one. */
export const syncMessage = (data: { roomNo: string; messageId: Id }) =>
  request({ url: '/api/agent/sync/syncMessage', method: 'POST', data, quiet: true })
