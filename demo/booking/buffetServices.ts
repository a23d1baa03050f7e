/*
 * Answers the requests about set menus for parties: delivery days and hours, cuisines, sets, and
 * the order itself. Both lists narrow world.buffets.sets through setsFor, by the country in the
 * request's markers and by the delivery time if one is given, so a cuisine appears only when a set
 * of it can be had. Submitted orders go to placeBuffet, wrapped by submitting.
 */
import { type Context, Hono } from 'hono'
import type {
  BuffetCuisine,
  BuffetOrder,
  getBuffetCuisines,
  getBuffetSets,
  getBuffetTimes,
} from '@/booking/buffet/services'
import { isNamed } from '../checkout/lines.ts'
import { submitting } from '../checkout/order/services.ts'
import { answer } from '../server/answer.ts'
import { markersOf, queryOf } from '../server/request.ts'
import { dayAhead, nameOfDay } from '../world/calendar.ts'
import type { World } from '../world/world.ts'
import { areServedAt, cuisinesOf, FIRST_DAY, HOURS, type SetMenu, SPECIAL_MINUTES } from './buffets.ts'
import { placeBuffet } from './order.ts'

/**
 * The index starts at 0, so with FIRST_DAY at 1 the list runs from 1 to 14 days ahead.
 */
const DAYS = 14

/** Set menus for parties: when, from which kitchen, and their orders. */
export function buffetServices(world: World) {
  // The lookup can't miss, as setsIn has already read each set's restaurant from the same
  // catalogue.
  const countryOf = ({ restaurantId }: SetMenu) => world.catalogue.byId(restaurantId)!.record.countryCode
  /** What can be delivered in the user's country at a time, or at any. */
  const setsFor = (c: Context, deliveryTime = '') =>
    world.buffets.sets.filter(
      (set) => countryOf(set) === markersOf(c).countryCode && (!deliveryTime || areServedAt(world, set, deliveryTime)),
    )
  const isOfCuisine = ({ cuisine }: SetMenu, asked: BuffetCuisine) => isNamed(cuisine, asked.cuisine)

  return new Hono()
    .basePath('/divudodu/wxapi/order')
    .get('/buffet/deliverytime', (c) => {
      const { countryCode } = markersOf(c)
      const days = Array.from({ length: DAYS }, (_, index) =>
        dayAhead(countryCode, world.clock.now(), FIRST_DAY + index),
      )
      // hourToTimeList holds only the exceptions: 11 has just '30', while for the other hours
      // areServedAt falls back to '00' and '30'.
      return answer<typeof getBuffetTimes>(c, {
        deliveryDateRange: days.map((day) => ({ value: day.value, name: nameOfDay(day) })),
        deliveryTimeInfo: { hourList: HOURS, hourToTimeList: SPECIAL_MINUTES },
      })
    })
    .get('/buffet/category/list/v2', (c) =>
      answer<typeof getBuffetCuisines>(c, cuisinesOf(setsFor(c, queryOf<typeof getBuffetCuisines>(c).deliveryTime))),
    )
    .get('/buffet/dish/list', (c) => {
      const { buffetInfo = '{}', deliveryTime } = queryOf<typeof getBuffetSets>(c)
      const asked = JSON.parse(buffetInfo) as BuffetCuisine
      return answer<typeof getBuffetSets>(
        c,
        setsFor(c, deliveryTime).filter((set) => isOfCuisine(set, asked)),
      )
    })
    .post(
      '/submit/buffet',
      submitting(world, (user, body: BuffetOrder) => ({
        ...placeBuffet(world, user, body),
        // Only the bill of a party has its QR code.
        qrCodeInBase64: undefined,
      })),
    )
}
