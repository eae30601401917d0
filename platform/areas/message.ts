/*
 * Registers the chat routes and passes their requests on, nearly always to `chat` with the
 * signed-in member's id first. Reading a room has two sources: the member's own `SYS_` room is
 * built on the spot from pending lists in `applications` and `contacts`, while other room numbers
 * go to `chat.messages`. Service messages come from `notices` instead. The send routes drop the
 * result of `chat.send`, so they answer with nothing.
 */
import { type Api, Refusal } from '../api'
import { flag } from '../records'
import type { Application } from '../world/applications'
import type { FriendApplication } from '../world/contacts'
import type { Member } from '../world/organisation'
import type { World } from '../world'

/** The chats as HTTP serves them: what the socket did not deliver, and what it could not send. */
export function messageArea(api: Api, { chat, organisation, applications, contacts, notices, files }: World): void {
  /** The system's own room: who asks a member for something. */
  const systemMessages = (member: Member) => {
    // The details travel as a JSON string inside `content`, so a client must parse them a second
    // time. For a member with id 7 the room is `SYS_7`.
    const row = (approvalType: string, { id, createTime }: Application | FriendApplication, approvalDesc: string) => ({
      id, roomNo: `SYS_${member.id}`, contentType: 'CUSTOM', createTime, content: JSON.stringify({ approvalType, id, createTime, approvalDesc }),
    })
    // Join requests reach managers only, and only those for their own company; for other members
    // the list stays empty.
    const newcomers = organisation.isManager(member)
      ? applications.list((each) => each.approvalType === 'JOIN_COMPANY' && each.companyId === member.companyId)
      : []
    // Both kinds are joined before sorting, so they interleave by `createTime`, oldest first.
    return [
      ...newcomers.map((each) => row('JOIN_COMPANY', each, `${organisation.user(each.userId)!.nickname}申请加入公司`)),
      ...contacts.applications.filter((each) => each.askedUserId === member.id).map((each) => row('ADD_FRIEND_APPLY', each, each.approvalDesc)),
    ].sort((one, other) => (one.createTime < other.createTime ? -1 : 1))
  }

  const path = (name: string) => `/api/agent/message/${name}`

  api.post(path('listChatSession'), ({ member }) => chat.sessions(member.id))
  api.post(path('getChatSession'), ({ input, member }) => chat.session(member.id, input.roomNo))
  api.post(path('updateChatSession'), ({ input, member }) => {
    // Only `undefined` counts as not sent. `{ topFlag: 0 }` therefore still yields one flag to
    // change, which is how a setting gets switched off.
    const flags = (['topFlag', 'starFlag', 'noticeFlag'] as const).filter((name) => input[name] !== undefined)
    if (!flags.length) throw new Refusal('没有需要修改的设置')
    chat.setFlags(member.id, input.id, Object.fromEntries(flags.map((name) => [name, flag(input[name])])))
  })
  // The system room's name is compared with one made from the caller's own id, so another member's
  // `SYS_` room never leads to `systemMessages`.
  api.post(path('listSessionMsg'), ({ input, member }) =>
    input.roomNo === `SYS_${member.id}` ? systemMessages(member) : chat.messages(member.id, input.roomNo))
  api.post(path('listServiceSessionMsg'), ({ member }) => notices.services(member.id).map(({ id, createTime, content }) =>
    ({ id, createTime, contentType: 'CUSTOM', content: JSON.stringify(content) })))

  // A direct message has any `roomNo` blanked and a room message any `receiveCompanyUserId`, so
  // the route, not the input, decides which kind of target `chat.send` gets.
  api.post(path('sendMsgToUser'), ({ input, member }) => void chat.send(member.id, { ...input, roomNo: undefined }))
  api.post(path('sendMsgToRoom'), ({ input, member }) => void chat.send(member.id, { ...input, receiveCompanyUserId: undefined }))
  api.post('/api/agent/sync/syncMessage', ({ input, member }) => {
    // Ids are compared as text, so a numeric 12 finds the message '12'. Nothing is returned on
    // success.
    if (!chat.messages(member.id, input.roomNo).some((each) => each.id === String(input.messageId))) throw new Refusal('消息不存在')
  })

  api.post(path('addUserToRoom'), ({ input, member }) => chat.gather(member.id, input.roomNo ?? '', input.companyUserIdList ?? []))
  api.post(path('delUserFromRoom'), ({ input, member }) => chat.expel(member.id, input.roomNo, input.companyUserIdList ?? []))
  api.post(path('updateChatRoom'), ({ input, member }) => chat.rename(member.id, input.roomNo, String(input.roomName ?? '').trim()))
  api.post(path('updateChatRoomAvatar'), ({ input, member }) => chat.setAvatar(member.id, input.roomNo, files.idOf(String(input.avatar ?? ''))))
  api.post(path('exitChatRoom'), ({ input, member }) => chat.leave(member.id, input.roomNo))
  api.post(path('deleteChatRoom'), ({ input, member }) => chat.dissolve(member.id, input.roomNo))
}
