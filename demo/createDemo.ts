/*
 * Joins the subsystems into one Hono server and wraps it in a `fetch` that records calls, plays
 * faults and obeys abort signals. The subsystems share a single `world` object, which `restart`
 * refills in place, so routes built from it once keep working after a restart. A request goes from
 * `fetch` to `answer`, which hands `/demo` paths straight to the server and takes others past the
 * call list and the faults first. The first `restart` has to come before the routes are built,
 * since it gives the world its clock and random numbers.
 */
import { randomInt } from 'node:crypto'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { getPath } from 'hono/utils/url'
import { account } from './account/index.ts'
import { app } from './app/index.ts'
import { booking } from './booking/index.ts'
import { campaigns } from './campaigns/index.ts'
import { checkout } from './checkout/index.ts'
import { pay } from './checkout/pay/index.ts'
import { group } from './group/index.ts'
import { home } from './home/index.ts'
import { mall } from './mall/index.ts'
import { membership } from './membership/index.ts'
import { invitations } from './membership/invite/index.ts'
import { memberLevels } from './membership/levels/index.ts'
import { orders } from './orders/index.ts'
import { pastOrders } from './orders/seed/index.ts'
import { restaurant } from './restaurant/index.ts'
import { refusal } from './server/answer.ts'
import { type Call, recordCall } from './server/calls.ts'
import { answerWith, type Faults, takeFault } from './server/faults.ts'
import { leverServices } from './server/levers.ts'
import { Refusal } from './server/refusal.ts'
import { answerRepeated, type FirstAnswers } from './server/repeated.ts'
import { textFor } from './server/request.ts'
import { createSockets } from './server/sockets.ts'
import type { Subsystem } from './server/subsystem.ts'
import { wallet } from './wallet/index.ts'
import { atLunch } from './world/catalogue/known.ts'
import { createClock } from './world/clock.ts'
import { city } from './world/index.ts'
import { randomFrom } from './world/pictures/random.ts'
import type { World } from './world/world.ts'

/** The folders. Each can use the data of those before it. */
export const subsystems: Subsystem[] = [
  city,
  app,
  account,
  restaurant,
  home,
  pay,
  checkout,
  orders,
  group,
  mall,
  membership,
  booking,
  campaigns,
  wallet,
  memberLevels,
  invitations,
  pastOrders,
]

interface Options {
  /** For people: it has today's time, and its orders and codes get other numbers after each start. */
  isLive?: true
  /** The time when the world starts, if it isn't live. */
  now?: string | number
  /** Sockets that stay connected when the world is replaced. */
  sockets?: ReturnType<typeof createSockets>
  /** Prints what a phone would show, such as one-time codes. */
  log?: (line: string) => void
}

export type Demo = ReturnType<typeof createDemo>

/** The operator's services with a world of their own. `fetch` answers in the same process, without a port. */
export function createDemo({ isLive, now = atLunch, sockets = createSockets(), log = () => {} }: Options = {}) {
  // The cast hides that `clock` and `random` are still missing. Nothing may read them until
  // `restart` has run.
  const world = { sockets, log } as World
  const faults: Faults = new Map()
  const calls: Call[] = []
  const firstAnswers: FirstAnswers = new Map()

  function restart() {
    world.clock?.stop()
    world.clock = createClock(isLive ? undefined : now)
    world.random = isLive ? randomInt : randomFrom('demo').whole
    // Goes by the order of the list, with the clock and random numbers already in place, so a
    // folder can build on what earlier ones have begun.
    for (const { begin } of subsystems) begin?.(world)
    faults.clear()
    // Emptied rather than replaced, as the levers and the caller of `createDemo` hold this same
    // array.
    calls.length = 0
    firstAnswers.clear()
  }
  restart()

  // The app writes two slashes in some paths.
  const server = new Hono({ getPath: (request) => getPath(request).replaceAll('//', '/') })
  // Hono runs handlers in the order of registration, so these two must come before the routes to
  // apply to them.
  server.use(compress()).use(answerRepeated(world, firstAnswers))
  for (const { services, pictures } of subsystems) {
    if (services) server.route('/', services(world))
    if (pictures) server.route('/pictures/', pictures).route('/images/', pictures)
  }
  // Middleware is listed with the method "ALL" and is left out. Reading the routes before the
  // levers are added keeps the levers out as well.
  const services = server.routes.filter(({ method }) => method !== 'ALL').map(({ path }) => path)
  const levers = subsystems.flatMap(({ levers }) => levers ?? [])
  server.get('/demo', (c) => c.redirect('/demo/'))
  server.route('/demo/', leverServices({ world, faults, calls, levers, services, restart }))
  server.notFound((c) => c.json({ error: `Nothing answers at ${c.req.path}` }, 404))
  server.onError((error, c) => {
    // A refusal is an ordinary answer with status 200. Any other error is printed and becomes a
    // 500.
    if (error instanceof Refusal) return c.json({ ...refusal(textFor(c, error.why)), data: error.details })
    console.error(error)
    return c.json({ error: error.message }, 500)
  })

  async function answer(request: Request) {
    const path = new URL(request.url).pathname
    // Matches `/demo` and `/demo/clock` but not `/demography`. Faults can't hit the levers, so
    // they can still be used to clear one.
    if (/^\/demo(\/|$)/.test(path)) return server.fetch(request)
    // Recorded before the fault is played, so that calls which are dropped or never answered are
    // listed too. Pictures aren't listed, though faults can hit them.
    const call = isPicture(path) ? undefined : await recordCall(calls, request, world.clock.now())
    const fault = takeFault(faults, path)
    const asUsual = async () => server.fetch(request)
    const response = await (fault ? answerWith(fault, asUsual) : asUsual())
    if (!call) return response
    call.status = response.status
    // The phone should see the world's time, which the levers can move, and not that of the
    // machine.
    response.headers.set('date', new Date(world.clock.now()).toUTCString())
    return response
  }

  async function fetch(input: Request | URL | string, init?: RequestInit) {
    const request = input instanceof Request && !init ? input : new Request(absolute(input), init)
    // A signal that has been aborted already fires no further event, so `abortOf` would wait
    // forever.
    request.signal.throwIfAborted()
    underway.add(request)
    // Aborting only settles the caller's promise. The service may still finish its work, and its
    // answer is then ignored.
    return Promise.race([answer(request), abortOf(request.signal)]).finally(() => underway.delete(request))
  }

  return { fetch, world, faults, calls, sockets, restart }
}

/** Keeps requests that are never answered from being garbage-collected, since their abort signal would stop working. */
const underway = new Set<Request>()

/**
 * `Request` needs an absolute URL in Node. The host is arbitrary, since routes go by path alone.
 */
const absolute = (input: Request | URL | string) =>
  input instanceof Request ? input : new URL(input, 'http://localhost/')

const isPicture = (path: string) => /^\/(pictures|images)\//.test(path)

const abortOf = (signal: AbortSignal) =>
  new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason))
  })
