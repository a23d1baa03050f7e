/*
 * Places unpaid purchases, a membership, a reservation and two meals for one user, all at the
 * current time of the world's clock. The calls run from what the list of current orders shows last
 * to what it shows first, an order that a test checks.
 */
import { restaurants } from '../../world/catalogue/known.ts'
import { DAY } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'
import { buy, orderMembership } from '../made/buy.ts'
import { orderMeal } from '../made/orderMeal.ts'
import { reserve } from '../made/reserve.ts'
import { duckRice, foodieCard, fromFlashSale } from './wares.ts'

const { boxes, cloudHill, reservationsOnly } = restaurants

/** Gives a user one order of each kind that can be under way. */
export function orderOneOfEach(world: World, userId: number) {
  const tofu = 101_001
  for (const item of [fromFlashSale(world, cloudHill, tofu, 6.8), foodieCard, duckRice]) buy(world, userId, item)
  orderMembership(world, userId, { payAmount: 5.99 })
  // Dinner is two days ahead, so the reservation is still under way after the clock jumps by one
  // day.
  reserve(world, userId, { restaurantId: reservationsOnly, status: 'waiting', dinner: world.clock.now() + 2 * DAY })
  orderMeal(
    world,
    userId,
    [
      [boxes, 'Potstickers'],
      [boxes, 'Iced lemon tea'],
    ],
    { isPickedUp: true },
  )
  orderMeal(world, userId, [
    [cloudHill, 'Mapo tofu'],
    [cloudHill, 'Steamed rice', 2],
    [cloudHill, 'Dry-fried beans'],
  ])
}
