import { shallowRef } from 'vue'
import { readStored, removeStored } from '@/utils/storage'
import type { GatheredWrites } from './gatheredWrites'

const KEY = 'chatDrafts'

/** What the user has begun to write in a room and not sent, by room number. It outlives the app. */
export function chatDrafts(writes: GatheredWrites) {
  const drafts = shallowRef<Record<string, string>>(readStored(KEY, {}))

  function setDraft({ roomNo, text }: { roomNo: string; text: string }) {
    const { [roomNo]: _, ...others } = drafts.value
    drafts.value = text ? { ...others, [roomNo]: text } : others
    writes.later(KEY, drafts.value)
  }

  function removeDrafts() {
    drafts.value = {}
    writes.drop(KEY)
    removeStored(KEY)
  }

  return { drafts, setDraft, removeDrafts }
}
