/*
 * Checks which theme a link's icon and category lead to, by the criteria it fixes, the promotion
 * it starts with and the number of promotions it offers.
 */
import { expect, it } from 'vitest'
import type { ThemeQuery } from '../routes'
import { themeOf } from './themes'

const firstOrders = { promotionType: 'firstOrderDeduct' }
const pickUp = { promotionType: 'inviteDiscount' }
const isNew = { newRestaurant: 'Y' }

// An icon goes before the category: with `年夜饭`, which no theme lists, `newRestaurant` has no
// effect, and only `inviteDiscount` still sets a promotion. Six filters are `all` and the first
// five promotions; the themes with none have a fixed promotion instead.
it.each<[ThemeQuery, object | undefined, string | undefined, number]>([
  [{ icon: '新客立减', category: 'newRestaurant' }, firstOrders, undefined, 0],
  [{ icon: '新客立减,新客立减' }, firstOrders, undefined, 0],
  [{ icon: '1st order %' }, firstOrders, undefined, 0],
  [{ icon: 'Slef PickUp' }, pickUp, undefined, 0],
  [{ icon: '自取优惠', category: 'inviteDiscount' }, pickUp, undefined, 0],
  [{ icon: 'Nhà hàng mới' }, isNew, undefined, 6],
  [{ category: 'newRestaurant' }, isNew, undefined, 6],
  [{ icon: '年夜饭', category: 'newRestaurant' }, undefined, undefined, 6],
  [{ icon: '年夜饭', category: 'inviteDiscount' }, undefined, 'inviteDiscount', 6],
  [{ icon: '年夜饭', category: 'isGroupDeals' }, undefined, undefined, 6],
  [{}, undefined, undefined, 6],
])('%j lists restaurants with %j and the promotion %s, with %d filters', (query, always, promotion, filters) => {
  const theme = themeOf(query)
  expect([theme.always, theme.promotion, theme.promotions.length]).toEqual([always, promotion, filters])
})
