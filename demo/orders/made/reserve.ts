/*
 * Books a table by placing a reservation among the other orders, with its times written for the
 * restaurant's country.
 */
import type { Reservation } from '@/app/orders'
import { writtenTime } from '../../world/calendar.ts'
import { DAY } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'

/** As the services write them. */
const statuses = { waiting: '1', confirmed: '2', refused: '3' }

interface Booking {
  restaurantId: number
  status: keyof typeof statuses
  /** When the table is booked for. */
  dinner: number
  /**
   * Defaults to now or two days before the dinner, whichever is earlier: a dinner in five days is
   * booked now, one tomorrow was booked yesterday.
   */
  placedAt?: number
}

/** A user books a table. */
export function reserve(
  world: World,
  userId: number,
  { dinner, placedAt = Math.min(world.clock.now(), dinner - 2 * DAY), restaurantId, status }: Booking,
) {
  const { countryCode, imgBrand, restaurantName } = world.catalogue.byId(restaurantId)!.record
  // Sixteen characters keep the date, hours and minutes.
  const written = (moment: number) => writtenTime(countryCode, moment).slice(0, 16)
  // With endedAt at the dinner, the booking stays among the current orders until an hour after it.
  return world.orders.place<Reservation>({
    userId,
    countryCode,
    placedAt,
    endedAt: dinner,
    record: {
      id: Number(world.orders.nextNames(countryCode, placedAt).orderTransactionId),
      status: statuses[status],
      dinnerTime: written(dinner),
      restaurantId,
      restaurantName,
      restaurantImgBrand: imgBrand,
      reservationTime: written(placedAt),
    },
  })
}
