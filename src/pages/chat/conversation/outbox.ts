import { reactive } from 'vue'
import type { ChatMessage } from '@/api/message'
import { isUnsent } from '@/store/chatRecords'
import { currentChatUser } from '@/utils/chatSocket'

/** Pictures on their way: they become messages of the room once the platform holds the file. They outlive the page, not the app. */
interface Outbox {
  pictures: ChatMessage[]
}

const outboxes: Record<string, Outbox> = reactive({})

export function outboxOf(roomNo: string): Outbox {
  const key = `${currentChatUser()} ${roomNo}`
  outboxes[key] ??= { pictures: [] }
  return outboxes[key]
}

/** The pictures chosen in this run, by the message's `clientMsgId`: they show without being fetched back. */
export const chosenFiles = new Map<string | undefined, string>()

/** The messages being sent now. */
export const underWay = new Set<string | undefined>()

/** A message that had failed may be under way again. */
export function sendingState(message: ChatMessage): 'sending' | 'failed' | undefined {
  if (!isUnsent(message)) return undefined
  return underWay.has(message.clientMsgId) ? 'sending' : 'failed'
}
