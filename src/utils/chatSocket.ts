import { decodeContent } from './chatContent'
import { config } from './config'
import { clientId, currentToken, platformHeaders } from './credentials'

/**
 * The app's one long-lived connection: it carries chat messages both ways and tells the app of each frame by an event.
 * It keeps no messages.
 */

type UserId = string | number

interface Frame {
  type?: string
  [field: string]: unknown
}

export interface OutgoingChat {
  clientMsgId?: string
  requestId?: string
  /** "SINGLE" or "ROOM". */
  sessionType: string
  roomNo?: string
  receiveCompanyUserId?: UserId
  contentType: 'TXT' | 'IMG' | 'CUSTOM'
  content: string
}

export interface ChatAck {
  success: boolean
  requestId?: string
  clientMsgId?: string
  /** On success the message as the platform keeps it, else the reason. */
  message?: unknown
}

interface Connection {
  /** Whom the platform takes it for. */
  user: string
  task?: UniApp.SocketTask
  isOpen: boolean
  timeout?: ReturnType<typeof setTimeout>
  heartbeat?: ReturnType<typeof setInterval>
  /** Runs while a heartbeat waits for its answer. */
  silence?: ReturnType<typeof setTimeout>
  /** Ends the attempt to open it. */
  settle: (isOpen: boolean) => void
}

interface PendingSend {
  resolve: (ack: ChatAck) => void
  reject: (reason: unknown) => void
  timeout: ReturnType<typeof setTimeout>
}

const PATH = '/api/ws/chat'
const PATIENCE = 10_000
const HEARTBEAT = 30_000
/** The first attempts after a loss come ever later by this much. */
const RECONNECT_STEP = 3_000
const RECONNECT_STEPS = 5
const RECONNECT_PAUSE = 30_000
const NOT_CONNECTED: ChatAck = { success: false, message: 'WebSocket未连接' }

let readUser: () => UserId | undefined = () => undefined

/** The app says here who is signed in, so that the socket need not know the store. */
export function provideChatUser(read: () => UserId | undefined): void {
  readUser = read
}

/** The company-user id of whoever chats on this phone; empty when nobody does. */
export const currentChatUser = (): string => String(readUser() ?? '')

/** The socket in use, opening or open. Whatever an earlier one still reports is not heard. */
let connection: Connection | undefined
let reconnectTimer: ReturnType<typeof setTimeout> | undefined
/** Since a socket last opened. */
let reconnectAttempts = 0
/** Only of a platform that answers heartbeats does a missing answer say anything. */
let answersHeartbeats = false
const pendingSends = new Map<string, PendingSend>()
const pendingRecalls = new Map<unknown, { messageId: UserId; roomNo: string }>()

const newId = (prefix: string): string =>
  [prefix, currentChatUser() || 'u', Date.now(), Math.random().toString(16).slice(2)].join('_')

/** The sender's own id of a message, until the platform has numbered it. */
export const createClientMsgId = (): string => newId('B')

/**
 * A browser can't send headers along, so the token also stands in the address: never log it.
 * A base URL without a host is the browser's, which completes it.
 */
const socketUrl = (): string =>
  `${config.baseUrl.replace(/^http/, 'ws').replace(/\/$/, '')}${PATH}?Authorization=${encodeURIComponent(currentToken())}&cid=${clientId('socket')}`

export const getConnectionStatus = () => ({ isConnected: Boolean(connection?.isOpen), isConnecting: Boolean(connection && !connection.isOpen) })

/** Whether the chat has a connection or goes on trying: not in the background, and not without a user. */
export const isChatKeptUp = (): boolean => Boolean(connection ?? reconnectTimer)

/** Answers whether the socket is open or opening; after a new attempt, whether it has opened. */
export async function ensureChatWebSocketConnected(): Promise<boolean> {
  stopReconnecting()
  const user = currentChatUser()
  if (!currentToken() || !user) return false
  if (connection?.user === user) return true
  // The user has gone on to another of their companies.
  if (connection) disconnectChatWebSocket()
  return open(user)
}

function open(user: string): Promise<boolean> {
  console.log('WebSocket准备连接', user)
  return new Promise((settle) => {
    const own: Connection = { user, isOpen: false, settle }
    connection = own
    own.timeout = setTimeout(() => lose(own, 'WebSocket连接超时，准备重连'), PATIENCE)
    const task = uni.connectSocket({
      url: socketUrl(),
      header: platformHeaders('socket', config.baseUrl + PATH),
      fail: () => {
        if (connection !== own) return
        console.error('WebSocket连接发起失败')
        release(own)
        // Nothing will have changed in a few seconds.
        reconnectAttempts = RECONNECT_STEPS
        scheduleReconnect()
      },
    })
    if (connection !== own) return
    own.task = task
    task.onOpen(() => {
      if (connection !== own) return task.close({})
      clearTimeout(own.timeout)
      own.isOpen = true
      own.heartbeat = setInterval(beat, HEARTBEAT)
      beat()
      reconnectAttempts = 0
      console.log('WebSocket连接成功')
      settle(true)
      uni.$emit('websocket:open')
    })
    task.onError(() => lose(own, 'WebSocket连接异常'))
    task.onClose(() => lose(own, 'WebSocket连接关闭'))
    task.onMessage(({ data }) => {
      if (connection !== own) return
      if (currentToken()) receive(data)
      else disconnectChatWebSocket()
    })
  })
}

function release(own: Connection): void {
  connection = undefined
  clearTimeout(own.timeout)
  clearInterval(own.heartbeat)
  clearTimeout(own.silence)
  own.settle(false)
}

function lose(own: Connection, reason: string): void {
  if (connection !== own) return
  console.warn(reason)
  release(own)
  own.task?.close({})
  scheduleReconnect()
}

function scheduleReconnect(): void {
  reconnectAttempts += 1
  const delay = reconnectAttempts > RECONNECT_STEPS ? RECONNECT_PAUSE : RECONNECT_STEP * reconnectAttempts
  reconnectTimer = setTimeout(ensureChatWebSocketConnected, delay)
}

function stopReconnecting(): void {
  clearTimeout(reconnectTimer)
  reconnectTimer = undefined
}

/** Closes the socket for good: only the next call of `ensureChatWebSocketConnected`, or a send, opens another. */
export function disconnectChatWebSocket(): void {
  stopReconnecting()
  for (const requestId of [...pendingSends.keys()]) settleSend({ success: false, requestId, message: 'WebSocket已断开' })
  if (!connection) return
  const { task } = connection
  release(connection)
  task?.close({ code: 1000, reason: 'client close' })
}

/** Asks for a sign of life: a connection can die without being closed. */
function beat(): void {
  if (!currentToken()) return disconnectChatWebSocket()
  if (!connection?.isOpen) return
  transmit({ type: 'heartbeat', timestamp: Date.now() }).catch(() => undefined)
  if (answersHeartbeats) connection.silence ??= setTimeout(lose, PATIENCE, connection, 'WebSocket没有应答，准备重连')
}

function hearAnswer(): void {
  answersHeartbeats = true
  clearTimeout(connection?.silence)
  if (connection) connection.silence = undefined
}

/** The phone has gone on to another network: the connection may have stayed behind, or there may be one again. */
export function checkChatWebSocket(): void {
  if (!isChatKeptUp()) return
  reconnectAttempts = 0
  if (connection) beat()
  else void ensureChatWebSocketConnected()
}

const transmit = (frame: Frame): Promise<void> =>
  new Promise((resolve, reject) => {
    if (!connection?.isOpen) return reject(NOT_CONNECTED)
    connection.task?.send({ data: JSON.stringify(frame), success: () => resolve(), fail: reject })
  })

async function transmitWhenOpen(frame: Frame): Promise<void> {
  await ensureChatWebSocketConnected()
  await transmit({ ...frame, timestamp: Date.now() })
}

/** Resolves when the platform has taken the message; rejects with a `ChatAck` when it has not, or did not say so in time. */
export async function sendChatMessage(payload: OutgoingChat): Promise<ChatAck> {
  await ensureChatWebSocketConnected()
  const requestId = payload.requestId ?? newId('req')
  const clientMsgId = payload.clientMsgId ?? createClientMsgId()
  return new Promise((resolve, reject) => {
    const timeout = setTimeout(() => {
      settleSend({ success: false, requestId, clientMsgId, message: '发送超时' })
      beat()
    }, PATIENCE)
    pendingSends.set(requestId, { resolve, reject, timeout })
    transmit({ ...payload, type: 'chat_send', requestId, clientMsgId, timestamp: Date.now() }).catch((error) => {
      takePending(requestId)
      reject(error)
    })
  })
}

/** Tells the others in a room how far this user has read. */
export const sendReadReceipt = (roomNo: string, lastReadMessageId: UserId): Promise<void> =>
  transmitWhenOpen({ type: 'message_read', requestId: newId('read'), roomNo, lastReadMessageId })

/** The platform tells the others of it, and this phone only that it has taken it: see `receive`. */
export function sendRecallMessage(messageId: UserId, roomNo: string): Promise<void> {
  const requestId = newId('recall')
  pendingRecalls.set(requestId, { messageId, roomNo })
  return transmitWhenOpen({ type: 'message_recall', requestId, messageId, roomNo })
}

function takePending(requestId: string | undefined): PendingSend | undefined {
  const pending = pendingSends.get(requestId ?? '')
  clearTimeout(pending?.timeout)
  pendingSends.delete(requestId ?? '')
  return pending
}

function settleSend(ack: ChatAck): void {
  const pending = takePending(ack.requestId)
  if (ack.success === true) pending?.resolve(ack)
  else pending?.reject(ack)
}

/** A message as the rest of the app knows it, whatever the platform left out. */
function chatMessage(frame: Frame) {
  return {
    ...frame,
    id: frame.id || frame.messageId || frame.clientMsgId,
    messageId: frame.messageId || frame.id,
    contentDecode: decodeContent(frame.content),
    createTime: frame.createTime || frame.messageTime,
    publishCompanyUserName: frame.publishCompanyUserName || frame.publishNickname || frame.nickname || frame.roomName,
    publishCompanyUserAvatar: frame.publishCompanyUserAvatar || frame.roomAvatar,
    status: frame.status || 'sent',
    isReadFlag: String(frame.publishCompanyUserId) === currentChatUser() ? 1 : 0,
  }
}

const events: Record<string, string> = {
  connect: 'connect',
  chat_ack: 'chatAck',
  message_read: 'messageRead',
  message_read_ack: 'messageReadAck',
  message_recall: 'messageRecall',
  message_recall_ack: 'messageRecallAck',
}

function receive(data: unknown): void {
  let frame: Frame
  try {
    frame = Object(typeof data === 'string' ? JSON.parse(data) : data)
  } catch (error) {
    console.error('WebSocket消息解析失败', error, data)
    return
  }
  const { type } = frame
  if (!type) console.warn('WebSocket消息缺少type', frame)
  else if (type === 'heartbeat_response') hearAnswer()
  else if (type === 'chat') uni.$emit('websocket:chatMessage', chatMessage(frame))
  else uni.$emit(`websocket:${events[type] ?? 'message'}`, frame)
  if (type === 'chat_ack') settleSend(frame as unknown as ChatAck)
  if (type === 'message_recall_ack') {
    const recall = pendingRecalls.get(frame.requestId)
    pendingRecalls.delete(frame.requestId)
    if (recall && frame.success !== false) uni.$emit('websocket:messageRecall', recall)
  }
}
