import { once } from 'node:events'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { nodeListener } from './node.ts'

/** Listens at a port, or at the next free one where it is taken. Gives the port. */
export async function listen(server: Server, port = 0): Promise<number> {
  try {
    await once(server.listen(port), 'listening')
    return (server.address() as AddressInfo).port
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error
    return listen(server, port + 1)
  }
}

/** The bank has a port of its own, and so another origin: inside the app its pages are strangers. Gives the port. */
export const openBank = (fetch: Parameters<typeof nodeListener>[0], port?: number) =>
  listen(createServer(nodeListener(fetch)).unref(), port)
