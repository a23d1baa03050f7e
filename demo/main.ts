import { createDemo } from './createDemo.ts'
import { createAppServer } from './server/appServer.ts'
import { listen, openBank } from './server/listen.ts'

const demo = createDemo({ log: console.log })
const wanted = Number(process.env.PORT)
const port = await listen(createAppServer(demo), wanted || 5180)
if (wanted && port !== wanted) {
  console.error(`Port ${wanted} is taken.`)
  process.exit(1)
}
demo.world.bankPort = await openBank(demo.fetch, port + 1)
const origin = `http://localhost:${port}`
console.log(`The app: ${origin}/customer/  (levers of its demo services: ${origin}/demo/)`)
