import { writtenTime } from '../../world/calendar.ts'
import { MINUTE } from '../../world/clock.ts'
import { update } from '../../world/update.ts'
import type { World } from '../../world/world.ts'
import { eatersOf, isUnderWay, type Meal, type UnderWay } from '../orders.ts'
import { riderOf } from './rider.ts'
import { minutesOf, stagesOf } from './stages.ts'

/** Starts a stage of an order. Its moment may be in the past, where nobody has looked since. */
function enter(world: World, order: Meal, index: number, at: number) {
  const { countryCode, due = 0, record } = order
  const [stage, ...next] = stagesOf(record).slice(index)
  const { minutes, canCancel = 'N', ...status } = stage!
  update(record, { ...status, canCancel, ...(status.orderStatus >= 6 && riderOf(order)) })
  // An order that nobody has started with waits for the chosen time.
  const start = canCancel === 'Y' ? due - minutesOf(next) * MINUTE : 0
  const underWay = Object.assign(order, {
    stage: { index, since: at, until: Math.max(at + minutes * MINUTE, start) },
  })
  if (next.length) awaitNext(world, underWay)
  else {
    order.endedAt = at
    update(record, { payStatus: 1, reachTimeStr: writtenTime(countryCode, at) })
    const { orderSn, receiveEmail: to } = record
    if (to) world.outbox.unshift({ to, subject: `What you bought, order ${orderSn}`, at })
  }
  for (const userId of eatersOf(order)) world.sockets.push(userId)
}

function awaitNext(world: World, order: UnderWay) {
  const { index, until } = order.stage
  world.clock.later(until - world.clock.now(), () => {
    const { stage } = order
    if (stage.index !== index || !isUnderWay(order)) return
    if (stage.until > world.clock.now()) awaitNext(world, order)
    else enter(world, order, index + 1, stage.until)
  })
}

/** The restaurant receives an order. It goes through its stages and arrives when it is due. */
export function receive(world: World, order: Meal, due?: number) {
  order.due = due
  enter(world, order, 0, world.clock.now())
}

/** Starts the next stage now. */
export const advance = (world: World, order: UnderWay) => enter(world, order, order.stage.index + 1, world.clock.now())

/** Makes the current stage longer. A rider gets slower from where they are. */
export function delay({ clock }: World, { stage }: UnderWay, minutes: number) {
  const now = clock.now()
  const slower = 1 + (minutes * MINUTE) / Math.max(1, stage.until - now)
  stage.since = now - (now - stage.since) * slower
  stage.until += minutes * MINUTE
}

/** The order arrived at a moment in the past. */
export const arrive = (world: World, order: Meal, at: number) =>
  enter(world, order, stagesOf(order.record).length - 1, at)
