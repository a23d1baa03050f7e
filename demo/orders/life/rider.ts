/*
 * Invents a rider for an order and works out where that rider is, without storing any movement.
 * The name and number follow from the order's id, and the position follows from the order's status
 * and the time that has passed in its stage, so the same question at the same moment gets the same
 * answer.
 */
import type { OrderRecord } from '@/app/orders'
import type { Position } from '@/kit/device/position'
import { findCountry } from '../../../src/app/place/countries.ts'
import type { Meal } from '../orders.ts'

/**
 * The index of a name is also the last digit of the phone number, so more than ten names would
 * make some numbers longer.
 */
const names = ['Faizal', 'Kumar', 'Ah Huat', 'Siti', 'Minh', 'Rosnah']

type Rider = Pick<OrderRecord, 'deliveryManName' | 'deliveryManMobile'>

/** The rider of an order. Restaurants that deliver themselves have none. */
export function riderOf({ countryCode, record }: Meal): Rider | undefined {
  const { deliveryType, isSaasOrder, orderTransactionId } = record
  if (!['DELIVERY_TO_HOME', 'takeout_food'].includes(deliveryType) || isSaasOrder === 'Y') return
  // The id 600007 leaves 1 when divided by 6, which gives Kumar and a number ending in 1001.
  const number = Number(orderTransactionId) % names.length
  const { dialCode } = findCountry(countryCode)!
  return { deliveryManName: names[number], deliveryManMobile: `${dialCode} 8000 100${number}` }
}

/**
 * A part of 0 is the start and 1 the end. From latitude 1.30 to 1.34, a part of 0.25 gives 1.31.
 */
const between = (from: Position, to: Position, part: number): Position => ({
  latitude: from.latitude + (to.latitude - from.latitude) * part,
  longitude: from.longitude + (to.longitude - from.longitude) * part,
})

/** Where the rider is at a moment. They start about a kilometre from the restaurant and keep a steady pace. */
export function riderAt({ record, stage }: Meal, now: number): Position | undefined {
  const {
    deliveryManName,
    orderRestaurantList: [restaurant],
    orderStatus,
    userLat,
    userLng,
  } = record
  // A coordinate of exactly 0 counts as absent too.
  if (!stage || !deliveryManName || !restaurant || !userLat || !userLng) return
  const kitchen = { latitude: restaurant.lat, longitude: restaurant.lng }
  const home = { latitude: userLat, longitude: userLng }
  // Thirty seconds into a stage of two minutes this is 0.25. The cap keeps a rider whose stage has
  // overrun at its end, not beyond it.
  const part = Math.min(1, (now - stage.since) / (stage.until - stage.since))
  switch (orderStatus) {
    case 6:
      return between({ latitude: kitchen.latitude + 0.006, longitude: kitchen.longitude - 0.007 }, kitchen, part)
    case 7:
      return between(kitchen, home, part)
    case 8:
      return home
    default:
      return
  }
}
