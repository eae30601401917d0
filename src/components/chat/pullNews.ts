import { type ChatSession, listChatSession } from '@/api/message'
import type { Id } from '@/api/types'
import { useChatStore } from '@/store/chat'
import { useSessionStore } from '@/store/session'
import { isSuccess } from '@/utils/request'

const firstLists = new Map<Id, Promise<ChatSession[] | undefined>>()

const ownId = (): Id | undefined => useSessionStore().userInfo?.companyUser?.id

/** The platform tells of news only: a phone that knows no chats yet begins with the whole list. */
async function beginList(companyUserId: Id): Promise<boolean> {
  const list = firstLists.get(companyUserId) ?? listChatSession()
    .then((reply) => (isSuccess(reply) ? (reply.data ?? []) : undefined), () => undefined)
    .finally(() => firstLists.delete(companyUserId))
  firstLists.set(companyUserId, list)
  const newSessions = await list
  // Somebody else may have signed in meanwhile.
  if (!newSessions || ownId() !== companyUserId) return false
  useChatStore().updateSessionList({ companyUserId, newSessions })
  return true
}

/** Brings chats and notices up to date with the platform. */
export async function pullNews(): Promise<void> {
  const chat = useChatStore()
  const companyUserId = ownId()
  if (!companyUserId) return
  if (chat.sessionList[companyUserId] || (await beginList(companyUserId))) await chat.getSessionList(companyUserId)
}
