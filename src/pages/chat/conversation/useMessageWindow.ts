import { computed, type Ref, ref, watch } from 'vue'
import type { ChatMessage } from '@/api/message'
import { appWindow } from '@/device/window'

const STEP = 30
const NEAR_BOTTOM = 80
const PAUSE = 10 * 60_000

interface WindowOptions {
  isOwn: (message: ChatMessage) => boolean
  /** The user has come back to the newest message. */
  reachBottom: () => void
}

/** Stays the same when the platform numbers a message. */
const messageKey = ({ clientMsgId, id }: ChatMessage): string => String(clientMsgId || id)

const timeOf = ({ createTime = '' }: ChatMessage) => Date.parse(createTime.replace(/-/g, '/'))
/** Whether some time has passed since the message before. */
const isNewTalk = (message: ChatMessage, before?: ChatMessage) => !before || !(timeOf(message) - timeOf(before) < PAUSE)

/**
 * Draws the end of a long history, and more of it as the user goes back. The list is laid out from its bottom: there its
 * scroll position is 0, above it is negative, and whatever is added at the top moves nothing.
 */
export function useMessageWindow(messages: Ref<ChatMessage[]>, { isOwn, reachBottom }: WindowOptions) {
  /** The message with which the list begins since the user has gone back; without it, the newest few show. */
  const begin = ref<string>()
  const first = computed(() => {
    const found = begin.value ? messages.value.findIndex((message) => messageKey(message) === begin.value) : -1
    return found < 0 ? Math.max(0, messages.value.length - STEP) : found
  })
  const rows = computed(() => messages.value.slice(first.value).map((message, index) => ({
    message,
    key: messageKey(message),
    time: isNewTalk(message, messages.value[first.value + index - 1]) ? message.createTime : undefined,
  })))
  const beginAt = (position: number) => (begin.value = messages.value[position] && messageKey(messages.value[position]))

  const isAtBottom = ref(true)
  /** Something was written while the user reads further up. */
  const hasNews = ref(false)

  /** For the list's `scroll-top`: only a change moves it, and 0 is as far down as it goes. */
  const scrollTop = ref(0)
  function scrollToBottom() {
    hasNews.value = false
    scrollTop.value = 1 - scrollTop.value
  }

  function follow({ detail }: { detail: { scrollTop: number; scrollHeight: number } }) {
    const wasAtBottom = isAtBottom.value
    isAtBottom.value = -detail.scrollTop < NEAR_BOTTOM
    if (isAtBottom.value) {
      if (!wasAtBottom) reachBottom()
      hasNews.value = false
      begin.value = undefined
      return
    }
    const { windowHeight = 0 } = appWindow.windowInfo
    const isNearTop = detail.scrollHeight + detail.scrollTop < 3 * windowHeight
    if (isNearTop || !begin.value) beginAt(Math.max(0, first.value - (isNearTop ? STEP : 0)))
  }

  watch(() => messages.value[messages.value.length - 1], (newest, before) => {
    if (!newest || (before && messageKey(newest) === messageKey(before))) return
    if (isOwn(newest) || isAtBottom.value) scrollToBottom()
    else hasNews.value = true
  })

  return { rows, hasNews, scrollTop, scrollToBottom, follow }
}
