/*
 * Checks which minimum order amount applies to a cart. The table calls `minimumOf` with bare shop
 * records and cart lines, while the last test fills the system configuration store first, because
 * the amount then comes from the city.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it } from 'vitest'
import { useSystemConfig } from '../services/systemConfig'
import type { MallShop, Restaurant } from '../shops'
import { minimumOf, minimumOfCart } from './cart'
import type { CartItem } from './lines'

const restaurant = (minOrderAmount?: number | string, seckillMinOrderAmount?: number) =>
  ({ restaurantId: 101, minOrderAmount, seckillMinOrderAmount }) as Restaurant
const shop = (seckillMinOrderAmount?: number | null) =>
  ({ shopId: 100_001, minOrderAmount: 15, seckillMinOrderAmount }) as MallShop

const usual = [{ dishId: 1 } as CartItem]
/**
 * One line of a flash-sale type is enough to select the flash-sale minimum, even beside a usual
 * dish.
 */
const flash = [{ dishId: 9, type: 'seckillProduct' } as CartItem, ...usual]

// Zero and null differ: a restaurant's 0 falls back to its usual 15, a mall shop's null gives 0,
// and -1 falls back again. `toBe` is strict, so the text '15' must come out as a number.
it.each([
  ['of the restaurant', restaurant('15', 20), usual, 15],
  ['of a cart with a flash-sale dish', restaurant(15, 20), flash, 20],
  ['of the restaurant, without one for flash sales', restaurant(15, 0), flash, 15],
  ['of a restaurant without one', restaurant(), usual, 0],
  ['of a mall shop', shop(8), usual, 15],
  ['of a mall shop, with flash-sale goods', shop(8), flash, 8],
  ['lifted for flash-sale goods', shop(null), flash, 0],
  ['of a mall shop with a negative one for flash sales', shop(-1), flash, 15],
])('the minimum order %s', (_, shop, lines, minimum) => {
  expect(minimumOf(shop, lines)).toBe(minimum)
})

it('shops without a minimum have that of their city, and so do all restaurants of an area', () => {
  setActivePinia(createPinia())
  const ofSingapore = { currencySign: 'S$', consumeTaxRate: 9, city: 'Singapore', minOrderAmount: { Singapore: 12 } }
  useSystemConfig().countries = { SG: ofSingapore }
  const inSingapore = { countryCode: 'SG', city: 'Singapore' }
  expect(minimumOf({ shopId: 100_001, ...inSingapore } as MallShop, usual)).toBe(12)
  // The restaurant's own 30 gives way to the city's 12 under this area key.
  expect(minimumOfCart('a7', { ...restaurant(30), ...inSingapore }, usual)).toBe(12)
})
