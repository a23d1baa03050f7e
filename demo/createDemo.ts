import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { getPath } from 'hono/utils/url'
import { type Call, recordCall } from './server/calls.ts'
import { answerWith, type Faults, takeFault } from './server/faults.ts'
import { levers } from './server/levers.ts'
import { pages } from './app/pages/pages.ts'
import { images, pictures } from './world/pictures/pictures.ts'
import { addresses } from './account/addresses/services.ts'
import { advertising } from './home/advertising/services.ts'
import { common } from './account/codeServices.ts'
import { discovery } from './home/lists/services.ts'
import { login } from './account/loginServices.ts'
import { memberCards } from './membership/services.ts'
import { operator } from './app/operator.ts'
import { orderingTogether } from './group/services.ts'
import { places } from './account/addresses/placeServices.ts'
import { reports } from './app/reports.ts'
import { restaurants } from './restaurant/services.ts'
import { users } from './account/userServices.ts'
import { createSockets } from './server/sockets.ts'
import { createWorld } from './world/world.ts'

interface Options {
  /** The time at which the world starts; the real one where none is given. */
  now?: string | number
  /** Sockets that outlive this world. */
  sockets?: ReturnType<typeof createSockets>
  /** Where it tells people what a phone would: one-time codes. */
  log?: (line: string) => void
}

export type Demo = ReturnType<typeof createDemo>

/** The operator's services over a world of their own. `fetch` answers in the same process, without a port. */
export function createDemo({ now, sockets = createSockets(), log = () => {} }: Options = {}) {
  const world = createWorld(now)
  const faults: Faults = new Map()
  const calls: Call[] = []

  function restart() {
    Object.assign(world, createWorld(now))
    faults.clear()
    calls.length = 0
  }

  // The app writes two slashes in some paths.
  const app = new Hono({ getPath: (request) => getPath(request).replaceAll('//', '/') })
    .use(compress())
    .route('/pictures/', pictures)
    .route('/images/', images)
    .route('/', pages)
    .route('/', places)
    .route('/', discovery(world))
    .route('/', reports(world))
    .route('/', advertising(world))
    .route('/qorlogin/', login(world))
    .route('/qorcommon/api/', common(world, log))
    .route('/divudodu/wxapi/', users(world))
    .route('/divudodu/wxapi/', addresses(world))
    .route('/divudodu/wxapi/', operator(world))
    .route('/vavavuredirer/wxapi/', restaurants(world))
    .route('/divudodu/', orderingTogether(world))
    .route('/zazoverevezur/', memberCards(world))
  const services = app.routes.filter(({ method }) => method !== 'ALL').map(({ path }) => path)
  app.get('/demo', (c) => c.redirect('/demo/')).route('/demo/', levers({ world, faults, calls, sockets, services, restart }))
  app.notFound((c) => c.json({ error: `Nothing answers at ${c.req.path}` }, 404))
  app.onError((error, c) => {
    console.error(error)
    return c.json({ error: error.message }, 500)
  })

  async function answer(request: Request) {
    const path = new URL(request.url).pathname
    if (/^\/demo(\/|$)/.test(path)) return app.fetch(request)
    const call = isPicture(path) ? undefined : await recordCall(calls, request, world.clock.now())
    const fault = takeFault(faults, path)
    const asUsual = async () => app.fetch(request)
    const response = await (fault ? answerWith(fault, asUsual) : asUsual())
    if (call) call.status = response.status
    return response
  }

  async function fetch(input: Request | URL | string, init?: RequestInit) {
    const request = input instanceof Request && !init ? input : new Request(absolute(input), init)
    request.signal.throwIfAborted()
    underway.add(request)
    return Promise.race([answer(request), abortOf(request.signal)]).finally(() => underway.delete(request))
  }

  return { fetch, world, faults, calls, sockets, restart }
}

/** Nothing else holds a request that waits for ever, and its abort signal would be lost with it. */
const underway = new Set<Request>()

const absolute = (input: Request | URL | string) =>
  input instanceof Request ? input : new URL(input, 'http://localhost/')

const isPicture = (path: string) => /^\/(pictures|images)\//.test(path)

const abortOf = (signal: AbortSignal) =>
  new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason))
  })
