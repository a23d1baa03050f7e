import type { Reservation as ReservationEntry } from '@/app/orders'
import type { Reservation, ReservationChange, ReservationRequest, ReservationSlot } from '@/booking/services'
import { reserve } from '../orders/made/reserve.ts'
import type { Placed } from '../orders/orders.ts'
import { insist } from '../server/refusal.ts'
import { type Day, dayAhead, momentOf } from '../world/calendar.ts'
import { openOn } from '../world/catalogue/openings.ts'
import type { CatalogueRestaurant } from '../world/catalogue/restaurant.ts'
import type { World } from '../world/world.ts'

/** The times at which tables are laid, in minutes after midnight: twice at noon, and every half hour in the evening. */
const MEALS = [720, 780, 1080, 1110, 1140, 1170, 1200, 1230]
const TABLES = 3
const LARGEST_PARTY = 20
const DAYS = 30
/** In minutes. Nobody books later than this before the meal, and the kitchen needs an hour before it closes. */
const NOTICE = 30
const LAST_MEAL = 60

const texts = {
  closed: { en: 'This restaurant takes no reservations', zh: '该餐厅暂不接受预订' },
  full: { en: 'Somebody has just taken the last table at this time', zh: '该时段的最后一桌刚刚被订走' },
  noTable: { en: 'There is no table at this time', zh: '该时段不可预订' },
  people: { en: `Tables are for up to ${LARGEST_PARTY} people`, zh: `每桌最多${LARGEST_PARTY}人` },
  unknown: { en: 'There is no such reservation', zh: '预订不存在' },
  over: { en: "This reservation can't be changed any more", zh: '该预订已无法更改' },
}

/** A booked table. Visitors have the user id 0. */
export interface TableBooking extends Reservation {
  id: number
  userId: number
  restaurantId: number
  /** Its entry in the list of the user's orders. */
  entry: Placed<ReservationEntry>
}

const timeOf = ({ hour, minute }: ReservationSlot['time']) =>
  [hour, minute].map((part) => String(part).padStart(2, '0')).join(':')
const slotAt = (minutes: number) => ({ hour: Math.floor(minutes / 60), minute: minutes % 60 })

/** The tables of all restaurants. Each booking takes one. */
export function createTables(world: World) {
  const bookings: TableBooking[] = []
  /** How many tables each restaurant lays for each time. */
  let laid = TABLES
  /** The number of tables that others have taken, by restaurant, day and time. */
  const takenByOthers = new Map<string, number>()

  const slotKey = (restaurantId: number, date: string, time: string) => `${restaurantId} ${date} ${time}`
  const freeAt = (restaurantId: number, date: string, time: string) =>
    laid
    - (takenByOthers.get(slotKey(restaurantId, date, time)) ?? 0)
    - bookings.filter(
      (booking) =>
        booking.reservationStatus === 1
        && booking.restaurantId === restaurantId
        && booking.date === date
        && booking.time.startsWith(time),
    ).length

  function insistRestaurant(restaurantId: number) {
    const restaurant = world.catalogue.byId(restaurantId)
    insist(restaurant?.record.canReserve === 1 && restaurant.record.inBusiness === 'Y', texts.closed)
    return restaurant
  }

  function dayFor({ record }: CatalogueRestaurant, date: string) {
    const days = Array.from({ length: DAYS }, (_, ahead) => dayAhead(record.countryCode, world.clock.now(), ahead))
    return days.find(({ value }) => value === date)
  }

  /** Who comes before the rush gets the restaurant's discount. */
  const discountAt = ({ record }: CatalogueRestaurant, minutes: number) =>
    minutes < 18 * 60 + 30 ? Math.round((10 - (record.reserveDiscount ?? 10)) * 10) : 0

  const mealsOn = (restaurant: CatalogueRestaurant, day: Day) =>
    MEALS.filter(
      (meal) =>
        meal >= day.passed + NOTICE
        && openOn(day, [restaurant]).some(({ from, to }) => from <= meal && meal + LAST_MEAL <= to),
    )

  /** The times of a day at which a table is free. */
  function slots(restaurant: CatalogueRestaurant, date: string): ReservationSlot[] {
    const day = dayFor(restaurant, date)
    if (!day) return []
    return mealsOn(restaurant, day)
      .map((minutes) => ({
        time: slotAt(minutes),
        discount: discountAt(restaurant, minutes),
      }))
      .filter(({ time }) => freeAt(restaurant.record.restaurantId, date, timeOf(time)) > 0)
  }

  /** The free slot that was asked for. */
  function insistSlot(restaurant: CatalogueRestaurant, date: string, time: string) {
    const day = dayFor(restaurant, date)
    const asked = time.slice(0, 5)
    insist(day && mealsOn(restaurant, day).some((minutes) => timeOf(slotAt(minutes)) === asked), texts.noTable)
    const slot = slots(restaurant, date).find((each) => timeOf(each.time) === asked)
    insist(slot, texts.full)
    return slot
  }

  const insistParty = (people: number) =>
    insist(Number.isInteger(people) && people >= 1 && people <= LARGEST_PARTY, texts.people)

  /** A user's booking, or a visitor's: who knows the number of that may have signed in since. */
  function insistOwn(userId: number, id: number) {
    const booking = bookings.find((each) => each.id === id && [userId, 0].includes(each.userId))
    insist(booking, texts.unknown)
    return booking
  }

  /** Writes a booking down in the list of orders, too. */
  function update(booking: TableBooking, change: Partial<Reservation>) {
    Object.assign(booking, change)
    const { date, entry, reservationStatus, time } = booking
    const dinnerTime = `${date} ${time.slice(0, 5)}`
    entry.record.dinnerTime = dinnerTime
    entry.endedAt = reservationStatus === 2 ? world.clock.now() : momentOf(entry.countryCode, dinnerTime)
    if (reservationStatus === 2) entry.record.status = '3'
  }

  return {
    bookings,
    get laid() {
      return laid
    },
    lay(count: number) {
      laid = count
    },
    insistRestaurant,
    slots,
    /** Others take tables, all of them unless told how many. */
    take(restaurantId: number, date: string, time: string, count = TABLES) {
      const key = slotKey(restaurantId, date, time)
      takenByOthers.set(key, Math.min(TABLES, (takenByOthers.get(key) ?? 0) + count))
    },
    insistOwn,
    book(userId: number, { people, date, time, remark, email, phone, customerName, ...request }: ReservationRequest) {
      const restaurant = insistRestaurant(Number(request.restaurantId))
      insistParty(people)
      const { discount = 0 } = insistSlot(restaurant, date, time)
      const { countryCode, restaurantId } = restaurant.record
      const dinner = momentOf(countryCode, `${date} ${time.slice(0, 5)}`)
      const entry = reserve(world, userId, { restaurantId, status: 'confirmed', dinner, placedAt: world.clock.now() })
      // Visitors have no account, so only who knows this number can see their reservation.
      const id = world.random(1e9, 9e9)
      entry.record.id = id
      const booking: TableBooking = {
        id,
        userId,
        restaurantId,
        entry,
        reservationStatus: 1,
        reservationCode: String(world.random(1e5, 1e6)),
        username: customerName,
        date,
        time: `${time.slice(0, 5)}:00`,
        people,
        discount,
        email,
        phone,
        remark,
      }
      bookings.push(booking)
      return booking
    },
    change(userId: number, { reservationId, date, time, people, remark }: ReservationChange) {
      const booking = insistOwn(userId, Number(reservationId))
      insist(booking.reservationStatus === 1 && booking.entry.endedAt! > world.clock.now(), texts.over)
      const restaurant = insistRestaurant(booking.restaurantId)
      insistParty(people)
      const isMoved = date !== booking.date || time.slice(0, 5) !== booking.time.slice(0, 5)
      const { discount = 0 } = isMoved ? insistSlot(restaurant, date, time) : booking
      update(booking, { date, time: `${time.slice(0, 5)}:00`, people, discount, remark })
    },
    cancel(userId: number, reservationId: number) {
      const booking = insistOwn(userId, reservationId)
      insist(booking.reservationStatus === 1, texts.over)
      update(booking, { reservationStatus: 2 })
    },
  }
}
