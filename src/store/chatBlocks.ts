/*
 * Cuts a room's messages into runs of at most 100, so that a change is recorded by the runs it
 * touches. changedBlocks compares two states of a room and yields the blocks that differ;
 * withBlocks lays such blocks over recorded rooms, a later one of the same position winning, and
 * joins them again.
 */
import type { ChatMessage } from '@/api/message'

/** By room number, oldest first. */
export type Rooms = Record<string, ChatMessage[]>

/** Neighbouring messages of a room that are stored together: one more message never writes a whole long history. */
export interface Block {
  roomNo: string
  position: number
  messages: ChatMessage[]
}

const LENGTH = 100

const blocksOf = (messages: readonly ChatMessage[]): ChatMessage[][] =>
  Array.from({ length: Math.ceil(messages.length / LENGTH) }, (_, position) => messages.slice(position * LENGTH, (position + 1) * LENGTH))

/**
 * Compares by identity: a message changed in place would count as the same, and its block would
 * not be yielded.
 */
const isSame = (one: readonly ChatMessage[], other: readonly ChatMessage[]): boolean =>
  one.length === other.length && one.every((message, index) => message === other[index])

/** An empty one where the room has become shorter. */
export function changedBlocks(roomNo: string, before: readonly ChatMessage[], after: readonly ChatMessage[]): Block[] {
  const [old, blocks] = [blocksOf(before), blocksOf(after)]
  // Walks the longer list: when 250 messages become 200, position 2 comes out empty and so clears
  // the old tail.
  return (old.length > blocks.length ? old : blocks)
    .map((_, position) => ({ roomNo, position, messages: blocks[position] ?? [] }))
    .filter(({ position, messages }) => !isSame(messages, old[position] ?? []))
}

export function withRoom(rooms: Rooms, roomNo: string, messages: ChatMessage[]): Rooms {
  const changed = { ...rooms, [roomNo]: messages }
  if (!messages.length) delete changed[roomNo]
  return changed
}

export function withBlocks(rooms: Rooms, changed: readonly Block[]): Rooms {
  const changedRooms: Record<string, ChatMessage[][]> = {}
  for (const { roomNo, position, messages } of changed) {
    changedRooms[roomNo] ??= blocksOf(rooms[roomNo] ?? [])
    changedRooms[roomNo][position] = messages
  }
  return Object.entries(changedRooms).reduce((all, [roomNo, blocks]) => withRoom(all, roomNo, blocks.flat()), rooms)
}
