import { Refusal } from '../api'
import { nextId, timeText } from '../records'
import type { Contacts } from './contacts'
import type { Files } from './files'
import type { Notices } from './notices'
import type { Organisation, Session } from './organisation'

export interface Message {
  id: string
  /** The sender's own id of it: sent again, it is still the same message. */
  clientMsgId: string
  /** A company-user id, as everywhere here. */
  sender: string
  contentType: 'TXT' | 'IMG' | 'CUSTOM'
  /** Text, or the JSON text of a picture or a card. */
  content: string
  createTime: string
  recallFlag: 0 | 1
}

/** A person's place in a room, with what they set for themselves. Its id is the session's id. */
interface Seat {
  id: string
  companyUserId: string
  topFlag: number
  starFlag: number
  noticeFlag: number
  /** How many of the room's messages there were when they left, or the group was dissolved. */
  until?: number
}

interface Room {
  /** Of a one-to-one chat both company-user ids, ascending, joined by "&". */
  roomNo: string
  group?: { name: string; owner: string; /** A file id. */ avatar: string }
  seats: Seat[]
  messages: Message[]
}

/** What somebody sends, over the socket or over HTTP. */
export interface Outgoing {
  roomNo?: string
  receiveCompanyUserId?: string
  contentType?: string
  content?: unknown
  clientMsgId?: string
}

/** The open socket of one phone. It belongs to the membership that its user had on opening it. */
export interface Line {
  session: Session
  companyUserId: string
  send(frame: object): void
  cut(): void
  /** The connection is dead, but neither side has closed it: it carries nothing any more. */
  isDead?: boolean
}

/** Room numbers of the first account, 林晓. */
interface Samples {
  /** With the customer 周女士, who wrote last. Holds cards of a demand and of a house. */
  customer: string
  /** A group that 林晓 owns, with colleagues and a picture. */
  team: string
  /** With 陈宇, the second account. Holds cards of a house and of a place. */
  colleague: string
}

const isGone = (seat: Seat): boolean => seat.until !== undefined

export const singleRoomNo = (one: string, other: string): string => [one, other].sort((a, b) => Number(a) - Number(b)).join('&')

/** The rooms in which people talk, and the phones that listen. */
export function createChat(files: Files, organisation: Organisation, contacts: Contacts, notices: Notices) {
  const rooms = new Map<string, Room>()
  const lines = new Set<Line>()

  /** Tells every phone of a person, except the one that knows already. */
  const tell = (companyUserId: string, frame: object, except?: Line) => {
    for (const line of lines) {
      if (line !== except && line.companyUserId === companyUserId && organisation.session(line.session.token)) line.send(frame)
    }
  }
  /** One notice a room is enough, and a new one can't be settled by what a phone took before. */
  const announce = (companyUserId: string, { roomNo }: Room) => {
    notices.remove(companyUserId, notices.of(companyUserId).filter((each) => each.relationId === roomNo).map((each) => each.id))
    notices.add(companyUserId, roomNo)
  }

  const people = (room: Room) => room.seats.filter((seat) => !isGone(seat)).map((seat) => seat.companyUserId)
  const others = (room: Room, companyUserId: string) => people(room).filter((each) => each !== companyUserId)

  const sit = (room: Room, companyUserId: string) => {
    const former = room.seats.find((seat) => seat.companyUserId === companyUserId)
    if (former) former.until = undefined
    else room.seats.push({ id: nextId(), companyUserId, topFlag: 0, starFlag: 0, noticeFlag: 1 })
  }
  const open = (roomNo: string, companyUserIds: string[], group?: Room['group']): Room => {
    const room: Room = { roomNo, group, seats: [], messages: [] }
    rooms.set(roomNo, room)
    companyUserIds.forEach((each) => sit(room, each))
    return room
  }
  const seated = (companyUserId: string, roomNo: unknown) => {
    const room = rooms.get(String(roomNo))
    const seat = room?.seats.find((each) => each.companyUserId === companyUserId)
    if (!room || !seat) throw new Refusal('会话不存在')
    return { room, seat }
  }
  /** A group that the person still belongs to. */
  const groupOf = (companyUserId: string, roomNo: unknown) => {
    const { room, seat } = seated(companyUserId, roomNo)
    if (!room.group) throw new Refusal('该会话不是群聊')
    if (isGone(seat)) throw new Refusal('您已不在该群聊中')
    return { room, group: room.group, seat }
  }
  const ownGroup = (companyUserId: string, roomNo: unknown) => {
    const found = groupOf(companyUserId, roomNo)
    if (found.group.owner !== companyUserId) throw new Refusal('只有群主才能操作')
    return found
  }

  /** Somebody in a room; what they wrote stays when they leave their company. */
  const known = (companyUserId: string) => contacts.find(companyUserId) ?? {
    companyUserId, nickname: '已离职成员', realName: '', avatar: '', phone: '', companyId: '', companyShortName: '', orgCategory: 'PLAT_B',
  }
  const nameOf = (companyUserId: string) => {
    const { realName, nickname } = known(companyUserId)
    return realName || nickname
  }
  const writer = (companyUserId: string) =>
    ({ publishCompanyUserId: companyUserId, publishCompanyUserName: nameOf(companyUserId), publishCompanyUserAvatar: known(companyUserId).avatar })
  /** A message as the app gets it, in a frame or in a list. */
  const record = (room: Room, { sender, ...message }: Message, publisher = writer(sender)) => ({
    ...message, ...publisher, messageId: message.id, roomNo: room.roomNo, sessionType: room.group ? 'ROOM' : 'SINGLE',
    ...(room.group ? { roomName: room.group.name, roomAvatar: files.url(room.group.avatar) } : { receiveCompanyUserId: others(room, sender)[0] }),
  })
  const preview = ({ contentType, content, recallFlag }: Message) => {
    if (recallFlag) return '消息已撤回'
    if (contentType === 'IMG') return '[图片]'
    return contentType === 'CUSTOM' ? '[自定义消息]' : content
  }
  /** A room as one of its people sees it. */
  const session = (room: Room, seat: Seat) => {
    const { roomNo, group } = room
    const { until, companyUserId, ...flags } = seat
    const [friend] = others(room, companyUserId)
    const isFriend = contacts.areFriends(companyUserId, friend)
    const last = room.messages.slice(0, until).at(-1)
    const delFlag = isGone(seat) ? 1 : 0
    const memberIds = group ? people(room) : [friend, companyUserId]
    return {
      ...flags, roomNo, sessionType: group ? 'ROOM' : 'SINGLE',
      roomName: group?.name ?? (contacts.tie(companyUserId, friend).markInfo || nameOf(friend)),
      roomAvatar: group ? files.url(group.avatar) : known(friend).avatar, roomOwnerId: group?.owner ?? '', delFlag, roomDelFlag: delFlag,
      friendFlag: group || isFriend ? 1 : 0, friendPhone: !group && isFriend ? known(friend).phone : '',
      memberList: memberIds.map((id) => {
        const { companyUserId: memberId, avatar, nickname, companyId, companyShortName, orgCategory } = known(id)
        return { companyUserId: memberId, avatar, nickname, nikeName: nickname, companyId, companyShortName, orgCategory }
      }),
      lastContent: last && preview(last), lastSendTimeStr: last?.createTime,
    }
  }

  const roomFor = (sender: string, { roomNo, receiveCompanyUserId }: Outgoing): Room => {
    const receiver = receiveCompanyUserId ?? roomNo?.split('&').find((each, _, both) => both.length === 2 && each !== sender)
    if (!receiver) return groupOf(sender, roomNo).room
    const { companyUserId } = contacts.person(receiver)
    if (companyUserId === sender) throw new Refusal('不能给自己发送消息')
    if (contacts.tie(companyUserId, sender).isBlocked) throw new Refusal('对方已拒收您的消息')
    const number = singleRoomNo(sender, companyUserId)
    return rooms.get(number) ?? open(number, [sender, companyUserId])
  }
  const add = (room: Room, fields: Pick<Message, 'sender' | 'contentType' | 'content'> & Partial<Message>): Message => {
    const message: Message = { clientMsgId: '', createTime: timeText(), recallFlag: 0, ...fields, id: nextId() }
    room.messages.push(message)
    return message
  }
  const deliver = (room: Room, message: Message, from?: Line) => {
    const frame = { type: 'chat', ...record(room, message) }
    others(room, message.sender).forEach((each) => {
      announce(each, room)
      tell(each, frame)
    })
    tell(message.sender, frame, from)
  }
  /** A line that the platform itself writes into a group. */
  const note = (room: Room, sender: string, action: string, more: object = {}) =>
    deliver(room, add(room, { sender, contentType: 'CUSTOM', content: JSON.stringify({ type: 'tip', action, ...more }) }))

  const linesOf = (phone?: string) => [...lines].filter((line) => !phone || organisation.userOf(line.session).phone === phone)

  return {
    rooms, lines, open, add, announce,
    samples: {} as Samples,
    /** Breaks the connection of an account's phones, or of all. */
    cut: (phone?: string) => linesOf(phone).forEach((line) => line.cut()),
    /** Lets them die without being closed, as when a phone goes from Wi-Fi to mobile data. */
    strand: (phone?: string) => linesOf(phone).forEach((line) => (line.isDead = true)),

    /** Nothing for two people who have not talked yet. */
    session(companyUserId: string, roomNo: unknown) {
      const room = rooms.get(String(roomNo))
      if (!room && String(roomNo).split('&').includes(companyUserId)) return undefined
      const found = seated(companyUserId, roomNo)
      return session(found.room, found.seat)
    },
    sessions: (companyUserId: string) => [...rooms.values()].flatMap((room) => {
      const seat = room.seats.find((each) => each.companyUserId === companyUserId)
      return seat && !isGone(seat) ? session(room, seat) : []
    }),
    /** Oldest first. */
    messages(companyUserId: string, roomNo: unknown) {
      if (!rooms.has(String(roomNo)) && String(roomNo).split('&').includes(companyUserId)) return []
      const { room, seat } = seated(companyUserId, roomNo)
      const writers = new Map(room.seats.map(({ companyUserId: id }) => [id, writer(id)]))
      return room.messages.slice(0, seat.until).map((message) => record(room, message, writers.get(message.sender)))
    },
    setFlags(companyUserId: string, sessionId: unknown, flags: Partial<Pick<Seat, 'topFlag' | 'starFlag' | 'noticeFlag'>>) {
      const seat = [...rooms.values()].flatMap((room) => room.seats).find((each) => each.id === String(sessionId) && each.companyUserId === companyUserId)
      if (!seat) throw new Refusal('会话不存在')
      Object.assign(seat, flags)
    },

    /** Keeps and delivers a message. `from` is the phone that sent it over its socket. */
    send(sender: string, outgoing: Outgoing, from?: Line) {
      const { contentType, content, clientMsgId = '' } = outgoing
      if (typeof content !== 'string' || !content) throw new Refusal('消息内容不能为空')
      if (contentType !== 'TXT' && contentType !== 'IMG' && contentType !== 'CUSTOM') throw new Refusal('消息类型不正确')
      const room = roomFor(sender, outgoing)
      const known = clientMsgId && room.messages.find((each) => each.sender === sender && each.clientMsgId === clientMsgId)
      const message = known || add(room, { sender, contentType, content, clientMsgId })
      if (!known) deliver(room, message, from)
      return record(room, message)
    },
    /** Passes on that somebody has read a room. */
    read(reader: string, roomNo: unknown, lastReadMessageId: unknown) {
      const { room } = seated(reader, roomNo)
      others(room, reader).forEach((each) => tell(each, { type: 'message_read', roomNo: room.roomNo, lastReadMessageId, companyUserId: reader }))
    },
    /** Also for the phones that are away: they load the room again. */
    recall(sender: string, roomNo: unknown, messageId: unknown, from?: Line) {
      const { room } = seated(sender, roomNo)
      const message = room.messages.find((each) => each.id === String(messageId))
      if (message?.sender !== sender) throw new Refusal('只能撤回自己的消息')
      message.recallFlag = 1
      const frame = { type: 'message_recall', roomNo: room.roomNo, messageId: message.id }
      others(room, sender).forEach((each) => announce(each, room))
      people(room).forEach((each) => tell(each, frame, from))
    },

    /** A new group with a name and a picture of its own. */
    found(companyUserId: string, companyUserIds: string[], { name, avatar }: { name: string; avatar: string }): string {
      const people = new Set([companyUserId, ...companyUserIds.map((id) => contacts.person(id).companyUserId)])
      if (people.size < 2) throw new Refusal('请选择联系人')
      if (!name) throw new Refusal('请输入群名称')
      return open(`G${nextId()}`, [...people], { name, owner: companyUserId, avatar }).roomNo
    },
    /** Brings people into a group that belongs to some work: whoever manages that need not be in it. */
    bring(roomNo: string, companyUserIds: string[]): void {
      const room = rooms.get(roomNo)
      if (!room) throw new Refusal('会话不存在')
      companyUserIds.filter((id) => !people(room).includes(id)).forEach((id) => {
        sit(room, id)
        announce(id, room)
      })
    },
    /** Adds people to a group, or makes a new one: of nothing, or of a one-to-one chat. */
    gather(companyUserId: string, roomNo: string, companyUserIds: string[]): string {
      const wanted = [...new Set(companyUserIds.map((id) => contacts.person(id).companyUserId).filter((id) => id !== companyUserId))]
      if (!wanted.length) throw new Refusal('请选择联系人')
      if (!roomNo || roomNo.includes('&')) {
        const name = [companyUserId, ...wanted].slice(0, 4).map(nameOf).join('、')
        return open(`G${nextId()}`, [companyUserId, ...wanted], { name, owner: companyUserId, avatar: '' }).roomNo
      }
      const { room } = groupOf(companyUserId, roomNo)
      wanted.filter((id) => !people(room).includes(id)).forEach((id) => {
        sit(room, id)
        announce(id, room)
      })
      return room.roomNo
    },
    rename(companyUserId: string, roomNo: unknown, name: string) {
      const { room, group } = ownGroup(companyUserId, roomNo)
      if (!name) throw new Refusal('请输入群名称')
      group.name = name
      note(room, companyUserId, 'modifyRoomName', { newRoomName: name })
    },
    setAvatar(companyUserId: string, roomNo: unknown, avatar: string) {
      const { room, group } = ownGroup(companyUserId, roomNo)
      group.avatar = avatar
      note(room, companyUserId, 'modifyRoomAvatar')
    },
    expel(companyUserId: string, roomNo: unknown, companyUserIds: string[]) {
      const { room } = ownGroup(companyUserId, roomNo)
      if (companyUserIds.map(String).includes(companyUserId)) throw new Refusal('群主不能移除自己')
      const expelled = room.seats.filter((seat) => !isGone(seat) && companyUserIds.map(String).includes(seat.companyUserId))
      if (!expelled.length) throw new Refusal('该成员已不在群聊中')
      for (const seat of expelled) {
        note(room, companyUserId, 'delUserFromRoom', { nickname: nameOf(seat.companyUserId) })
        seat.until = room.messages.length
      }
    },
    leave(companyUserId: string, roomNo: unknown) {
      const { room, group, seat } = groupOf(companyUserId, roomNo)
      if (group.owner === companyUserId) throw new Refusal('群主只能解散群聊')
      note(room, companyUserId, 'exitChatRoom', { nickname: nameOf(companyUserId) })
      seat.until = room.messages.length
    },
    dissolve(companyUserId: string, roomNo: unknown) {
      const { room } = ownGroup(companyUserId, roomNo)
      others(room, companyUserId).forEach((each) => announce(each, room))
      room.seats.filter((seat) => !isGone(seat)).forEach((seat) => (seat.until = room.messages.length))
    },
  }
}
