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

/** What has changed on this phone since a record was asked for, which the platform may not have known when it answered. */
const changesSince = (asked: ChatSession, now: ChatSession): Partial<ChatSession> =>
  Object.fromEntries(Object.entries(now).filter(([field, value]) => value !== asked[field as keyof ChatSession]))

/** Of two copies the one that tells more of what was said. */
function lastWords(listed: ChatSession, known: ChatSession): Pick<ChatSession, 'lastContent' | 'lastSendTimeStr'> {
  const [time, timeKnown] = [listed.lastSendTimeStr || '', known.lastSendTimeStr || '']
  // Two messages may share a second. That the last one was taken back, this phone may know better.
  const saysMore = time > timeKnown || (time === timeKnown && known.lastContent !== RECALLED)
  const { lastContent, lastSendTimeStr } = saysMore ? listed : known
  return { lastContent, lastSendTimeStr }
}

/**
 * The chats as the platform lists them: names, pictures and marks as they are now, and the last words unless this phone
 * knows later ones. A chat that the user took from the list comes back with a notice only.
 */
function listedSessions(companyUserId: Id, list: ChatSession[], asked: ChatSession[]): ChatSession[] {
  const { sessionList, deletedSessions } = useChatStore()
  const byId = (sessions: ChatSession[] = []) => new Map(sessions.map((session) => [String(session.id), session]))
  const [known, before] = [byId(sessionList[companyUserId]), byId(asked)]
  const hidden = new Set(deletedSessions[companyUserId]?.map(String))
  return list.flatMap((listed) => {
    const now = known.get(String(listed.id))
    if (!now) return listed
    if (hidden.has(String(listed.id))) return []
    return { ...listed, ...changesSince(before.get(String(listed.id)) ?? now, now), ...lastWords(listed, now) }
  })
}

async function pullList(companyUserId: Id): Promise<boolean> {
  const chat = useChatStore()
  isListOld = false
  const asked = chat.sessionList[companyUserId] ?? []
  const isUnchanged = useSessionStore().whileUnchanged()
  const reply = await listChatSession().catch(() => undefined)
  // Somebody else may have signed in meanwhile.
  const hasWorked = isSuccess(reply) && isUnchanged() && ownId() === companyUserId
  if (hasWorked) chat.updateSessionList({ companyUserId, newSessions: listedSessions(companyUserId, reply?.data ?? [], asked) })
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

/** The same where the list of chats itself may have changed: after a time without a connection, say, or with a new remark. */
export function catchUp(): Promise<void> {
  isListOld = true
  return pullNews()
}
