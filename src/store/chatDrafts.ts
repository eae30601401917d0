import { shallowRef } from 'vue'
import type { ChatMessage } from '@/api/message'
import { readStored, removeStored } from '@/utils/storage'
import type { GatheredWrites } from './gatheredWrites'

const KEY = 'chatDrafts'
const SENT_KEY = 'sentDrafts'

type SentText = Pick<ChatMessage, 'clientMsgId' | 'content'>

/** What the user has begun to write in a room and not sent, by room number. It outlives the app. */
export function chatDrafts(writes: GatheredWrites) {
  const drafts = shallowRef<Record<string, string>>(readStored(KEY, {}))
  /** The message that was sent from a room's field. Until it is delivered its text stays there, before what is typed since. */
  let sent = readStored<Record<string, SentText>>(SENT_KEY, {})

  function setSent(roomNo: string, text?: SentText) {
    const { [roomNo]: before, ...others } = sent
    if (!before && !text) return
    sent = text ? { ...others, [roomNo]: text } : others
    writes.later(SENT_KEY, sent)
  }

  function setDraft({ roomNo, text }: { roomNo: string; text: string }) {
    const { [roomNo]: _, ...others } = drafts.value
    drafts.value = text ? { ...others, [roomNo]: text } : others
    writes.later(KEY, drafts.value)
    if (!text || !text.startsWith(sent[roomNo]?.content ?? '')) setSent(roomNo)
  }

  /** A message leaves, perhaps with the text of its room's field. */
  function sendDraft({ roomNo = '', clientMsgId, content }: ChatMessage) {
    if (content && content === drafts.value[roomNo]) setSent(roomNo, { clientMsgId, content })
  }

  const isFromField = ({ roomNo = '', clientMsgId }: ChatMessage): boolean =>
    Boolean(clientMsgId) && sent[roomNo]?.clientMsgId === clientMsgId

  function removeDrafts() {
    drafts.value = {}
    sent = {}
    for (const key of [KEY, SENT_KEY]) {
      writes.drop(key)
      removeStored(key)
    }
  }

  return { drafts, setDraft, sendDraft, isFromField, removeDrafts }
}
