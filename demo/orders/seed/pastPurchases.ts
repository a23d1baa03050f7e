/*
 * Adds to one user's history what the past meals lack: purchases, memberships, reservations,
 * orders from the mall's shops and a cancelled breakfast. Most dates come from the `on` calendar,
 * which counts days back from now. The breakfast reckons from the clock itself and is turned into
 * a cancelled order after it's placed.
 */
import { CANCELLED } from '../../../src/app/orders/records.ts'
import type { SentOrder } from '../../checkout/lines.ts'
import { dayOf, timeIn } from '../../world/calendar.ts'
import { mallShops, restaurants } from '../../world/catalogue/known.ts'
import { DAY } from '../../world/clock.ts'
import { update } from '../../world/update.ts'
import type { World } from '../../world/world.ts'
import { pastMembership, pastPurchase } from '../made/buy.ts'
import type { Wish } from '../made/lineOf.ts'
import { pastMeal, placeMeal } from '../made/orderMeal.ts'
import { reserve } from '../made/reserve.ts'
import type { Calendar } from './calendar.ts'
import { duckRice, foodieCard, fromFlashSale } from './wares.ts'

const { cloudHill, deliversItself: greenBamboo, reservationsOnly, twentyThreeReviews: chickenRice } = restaurants

/** Lin Mei's orders other than meals, and one that was cancelled. */
export function buyThisAndThat(world: World, userId: number, on: Calendar) {
  const laksa = 107_006
  pastPurchase(world, userId, fromFlashSale(world, greenBamboo, laksa, 11.6, 2), on(3, '10:00'))
  // Twelve minutes after the meal of the same day in pastMeals.ts, which has a duck rice too, so
  // it reads as an addition to that order.
  pastPurchase(world, userId, duckRice, on(4, '11:52'))
  pastPurchase(world, userId, foodieCard, on(55, '20:30'))

  pastMembership(world, userId, { payStatus: '3', payAmount: 5.99 }, on(6, '21:15'))
  pastMembership(world, userId, { payStatus: '1', payAmount: 5.99, useLimit: 1 }, on(41, '20:10'))

  // `on` counts backwards, so all three dinners are in the past, whatever their status.
  reserve(world, userId, { restaurantId: reservationsOnly, status: 'confirmed', dinner: on(14, '19:00') })
  reserve(world, userId, { restaurantId: cloudHill, status: 'refused', dinner: on(28, '20:00') })
  reserve(world, userId, { restaurantId: reservationsOnly, status: 'waiting', dinner: on(62, '12:30') })

  shopInTheMall(world, userId, on)
  cancelBreakfast(world, userId)
}

function shopInTheMall(world: World, userId: number, on: Calendar) {
  const { chilliPost, teaLadder, thirdDrawer } = mallShops
  // Mall orders go through `pastMeal` like food. `more` is spread last, so an order can add fields
  // or replace the way of paying.
  const buy = (wishes: Wish[], at: number, more?: Partial<SentOrder>) =>
    pastMeal(world, userId, wishes, at, { payType: 'PAY_NOW', ...more })
  buy(
    [
      [chilliPost, 'Crunchy chilli oil'],
      [chilliPost, 'Aged black vinegar'],
    ],
    on(22, '13:05'),
  )
  buy([[thirdDrawer, 'Claypot for six']], on(26, '10:40'))
  // The gift card's order also carries the user's own e-mail address, so the user has to exist by
  // now.
  buy([[teaLadder, 'Gift card for tea']], on(30, '16:20'), { receiveEmail: world.users.byId(userId)!.info.email })
}

/** A cancelled breakfast. The wallet's transactions have its payment and refund, too. */
function cancelBreakfast(world: World, userId: number) {
  const now = world.clock.now()
  // Placed 13 days ago and ended by hand a day later, with the wallet paying.
  const order = placeMeal(
    world,
    userId,
    [
      [chickenRice, 'Porridge'],
      [chickenRice, 'Iced lemon tea'],
      [chickenRice, 'Soy milk'],
    ],
    { at: now - 13 * DAY, isPickedUp: true, payType: 'WALLET_PAY', walletPayAmount: 10.4 },
  )
  // Has to be set before the update, which takes the day of `deliveryTime` from it. Only the day
  // is used; the time is always 10:30.
  order.endedAt = now - 12 * DAY
  update(order.record, {
    orderTransactionId: '499998',
    orderStatus: CANCELLED,
    orderStatusDesc: { en: 'The restaurant had to close', zh: '餐厅临时歇业' },
    canCancel: 'N',
    deliveryTime: `${dayOf(timeIn('SG', order.endedAt))} 10:30`,
  })
}
