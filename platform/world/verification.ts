import { randomInt, randomUUID } from 'node:crypto'
import { Refusal } from '../api'
import { nextId } from '../records'
import { drawPuzzle, PUZZLE } from './puzzle'

interface Puzzle {
  id: string
  /** Where the left edge of the piece belongs, in the picture's own pixels. */
  x: number
}

export interface Sms {
  phone: string
  code: string
  purpose: string
  /** Milliseconds; a test sets it to 0 to let the code expire. */
  expires: number
}

const TOLERANCE = 5
const LIFETIME = 5 * 60_000

/** The picture puzzle that comes before every SMS, and the codes sent. */
export function createVerification() {
  const puzzles: Puzzle[] = []
  const messages: Sms[] = []

  const verification = {
    /** The puzzles that nobody has answered yet, newest last: tests read the answer here. */
    puzzles,
    /** The proofs that a puzzle was solved, with the time when each expires. A test takes them away. */
    proofs: new Map<string, number>(),
    /** The codes that are still good for something, newest last: tests and the console read them here. */
    messages,
    /** The platform's console listens here. */
    onSms: (_message: Sms): void => undefined,

    /** A picture with a gap, and the piece that slides into it from the left. */
    newPuzzle() {
      const puzzle = { id: nextId(), x: randomInt(90, PUZZLE.width - PUZZLE.piece - 8) }
      const pieceTop = randomInt(20, PUZZLE.height - PUZZLE.piece - 8)
      puzzles.push(puzzle)
      const { width, height, piece: pieceWidth } = PUZZLE
      return { id: puzzle.id, width, height, pieceWidth, pieceTop, ...drawPuzzle(randomInt(1000) / 10, puzzle.x, pieceTop) }
    },
    /** One answer a puzzle. A right one gives the proof for one SMS. */
    answerPuzzle(id: unknown, x: unknown): string {
      const index = puzzles.findIndex((each) => each.id === String(id))
      const [puzzle] = index < 0 ? [] : puzzles.splice(index, 1)
      if (!puzzle || !(Math.abs(puzzle.x - Number(x)) <= TOLERANCE)) throw new Refusal('验证失败，请重试')
      const proof = randomUUID()
      verification.proofs.set(proof, Date.now() + LIFETIME)
      return proof
    },

    /** Uses up a proof, good or not. */
    takeProof(captcha: { captchaVerification?: string } | undefined) {
      const proof = String(captcha?.captchaVerification ?? '')
      const expires = verification.proofs.get(proof) ?? 0
      verification.proofs.delete(proof)
      if (expires < Date.now()) throw new Refusal('图形验证已失效，请重新验证')
    },
    /** A new code takes the place of an older one for the same purpose. */
    send(phone: string, purpose: string) {
      const older = messages.findIndex((each) => each.phone === phone && each.purpose === purpose)
      if (older >= 0) messages.splice(older, 1)
      const message = { phone, purpose, code: String(randomInt(100_000, 1_000_000)), expires: Date.now() + LIFETIME }
      messages.push(message)
      verification.onSms(message)
    },
    check(phone: unknown, purpose: string, code: unknown) {
      const message = messages.find((each) => each.phone === String(phone) && each.purpose === purpose)
      if (!message || message.code !== String(code)) throw new Refusal('验证码错误')
      if (message.expires < Date.now()) throw new Refusal('验证码已过期，请重新获取')
      return message
    },
    /** Checks a code that is good only once. */
    use(phone: unknown, purpose: string, code: unknown) {
      messages.splice(messages.indexOf(verification.check(phone, purpose, code)), 1)
    },
    /** The code last sent to a phone. */
    codeFor: (phone: string) => messages.filter((each) => each.phone === phone).at(-1)?.code,
  }
  return verification
}
