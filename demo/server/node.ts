import type { RequestListener, Server } from 'node:http'
import { getRequestListener } from '@hono/node-server'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { WebSocketServer } from 'ws'
import type { Sockets } from './sockets.ts'

/** Answers the requests of a Node server. If that fails, the connection is closed. */
export function nodeListener(fetch: (request: Request) => Response | Promise<Response>): RequestListener {
  const answer = async (request: Request, { outgoing }: { outgoing: { destroy: () => void } }) => {
    try {
      return await fetch(request)
    } catch {
      outgoing.destroy()
      return RESPONSE_ALREADY_SENT
    }
  }
  return getRequestListener(answer, { overrideGlobalObjects: false })
}

/** Connects phones to their user's socket. Other sockets, such as that of live reload, are left alone. */
export function attachSocket(server: Server, sockets: Sockets) {
  const phones = new WebSocketServer({ noServer: true })
  server.on('upgrade', (request, connection, head) => {
    const [, userId] = /^\/webSocket\/uid\/([^/]+)\/token\/[^/]+$/.exec(request.url ?? '') ?? []
    if (!userId) {
      if (server.listenerCount('upgrade') === 1) connection.destroy()
      return
    }
    phones.handleUpgrade(request, connection, head, (phone) => {
      phone.on('error', () => phone.terminate())
      phone.on(
        'close',
        sockets.connect(userId, (message) => phone.send(message)),
      )
    })
  })
}
