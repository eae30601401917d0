import { onShow } from '@dcloudio/uni-app'
import { computed } from 'vue'
import { getFriendInfo } from '@/api/contact'
import { type ChatSession, getChatSession, updateChatSession } from '@/api/message'
import { useRecord } from '@/composables/useRecord'
import { callPlatform } from '@/composables/platformCall'
import { useChatStore } from '@/store/chat'
import { useSessionStore } from '@/store/session'
import { type ApiResponse, isSuccess, quietly } from '@/utils/request'

type Changes = Partial<Omit<ChatSession, 'id'>>

/** A room as the user sees it, and what they set for it. */
export function useRoomDetail(roomNo: string) {
  const chat = useChatStore()
  const own = useSessionStore().userInfo?.companyUser
  const isOwnId = (id: unknown) => String(id) === String(own?.id)

  /** Two people who have not written to each other have no session yet. */
  async function withoutSession(): Promise<ApiResponse<Partial<ChatSession>>> {
    const { data: friend, ...reply } = await quietly(() => getFriendInfo({ id: roomNo.split('&').find((id) => !isOwnId(id)) ?? '' }))
    const memberList = [friend, own].flatMap((person) => (person?.id ? [{ ...person, companyUserId: person.id }] : []))
    return { ...reply, data: { roomNo, sessionType: 'SINGLE', friendFlag: friend?.friendFlag, memberList } }
  }

  const { record, status, reason, reload, refresh } = useRecord<Partial<ChatSession>>(async () => {
    const reply = await getChatSession({ roomNo })
    return isSuccess(reply) && !reply.data ? withoutSession() : (reply as ApiResponse<ChatSession>)
  }, chat.ownSessionOf(roomNo))
  onShow(refresh)

  const conversations = computed(() => record.value ?? {})
  const isGroup = computed(() => conversations.value.sessionType === 'ROOM')
  const isOwner = computed(() => isGroup.value && isOwnId(conversations.value.roomOwnerId))

  /** What the platform has accepted shows at once, here and in the list of chats. */
  function take(changes: Changes): void {
    record.value = { ...record.value, ...changes }
    const listed = chat.ownSessionOf(roomNo)
    if (listed && own?.id) chat.updateSessionList({ companyUserId: own.id, newSessions: [{ ...listed, ...changes }] })
    void refresh()
  }

  async function set(changes: Pick<Changes, 'topFlag' | 'starFlag' | 'noticeFlag'>): Promise<void> {
    const { id } = conversations.value
    if (id && (await callPlatform(updateChatSession({ id, ...changes }), { success: '设置成功' }))) take(changes)
  }

  return { conversations, isGroup, isOwner, hasRecord: computed(() => Boolean(record.value)), status, reason, reload, refresh, take, set }
}

export type RoomDetail = ReturnType<typeof useRoomDetail>
