/*
 * Upgrades a phone's request to a websocket, checks who is calling, and registers the connection
 * with the chat as a line. A frame that arrives goes through answer, which looks up its type, asks
 * faults before and after the handler and hands back an acknowledgement. Refusals travel back to
 * the phone, while unexpected errors end up in problems and on the console.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify'
import { type Input, PREFIX, Refusal, tokenOf } from './api'
import type { Faults } from './faults'
import type { World } from './world'
import type { Line } from './world/chat'

const PATH = '/api/ws/chat'
/** The number by which the app names itself on this road. */
const CLIENT = '100001'

/** The socket over which phones chat. It answers the same switches as the endpoints: see the README. */
export function chatSocket(app: FastifyInstance, { organisation, chat }: World, faults: Faults, problems: string[]): void {
  const personOf = (request: FastifyRequest) => {
    const session = organisation.session(tokenOf(request))
    const member = session && organisation.memberOf(session)
    return member && { session, companyUserId: member.id }
  }

  /** What a frame is answered with. Each refuses by throwing. */
  const answers: Record<string, (frame: Input, line: Line) => object> = {
    heartbeat: () => ({ type: 'heartbeat_response' }),
    chat_send: (frame, line) => ({ type: 'chat_ack', success: true, message: chat.send(line.companyUserId, frame, line) }),
    message_read: ({ roomNo, lastReadMessageId }, { companyUserId }) => {
      chat.read(companyUserId, roomNo, lastReadMessageId)
      return { type: 'message_read_ack', success: true }
    },
    message_recall: ({ roomNo, messageId }, line) => {
      chat.recall(line.companyUserId, roomNo, messageId, line)
      return { type: 'message_recall_ack', success: true }
    },
  }
  const acknowledgements: Record<string, string> = { chat_send: 'chat_ack', message_read: 'message_read_ack', message_recall: 'message_recall_ack' }

  async function answer(frame: Input, line: Line): Promise<object | undefined> {
    const { type, requestId, clientMsgId } = frame
    // Own keys only, so that a type such as toString is not taken for a handler.
    if (!Object.hasOwn(answers, type)) throw new Error('unknown frame')
    const refuse = (message: string) => ({ type: acknowledgements[type], requestId, clientMsgId, success: false, message })
    const fault = await faults.meet(`${PATH}/${type}`)
    if (fault === 'drop') return undefined
    // A fault whose body is plain text, like that of kind error, has no msg and gets the general
    // text instead.
    if (fault) return refuse(String(Object(fault.body).msg ?? '系统内部错误'))
    try {
      const reply = answers[type](frame, line)
      // Asked after the handler has run: dropping chat_ack loses the acknowledgement of a message
      // already sent, whereas dropping chat_send above stops it before anything happens.
      return (await faults.meet(`${PATH}/${acknowledgements[type]}`)) === 'drop' ? undefined : { ...reply, requestId, clientMsgId }
    } catch (error) {
      if (error instanceof Refusal) return refuse(error.message)
      throw error
    }
  }

  app.route({
    method: 'GET',
    url: PREFIX + PATH,
    websocket: true,
    preValidation: async (request, reply) => {
      // A slow fault has merely waited by now and yields undefined; the other kinds, drop
      // included, turn into a 503.
      const isRefused = Boolean(await faults.meet(PATH))
      const isKnown = personOf(request) && (request.query as Input).cid === CLIENT
      if (isRefused || !isKnown) await reply.status(isRefused ? 503 : 401).send('')
    },
    handler: (socket, request) => {
      const person = personOf(request)
      if (!person) return socket.terminate()
      // A line that is dead swallows frames both ways: here on the way out, in the message handler
      // on the way in.
      const line: Line = { ...person, send: (frame) => line.isDead || socket.send(JSON.stringify(frame)), cut: () => socket.terminate() }
      chat.lines.add(line)
      socket.on('close', () => chat.lines.delete(line))
      socket.on('message', async (data) => {
        if (line.isDead) return
        // A session can end while its socket stays open, so it is looked up again for each frame;
        // 1008 is the close code for a policy violation.
        if (!organisation.session(person.session.token)) return socket.close(1008)
        try {
          const reply = await answer(JSON.parse(String(data)), line)
          if (reply) line.send(reply)
        } catch (error) {
          problems.push(`${PATH} ${data}: ${error}`)
          console.error(`${PATH} ${data}:`, error)
        }
      })
      line.send({ type: 'connect' })
    },
  })
}
