/*
 * Holds the messages of all rooms in one shallow ref and keeps the stored record and the picture
 * files in step with it. Changes to a single room go through setRoom, which compares old and new,
 * drops picture files, replaces the rooms object and writes the changed blocks. Downloads end
 * later and come back through setRoom, so they read the room afresh. Messages are replaced, not
 * altered, since the block comparison goes by identity.
 */
import { shallowRef } from 'vue'
import type { ChatMessage } from '@/api/message'
import { type Block, changedBlocks, type Rooms, withBlocks, withRoom } from './chatBlocks'
import { keepPicture, removePicture } from './chatPictures'
import { isUnsent, mergeMessages, pictureOf } from './chatRecords'
import type { GatheredWrites } from './gatheredWrites'
import { recordInParts } from './recordInParts'

/** Of each room. */
const KEPT_PICTURES = 20

export interface RoomUpdate {
  roomNo: string
  messages: ChatMessage[]
  /** These are all messages that the platform lists for the room, in its order. */
  isWholeRoom?: boolean
}

/** What was being sent when the app was closed is not under way any more. */
function withoutUnderWay(rooms: Rooms): Rooms {
  const settled = (message: ChatMessage) => (message.status === 'sending' ? { ...message, status: 'failed' } : message)
  return Object.fromEntries(Object.entries(rooms).map(([roomNo, messages]) => [roomNo, messages.map(settled)]))
}

/** The messages half of the chat store. */
export function chatMessages(writes: GatheredWrites) {
  const storage = recordInParts<Rooms, Block>(writes, {
    key: 'sessionMessages',
    isSmall: (rooms) => Object.values(rooms).flat().length <= 300,
    withParts: withBlocks,
  })
  const sessionMessages = shallowRef(withoutUnderWay(storage.read()))

  const messagesOf = (roomNo: string | undefined): ChatMessage[] => sessionMessages.value[roomNo ?? ''] ?? []

  function setRoom(roomNo: string, messages: ChatMessage[]) {
    const before = messagesOf(roomNo)
    const changed = changedBlocks(roomNo, before, messages)
    // The same messages in the same order end here: the ref keeps its value and nothing is
    // written.
    if (!changed.length) return
    removeUnusedPictures(before, messages)
    sessionMessages.value = withRoom(sessionMessages.value, roomNo, messages)
    // Comes after the ref has its new value, because each write is handed the whole rooms object
    // along with its block.
    changed.forEach((block) => storage.write(sessionMessages.value, `${roomNo} ${block.position}`, block))
  }

  function storeSessionMessages({ roomNo, messages, isWholeRoom }: RoomUpdate) {
    setRoom(roomNo, mergeMessages(messagesOf(roomNo), messages, isWholeRoom))
    // A browser keeps pictures by itself.
    // #ifndef H5
    keepPictures(roomNo)
    // #endif
  }

  function markRoomAsRead(roomNo: string) {
    // Messages already read keep their identity, so only blocks with a message newly marked are
    // written.
    setRoom(roomNo, messagesOf(roomNo).map((message) => (message.isReadFlag === 1 ? message : { ...message, isReadFlag: 1 })))
  }

  function removeSessionMessagesByRoomNo(roomNo: string) {
    if (sessionMessages.value[roomNo]) setRoom(roomNo, [])
    else console.log(`未找到 roomNo: ${roomNo} 的聊天内容`)
  }

  function removeSessionMessages(isKept: (message: ChatMessage) => boolean = () => false) {
    const rooms = Object.entries(sessionMessages.value).map(([roomNo, messages]) => ({ roomNo, messages, kept: messages.filter(isKept) }))
    // Emptying comes first: setRoom then finds no messages before, so the kept ones count as
    // changed and are written again after the removal. For the same reason it can't see which
    // pictures go, and the loop compares them itself.
    sessionMessages.value = {}
    storage.remove()
    for (const { roomNo, messages, kept } of rooms) {
      removeUnusedPictures(messages, kept)
      setRoom(roomNo, kept)
    }
  }

  function keepPictures(roomNo: string) {
    // Asked anew at each call, since a download takes time: meanwhile a message may be replaced,
    // removed or pushed out of the last 20. Several messages with one url all get the copy.
    const uncached = (url: string) => recentPictures(messagesOf(roomNo)).filter((each) => uncachedPicture(each) === url)
    for (const message of recentPictures(messagesOf(roomNo))) {
      const url = uncachedPicture(message)
      if (!url) continue
      keepPicture(url, () => uncached(url).length > 0, (imgCache) => {
        const shown = new Set(uncached(url))
        setRoom(roomNo, messagesOf(roomNo).map((each) => (shown.has(each) ? withCopy(each, imgCache) : each)))
      })
    }
  }

  /** Thousands of files may go at once: not while somebody is looking. */
  function releaseOldPictures() {
    for (const [roomNo, messages] of Object.entries(sessionMessages.value)) {
      const recent = new Set(recentPictures(messages))
      // Of 25 delivered pictures with copies, the first 5 lose theirs, and setRoom then releases
      // the files. An unsent picture doesn't count as old, so its copy stays.
      const isOld = (message: ChatMessage) => isDeliveredPicture(message) && !uncachedPicture(message) && !recent.has(message)
      setRoom(roomNo, messages.map((each) => (isOld(each) ? withCopy(each, undefined) : each)))
    }
  }

  return {
    sessionMessages, messagesOf, storeSessionMessages, markRoomAsRead, removeSessionMessagesByRoomNo, removeSessionMessages, releaseOldPictures,
    writeWholeRecord: () => storage.writeWhole(sessionMessages.value),
  }
}

const isDeliveredPicture = (message: ChatMessage): boolean => Boolean(pictureOf(message)?.fileUrl) && !isUnsent(message)

/** Those that show without a network: the phone keeps copies of them. */
const recentPictures = (messages: readonly ChatMessage[]): ChatMessage[] => messages.filter(isDeliveredPicture).slice(-KEPT_PICTURES)

const withCopy = (message: ChatMessage, imgCache: string | undefined): ChatMessage =>
  ({ ...message, contentDecode: { ...pictureOf(message), imgCache } })

function uncachedPicture(message: ChatMessage): string | undefined {
  const picture = pictureOf(message)
  return picture?.imgCache ? undefined : picture?.fileUrl
}

function removeUnusedPictures(before: ChatMessage[], after: ChatMessage[]) {
  // Compared by path, not by message: a file stays when the object that replaced its message still
  // names it.
  const used = new Set(after.map((message) => pictureOf(message)?.imgCache))
  for (const message of before) {
    const file = pictureOf(message)?.imgCache
    if (file && !used.has(file)) removePicture(file)
  }
}
