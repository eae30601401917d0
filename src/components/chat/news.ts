import { ref } from 'vue'
import { type ChatSession, listChatSession } from '@/api/message'
import type { Id } from '@/api/types'
import { useChatStore } from '@/store/chat'
import { RECALLED } from '@/store/chatRecords'
import { useSessionStore } from '@/store/session'
import { isChatKeptUp } from '@/utils/chatSocket'
import { persistentLoad } from '@/utils/persistentLoad'
import { isSuccess } from '@/utils/request'

/** Whether the last try to reach the platform has failed; more will follow. */
export const hasPullFailed = ref(false)

/** Notices tell what others write. What the user wrote on another phone while this one was away is in the whole list only. */
let isListOld = true

const ownId = (): Id | undefined => useSessionStore().userInfo?.companyUser?.id

/** Those in which something was said since. A chat that the user took from the list comes back with a notice only. */
function changedSessions(companyUserId: Id, list: ChatSession[]): ChatSession[] {
  const { sessionList, deletedSessions } = useChatStore()
  const known = new Map(sessionList[companyUserId]?.map((session) => [String(session.id), session]))
  const hidden = new Set(deletedSessions[companyUserId]?.map(String))
  return list.filter(({ id, lastSendTimeStr, lastContent }) => {
    const before = known.get(String(id))
    if (!before) return true
    const [time, timeBefore] = [lastSendTimeStr || '', before.lastSendTimeStr || '']
    // Two messages may share a second. That the last one was taken back, this phone may know better.
    const saysMore = time === timeBefore && lastContent !== before.lastContent && before.lastContent !== RECALLED
    return !hidden.has(String(id)) && (time > timeBefore || saysMore)
  })
}

async function pullList(companyUserId: Id): Promise<boolean> {
  isListOld = false
  const reply = await listChatSession().catch(() => undefined)
  // Somebody else may have signed in meanwhile.
  const hasWorked = isSuccess(reply) && ownId() === companyUserId
  if (hasWorked) useChatStore().updateSessionList({ companyUserId, newSessions: changedSessions(companyUserId, reply?.data ?? []) })
  else isListOld = true
  return hasWorked
}

async function pull(): Promise<boolean> {
  const chat = useChatStore()
  const companyUserId = ownId()
  if (!companyUserId) return true
  const hasList = () => ownId() === companyUserId && Boolean(chat.sessionList[companyUserId])
  const isCurrent = (hasList() && !isListOld) || (await pullList(companyUserId))
  const hasWorked = hasList() && (await chat.getSessionList(companyUserId)) && isCurrent
  hasPullFailed.value = !hasWorked
  return hasWorked
}

const pullUntilDone = persistentLoad(pull, isChatKeptUp)

/**
 * Brings chats and notices up to date with the platform, however many tries that takes. `roomNo` names a room that has
 * news whatever the notices say.
 */
export function pullNews(roomNo?: string): Promise<void> {
  if (roomNo) useChatStore().expectNews(roomNo)
  return pullUntilDone()
}

/** The same after a time without a connection. */
export function catchUp(): Promise<void> {
  isListOld = true
  return pullNews()
}
