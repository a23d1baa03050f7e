import type { Refusal } from '@/app/refusal'
import { takesOrders, type ListedRestaurant } from '@/app/shops'
import { waysOf } from './summary'

/** Why nothing can be ordered at a restaurant. The page shows it in place of the cart bar. */
export function whyClosed(restaurant: ListedRestaurant): Refusal | undefined {
  const { pickup, delivery } = waysOf(restaurant)
  if (!takesOrders(restaurant)) return { why: ['rest.noBusy1'] }
  if (restaurant.canOrder === 'N') return { why: ['rest.noRiderSend'] }
  if (restaurant.platformAllowService === 'N') return { why: ['rest.notOnSale'] }
  if (restaurant.beyondDistance === 'Y') return { why: ['rest.notInScope'] }
  if (!pickup && !delivery) return { why: ['rest.deliAndSelfDisabled'] }
}

/** Why nothing can be ordered, in answer to a tap on a dish. */
export const whyNoDish = (restaurant: ListedRestaurant): Refusal | undefined =>
  takesOrders(restaurant) && restaurant.canOrder !== 'N' ? whyClosed(restaurant) : { why: ['rest.noBusy2'] }
