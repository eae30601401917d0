import type { ChatMessage } from '@/api/message'
import { isUnsent } from '@/store/chatRecords'

/** The pictures chosen in this run, by the message's `clientMsgId`: they show without being fetched back. */
export const chosenFiles = new Map<string | undefined, string>()

/** The messages being sent now. */
export const underWay = new Set<string | undefined>()

/** A message that had failed may be under way again. */
export function sendingState(message: ChatMessage): 'sending' | 'failed' | undefined {
  if (!isUnsent(message)) return undefined
  return underWay.has(message.clientMsgId) ? 'sending' : 'failed'
}
