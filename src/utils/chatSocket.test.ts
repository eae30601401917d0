/*
 * Drives the chat socket client through a fake uni whose sockets open, answer and fail only when a
 * test fires their listeners, while fake timers stand in for real waiting. Each test imports the
 * client afresh, so its connection, waiting sends and count of attempts start out empty. What the
 * client does is read back from three places: the frames a fake socket was given, the events
 * emitted to the app, and the promises it returned.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'

type Listener = (event?: object) => void
type Options = UniApp.ConnectSocketOption & { header: Record<string, string> }

/** A socket that does what the test says. */
class FakeSocket {
  listeners: Record<string, Listener> = {}
  sent: Record<string, never>[] = []
  /**
   * Records the call without firing the close listener, so a test that needs the close event has
   * to fire it itself.
   */
  close = vi.fn()
  constructor(readonly options: Options) {}
  onOpen = (listener: Listener) => (this.listeners.open = listener)
  onClose = (listener: Listener) => (this.listeners.close = listener)
  onError = (listener: Listener) => (this.listeners.error = listener)
  onMessage = (listener: Listener) => (this.listeners.message = listener)
  /**
   * Success here means no more than that the frame was handed over; a chat message still waits for
   * its chat_ack.
   */
  send = ({ data, success }: { data: string; success: () => void }) => {
    this.sent.push(JSON.parse(data))
    success()
  }
  /**
   * Text goes through raw, so a test can deliver something that isn't JSON. As an arrow property
   * it can also be passed to forEach without losing its socket.
   */
  receive = (frame: unknown) => this.listeners.message({ data: typeof frame === 'string' ? frame : JSON.stringify(frame) })
}

let sockets: FakeSocket[]
let events: [string, unknown][]
let session: { token: string; user: number | undefined }
let client: typeof import('./chatSocket')
const last = () => sockets[sockets.length - 1]
const text = { sessionType: 'SINGLE', contentType: 'TXT', content: '在吗' } as const
/**
 * Matches partially, because a refusal may also carry the request id and the frame's type.
 */
const refusal = (message: string) => expect.objectContaining({ success: false, message })

/** What has become of a promise so far. */
function outcome(promise: Promise<unknown>) {
  // Stays empty while the promise is pending. Handling the rejection here also keeps an expected
  // failure from surfacing as an unhandled one.
  const result: { value?: unknown; error?: unknown } = {}
  promise.then((value) => (result.value = value), (error) => (result.error = error))
  return result
}

async function open() {
  // The client creates the socket and registers its listeners before its first await, so the open
  // event can be fired on the very next line.
  const opened = client.ensureChatWebSocketConnected()
  last().listeners.open()
  expect(await opened).toBe(true)
  return last()
}

beforeEach(async () => {
  // The clock starts at 1000, which is the timestamp expected in a frame sent before any time has
  // passed.
  vi.useFakeTimers({ now: 1000 })
  vi.resetModules()
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReset()
  sockets = []
  events = []
  session = { token: 'a+/=', user: 12 }
  vi.stubGlobal('uni', {
    // push returns the new length, so one less is the index of the socket just added.
    connectSocket: (options: Options) => sockets[sockets.push(new FakeSocket(options)) - 1],
    $emit: (name: string, payload: unknown) => events.push([name, payload]),
  })
  vi.stubEnv('VITE_PLATFORM_URL', 'https://platform.example/prod-api')
  // Imported after the module reset, so that the token is provided to the same instance of the
  // credentials that the client then loads.
  const { provideToken } = await import('./credentials')
  provideToken(() => session.token)
  client = await import('./chatSocket')
  client.provideChatUser(() => session.user)
})
afterEach(() => client.disconnectChatWebSocket())

it('opens one socket for a signed-in user, and never logs the token', async () => {
  session.user = undefined
  expect(await client.ensureChatWebSocketConnected()).toBe(false)
  session.user = 12
  const { options } = await open()
  expect(await client.ensureChatWebSocketConnected()).toBe(true)
  expect(sockets).toHaveLength(1)
  expect(options.url).toBe('wss://platform.example/prod-api/api/ws/chat?Authorization=a%2B%2F%3D&cid=100001')
  expect(options.header).toEqual({ Authorization: 'a+/=', cid: '100001' })
  // Looks for the token both as it stands and as encoded in the address.
  expect(JSON.stringify(vi.mocked(console.log).mock.calls)).not.toMatch(/a\+|a%2B/)

  // In another company the user is somebody else.
  session.user = 34
  await open()
  expect(sockets[0].close).toHaveBeenCalledWith({ code: 1000, reason: 'client close' })
})

it('settles a message by its acknowledgement, or after ten seconds', async () => {
  const socket = await open()
  const [taken, refused, forgotten] = [1, 2, 3].map((n) => outcome(client.sendChatMessage({ ...text, requestId: `r${n}`, clientMsgId: `B_${n}` })))
  // Sending first awaits the connection, even an open one, so the frames go out only once the
  // pending promises have run.
  await vi.advanceTimersByTimeAsync(0)
  expect(socket.sent).toContainEqual({ ...text, type: 'chat_send', requestId: 'r1', clientMsgId: 'B_1', timestamp: 1000 })
  socket.receive({ type: 'chat_ack', requestId: 'r1', success: true, message: { id: 7 } })
  socket.receive({ type: 'chat_ack', requestId: 'r2', success: false, message: '已拒收' })
  await vi.advanceTimersByTimeAsync(9999)
  expect([taken.value, refused.error, forgotten]).toEqual([expect.objectContaining({ message: { id: 7 } }), refusal('已拒收'), {}])
  await vi.advanceTimersByTimeAsync(1)
  expect(forgotten.error).toEqual({ success: false, requestId: 'r3', clientMsgId: 'B_3', message: '发送超时' })
  socket.receive({ type: 'chat_ack', requestId: 'r3', success: true })
  // The late acknowledgement of r3 finds nothing left to settle, yet the app is still told of it:
  // three events for r1, r2 and r3.
  expect(events.filter(([name]) => name === 'websocket:chatAck')).toHaveLength(3)
})

it('fails what waits when it is closed by hand, and what is sent before it is open', async () => {
  // The first send starts the connection and waits for it; the second finds it already opening,
  // doesn't wait, and is refused.
  const early = [outcome(client.sendChatMessage(text)), outcome(client.sendChatMessage(text))]
  await vi.advanceTimersByTimeAsync(0)
  expect([early[0], early[1].error]).toEqual([{}, refusal('WebSocket未连接')])
  last().listeners.open()
  // Lets the first send go on from waiting for the socket to waiting for its acknowledgement,
  // which the disconnect then fails.
  await vi.advanceTimersByTimeAsync(0)
  client.disconnectChatWebSocket()
  last().listeners.close()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(early[0].error).toEqual(refusal('WebSocket已断开'))
  expect(sockets).toHaveLength(1)
})

it('tries again ever later, then every half minute, until it is closed by hand; and from the start once it was open', async () => {
  /** The seconds before each of the next attempts, none of which opens. */
  const nextDelays = async (count: number, fail = () => last().listeners.error()) => {
    const delays = []
    while (delays.length < count) {
      const before = sockets.length
      let seconds = 0
      // Moves on second by second until a new socket appears, so the count is the delay in whole
      // seconds.
      for (; sockets.length === before; seconds++) await vi.advanceTimersByTimeAsync(1000)
      delays.push(seconds)
      fail()
    }
    return delays
  }
  ;(await open()).listeners.close()
  // Five steps of three seconds give 3 to 15; from the sixth attempt on the pause is 30.
  expect(await nextDelays(7)).toEqual([3, 6, 9, 12, 15, 30, 30])
  ;(await open()).listeners.close()
  const couldNotStart = () => last().options.fail!({})
  // The 3 follows from the close after a successful opening. A start that fails outright skips the
  // remaining steps, hence 30 at once.
  expect(await nextDelays(3, couldNotStart)).toEqual([3, 30, 30])

  client.disconnectChatWebSocket()
  const count = sockets.length
  // A change of network must not revive a chat that was closed by hand.
  client.checkChatWebSocket()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(sockets).toHaveLength(count)
})

it('gives up an attempt after ten seconds, and closes it should it open after all', async () => {
  const attempt = outcome(client.ensureChatWebSocketConnected())
  await vi.advanceTimersByTimeAsync(10_000)
  expect(attempt.value).toBe(false)
  // The timeout counts as the first loss, so the second socket appears three seconds later.
  await vi.advanceTimersByTimeAsync(3000)
  const [late, current] = sockets
  current.listeners.open()
  late.listeners.open()
  // Events of the abandoned socket must not touch the current connection, which is why the status
  // stays connected.
  late.listeners.close()
  expect(late.close).toHaveBeenCalled()
  expect(client.getConnectionStatus()).toEqual({ isConnected: true, isConnecting: false })
})

it('beats every half minute for as long as somebody is signed in', async () => {
  const socket = await open()
  await vi.advanceTimersByTimeAsync(60_000)
  // One goes out on opening, then one at 30 and one at 60 seconds. No answer came before, so the
  // silence isn't held against the connection.
  expect(socket.sent.map(({ type }) => type)).toEqual(['heartbeat', 'heartbeat', 'heartbeat'])
  session.token = ''
  await vi.advanceTimersByTimeAsync(30_000)
  expect(client.getConnectionStatus().isConnected).toBe(false)
})

it.each<[string, number, () => void]>([
  ['at the next heartbeat', 40, () => undefined],
  ['after a change of network', 10, () => client.checkChatWebSocket()],
  ['after a message without an acknowledgement', 20, () => void client.sendChatMessage(text).catch(() => undefined)],
])('notices a connection that has died without being closed: %s', async (_, seconds, act) => {
  const socket = await open()
  const answer = () => socket.receive({ type: 'heartbeat_response' })
  const isLost = () => !client.getConnectionStatus().isConnected
  // One answered heartbeat is needed first: until then the client doesn't take a missing answer
  // for a loss. The seconds then add up as 30 + 10 for the next heartbeat, 0 + 10 for a check at
  // once, and 10 + 10 for a message that times out and then prompts a heartbeat.
  answer()
  act()
  await vi.advanceTimersByTimeAsync(seconds * 1000 - 1)
  expect(isLost()).toBe(false)
  await vi.advanceTimersByTimeAsync(1)
  expect([isLost(), socket.close.mock.calls.length]).toEqual([true, 1])
  await vi.advanceTimersByTimeAsync(3000)
  expect(sockets).toHaveLength(2)
})

it('tells the app of every frame, with messages made whole', async () => {
  const socket = await open()
  // Drops the event of the opening itself.
  events = []
  const card = '{"type":"old"}'
  const frames = [
    { type: 'chat', clientMsgId: 'B_9', content: card, messageTime: '2024-05-01 10:00:00', publishCompanyUserId: '12' },
    { type: 'chat', id: 5, content: '好', publishCompanyUserId: 7 }, { type: 'message_recall', roomNo: 'a' }, { type: 'heartbeat_response' }, { type: 'news' },
    { roomNo: 'no type' }, 'no JSON',
  ]
  frames.forEach(socket.receive)
  // Seven frames make four events: the heartbeat answer, the frame without a type and the broken
  // text emit nothing. The user id 12 matches the text "12", so the user's own message counts as
  // read.
  expect(events).toEqual([
    ['websocket:chatMessage', expect.objectContaining({ id: 'B_9', contentDecode: { type: 'old' }, createTime: '2024-05-01 10:00:00', isReadFlag: 1 })],
    ['websocket:chatMessage', expect.objectContaining({ id: 5, messageId: 5, contentDecode: '好', status: 'sent', isReadFlag: 0 })],
    ['websocket:messageRecall', frames[2]],
    ['websocket:message', frames[4]],
  ])
})

it.each([
  [{ publishCompanyUserName: '王磊', nickname: '小王', publishCompanyUserAvatar: 'face.jpg', roomAvatar: 'room.jpg' }, '王磊', 'face.jpg'],
  [{ publishNickname: '磊子', nickname: '小王', roomName: '湖西店', roomAvatar: 'room.jpg' }, '磊子', 'room.jpg'],
  [{ publishCompanyUserName: null, nickname: '小王', roomName: '湖西店' }, '小王', undefined],
  [{ roomName: '周女士' }, '周女士', undefined],
])('names the sender of %j', async (fields, publishCompanyUserName, publishCompanyUserAvatar) => {
  const socket = await open()
  events = []
  socket.receive({ type: 'chat', id: 5, content: '好', ...fields })
  // The first name that isn't empty wins, from the sender's own down to the room's, and null falls
  // through like a missing field.
  expect(events).toEqual([['websocket:chatMessage', expect.objectContaining({ publishCompanyUserName, publishCompanyUserAvatar })]])
})
