/*
 * Runs the app's chat modules as two phones against a local platform and checks that both end up
 * with the messages the platform has, whatever the network does. `startPhone` loads the modules
 * inside the phone's context and wraps the actions a test may call, so that each enters that
 * context again. The stubbed globals and mocked modules look the phone up there; without a context
 * they have none to turn to. Tests make trouble through `platform.faults` and the chat's lines,
 * then compare the phones with the room's own messages.
 */
import { AsyncLocalStorage } from 'node:async_hooks'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import WebSocket from 'ws'
import { type Platform, startPlatform } from './server'
import { createRandom } from './world/random'

/* eslint-disable @typescript-eslint/no-explicit-any -- the app's modules come without their types, which belong to a phone */

/**
 * The app's own chat on two phones in one process. Each phone loads the modules for itself, and what they find in the
 * globals is the phone whose code is running, also after it has waited for something.
 */
const running = new AsyncLocalStorage<Record<string, any>>()
/**
 * Looks the phone up at each call, not when the mock is made, so one function serves both phones.
 */
const ofPhone = (name: string) => (...args: any[]) => running.getStore()![name](...args)

// Vitest lifts these mocks above the constants they use. That works because the factories run only
// when a phone first imports the modules; a static import of an app module at the top would run
// them too early.
vi.mock('@/device/host', () => ({ service: (_: string, phone: object) => phone }))
vi.mock('@dcloudio/uni-app', () => ({ onShow: ofPhone('onShow'), onHide: ofPhone('onHide'), onUnload: ofPhone('onUnload') }))
vi.mock('pinia', async (load) => {
  const pinia = await load<any>()
  return {
    ...pinia,
    // Pinia remembers one active instance, which two phones would take from each other. So each
    // keeps its own on the phone object, and every use of a store passes it in.
    createPinia: () => (running.getStore()!.pinia = pinia.createPinia()),
    defineStore(...definition: unknown[]) {
      const useStore = pinia.defineStore(...definition)
      return () => useStore(running.getStore()!.pinia)
    },
  }
})

/**
 * Taken before the stubs replace them. `pause` needs real time, and `hastened` would call itself
 * if it started its timers through the stubbed globals.
 */
const { setTimeout: wait, setInterval: repeat } = globalThis
const pause = (milliseconds: number) => new Promise((resolve) => wait(resolve, milliseconds))
/** So much faster does time pass on a phone. */
const HASTE = 50
/**
 * Whoever starts the timer decides its pace: 1000 ms become 20 on a phone, while the platform and
 * the tests, which run outside any phone, keep the full delay.
 */
const hastened = (start: any) => (run: () => void, delay = 0, ...args: unknown[]) => start(run, running.getStore() ? delay / HASTE : delay, ...args)

let platform: Platform
let phones: { sleep(): void }[]
beforeEach(async () => {
  phones = []
  vi.stubGlobal('setTimeout', hastened(wait))
  vi.stubGlobal('setInterval', hastened(repeat))
  // The proxy looks up each property as it is read, when the running phone is known.
  vi.stubGlobal('uni', new Proxy({}, { get: (_, name: string) => running.getStore()!.uni[name] }))
  vi.stubGlobal('getCurrentPages', ofPhone('getCurrentPages'))
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => undefined)
  platform = await startPlatform()
})
afterEach(async () => {
  // Phones go to sleep while the platform still runs and the stubs are still in place, because
  // sleeping closes their sockets and uses `uni`.
  phones.forEach((phone) => phone.sleep())
  await platform.close()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

/** What the chat needs of the framework. */
function framework(storage: Map<string, string>) {
  const listeners = new Map<string, Set<(payload: unknown) => void>>()
  // `Map.set` returns the map, so the last `get` hands back the set that was just added.
  const listenersOf = (event: string) => listeners.get(event) ?? listeners.set(event, new Set()).get(event)!
  const { origin } = platform
  return {
    // Values are kept as JSON text, so a phone reads a copy and can't change the storage by
    // changing an object.
    getStorageSync: (key: string) => JSON.parse(storage.get(key) ?? '""'),
    setStorageSync: (key: string, value: unknown) => void storage.set(key, JSON.stringify(value)),
    removeStorageSync: (key: string) => void storage.delete(key),
    $on: (event: string, listener: () => void) => void listenersOf(event).add(listener),
    $off: (event: string, listener: () => void) => void listenersOf(event).delete(listener),
    // Goes through a copy, so a listener may add or remove listeners while the event is running.
    $emit: (event: string, payload: unknown) => [...listenersOf(event)].forEach((listener) => listener(payload)),
    showToast: () => undefined,
    vibrateShort: () => undefined,
    onNetworkStatusChange: () => undefined,
    request({ url, method, data, header, success, fail }: any) {
      // A reply with an error status still goes to `success`; `fail` is for a broken connection or
      // a reply that isn't JSON. As both stand in one `then`, an error thrown in `success` isn't
      // reported as a failed request.
      fetch(origin + url, { method, headers: { ...header, 'content-type': 'application/json' }, body: JSON.stringify(data) })
        .then(async (reply) => ({ statusCode: reply.status, data: await reply.json() }))
        .then(success, () => fail({ errMsg: 'request:fail' }))
    },
    connectSocket({ url }: { url: string }) {
      const socket = new WebSocket(origin.replace('http', 'ws') + url)
      // An error event that nobody listens to would be thrown and end the run.
      socket.on('error', () => undefined)
      // Socket events start in Node's network code. The binding restores the phone that registered
      // the listener, without which its handler would find no `uni` and no stores.
      const on = (event: string) => (listener: any) => void socket.on(event, AsyncLocalStorage.bind(listener))
      return {
        onOpen: on('open'), onError: on('error'), onClose: on('close'),
        onMessage: (listener: any) => on('message')((data: Buffer) => listener({ data: String(data) })),
        send: ({ data, success, fail }: any) => socket.send(data, (error) => (error ? fail(error) : success())),
        close: () => socket.close(),
      }
    },
  }
}

/** What a sign-in leaves in a phone's storage. */
function signedIn(account: string) {
  const { organisation } = platform.world
  // Signs in through the records, so no login page is needed. Each call opens a session, unless
  // the caller of `startPhone` brings a storage of its own.
  const session = organisation.signIn(organisation.userByPhone(account)!)
  const stored = { token: session.token, userInfo: organisation.userRecord(session) }
  return new Map(Object.entries(stored).map(([key, value]) => [key, JSON.stringify(value)]))
}

/** A phone on which somebody has a conversation open. */
function startPhone(account: string, roomNo: string, storage = signedIn(account)) {
  let isOpen = true
  const hooks: Record<string, () => void> = {}
  const phone = {
    uni: framework(storage),
    onShow: (hook: () => void) => (hooks.show = hook),
    onHide: (hook: () => void) => (hooks.hide = hook),
    onUnload: () => undefined,
    // The route tells the app whether the conversation is on the screen or the list of chats.
    getCurrentPages: () => [{ route: isOpen ? 'pages/chat/conversation/index' : 'pages/chat/index', options: { roomNo } }],
  }

  // What is started in here, timers and promises included, keeps this phone, because the context
  // follows asynchronous calls.
  return running.run(phone, async () => {
    // Empties the module cache, so the imports below give this phone its own module state, such as
    // its socket. Start phones one after the other: a second reset in the middle of these imports
    // could mix their modules.
    vi.resetModules()
    const load = (path: string): Promise<any> => import(/* @vite-ignore */ path)
    const { createStores } = await load('@/store')
    const { useChatStore } = await load('@/store/chat')
    const { startChat } = await load('@/components/chat/startChat')
    const { ONLINE } = await load('@/utils/persistentLoad')
    const { ensureChatWebSocketConnected, disconnectChatWebSocket, sendRecallMessage } = await load('@/utils/chatSocket')
    const { sendingState } = await load('@/pages/chat/conversation/outbox')
    const { useConversation } = await load('@/pages/chat/conversation/useConversation')
    const { useSending } = await load('@/pages/chat/conversation/useSending')

    // Has to come before the chat starts, since stores look for their pinia on the phone and
    // `createPinia` puts it there.
    createStores()
    startChat()
    const { sendText, sendTextMsg, sendShareMsg, resend } = useSending(useConversation({ type: 'SINGLE', roomNo }))
    const ownId = JSON.parse(storage.get('userInfo')!).companyUser.id
    const messages = (): any[] => useChatStore().sessionMessages[roomNo] ?? []

    const hide = () => {
      // Set before the hook runs, so the hook already finds the other page on top.
      isOpen = false
      hooks.hide()
    }
    const show = () => {
      isOpen = true
      hooks.show()
    }
    const sleep = () => {
      hide()
      disconnectChatWebSocket()
      phone.uni.$emit('app:background', undefined)
      phone.uni.$emit(ONLINE, undefined)
    }
    const wake = () => {
      ensureChatWebSocketConnected()
      show()
    }
    // A first start is a wake too. It runs the show hook, so `useConversation` has to have
    // registered that before.
    wake()

    // Tests call from outside any phone, so each action enters this phone's context first.
    const on = <Args extends unknown[], Result>(run: (...args: Args) => Result) => (...args: Args) => running.run(phone, run, ...args)
    const started = {
      ownId,
      storage,
      isOpen: () => isOpen,
      /** The text in the field, and the button beside it. */
      field: on((): string => sendText.value),
      type: on((text: string) => void (sendText.value = text)),
      tapSend: on((): Promise<void> => sendTextMsg()),
      say: on((text: string): Promise<void> => sendTextMsg(text)),
      share: on((name: string): Promise<void> => sendShareMsg({ name, type: 'location' })),
      /** As long as the screen says that something was not sent. */
      resendAll: on(async () => {
        // Ends only when no message is pending or failed, so faults that block sending have to be
        // cleared before.
        while (messages().some(sendingState)) {
          await Promise.all(messages().filter(sendingState).map(resend))
          // What is still on its way can't be sent again: the socket and its timers need their turn.
          await pause(1)
        }
      }),
      /** Another page lies over the conversation. */
      hide: on(hide), show: on(show),
      /** The app goes to the background. */
      sleep: on(sleep), wake: on(wake),
      recall: on((id: string): Promise<void> => sendRecallMessage(id, roomNo)),
      messages: on(messages),
      /** As the messages tab shows it. */
      session: on((): any => useChatStore().sessionList[ownId]?.find((each: any) => each.roomNo === roomNo)),
      // Reads the storage and not the store: this is what the app would find after a restart.
      stored: (): any[] => JSON.parse(storage.get('sessionMessages') ?? '{}')[roomNo],
    }
    phones.push(started)
    return started
  })
}

test('a recalled message is gone from both phones, also from the list of chats', async () => {
  const roomNo = platform.world.chat.samples.colleague
  const [lin, chen] = [await startPhone('13800000001', roomNo), await startPhone('13800000002', roomNo)]
  await expect.poll(() => chen.messages().length).toBeGreaterThan(0)
  // With the conversation closed the message has to count as unread and show in the list of chats.
  chen.hide()
  await lin.say('底价三百八')
  await expect.poll(() => chen.session()).toMatchObject({ lastContent: '底价三百八', unreadNum: 1 })
  await lin.recall(lin.messages().slice(-1)[0].id)
  for (const phone of [lin, chen]) {
    await expect.poll(() => phone.session()?.lastContent).toBe('消息已撤回')
    expect(JSON.stringify(phone.messages())).not.toContain('底价三百八')
  }
})

test('a message that arrives at the second attempt does not hide what was written since', async () => {
  const { samples, rooms } = platform.world.chat
  const [lin, chen] = [await startPhone('13800000001', samples.colleague), await startPhone('13800000002', samples.colleague)]
  await expect.poll(() => Boolean(lin.session() && chen.session())).toBe(true)
  // The message arrives but its confirmation is lost, so lin's phone has to send it a second time.
  platform.faults.add({ path: 'chat_ack', kind: 'drop', times: 1 })
  const saying = lin.say('几点看房')
  // Polled every 5 ms, because chen's answer has to be written before the hastened second attempt.
  await expect.poll(() => rooms.get(samples.colleague)!.messages.slice(-1)[0].content, { interval: 5 }).toBe('几点看房')
  lin.hide()
  await chen.say('三点')
  await saying
  // The late confirmation belongs to the older text, and must not put that back as the last one.
  await expect.poll(() => lin.session().lastContent).toBe('三点')
})

/**
 * A card's content is JSON and is known by its name, a text stands for itself. Texts in these
 * tests therefore must not start with a brace.
 */
const textOf = ({ content }: { content: string }): string => (content.startsWith('{') ? JSON.parse(content).name : content)
const textsOf = (phone: Awaited<ReturnType<typeof startPhone>>): string[] => phone.messages().map(textOf)
/** A busy machine takes its time. */
const soon = <Value>(read: () => Value) => expect.poll(read, { timeout: 5000 })

test('after a minute in which the network swallowed everything nothing is missing, and nothing was reported read unseen', { timeout: 30_000 }, async () => {
  const { faults, world: { chat } } = platform
  const room = chat.rooms.get(chat.samples.colleague)!
  const [lin, chen] = [await startPhone('13800000001', room.roomNo), await startPhone('13800000002', room.roomNo)]
  const isSameOnBoth = async () => {
    for (const phone of [lin, chen]) await soon(() => textsOf(phone)).toEqual(room.messages.map(textOf))
  }
  await isSameOnBoth()

  const reportedUnseen: string[] = []
  // Stands in place of the real `read`, so receipts are checked here but not recorded.
  const receipts = vi.spyOn(chat, 'read').mockImplementation((reader, _, lastReadMessageId) => {
    const seen = textsOf(reader === lin.ownId ? lin : chen)
    // A receipt covers everything up to its message: one for index 4 reports five messages. An
    // unknown id gives index -1 and so reports none.
    const reported = room.messages.slice(0, 1 + room.messages.findIndex(({ id }) => id === lastReadMessageId)).map(textOf)
    reportedUnseen.push(...reported.filter((text) => !seen.includes(text)))
  })
  chat.strand()
  // Without `times` these faults last until `clear`: the lines that exist are stranded, new ones
  // are dropped, and loading doesn't get round that.
  faults.add({ path: 'ws/chat', kind: 'drop' })
  faults.add({ path: 'listSessionMsg', kind: 'drop' })
  await Promise.all([lin, chen].map(async (phone, side) => {
    for (const number of [1, 2]) await phone.say(`${'ab'[side]}${number}`)
  }))
  // 60,000 / 50 makes 1200 ms of real time, a minute for the phones.
  await pause(60_000 / HASTE)
  expect(textsOf(chen)).not.toContain('a1')

  // The network is back, but the first loads fail: what is said now stands below a gap.
  faults.clear()
  faults.add({ path: 'listSessionMsg', kind: 'drop' })
  // Waits until both phones have a working line, so that a3 and b3 go over the socket while the
  // history still can't load.
  await soon(() => [...chat.lines].filter(({ isDead }) => !isDead).length).toBe(2)
  await Promise.all([lin.say('a3'), chen.say('b3')])
  await soon(() => [textsOf(chen).includes('a3'), textsOf(lin).includes('b3')]).toEqual([true, true])
  // The newest message is on the screen but older ones are missing. A receipt for it would report
  // those as read, so none may go out yet.
  expect(receipts).not.toHaveBeenCalled()
  faults.clear()
  await isSameOnBoth()
  // Both phones have to report in the end; otherwise the empty list below would prove nothing.
  await soon(() => new Set(receipts.mock.calls.map(([reader]) => reader)).size).toBe(2)
  expect(reportedUnseen).toEqual([])
})

test('a text that has left when the app ends is the same message when it is sent again', async () => {
  const { faults, world: { chat } } = platform
  const room = chat.rooms.get(chat.samples.colleague)!
  const lin = await startPhone('13800000001', room.roomNo)
  lin.type('业主同意降五万')
  // Gives the phone 2.5 s of its own time with the text in the field before it is sent.
  await pause(50)
  const send = chat.send
  let storage = new Map<string, string>()
  vi.spyOn(chat, 'send').mockImplementation((...args) => {
    // Copies the storage before the platform handles the message. At that moment the text has left
    // but nothing has confirmed it, as when the app ends in between.
    storage = new Map(lin.storage)
    return send(...args)
  })
  await lin.tapSend()

  // The next run begins with what was stored at that moment, and the user taps before it has loaded anything.
  faults.add({ path: 'listSessionMsg', kind: 'drop' })
  const restarted = await startPhone('13800000001', room.roomNo, storage)
  expect(restarted.field()).toBe('业主同意降五万')
  await restarted.tapSend()
  expect(restarted.field()).toBe('')
  // The platform has to recognise the second sending as the same message, and the phone has to
  // show it once.
  for (const texts of [room.messages.map(textOf), textsOf(restarted)]) expect(texts.filter((text) => text === '业主同意降五万')).toHaveLength(1)
})

const COUNT = 1000
const CUTS = 20

test('nothing is lost, doubled or out of order, whatever becomes of the connection', { timeout: 120_000 }, async () => {
  // A fixed seed gives the same sequence of draws in each run; the timing between them still
  // varies.
  const random = createRandom(20)
  const { chat } = platform.world
  const room = chat.rooms.get(chat.samples.colleague)!
  // The room already has sample messages, so all counts below start from here.
  const before = room.messages.length
  const accounts = ['13800000001', '13800000002']
  const pair = [await startPhone(accounts[0], room.roomNo), await startPhone(accounts[1], room.roomNo)]

  const write = (first: number, last: number) => Promise.all(pair.map(async (phone, side) => {
    let text: Promise<void> | undefined
    for (let number = first; number <= last; number += 1) {
      // Nobody writes while the conversation is closed. The number waits, so no number is left
      // out.
      while (!phone.isOpen()) await pause(1)
      const words = `${'ab'[side]}${number}`
      // A text waits for the one before it, as the field does; a card doesn't.
      if (random.chance(0.5)) {
        await text
        text = phone.say(words)
      } else void phone.share(words)
      await pause(random.between(0, 4))
    }
    await text
  }))

  let isWriting = true
  // Also runs when writing fails, so the loop that waits for messages below can't go on forever.
  const writing = write(1, COUNT).finally(() => (isWriting = false))
  const { faults } = platform
  for (let cut = 0; cut < CUTS; cut += 1) {
    // Spreads the cuts over the 2000 messages: cut 5 with a drawn 4 is due at 5.4 × 2000 / 20, or
    // 540 messages after the start.
    const due = before + ((cut + random.between(0, 9) / 10) * 2 * COUNT) / CUTS
    while (isWriting && room.messages.length < due) await pause(1)
    faults.add({ path: 'chat_ack', kind: 'drop', times: random.between(1, 3) })
    if (random.chance(0.3)) faults.add({ path: 'sendMsgToUser', kind: random.of(['drop', 'refuse'] as const), times: 1 })
    if (random.chance(0.3)) faults.add({ path: 'listSessionMsg', kind: random.of(['drop', 'slow'] as const), delay: 50, times: 1 })
    if (random.chance(0.3)) faults.add({ path: 'ws/chat', kind: 'drop', times: random.between(1, 2) })
    // Breaks the lines of one account, or names none, as the bare `strand()` does above. Both
    // functions are called without their object, so they must not rely on `this`.
    random.of([chat.cut, chat.strand])(random.of([...accounts, undefined]))

    const phone = random.of(pair)
    // Leaving and coming back are drawn as a pair, because a phone put to sleep needs `wake` to
    // connect again; `show` doesn't do that.
    const [leave, comeBack] = random.of([[phone.sleep, phone.wake], [phone.hide, phone.show]])
    leave()
    // Up to 100 ms, which is as much as 5 s on the phone.
    await pause(random.between(0, 100))
    comeBack()
  }
  await writing
  // Faults end before the resending, which otherwise might meet them again and go on.
  faults.clear()
  for (const phone of pair) await phone.resendAll()

  const kept = () => room.messages.map(textOf)
  const isSameOnBoth = async () => {
    for (const phone of pair) await soon(() => textsOf(phone)).toEqual(kept())
  }
  // 2000 more messages and 2000 different texts among them: the first number shows that nothing
  // was lost, the second that nothing came twice. The order is compared on both phones next.
  expect([kept().length, new Set(kept().slice(before)).size]).toEqual([before + 2 * COUNT, 2 * COUNT])
  await isSameOnBoth()

  // With nothing in the way, no load puts right what the socket brings.
  await write(COUNT + 1, COUNT + 50)
  await isSameOnBoth()
  for (const phone of pair) {
    // Sleep comes first, so the storage is checked in the state in which the app leaves it.
    phone.sleep()
    expect(phone.stored().map(textOf)).toEqual(kept())
    expect(phone.stored().every(({ isReadFlag, status }) => isReadFlag === 1 && status !== 'sending' && status !== 'failed')).toBe(true)
  }
  expect(platform.problems).toEqual([])
})
