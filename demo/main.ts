/*
 * Starts the demo's app server and then its bank, which is asked for the port after the app's.
 */
import { createDemo } from './createDemo.ts'
import { createAppServer } from './server/appServer.ts'
import { listen, openBank } from './server/listen.ts'

const demo = createDemo({ isLive: true, log: console.log })
/**
 * Without PORT this is NaN, which is falsy like 0, so 5180 is used and another port is accepted,
 * too.
 */
const requestedPort = Number(process.env.PORT)
const port = await listen(createAppServer(demo), requestedPort || 5180)
if (requestedPort && port !== requestedPort) {
  console.error(`Port ${requestedPort} is taken.`)
  process.exit(1)
}
demo.world.bankPort = await openBank(demo.fetch, port + 1)
const origin = `http://localhost:${port}`
console.log(`The app: ${origin}/customer/  (levers of its demo services: ${origin}/demo/)`)
