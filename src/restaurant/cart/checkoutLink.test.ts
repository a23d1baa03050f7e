/*
 * Checks which checkout page a cart leads to and which query goes with it. The first table varies
 * one restaurant and the cart key; the mall has a table of its own, because its query depends on
 * the cart's lines.
 */
import { expect, it } from 'vitest'
import type { CartItem } from '@/app/carts'
import type { MallShop, Restaurant } from '@/app/shops'
import { checkoutLink } from './checkoutLink'

/**
 * Both ways to get a meal are open here, so `selfOnly` appears only where a case takes delivery
 * away.
 */
const restaurant = { restaurantId: 12, supportTakeout: 'Y', canEnjoyInRestaurant: 1 } as Restaurant

const ofIsland = [{ promotion: 'sixYuanWholeIsland', content: [{ name: '', nameEn: '', minTargetCustomer: 30 }] }]

// The cart key matters as much as the restaurant: with the same switch, `newYearr12` gets
// `selfOnly` and `r12` doesn't. A key such as `newYeara7` leads to the food street's page, whose
// query has no `id`.
it.each<[string, Partial<Restaurant>, Parameters<typeof checkoutLink>[1], string, object]>([
  [
    'a restaurant',
    { selfPickupLabel: '9折' },
    { restaurant: 'r12', isgoPick: true },
    'pages/shopcart/index',
    { restaurant: 'r12', isgoPick: true, selfPickupLabel: '9折', id: 12 },
  ],
  [
    'a New Year dinner',
    {},
    { restaurant: 'newYearr12', isNewYear: 'Y' },
    'pages/shopcart/index',
    { restaurant: 'newYearr12', isNewYear: 'Y', id: 12 },
  ],
  [
    'pickup only',
    { supportTakeout: undefined },
    { restaurant: 'r12' },
    'pages/shopcart/index',
    { restaurant: 'r12', id: 12, selfOnly: 'Y' },
  ],
  [
    'a New Year dinner that is not delivered',
    { newYearDinnerDeliverySwitch: 'Y' },
    { restaurant: 'newYearr12', isNewYear: 'Y' },
    'pages/shopcart/index',
    { restaurant: 'newYearr12', isNewYear: 'Y', id: 12, selfOnly: 'Y' },
  ],
  [
    'an everyday meal where New Year dinners are not delivered',
    { newYearDinnerDeliverySwitch: 'Y' },
    { restaurant: 'r12' },
    'pages/shopcart/index',
    { restaurant: 'r12', id: 12 },
  ],
  [
    'one fee for the whole island',
    { promotions: ofIsland },
    { restaurant: 'r12' },
    'pages/shopcart/index',
    { restaurant: 'r12', id: 12, startSix: 30 },
  ],
  [
    'a food street',
    { combineOrderAreaId: 7 },
    { restaurant: 'newYeara7', isNewYear: 'Y', areaName: 'A & B' },
    'pages/shopcart/area',
    { restaurant: 'newYeara7', isNewYear: 'Y', areaName: 'A & B' },
  ],
])('the checkout of %s', (_, is, handed, path, query) => {
  // `toEqual` ignores fields that are undefined, so the cases leave out what isn't set.
  expect(checkoutLink({ ...restaurant, ...is }, handed)).toEqual({ page: expect.objectContaining({ path }), query })
})

it.each([
  ['the mall', {}, { restaurant: 's100001' }],
  [
    "the mall, with what Mother's Day is about",
    { mothersday: true, area: 'CN' } as const,
    { restaurant: 's100001', mothersday: '{"underActive":true,"area":"CN"}' },
  ],
])('the checkout of %s', (_, line, query) => {
  // The empty line in front shows that the lines are searched, not just the first one read.
  const lines = [{}, line] as CartItem[]
  expect(checkoutLink({ shopId: 100_001 } as MallShop, { restaurant: 's100001' }, lines)).toEqual({
    page: expect.objectContaining({ path: 'child/pages/shop/shopcart' }),
    query,
  })
})
