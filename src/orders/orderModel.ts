import { CANCELLED, type KnownEntry, type OrderRecord, type OrderStanding } from '@/app/orders'
import { timeUntil } from '@/app/time'

/** What an order says of itself, whatever page asks. */

export const isPickedUp = ({ deliveryType }: Pick<OrderRecord, 'deliveryType'>) => deliveryType === 'SELF_PICKUP'

/** How an order reaches its user. `collected`: from a shop of the mall. */
export type HandOver = 'pickedUp' | 'collected' | 'email' | 'delivered'

export function handOverOf(order: Pick<OrderRecord, 'deliveryType' | 'mothersDayInd'>): HandOver {
  if (isPickedUp(order)) return 'pickedUp'
  if (order.deliveryType === 'send_msg') return 'email'
  // Those of Mother's Day need no rider here, as they are delivered in another country.
  return order.deliveryType === 'no_need_delivery' && order.mothersDayInd !== 'Y' ? 'collected' : 'delivered'
}

/** Its user comes for it himself. */
export const isFetched = (order: Pick<OrderRecord, 'deliveryType' | 'mothersDayInd'>) =>
  ['pickedUp', 'collected'].includes(handOverOf(order))

/** An order waits for its money. Cash is paid to the rider. */
export const isPayable = ({ orderStatus, payStatus, payType }: OrderStanding & { payType?: string }) =>
  orderStatus !== CANCELLED && Number(payStatus) === 0 && payType !== 'CASH_PAY'

/** The same for any entry of the user's lists. What isn't a meal has to be paid before. */
export function isUnpaid({ kind, order }: KnownEntry) {
  switch (kind) {
    case 'meal': return isPayable(order)
    case 'purchase': return isPayable({ ...order, payType: undefined })
    case 'membership': return Number(order.payStatus) === 0
    case 'reservation': return false
  }
}

/** How far an order is: 0 nowhere yet, 1 received, 2 being prepared, 3 on its way, 4 there. */
export function progressOf(order: OrderStanding & { payType?: string }) {
  const { orderStatus } = order
  if (orderStatus < 2 || orderStatus === CANCELLED) return 0
  if (orderStatus < 4) return isPayable(order) ? 0 : 1
  if (orderStatus < 7) return 2
  return orderStatus < 9 ? 3 : 4
}

/** It is over, and its user had it. */
export const isDone = ({ orderStatus }: OrderStanding) => orderStatus >= 9 && orderStatus !== CANCELLED

/** Ids from here on are shops of the mall, those below are restaurants. */
const FIRST_MALL_SHOP = 100_000
export const isMallShop = (id: number | string) => Number(id) >= FIRST_MALL_SHOP

/** What people say at the counter. */
export const pickupCode = ({ orderSn }: Pick<OrderRecord, 'orderSn'>) => `ZU${orderSn}`

/** When the time that was chosen for an order is over, be it after midnight; nothing where a day was chosen alone. */
function plannedEnd({ deliveryTime = '' }: OrderRecord) {
  const [day, hours] = deliveryTime.split(' ')
  if (!hours) return
  const [start = '', end = start] = hours.split('-')
  return `${day} ${end < start ? end.replace(/^\d+/, (hour) => String(Number(hour) + 24)) : end}`
}

/** So long an order can be reviewed, in milliseconds. */
const TIME_TO_REVIEW = 48 * 3_600_000

/** Where orders stand beside each other, and the pages of one. */
export type Surface = 'card' | 'history' | 'summary' | 'detail'

/**
 * Whether an order can still be reviewed. That counts from its arrival, or from the chosen time where nobody knows when it
 * was picked up, and on the cards of the orders tab.
 */
export function isFresh(order: OrderRecord, surface: Surface, now: Date, countryCode?: string) {
  const since = surface === 'card' || isPickedUp(order) ? plannedEnd(order) : order.reachTimeStr
  return Boolean(since) && timeUntil(since!, now, countryCode) > -TIME_TO_REVIEW
}
