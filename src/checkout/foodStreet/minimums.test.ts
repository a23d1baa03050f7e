import { expect, it } from 'vitest'
import type { CartItem } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import { belowMinimums } from './minimums'

const shops = [
  [1, 10],
  [2, 12],
  [3, 50],
].map(([restaurantId, minOrderAmount]) => ({ restaurantId, minOrderAmount }) as Restaurant)

/** What is ordered from the first restaurant, the second one, and a recommended drink of the third. */
const lines = (...amounts: number[]) =>
  amounts.flatMap((payAmount, i) =>
    payAmount ? [{ restaurantId: i + 1, payAmount, isRecommend: i === 2 ? 'Y' : undefined } as CartItem] : [],
  )

const strict = { areaId: 1002, ofArea: 30, ofCity: 15 }

it.each([
  ['reaches all minimums to the cent', [17.9, 12.1], strict, undefined],
  ['is too little for the city', [14.99], { ...strict, areaId: 7 }, 'checkout.minimum'],
  ['is too little for one of its restaurants', [40, 11.99], strict, 'foodStreet.shopBelow'],
  ['is too little for the area', [15, 14.99], strict, 'foodStreet.areaBelow'],
  ['comes from one restaurant, which is enough', [15], strict, undefined],
  ['comes from an area whose own minimum nobody knows', [10, 12], { ...strict, ofArea: undefined }, undefined],
  ['comes from another area, whose restaurants have no minimums', [15, 1], { ...strict, areaId: 7 }, undefined],
  ['has a recommended drink with it', [15, 0, 2], strict, undefined],
])('an order that %s', (_, amounts, minimums, why) => {
  expect(belowMinimums({ lines: lines(...amounts), shops, currency: '$' }, minimums)?.why[0]).toBe(why)
})
