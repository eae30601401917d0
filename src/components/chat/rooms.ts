import type { Flag, Id } from '@/api/types'
import type { ChatSession, RoomMember } from '@/api/message'
import { pageUrl } from '@/utils/navigation'

export const CONVERSATION = 'pages/chat/conversation/index'

/** Stands for a group without a picture. */
export const GROUP_PICTURE = '/static/chat/group.png'

/** The number of the room that two people share. */
export const singleRoomNo = (one: Id, other: Id): string =>
  [String(one), String(other)].sort((a, b) => a.length - b.length || (a < b ? -1 : 1)).join('&')

/** Whom a one-to-one chat is with. */
export const partnerOf = (session: Partial<ChatSession> | undefined, ownId: Id): RoomMember | undefined =>
  session?.memberList?.find(({ companyUserId }) => String(companyUserId) !== String(ownId))

/** Customers, who write from the mini-program, all belong to one company. */
export const isFromMiniProgram = (person: { companyId?: Id } | undefined): boolean => String(person?.companyId) === '1'

interface Conversation {
  roomNo?: string
  sessionType?: string
  roomName?: string
  /** The other person's company-user id. */
  user?: Id
  /** The session's. */
  id?: Id
  roomDelFlag?: Flag
}

/** The address of a conversation, with what its page shows before the session has loaded. */
export const conversationUrl = ({ roomNo, sessionType, roomName, user, id, roomDelFlag }: Conversation): string =>
  pageUrl(CONVERSATION, sessionType === 'ROOM'
    ? { roomNo, type: 'ROOM', roomName, id, roomDelFlag }
    : { roomNo, user, roomName, type: 'SINGLE', id, roomDelFlag })
