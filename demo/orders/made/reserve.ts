import type { Reservation } from '@/app/orders'
import { writtenTime } from '../../world/calendar.ts'
import { DAY } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'

/** A user books a table. Status "1" waits for the restaurant, "2" is confirmed, "3" is refused. */
export function reserve(
  world: World,
  userId: number,
  restaurantId: number,
  status: string,
  dinner: number,
  placedAt = Math.min(world.clock.now(), dinner - 2 * DAY),
) {
  const { countryCode, imgBrand, restaurantName } = world.catalogue.byId(restaurantId)!.record
  const written = (moment: number) => writtenTime(countryCode, moment).slice(0, 16)
  return world.orders.place<Reservation>({
    userId,
    countryCode,
    placedAt,
    endedAt: dinner,
    record: {
      id: Number(world.orders.nextNames(countryCode, placedAt).orderTransactionId),
      status,
      dinnerTime: written(dinner),
      restaurantId,
      restaurantName,
      restaurantImgBrand: imgBrand,
      reservationTime: written(placedAt),
    },
  })
}
