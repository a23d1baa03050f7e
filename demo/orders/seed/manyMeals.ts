/*
 * Gives a user a given number of past meals, each from a picked restaurant with one to three
 * picked dishes. The user has to exist and have a country where some restaurant delivers, or it
 * throws.
 */
import { dishesOn } from '../../world/catalogue/menu.ts'
import { HOUR } from '../../world/clock.ts'
import { randomFrom } from '../../world/pictures/random.ts'
import type { World } from '../../world/world.ts'
import type { Wish } from '../made/lineOf.ts'
import { pastMeal } from '../made/orderMeal.ts'

/** Fills the last three months with meals. */
export function liveFromDeliveries(world: World, userId: number, count: number) {
  const { countryCode } = world.users.byId(userId)!.info
  const restaurants = world.catalogue.all.filter(
    ({ record }) => record.countryCode === countryCode && record.platformAllowService === 'Y',
  )
  if (!restaurants.length) throw new Error('Nobody cooks in the country of this user')
  const { next, pick } = randomFrom('many meals')
  for (let i = 1; i <= count; i++) {
    const {
      menu,
      record: { restaurantId },
    } = pick(restaurants)
    // A wish here is just a restaurant and a dish id, with no choices, so dishes with a
    // `detailList` or `items` are left out.
    const simple = dishesOn(menu).filter(({ detailList, items }) => !detailList && !items)
    const wishes = Array.from({ length: 1 + Math.floor(next() * 3) }, (): Wish => [restaurantId, pick(simple).dishId])
    // Spaces the meals evenly, in whole hours. With a count of 10, the first is 196 hours ago and
    // the last 1964, just short of the 2160 hours in 90 days.
    pastMeal(world, userId, wishes, world.clock.now() - Math.round((i * 90 * 24) / (count + 1)) * HOUR)
  }
}
