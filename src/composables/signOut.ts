import { logout } from '@/api/account'
import { useSessionStore } from '@/store/session'
import { disconnectChatWebSocket, ensureChatWebSocketConnected } from '@/utils/chatSocket'
import { restartAt } from '@/utils/navigation'
import { quietly } from '@/utils/request'
import { readStored } from '@/utils/storage'
import { callPlatform } from './platformCall'

function forgetSession(): void {
  useSessionStore().clear()
  restartAt('/pages/login/index')
}

/** For a session that is over whatever the platform answers, such as after leaving a company. */
export async function endSession(): Promise<void> {
  disconnectChatWebSocket()
  await quietly(() => logout({ pushClientId: readStored('pushClientId', '') })).catch((error) => console.warn('退出登录失败:', error))
  forgetSession()
}

/**
 * Ends the session on the platform and then on this phone. Until the platform confirms it the user stays signed in:
 * a phone that forgot its session alone would still get the pushes of this account.
 */
export async function signOut(): Promise<void> {
  // The chat closes first, so that nothing arrives while its records go.
  disconnectChatWebSocket()
  uni.$emit('auth:logout')
  const reply = await callPlatform(logout({ pushClientId: readStored('pushClientId', '') }), { loading: '正在退出' })
  if (!reply) return void ensureChatWebSocketConnected()
  forgetSession()
}
