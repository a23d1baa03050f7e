/*
 * Checks which minimum stops an order: the city's is tried first, then those of the restaurants,
 * then the area's. A row lists amounts by restaurant, and an amount of 0 leaves that restaurant
 * out.
 */
import { expect, it } from 'vitest'
import type { CartItem } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import { belowMinimums } from './minimums'

/**
 * The third minimum is high on purpose: a drink for 2 passes only because recommended lines don't
 * make a restaurant count as chosen.
 */
const shops = [
  [1, 10],
  [2, 12],
  [3, 50],
].map(([restaurantId, minOrderAmount]) => ({ restaurantId, minOrderAmount }) as Restaurant)

/** Lines of these amounts from the first and the second restaurant, and a recommended drink from the third. */
const lines = (...amounts: number[]) =>
  amounts.flatMap((payAmount, i) =>
    payAmount ? [{ restaurantId: i + 1, payAmount, isRecommend: i === 2 ? 'Y' : undefined } as CartItem] : [],
  )

/**
 * 17.90 and 12.10 reach 30 exactly, while 15 and 14.99 miss it by 0.01.
 */
const strict = { areaId: 1002, ofArea: 30 }

it.each([
  ['reaches all minimums to the cent', [17.9, 12.1], strict, undefined],
  ['is below the minimum of the city', [14.99], { ...strict, areaId: 7 }, 'checkout.minimum'],
  ['is below the minimum of one restaurant', [40, 11.99], strict, 'foodStreet.shopBelow'],
  ['is below the minimum of the area', [15, 14.99], strict, 'foodStreet.areaBelow'],
  ['comes from one restaurant, where the minimum of the area does not count', [15], strict, undefined],
  ['comes from an area whose minimum is unknown', [10, 12], { ...strict, ofArea: undefined }, undefined],
  ['comes from another area, where restaurants have no minimums', [15, 1], { ...strict, areaId: 7 }, undefined],
  ['includes a recommended drink', [15, 0, 2], strict, undefined],
])('an order that %s', (_, amounts, minimums, why) => {
  expect(belowMinimums({ lines: lines(...amounts), shops, currency: '$' }, minimums, 15)?.why[0]).toBe(why)
})
