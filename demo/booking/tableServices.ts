import { type Context, Hono } from 'hono'
import type {
  bookSeat,
  cancelReservation,
  changeReservation,
  getRemarkPhrases,
  getReservableWeekdays,
  getReservation,
  getReservationSlots,
  getSeatBooking,
  SeatBooking,
  submitReservation,
} from '@/booking/services'
import { reserve } from '../orders/made/reserve.ts'
import { answer, forUsersOf, insistSession } from '../server/answer.ts'
import { englishOf } from '../server/language.ts'
import { insist } from '../server/refusal.ts'
import { queryOf, type Sent, userIdOf } from '../server/request.ts'
import { momentOf } from '../world/calendar.ts'
import { openOn } from '../world/catalogue/openings.ts'
import type { World } from '../world/world.ts'

const weekdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const

const phrases = [
  { en: 'Window seat', zh: '靠窗座位', vn: 'Chỗ gần cửa sổ' },
  { en: 'High chair', zh: '需要儿童椅', vn: 'Ghế trẻ em' },
  { en: 'Birthday', zh: '庆祝生日', vn: 'Sinh nhật' },
  { en: 'Quiet table', zh: '安静的位置', vn: 'Bàn yên tĩnh' },
  { en: 'Wheelchair access', zh: '轮椅通道', vn: 'Lối cho xe lăn' },
]

const noBooking = { en: 'There is no such reservation', zh: '预订不存在' }
const incomplete = { en: 'Please say when, for how many, and who you are', zh: '请填写时间、人数和姓名' }

/** Reservations of tables. */
export function tableServices(world: World) {
  const { catalogue, tables } = world
  const restaurantOf = (c: Context) => catalogue.byId(Number(queryOf<typeof getReservableWeekdays>(c).restaurantId))
  const idOf = (c: Context) => Number(queryOf<typeof getReservation>(c).reservationId)

  const reservations = new Hono()
    .basePath('/divudodu/api/saas/customer/reservation')
    .get('/getRestaurantReserveWeekday', (c) => {
      const restaurant = restaurantOf(c)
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
      return answer<typeof submitReservation>(c, String(id))
    })
    .get('/getReservationDetail', (c) => {
      const { entry, id, restaurantId, userId, ...reservation } = tables.insistOwn(userIdOf(c, world), idOf(c))
      return answer<typeof getReservation>(c, reservation)
    })
    .post('/changeReservation', async (c) => {
      tables.change(userIdOf(c, world), await c.req.json<Sent<typeof changeReservation>>())
      return answer<typeof changeReservation>(c, null)
    })
    .get('/cancelReservation', (c) => {
      tables.cancel(userIdOf(c, world), idOf(c))
      return answer<typeof cancelReservation>(c, null)
    })

  /** The older way of booking. The details are those that the user sent. */
  const sent = new Map<number, SeatBooking>()
  const forUsers = forUsersOf(world)
  const older = new Hono()
    .basePath('/divudodu/wxapi')
    .get(
      '/order/restaurant/reserve',
      forUsers((c, { info }) => {
        const booking = JSON.parse(queryOf<typeof bookSeat>(c).reservationDetail ?? '{}') as SeatBooking
        const restaurant = tables.insistRestaurant(Number(booking.restaurantId))
        const { countryCode, restaurantId } = restaurant.record
        const dinner = momentOf(countryCode, booking.dinnerTime)
        insist(
          dinner > world.clock.now() && Number(booking.numberOfDiners) > 0 && booking.reservationPerson,
          incomplete,
        )
        const { record } = reserve(world, info.userId, restaurantId, '1', dinner, world.clock.now())
        sent.set(record.id, booking)
        return answer<typeof bookSeat>(c, null)
      }),
    )
    .get(
      '/order/reservation/info',
      forUsers((c, { info }) => {
        const order = world.orders.all.find(
          ({ record, userId }) => userId === info.userId && 'dinnerTime' in record && record.id === idOf(c),
        )
        insist(order && 'dinnerTime' in order.record, noBooking)
        const { dinnerTime, id, restaurantId = 0, status } = order.record
        const { record } = catalogue.byId(restaurantId)!
        const booking = tables.bookings.find((each) => each.id === id)
        return answer<typeof getSeatBooking>(c, {
          reservationPerson: booking?.username ?? info.nickName ?? '',
          numberOfDiners: String(booking?.people ?? 4),
          mobile: booking?.phone ?? info.mobile ?? '',
          remark: booking?.remark ?? '',
          ...sent.get(id),
          id,
          status,
          userId: info.userId,
          restaurantId,
          restaurantName: record.restaurantName,
          restaurantAddress: record.address ?? '',
          restaurantContactNo: record.contactNo,
          restaurantDesc: englishOf(record.restaurantDesc),
          restaurantImgBrand: record.imgBrand,
          reserveDiscount: record.reserveDiscount,
          dinnerTime,
        })
      }),
    )

  return new Hono().route('/', reservations).route('/', older)
}
