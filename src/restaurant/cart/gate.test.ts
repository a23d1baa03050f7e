/*
 * Checks three decisions about a restaurant's cart: why it takes no orders, which hint stands at
 * the bottom of its page, and which checkout opens with which query. The rows override fields of
 * one restaurant that can be ordered from. Only the hint is compared as translated text, so only
 * that test sets a language.
 */
import { expect, it } from 'vitest'
import type { CartItem } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import { setLocale } from '@/locale'
import { bottomOf, checkoutOf, closedNotice } from './gate'

/**
 * Pickup needs the number 1 and delivery needs 'Y'; any other value, `undefined` included,
 * switches that way off.
 */
const open = { restaurantId: 12, inBusiness: 'Y', canOrder: 'Y', supportTakeout: 'Y', canEnjoyInRestaurant: 1 }
const restaurant = (is: Partial<Restaurant> = {}) => ({ ...open, ...is }) as Restaurant

it.each<[string, Partial<Restaurant>, ReturnType<typeof closedNotice>]>([
  ['open', {}, undefined],
  ['closed and too far', { inBusiness: 'N', beyondDistance: 'Y' }, 'rest.noBusy1'],
  ['reservations only', { canOrder: 'N', platformAllowService: 'N' }, 'rest.noRiderSend'],
  ['taken off the platform', { platformAllowService: 'N', beyondDistance: 'Y' }, 'rest.notOnSale'],
  ['too far', { beyondDistance: 'Y', supportTakeout: 'N', canEnjoyInRestaurant: 0 }, 'rest.notInScope'],
  ['pickup only', { supportTakeout: 'N' }, undefined],
  ['delivery only', { canEnjoyInRestaurant: undefined }, undefined],
  ['neither', { supportTakeout: undefined, canEnjoyInRestaurant: 0 }, 'rest.deliAndSelfDisabled'],
])('%s', (_, is, notice) => {
  expect(closedNotice(restaurant(is))).toBe(notice)
})

// The restaurant's minimum is 8 in each row. A cart of 10 has reached it but is below the small
// order limit of 15, so it lacks 15 - 10 = 5 and would save 5 * 0.65 = 3.25. A cart of 7.9 is
// still short of the minimum, and that suppresses the hint.
it.each<[string, number, Partial<CartItem>, string]>([
  ['what more would save', 10, {}, 'Get S$5 more to save S$3.25'],
  ['nothing below the minimum', 7.9, {}, ''],
  ['nothing beside a flash-sale dish, which goes with no other offer', 10, { type: 'seckillProduct' }, ''],
])('hints at %s', async (_, payAmount, is, hint) => {
  await setLocale('en')
  const lines = [{ dishId: 1, dishCount: 1, payAmount, ...is } as CartItem]
  expect(bottomOf(restaurant({ minOrderAmount: 8 }), lines, 'S$').hint).toBe(hint)
})

/**
 * The 30 of this tier is what the checkout gets as `startSix`.
 */
const ofIsland = [{ promotion: 'sixYuanWholeIsland', content: [{ name: '', nameEn: '', minTargetCustomer: 30 }] }]

// `toEqual` ignores keys that are `undefined`, so rows leave out `selfOnly`, `startSix` and
// `selfPickupLabel` where the restaurant gives no value for them. The food street has no `id`
// because checkoutOf returns before it adds what belongs to a single restaurant.
it.each<[string, Partial<Restaurant>, Parameters<typeof checkoutOf>[1], string, object]>([
  ['a restaurant', { selfPickupLabel: '9折' }, { restaurant: 'r12', isgoPick: true },
    'pages/shopcart/index', { restaurant: 'r12', isgoPick: true, selfPickupLabel: '9折', id: 12 }],
  ['a New Year dinner', {}, { restaurant: 'newYearr12', isNewYear: 'Y' },
    'pages/shopcart/index', { restaurant: 'newYearr12', isNewYear: 'Y', id: 12 }],
  ['pickup only', { supportTakeout: undefined }, { restaurant: 'r12' },
    'pages/shopcart/index', { restaurant: 'r12', id: 12, selfOnly: 'Y' }],
  ['New Year dinners that are not delivered', { newYearDinnerDeliverySwitch: 'Y' }, { restaurant: 'r12' },
    'pages/shopcart/index', { restaurant: 'r12', id: 12, selfOnly: 'Y' }],
  ['one fee for the whole island', { promotions: ofIsland }, { restaurant: 'r12' },
    'pages/shopcart/index', { restaurant: 'r12', id: 12, startSix: 30 }],
  ['a food street', { combineOrderAreaId: 7 }, { restaurant: 'newYeara7', isNewYear: 'Y', areaName: 'A & B' },
    'pages/shopcart/area', { restaurant: 'newYeara7', isNewYear: 'Y', areaName: 'A & B' }],
])('leads to the checkout of %s', (_, is, handed, path, query) => {
  expect(checkoutOf(restaurant(is), handed)).toEqual({ page: expect.objectContaining({ path }), query })
})
