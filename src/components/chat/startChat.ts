import type { ChatMessage } from '@/api/message'
import type { Id } from '@/api/types'
import { useSessionStore } from '@/store/session'
import { checkChatWebSocket, disconnectChatWebSocket, ensureChatWebSocketConnected, provideChatUser } from '@/utils/chatSocket'
import { ONLINE } from '@/utils/persistentLoad'
import { catchUp, pullNews } from './news'
import { getCurrentChatRoomNo, initChatNotification } from './notification'

/** The company and the user record name the membership, each in its own way. */
interface Membership {
  companyUserId?: Id
  companyUser?: { id?: Id }
}

/** An open conversation takes its messages itself, and they are read. */
function countMessage({ roomNo }: ChatMessage): void {
  if (roomNo && getCurrentChatRoomNo() !== String(roomNo)) void pullNews(String(roomNo))
}

/** Ties the socket to the session, and announces and counts what comes over it. Once, when the app starts. */
export function startChat(): void {
  const session = useSessionStore()
  provideChatUser(() => {
    const company = session.companyInfo as Membership | null
    const user = session.userInfo as Membership | null
    return company?.companyUser?.id || company?.companyUserId || user?.companyUserId || user?.companyUser?.id
  })
  uni.$on('auth:login', ensureChatWebSocketConnected)
  uni.$on('auth:logout', disconnectChatWebSocket)
  uni.onNetworkStatusChange(({ isConnected }) => {
    checkChatWebSocket()
    if (isConnected) uni.$emit(ONLINE)
  })
  uni.$on('websocket:open', catchUp)
  uni.$on('websocket:chatMessage', countMessage)
  initChatNotification()
}
