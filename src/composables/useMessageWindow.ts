import { computed, type Ref, ref, watch } from 'vue'
import type { Id } from '@/api/types'
import { appWindow } from '@/device/window'

/** Enough for any screen. */
export const NEWEST = 20
/** So many more on the way up, drawn over some frames: the finger would feel them all at once. */
const STEP = 20
const IN_FRAME = 5
/** In milliseconds. */
const FRAME = 20
const NEAR_END = 80
/** Further than a list swings beyond its end. */
const SWING = 200
/** More than any list is long. */
const FAR = 1_000_000

export interface ThreadMessage {
  id: Id
  /** The sender's own id of a message, given before the platform knows it. */
  clientMsgId?: string
}

interface WindowOptions<Message> {
  isOwn: (message: Message) => boolean
  /** The user has come back to the newest message. */
  reachBottom: () => void
  /** The user has come near the oldest message. */
  reachTop?: () => void
}

/** Stays the same when the platform numbers a message. */
const messageKey = ({ clientMsgId, id }: ThreadMessage): string => String(clientMsgId || id)

interface ScrollEvent {
  detail: { scrollTop: number; scrollHeight: number }
}

/**
 * Draws the end of a long history, and more of it as the user goes back. The list is laid out from its end: it opens
 * there, and whatever is added at the top moves nothing.
 */
export function useMessageWindow<Message extends ThreadMessage>(messages: Ref<Message[]>, { isOwn, reachBottom, reachTop }: WindowOptions<Message>) {
  /** The message with which the list begins since the user has gone back; without it, the newest few show. */
  const begin = ref<string>()
  const first = computed(() => {
    const found = begin.value ? messages.value.findIndex((message) => messageKey(message) === begin.value) : -1
    return found < 0 ? Math.max(0, messages.value.length - NEWEST) : found
  })
  const rows = computed(() => messages.value.slice(first.value).map((message) => ({ message, key: messageKey(message) })))
  const beginAt = (position: number) => (begin.value = messages.value[position] && messageKey(messages.value[position]))

  let growing: ReturnType<typeof setTimeout> | undefined
  function grow(rest = STEP) {
    beginAt(Math.max(0, first.value - IN_FRAME))
    growing = rest > IN_FRAME ? setTimeout(() => grow(rest - IN_FRAME), FRAME) : undefined
  }
  function shrink() {
    clearTimeout(growing)
    growing = undefined
    begin.value = undefined
  }

  const isAtBottom = ref(true)
  /** Something was written while the user reads further up. */
  const hasNews = ref(false)

  /** For the list's `scroll-top`, which only a change moves. */
  const scrollTop = ref(FAR)
  function scrollToBottom() {
    hasNews.value = false
    scrollTop.value = FAR + (scrollTop.value === FAR ? 1 : 0)
  }

  /** Newer phones count from the end of such a list, upwards below zero; older ones from its top. */
  let countsFromTop = false
  function distanceToEnd({ scrollTop: position, scrollHeight }: ScrollEvent['detail']): number {
    countsFromTop ||= position > SWING
    return countsFromTop ? scrollHeight - position - (appWindow.windowInfo.windowHeight ?? 0) : -position
  }

  function follow({ detail }: ScrollEvent) {
    const wasAtBottom = isAtBottom.value
    const distance = distanceToEnd(detail)
    isAtBottom.value = distance < NEAR_END
    if (isAtBottom.value) {
      if (!wasAtBottom) reachBottom()
      hasNews.value = false
      shrink()
      return
    }
    const { windowHeight = 0 } = appWindow.windowInfo
    const isNearTop = detail.scrollHeight - distance < 3 * windowHeight
    if (isNearTop && !first.value) reachTop?.()
    else if (isNearTop && !growing) grow()
    else if (!begin.value) beginAt(first.value)
  }

  // Once the message is drawn: a list that is a pixel short of its end keeps what shows, and a long text would stay below.
  watch(() => messages.value[messages.value.length - 1], (newest, before) => {
    if (!newest || (before && messageKey(newest) === messageKey(before))) return
    if (isOwn(newest) || isAtBottom.value) scrollToBottom()
    else hasNews.value = true
  }, { flush: 'post' })

  return { rows, hasNews, scrollTop, scrollToBottom, follow }
}
