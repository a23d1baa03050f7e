/*
 * Puts the built app and the demo's services behind one Node server, where the path of a request
 * decides which of them answers, and attaches the demo's sockets to the same server.
 */
import { existsSync } from 'node:fs'
import { createServer } from 'node:http'
import { join } from 'node:path'
import type { Demo } from '../createDemo.ts'
import { builtApp } from './builtApp.ts'
import { isOfApp } from './isOfApp.ts'
import { attachSocket, nodeListener } from './node.ts'

const folder = join(import.meta.dirname, '../../dist')

/** Creates a server for the built app and the demo services. */
export function createAppServer(demo: Demo) {
  // Checked at the start, so that a missing build stops the server from being created.
  if (!existsSync(join(folder, 'index.html')))
    throw new Error('The app is not built yet: `npm run build:demo` does it.')
  const app = builtApp(folder)
  const server = createServer(
    nodeListener((request) => (isOfApp(new URL(request.url).pathname) ? app : demo).fetch(request)),
  )
  attachSocket(server, demo.sockets)
  return server
}
