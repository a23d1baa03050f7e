/*
 * Checks the reason that whyClosed gives for the page and the one that whyNoDish gives to a tap on
 * a dish. They differ only if the restaurant is closed or takes no orders, where the tap gets a
 * more general answer.
 */
import { expect, it } from 'vitest'
import type { Restaurant } from '@/app/shops'
import type { MessageKey } from '@/locale'
import { whyClosed, whyNoDish } from './whyClosed'

const open = { restaurantId: 12, inBusiness: 'Y', canOrder: 'Y', supportTakeout: 'Y', canEnjoyInRestaurant: 1 }
const restaurant = (is: Partial<Restaurant> = {}) => ({ ...open, ...is }) as Restaurant

// A row without an answer expects the notice for both, through the default of `answer`; a row with
// neither expects no refusal. Fields that are `undefined` don't close a restaurant.
it.each<[string, Partial<Restaurant>, notice?: MessageKey, answer?: MessageKey]>([
  ['open', {}],
  ["doesn't say whether it is open", { inBusiness: undefined, canOrder: undefined }],
  ['closed and too far', { inBusiness: 'N', beyondDistance: 'Y' }, 'rest.noBusy1', 'rest.noBusy2'],
  ['reservations only', { canOrder: 'N', platformAllowService: 'N' }, 'rest.noRiderSend', 'rest.noBusy2'],
  ['taken off the platform', { platformAllowService: 'N', beyondDistance: 'Y' }, 'rest.notOnSale'],
  ['too far', { beyondDistance: 'Y', supportTakeout: 'N', canEnjoyInRestaurant: 0 }, 'rest.notInScope'],
  ['pickup only', { supportTakeout: 'N' }],
  ['delivery only', { canEnjoyInRestaurant: undefined }],
  ['neither', { supportTakeout: undefined, canEnjoyInRestaurant: 0 }, 'rest.deliAndSelfDisabled'],
])('%s', (_, is, notice, answer = notice) => {
  // The first entry of `why` is the message key.
  expect(whyClosed(restaurant(is))?.why[0]).toBe(notice)
  expect(whyNoDish(restaurant(is))?.why[0]).toBe(answer)
})
