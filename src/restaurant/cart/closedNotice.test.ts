/*
 * Checks which message key closedNotice picks for a restaurant, or that it picks none. Rows
 * override a few fields of a restaurant that can be ordered from, and some break several
 * conditions at once, so they also fix the order in which the reasons are tested.
 */
import { expect, it } from 'vitest'
import type { Restaurant } from '@/app/shops'
import { closedNotice } from './closedNotice'

const open = { restaurantId: 12, inBusiness: 'Y', canOrder: 'Y', supportTakeout: 'Y', canEnjoyInRestaurant: 1 }
const restaurant = (is: Partial<Restaurant> = {}) => ({ ...open, ...is }) as Restaurant

// "too far" offers neither pickup nor delivery as well, yet the distance is the answer because it
// is tested earlier.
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
