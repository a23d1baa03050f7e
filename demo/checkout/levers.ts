/*
 * Lets a running demo be changed by hand and shows the state that matters for it. The functions
 * under pull write straight into the world: stock and prices of dishes, closed times and bargains.
 * The helpers before them turn what was sent into a dish or a time and throw if they can't, before
 * anything is changed. What show returns is gathered anew from the same world at each call.
 */
import { join } from 'node:path'
import type { Levers } from '../server/levers.ts'
import { toCents } from '../world/money.ts'
import type { World } from '../world/world.ts'
import { cutOf } from './bargain/bargains.ts'
import { readLine } from './lines.ts'

interface Which {
  restaurantId: number
  dishId: number
}

/**
 * The ids pass through Number, so text works as well. Throwing here spares the levers a check of
 * their own.
 */
function dishOf({ catalogue }: World, { restaurantId, dishId }: Which) {
  const dish = catalogue.dish(Number(restaurantId), Number(dishId))
  if (!dish) throw new Error('There is no such dish')
  return dish
}

/** The quarter of an hour in which a time starts: "2025-03-05 13:00". */
function quarterOf(time: string) {
  // Without a match the empty array leaves hour undefined, which leads to the error. The captured
  // part holds the day and the hour, such as "2025-03-05 13", and whatever follows the minutes is
  // ignored.
  const [, hour, minutes] = /^(\d{4}-\d\d-\d\d \d\d):(\d\d)/.exec(time) ?? []
  if (!hour) throw new Error(`Not a day and a time: ${time}`)
  // Minutes are rounded down: 47 gives 3 quarters and so "13:45", while 07 gives 0, padded to
  // "13:00".
  return `${hour}:${String(Math.floor(Number(minutes) / 15) * 15).padStart(2, '0')}`
}

export const levers: Levers = {
  pull: {
    /** Without a number the dish never sells out. */
    'dish-stock'(world, { goodsStock, ...which }: Which & { goodsStock?: number }) {
      const dish = dishOf(world, which)
      // Sizes can have a count of their own, and readLine prefers it to the dish's. Setting both
      // makes the change count for any size.
      for (const each of [dish, ...(dish.detailList ?? [])]) each.goodsStock = goodsStock
    },
    /** Changes the price of the dish and of all its sizes. */
    'dish-price'(world, { by, ...which }: Which & { by: number }) {
      // Anything but a finite number would spoil the prices: a missing one would make them NaN,
      // and text would be appended.
      if (!Number.isFinite(by)) throw new Error('By how much?')
      const dish = dishOf(world, which)
      // The amount is added, not set: with -1, sizes at 8.50 and 10 become 7.50 and 9, so their
      // difference stays.
      for (const each of [dish, ...(dish.detailList ?? [])]) each.dishPrice = toCents(each.dishPrice + by)
    },
    'full-time'({ closures }, { restaurantId, time, isFull }: { restaurantId: number; time: string; isFull: boolean }) {
      // Closing and opening build the same key, so any time within a quarter reopens it. Doing
      // either twice changes nothing more.
      const which = `${restaurantId} ${quarterOf(time)}`
      if (isFull) closures.full.add(which)
      else closures.full.delete(which)
    },
    'friend-cuts'({ bargains }, { cutTransactionId }: { cutTransactionId: string }) {
      bargains.cut(bargains.find(cutTransactionId))
    },
    'new-year-dinners'({ closures }, { areClosed }: { areClosed: boolean }) {
      closures.newYearDinners = areClosed
    },
  },
  show: (world) => ({
    /** Each user's last quote, as long as it isn't ordered. */
    atCheckout: world.users.all.flatMap(({ info: { userId, nickName } }) => {
      // A map keeps the order of insertion, so the last match is the user's newest quote.
      const last = [...world.quotes.values()].findLast((quote) => quote.userId === userId)
      // Once that quote is ordered the user is left out, even if an older one is still open.
      if (!last || last.order) return []
      // The lines are read again from the catalogue, so price and stock are those of now, after
      // any lever. Lines that can't be read any more drop out.
      const lines = last.lines.flatMap(({ sent }) => readLine(world, sent, userId) ?? [])
      return {
        nickName,
        time: last.time,
        dishes: lines.map(({ dish: { dishId, dishName, restaurantId }, price, stock }) => ({
          dishId,
          dishName: dishName.en,
          restaurantId,
          price,
          goodsStock: stock.goodsStock,
        })),
      }
    }),
    bargains: world.bargains.open().map((bargain) => ({
      cutTransactionId: bargain.cutTransactionId,
      nickName: world.users.byId(bargain.owner)!.info.nickName,
      restaurants: bargain.restaurants.map(({ record }) => record.restaurantNameEn),
      fee: bargain.fee,
      cut: cutOf(bargain),
    })),
    fullTimes: [...world.closures.full],
    newYearDinnersAreClosed: world.closures.newYearDinners,
    promotionCodes: world.promotionCodes.codes,
  }),
  page: join(import.meta.dirname, 'levers.html'),
}
