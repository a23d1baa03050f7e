/*
 * Lets an operator push the demo's orders along by hand and see how they stand. `pull` maps the
 * name of a lever to an action, most of which hand over to the functions that also serve the
 * normal course of an order. `show` sums up the open work in plain English fields, including the
 * ids that the levers ask for.
 */
import { join } from 'node:path'
import { inLanguage } from '../server/language.ts'
import type { Levers } from '../server/levers.ts'
import type { World } from '../world/world.ts'
import { closeRequest, outcomes } from './afterSale/outcomes.ts'
import { isUnderWay as isOpen } from './afterSale/requests.ts'
import { takeAtCounter, usableAtCounters } from './flashDishes.ts'
import { cancel, reasons } from './life/cancel.ts'
import { advance, delay } from './life/life.ts'
import { isMeal, isUnderWay, type Placed } from './orders.ts'
import { liveFromDeliveries } from './seed/manyMeals.ts'
import { orderOneOfEach } from './seed/oneOfEach.ts'

interface Which {
  orderTransactionId: string
}

/**
 * Finds the order for levers that need a meal on its way, and throws a readable message otherwise.
 * `String` lets an id that was sent as a number match too. The two checks also narrow the type,
 * which is why `advance` and `delay` can rely on `order.stage`.
 */
function mealOf({ orders }: World, { orderTransactionId }: Which) {
  const order = orders.find(String(orderTransactionId))
  if (!order || !isMeal(order)) throw new Error('There is no such order')
  if (!isUnderWay(order)) throw new Error("This order isn't under way")
  return order
}

export const levers: Levers = {
  pull: {
    'next-stage': (world, which: Which) => advance(world, mealOf(world, which)),
    'delay-order'(world, { minutes, ...which }: Which & { minutes: number }) {
      // Written as a negation so that a missing value or `NaN` is refused too: `minutes <= 0`
      // would be false for both and let them through.
      if (!(minutes > 0)) throw new Error('How many minutes?')
      delay(world, mealOf(world, which), minutes)
    },
    'refuse-order': (world, which: Which) => cancel(world, mealOf(world, which), reasons.restaurant),
    'settle-request'(world, { id, outcome }: { id: number; outcome: keyof typeof outcomes }) {
      // The comparison is strict, so an id sent as text finds nothing.
      const request = world.afterSale.all.find((one) => one.id === id)
      if (!request) throw new Error('There is no such request')
      // `hasOwn` accepts just the outcomes listed there. With `in`, inherited names such as
      // `toString` would pass as well.
      if (!Object.hasOwn(outcomes, outcome)) throw new Error(`It ends with ${Object.keys(outcomes).join(', ')}`)
      closeRequest(world, request, outcome)
    },
    'use-flash-item': (world, { orderTransactionId }: Which) => takeAtCounter(world, String(orderTransactionId)),
    'past-orders': (world, { count = 100, userId }: { count?: number; userId: number | string }) =>
      liveFromDeliveries(world, Number(userId), count),
    'orders-of-every-kind': (world, { userId }: { userId: number | string }) => orderOneOfEach(world, Number(userId)),
  },
  show(world) {
    const { afterSale, orders, outbox, users } = world
    // An unknown user leaves the name undefined and doesn't stop the whole summary.
    const nameOf = ({ userId }: Placed) => users.byId(userId)?.info.nickName
    return {
      ordersUnderWay: orders.meals.filter(isUnderWay).map((order) => ({
        nickName: nameOf(order),
        orderTransactionId: order.record.orderTransactionId,
        orderSn: order.record.orderSn,
        standing: inLanguage(order.record.orderStatusDesc, 'en'),
        until: order.stage.until,
      })),
      itemsForCounters: usableAtCounters(world).map((order) => ({
        nickName: nameOf(order),
        orderTransactionId: order.record.orderTransactionId,
        name: inLanguage(order.record.orderItemList[0]!.itemName, 'en'),
        shopName: inLanguage(order.record.shopName, 'en'),
        left: order.flashDish.goodsStock,
      })),
      openRequests: afterSale.all.filter(isOpen).map(({ id, order, record }) => ({
        id,
        nickName: nameOf(order),
        orderSn: order.record.orderSn,
        problem: inLanguage(record.problem, 'en'),
        appeal: inLanguage(record.appeal, 'en'),
      })),
      outbox,
    }
  },
  page: join(import.meta.dirname, 'levers.html'),
}
