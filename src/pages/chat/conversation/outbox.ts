import { reactive } from 'vue'
import type { ChatMessage } from '@/api/message'
import { currentChatUser } from '@/utils/chatSocket'

/** What the user wrote or chose for a room and the platform doesn't have yet. It outlives the page, not the app. */
interface Outbox {
  /** The text in the field. */
  sendText: string
  /** Pictures on their way: they become messages of the room once the platform holds the file. */
  pictures: ChatMessage[]
}

const outboxes: Record<string, Outbox> = reactive({})

export function outboxOf(roomNo: string): Outbox {
  const key = `${currentChatUser()} ${roomNo}`
  outboxes[key] ??= { sendText: '', pictures: [] }
  return outboxes[key]
}

/** The pictures chosen in this run, by the message's `clientMsgId`: they show without being fetched back. */
export const chosenFiles = new Map<string | undefined, string>()

/** The messages being sent now. What a run that was ended left as "sending" is not among them. */
export const underWay = new Set<string | undefined>()

/** "sending" and "failed" are told apart by what really goes on. */
export function sendingState({ status, clientMsgId }: ChatMessage): 'sending' | 'failed' | undefined {
  if (status !== 'sending' && status !== 'failed') return undefined
  return underWay.has(clientMsgId) ? 'sending' : 'failed'
}
