import { onHide, onShow, onUnload } from '@dcloudio/uni-app'
import { computed, ref, shallowRef } from 'vue'
import { type ChatMessage, type ChatSession, getChatSession } from '@/api/message'
import type { Id } from '@/api/types'
import { pullNews } from '@/components/chat/news'
import { partnerOf, singleRoomNo } from '@/components/chat/rooms'
import type { FormStatus } from '@/composables/useRecordForm'
import { useChatStore } from '@/store/chat'
import { decoded, hasPlatformId } from '@/store/chatRecords'
import { useSessionStore } from '@/store/session'
import { sendReadReceipt } from '@/utils/chatSocket'
import { decodeQuery } from '@/utils/navigation'
import { persistentLoad } from '@/utils/persistentLoad'
import { isSuccess } from '@/utils/request'

/** What a conversation is opened with. */
export interface ConversationQuery {
  /** "SINGLE" or "ROOM". */
  type?: string
  roomNo?: string
  /** The other person's company-user id. Without `roomNo` it names the room, too. */
  user?: string
  /** The title until the session has loaded. */
  roomName?: string
}

const PATIENCE = 8000
const RELOAD_DELAY = 1500

/** Empty when the query names no room: the page stays empty then. */
function roomOf({ type, roomNo, user }: ConversationQuery, ownId: Id | undefined): string {
  if (type !== 'SINGLE' && type !== 'ROOM') return ''
  if (roomNo) return decodeQuery(roomNo)
  return type === 'SINGLE' && user && ownId ? singleRoomNo(user, ownId) : ''
}

/**
 * One chat room while its page is open. Its messages are those of the chat store, which knows what is one message and
 * what stands where: whatever comes, over the socket or by a load, is only handed over.
 */
export function useConversation(query: ConversationQuery) {
  const chat = useChatStore()
  const ownId = useSessionStore().userInfo?.companyUser?.id
  const roomNo = roomOf(query, ownId)
  const sessionType = query.type === 'ROOM' ? 'ROOM' : 'SINGLE'

  const messages = computed(() => chat.sessionMessages[roomNo] ?? [])
  const isOwn = ({ publishCompanyUserId }: ChatMessage) => Boolean(ownId) && String(publishCompanyUserId) === String(ownId)

  /** Without an id until the platform has a session for the two. */
  const conversations = shallowRef<Partial<ChatSession>>(chat.ownSessionOf(roomNo) ?? { sessionType, roomNo, delFlag: 0, memberList: [] })
  const title = computed(() => {
    const { memberList } = conversations.value
    const name = conversations.value.roomName || decodeQuery(query.roomName) || '未知昵称'
    return sessionType === 'ROOM' && memberList?.length ? `${name}(${memberList.length})` : name
  })
  const isDissolved = computed(() => sessionType === 'ROOM' && Number(conversations.value.delFlag) === 1)
  /** Whom the messages of a one-to-one chat go to. */
  const userId = sessionType === 'SINGLE'
    ? query.user || roomNo.split('&').find((id) => id !== String(ownId)) || partnerOf(conversations.value, ownId ?? '')?.companyUserId
    : undefined

  let isInFront = false

  async function loadSession(): Promise<boolean> {
    const reply = await getChatSession({ roomNo })
    if (isSuccess(reply) && reply.data) conversations.value = reply.data
    return isSuccess(reply)
  }

  async function loadMessages(): Promise<boolean> {
    const isKnown = await loadSession()
    if (isDissolved.value) return true
    // Two people can talk before the platform has a session for them.
    if (!isKnown && sessionType === 'ROOM') return false
    const isLoaded = await chat.getSessionMessages(roomNo, () => isInFront)
    if (isLoaded) void pullNews()
    return isLoaded
  }

  const status = ref<FormStatus>(roomNo ? 'loading' : 'ready')
  const loadUntilDone = persistentLoad(async () => {
    const isLoaded = await loadMessages().catch((error) => {
      console.error('初始化聊天页失败:', error)
      return false
    })
    status.value = isLoaded ? 'ready' : 'failed'
    return isLoaded
  }, () => isInFront)

  /** Nothing is missing above the last message on the screen. */
  let isWhole = false
  /** Takes in whatever this phone has missed, however many tries that takes. */
  async function loadConversation(): Promise<void> {
    if (!roomNo) return
    // The page loads again when it shows; until then the list of chats must not lag behind.
    if (!isInFront) return pullNews(roomNo)
    isWhole = false
    if (status.value === 'failed') status.value = 'loading'
    await loadUntilDone()
    isWhole = isInFront && !isDissolved.value
    tellRead()
  }

  const showLoading = ref(false)
  function reloadSoon() {
    if (showLoading.value) return
    showLoading.value = true
    setTimeout(() => void loadConversation().finally(() => (showLoading.value = false)), RELOAD_DELAY)
  }

  let toldRead: Id | undefined
  /** Nobody hears it without a connection: the next message tells it again. */
  function tellRead() {
    if (!isInFront || !isWhole) return
    const last = messages.value.filter(hasPlatformId).slice(-1)[0]
    if (!last || last.id === toldRead) return
    sendReadReceipt(roomNo, last.id).then(() => (toldRead = last.id), () => undefined)
  }

  function takeIn(message: ChatMessage) {
    if (roomNo && String(message.roomNo) === roomNo) chat.takeInMessage(roomNo, message)
  }

  /** A notice tells of a new name or of who has gone, and the first words of a stranger may be those of a new friend. */
  const tellsOfRoom = ({ roomNo: room, contentDecode }: ChatMessage) =>
    String(room) === roomNo && (Object(contentDecode).type === 'tip' || Number(conversations.value.friendFlag) === 0)

  const listeners = {
    'websocket:chatMessage': (message: ChatMessage) => {
      takeIn(message)
      tellRead()
      if (tellsOfRoom(message)) loadSession().catch((error) => console.warn('更新会话失败:', error))
    },
    /** It may come after its message was given up. */
    'websocket:chatAck': ({ message }: { message?: ChatMessage | string | null }) => {
      if (message && typeof message === 'object') takeIn(decoded(message))
    },
    /** The user has ended the group or the friendship, and left that page before the platform answered. */
    refreshContact: () => void loadConversation(),
    'websocket:open': () => {
      // The last connection may have been dead when it was told.
      toldRead = undefined
      void loadConversation()
    },
  }

  function enter() {
    if (isInFront) return
    isInFront = true
    Object.entries(listeners).forEach(([event, listener]) => uni.$on(event, listener))
  }

  /** What has been on the screen is read; what comes while another page lies over this one is not. */
  function leave() {
    if (!isInFront) return
    isInFront = false
    Object.entries(listeners).forEach(([event, listener]) => uni.$off(event, listener))
    if (messages.value.length) void chat.markAllMessagesAsRead(roomNo)
  }

  const hasWaited = ref(false)
  const patience = setTimeout(() => (hasWaited.value = true), PATIENCE)
  /** An empty page waits for its first messages, though not for ever. */
  const pageReady = computed(() => status.value !== 'loading' || hasWaited.value || messages.value.length > 0)

  onShow(() => {
    enter()
    void loadConversation()
  })
  onHide(leave)
  onUnload(() => {
    clearTimeout(patience)
    leave()
  })

  return {
    roomNo, sessionType, userId, ownId, title, conversations, isDissolved, messages, isOwn, status, pageReady, showLoading,
    loadSession, loadConversation, reloadSoon,
  }
}

export type Conversation = ReturnType<typeof useConversation>
