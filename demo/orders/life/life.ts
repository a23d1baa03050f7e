import { writtenTime } from '../../world/calendar.ts'
import { MINUTE } from '../../world/clock.ts'
import { update } from '../../world/update.ts'
import type { World } from '../../world/world.ts'
import { isUnderWay, type Meal, type UnderWay } from '../orders.ts'
import { riderOf } from './rider.ts'
import { minutesOf, stagesOf } from './stages.ts'

/** Brings an order to a stage at a moment, be it one that has passed meanwhile. */
function enter(world: World, order: Meal, index: number, at: number) {
  const { countryCode, due = 0, record, userId } = order
  const [stage, ...next] = stagesOf(record).slice(index)
  const { minutes, ...standing } = stage!
  update(record, { ...standing, ...(standing.orderStatus >= 6 && riderOf(order)) })
  // What nobody has begun with waits for the time that was chosen.
  const start = standing.canCancel === 'Y' ? due - minutesOf(next) * MINUTE : 0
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
  world.sockets.push(userId)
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

/** The restaurant gets an order, and all goes its way, so that it isn't there before it is due. */
export function receive(world: World, order: Meal, due?: number) {
  order.due = due
  enter(world, order, 0, world.clock.now())
}

/** What comes next for an order happens now. */
export const advance = (world: World, order: UnderWay) => enter(world, order, order.stage.index + 1, world.clock.now())

/** It takes longer. Who is on his way gets slower from where he is. */
export function delay({ clock }: World, { stage }: UnderWay, minutes: number) {
  const now = clock.now()
  const slower = 1 + (minutes * MINUTE) / Math.max(1, stage.until - now)
  stage.since = now - (now - stage.since) * slower
  stage.until += minutes * MINUTE
}

/** All of it happened at a moment in the past. */
export const arrive = (world: World, order: Meal, at: number) =>
  enter(world, order, stagesOf(order.record).length - 1, at)
