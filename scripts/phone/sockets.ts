import { WebSocket } from 'ws'

interface Call {
  id: string
  url: string
  header?: Record<string, string>
  data: string
  code?: number
  reason?: string
}

type Listener = (event: object) => void

/** The native module by which the framework opens web sockets. */
export function createSockets(origin: string) {
  const sockets = new Map<string, WebSocket>()
  const heard: Record<string, Listener> = {}
  const listeners = ['onopen', 'onmessage', 'onerror', 'onclose'].map((name) => [name, (listener: Listener) => void (heard[name] = listener)])

  return {
    module: {
      ...Object.fromEntries(listeners),
      WebSocket({ id, url, header }: Call) {
        const socket = new WebSocket(new URL(url, origin.replace('http', 'ws')), { headers: header })
        sockets.set(id, socket)
        socket.on('open', () => heard.onopen({ id }))
        socket.on('message', (data) => heard.onmessage({ id, data: String(data) }))
        socket.on('error', (error) => heard.onerror({ id, data: String(error) }))
        socket.on('close', (code, reason) => heard.onclose({ id, code, reason: String(reason) }))
      },
      send: ({ id, data }: Call) => sockets.get(id)?.send(data),
      close: ({ id, code, reason }: Call) => sockets.get(id)?.close(code, reason),
    },
    cut: () => sockets.forEach((socket) => socket.terminate()),
  }
}
