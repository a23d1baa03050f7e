/*
 * Answers the requests about table reservations, from the weekdays and times on offer to booking,
 * reading, changing and cancelling. The handlers read the query or body and wrap the answer, while
 * free tables, limits and ownership are settled in world.tables. Calls about an existing
 * reservation pass on the user's id with the reservation's, because insistOwn looks for both.
 */
import { type Context, Hono } from 'hono'
import type {
  cancelReservation,
  changeReservation,
  getRemarkPhrases,
  getReservableWeekdays,
  getReservation,
  getReservationSlots,
  submitReservation,
} from '@/booking/services'
import { answer, insistSession } from '../server/answer.ts'
import { queryOf, type Sent, userIdOf } from '../server/request.ts'
import { openOn } from '../world/catalogue/openings.ts'
import type { World } from '../world/world.ts'

/**
 * The order counts: index + 1 is the weekday given to openOn, so Monday is 1 and Sunday 7.
 */
const weekdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const

const phrases = [
  { en: 'Window seat', zh: '靠窗座位', vn: 'Chỗ gần cửa sổ' },
  { en: 'High chair', zh: '需要儿童椅', vn: 'Ghế trẻ em' },
  { en: 'Birthday', zh: '庆祝生日', vn: 'Sinh nhật' },
  { en: 'Quiet table', zh: '安静的位置', vn: 'Bàn yên tĩnh' },
  { en: 'Wheelchair access', zh: '轮椅通道', vn: 'Lối cho xe lăn' },
]

/** Reservations of tables. */
export function tableServices(world: World) {
  const { catalogue, tables } = world
  const restaurantOf = (c: Context) => catalogue.byId(Number(queryOf<typeof getReservableWeekdays>(c).restaurantId))
  const idOf = (c: Context) => Number(queryOf<typeof getReservation>(c).reservationId)

  return new Hono()
    .basePath('/divudodu/api/saas/customer/reservation')
    .get('/getRestaurantReserveWeekday', (c) => {
      const restaurant = restaurantOf(c)
      // The day is made up, as only its weekday is asked about. Opening hours that begin at minute
      // 0 don't count, so a weekday with no others is reported as not reservable.
      const isOpenOn = (weekday: number) =>
        restaurant?.record.canReserve === 1
        && openOn({ value: '', ahead: 1, weekday, passed: 0 }, [restaurant]).some(({ from }) => from > 0)
      return answer<typeof getReservableWeekdays>(
        c,
        Object.fromEntries(weekdays.map((name, index) => [name, isOpenOn(index + 1)])) as never,
      )
    })
    .get('/listRestaurantReserveLimitAndDiscount', (c) => {
      const restaurant = restaurantOf(c)
      const { date = '' } = queryOf<typeof getReservationSlots>(c)
      // The list is also empty for a date outside the 30 days that start today.
      return answer<typeof getReservationSlots>(c, restaurant ? tables.slots(restaurant, date) : [])
    })
    .get('/listReservationRemarkPhrase', (c) =>
      answer<typeof getRemarkPhrases>(
        c,
        phrases.map((phrase) => `'${JSON.stringify(phrase)}'`),
      ),
    )
    .post('/submitReservation', async (c) => {
      const { id } = tables.book(insistSession(c, world), await c.req.json<Sent<typeof submitReservation>>())
      // This number is the only way for a visitor to find the booking again.
      return answer<typeof submitReservation>(c, String(id))
    })
    .get('/getReservationDetail', (c) => {
      // The order entry and the ids are taken out, so they don't go to the client with the rest.
      const { entry, id, restaurantId, userId, ...reservation } = tables.insistOwn(userIdOf(c, world), idOf(c))
      return answer<typeof getReservation>(c, reservation)
    })
    .post('/changeReservation', async (c) => {
      // A new slot is looked for only if the date or time differs, so a change of party size alone
      // keeps the table.
      tables.change(userIdOf(c, world), await c.req.json<Sent<typeof changeReservation>>())
      return answer<typeof changeReservation>(c, null)
    })
    .get('/cancelReservation', (c) => {
      // Only bookings with status 1 count as taken, so cancelling frees the table, and cancelling
      // twice is refused.
      tables.cancel(userIdOf(c, world), idOf(c))
      return answer<typeof cancelReservation>(c, null)
    })
}
