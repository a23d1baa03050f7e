import { CANCELLED, type OrderRecord, type OrderStanding } from '@/app/orders'
import type { MessageKey } from '@/locale'

/** What an order says of itself, whatever page asks. */

export const isPickedUp = ({ deliveryType }: Pick<OrderRecord, 'deliveryType'>) => deliveryType === 'SELF_PICKUP'

/** How an order reaches its user. `collected`: from a shop of the mall. */
type Arrival = 'pickedUp' | 'collected' | 'email' | 'delivered'

export function arrivalOf(order: OrderRecord): Arrival {
  if (isPickedUp(order)) return 'pickedUp'
  if (order.deliveryType === 'send_msg') return 'email'
  // Those of Mother's Day need no rider here, as they are delivered in another country.
  return order.deliveryType === 'no_need_delivery' && order.mothersDayInd !== 'Y' ? 'collected' : 'delivered'
}

/** Its user comes for it himself. */
export const isFetched = (order: OrderRecord) => ['pickedUp', 'collected'].includes(arrivalOf(order))

/** An order of any kind waits for its money. Cash is paid to the rider. */
export const isPayable = ({
  orderStatus,
  payStatus,
  payType,
}: {
  orderStatus?: number
  payStatus: number | string
  payType?: string
}) => orderStatus !== CANCELLED && Number(payStatus) === 0 && payType !== 'CASH_PAY'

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

/** When an order comes, or came: what that is called, and the time as the services write it. */
export function whenOf(order: OrderRecord): { name: MessageKey; time: string } | undefined {
  const isThere = isDone(order)
  const time = isThere ? order.reachTimeStr : order.deliveryTime
  if (!time || order.orderStatus === CANCELLED) return
  if (isFetched(order)) return { name: 'cart.pickupTime2', time }
  return { name: isThere ? 'odetail.deliTime' : 'order.deliveryTime2', time }
}

/** Its user still has to come to the counter for it. */
export const isToPickUp = (order: OrderRecord) => isPickedUp(order) && order.orderStatus < 9

/** The restaurant sees to the order by itself. */
export const isByPartner = ({ isSaasOrder, supportTakeout }: OrderRecord) =>
  isSaasOrder === 'Y' && supportTakeout === 'Y'

/** Ids from here on are shops of the mall, those below are restaurants. */
const FIRST_MALL_SHOP = 100_000
export const isMallShop = (id: number | string) => Number(id) >= FIRST_MALL_SHOP
