import { expect, it } from 'vitest'
import { deliversAtOnce, takesOrders } from '.'

it.each<[string, Parameters<typeof takesOrders>[0], boolean]>([
  ['that is open', { inBusiness: 'Y' }, true],
  ['that is closed', { inBusiness: 'N' }, false],
  ["whose record doesn't say, as in some lists", {}, true],
])('a shop %s: %j', (_, shop, takes) => {
  expect(takesOrders(shop)).toBe(takes)
})

it.each<[string, Parameters<typeof deliversAtOnce>[0], boolean | undefined]>([
  ['later, outside its hours', { inBusiness: 'Y', businessTimes: [] }, false],
  ['not at all while it is closed', { inBusiness: 'N', businessTimes: [] }, undefined],
  ['nobody knows when, without hours', {}, undefined],
])('a restaurant delivers %s', (_, restaurant, delivers) => {
  expect(deliversAtOnce(restaurant, new Date())).toBe(delivers)
})
