/*
 * Takes reservations sent by the older form, and shows the details of one reservation, whichever
 * way it was made. A form becomes an order through reserve, and its content is kept in sent under
 * that order's id. The details are then put together from the order, the booking in tables if
 * there is one, the form, and the info of the user who ordered.
 */
import { Hono } from 'hono'
import type { getLegacyReservation, LegacyReservation, submitLegacyReservation } from '@/booking/legacy/services'
import { reserve } from '../orders/made/reserve.ts'
import { isReservation } from '../orders/orders.ts'
import { answer, forUsersOf, insistSession } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import { queryOf } from '../server/request.ts'
import { momentOf } from '../world/calendar.ts'
import type { World } from '../world/world.ts'

const texts = {
  unknown: { en: 'There is no such reservation', zh: '预订不存在' },
  incomplete: { en: 'Please say when, for how many, and who you are', zh: '请填写时间、人数和姓名' },
}

/** Reservations from the older form, and those of all kinds in the list of orders. */
export function legacyServices(world: World) {
  const { catalogue, tables } = world
  /** What users sent, by the ids of their orders. */
  const sent = new Map<number, LegacyReservation>()
  const forUsers = forUsersOf(world)
  return new Hono()
    .basePath('/divudodu/wxapi')
    .get(
      '/order/restaurant/reserve',
      forUsers((c, { info }) => {
        const booking = JSON.parse(
          queryOf<typeof submitLegacyReservation>(c).reservationDetail ?? '{}',
        ) as LegacyReservation
        const restaurant = tables.insistRestaurant(Number(booking.restaurantId))
        const { countryCode, restaurantId } = restaurant.record
        const dinner = momentOf(countryCode, booking.dinnerTime)
        // A missing number of diners becomes NaN, and NaN > 0 is false, so it is refused just like
        // 0.
        insist(
          dinner > world.clock.now() && Number(booking.numberOfDiners) > 0 && booking.reservationPerson,
          texts.incomplete,
        )
        // This only adds an order that waits. Nothing goes into tables.bookings, so freeAt still
        // counts the same number of free tables.
        const { record } = reserve(world, info.userId, {
          restaurantId,
          status: 'waiting',
          dinner,
          placedAt: world.clock.now(),
        })
        sent.set(record.id, booking)
        return answer<typeof submitLegacyReservation>(c, null)
      }),
    )
    .get('/order/reservation/info', (c) => {
      const userId = insistSession(c, world)
      const asked = Number(queryOf<typeof getLegacyReservation>(c).reservationId)
      // tables.book overwrites record.id with its own random number, so this one search finds
      // reservations of both kinds.
      const order = world.orders.all.filter(isReservation).find(({ record }) => record.id === asked)
      insist(order, texts.unknown)
      const { dinnerTime, id, restaurantId = 0, status } = order.record
      const { record } = catalogue.byId(restaurantId)!
      const booking = tables.bookings.find((each) => each.id === id)
      const { info } = world.users.byId(order.userId) ?? {}
      // The order of the spreads matters. The form overrides the fallbacks, the blanks then
      // override the form, and the order's own id, status and restaurant come last so that nothing
      // sent can replace them. Visitors share the user id 0, so comparing ids alone would show
      // each visitor the names and numbers of all the others; hence the test for !userId.
      return answer<typeof getLegacyReservation>(c, {
        reservationPerson: booking?.username ?? info?.nickName ?? '',
        numberOfDiners: String(booking?.people ?? 4),
        mobile: booking?.phone ?? info?.mobile ?? '',
        remark: booking?.remark ?? '',
        ...sent.get(id),
        // Friends who are invited read when and where, and nothing else.
        ...((!userId || userId !== order.userId) && { reservationPerson: '', mobile: '', remark: '' }),
        id,
        status,
        userId,
        restaurantId,
        restaurantName: record.restaurantName,
        restaurantDesc: record.restaurantDesc,
        restaurantAddress: record.address ?? '',
        restaurantContactNo: record.contactNo,
        restaurantImgBrand: record.imgBrand,
        reserveDiscount: record.reserveDiscount,
        dinnerTime,
      })
    })
}
