import { ARRIVED, CANCELLED, type OrderRecord, type OrderState } from '@/app/orders'
import { type Way, ways } from '@/checkout/ways'
import type { MessageKey } from '@/locale'

/** What an order's record says about it. Every page and card asks here instead of comparing codes. */

type Status = Pick<OrderState, 'orderStatus'>

/** Neither arrived nor cancelled. An order that waits for its payment is under way, too. */
export const isUnderWay = ({ orderStatus }: Status) => orderStatus < ARRIVED

export const isCancelled = ({ orderStatus }: Status) => orderStatus === CANCELLED

export const hasArrived = (order: Status) => !isUnderWay(order) && !isCancelled(order)

/** A rider sees to the order: on the way to the restaurant, on the way to the user, or at the door. */
export const isWithRider = (order: Status) => order.orderStatus >= 6 && isUnderWay(order)

/** The rider has the food. */
export const isOnItsWay = (order: Status) => order.orderStatus >= 7 && isUnderWay(order)

export const isAtTheDoor = ({ orderStatus }: Status) => orderStatus === 8

/**
 * The rider can be called until the order has arrived. Codes above 12 are the operator's own: an order with one of them may
 * still have a rider to call.
 */
export const canCallRider = (order: OrderRecord) =>
  Boolean(order.deliveryManMobile) && (isUnderWay(order) || order.orderStatus > 12)

/** The details still name the rider when the order has just arrived. */
export const namesRider = ({ deliveryManName, orderStatus }: OrderRecord) =>
  Boolean(deliveryManName) && orderStatus <= ARRIVED

interface Payable {
  orderStatus?: number
  payStatus: number | string
  payType?: string
  /** Only purchases have it. */
  orderItemList?: unknown
}

/** Whether somebody else leads the group that ordered. Only the leader can do something about the order. */
export const isOfOtherLeader = (order: Partial<Pick<OrderRecord, 'groupOrder' | 'userId'>>, readerId: number) =>
  order.groupOrder === 'Y' && order.userId !== undefined && order.userId !== readerId

/** An order of any kind that waits for its payment. Meals can be paid to the rider in cash, purchases can't. */
export const isPayable = ({ orderItemList, orderStatus, payStatus, payType }: Payable) =>
  orderStatus !== CANCELLED && payStatus === 0 && (payType !== 'CASH_PAY' || orderItemList !== undefined)

/** How far an order is: 0 not received yet, 1 received, 2 being prepared, 3 on its way, 4 arrived. */
export function progressOf(order: OrderState & { payType?: string }) {
  if (order.orderStatus < 2 || isCancelled(order)) return 0
  if (order.orderStatus < 4) return isPayable(order) ? 0 : 1
  if (hasArrived(order)) return 4
  return isOnItsWay(order) ? 3 : 2
}

export const isPickedUp = ({ deliveryType }: Pick<OrderRecord, 'deliveryType'>) => deliveryType === 'SELF_PICKUP'

export function wayOf(order: OrderRecord): Way {
  if (isPickedUp(order)) return 'pickup'
  if (order.deliveryType === 'send_msg') return 'ticket'
  if (order.deliveryType !== 'no_need_delivery') return 'delivery'
  // Mother's Day orders go to China, where the app knows no rider.
  return order.mothersDayInd === 'Y' ? 'toChina' : 'collect'
}

/** The user comes for the order, to a restaurant or to a shop of the mall. */
export const isSelfCollected = (order: OrderRecord) => ways[wayOf(order)].isFetched

/** The user still has to come to the counter for it. */
export const isAwaitingPickup = (order: OrderRecord) => isPickedUp(order) && isUnderWay(order)

/**
 * The time when an order arrives or arrived, as the services write it, and the name that the time goes by. With the rider at
 * the door, there is none.
 */
export function arrivalTimeOf(order: OrderRecord): { name: MessageKey; time: string } | undefined {
  const isThere = hasArrived(order)
  const time = isThere ? order.reachTimeStr : order.deliveryTime
  if (!time || isCancelled(order) || isAtTheDoor(order)) return
  if (isSelfCollected(order)) return { name: 'cart.pickupTime2', time }
  return { name: isThere ? 'odetail.deliTime' : 'order.deliveryTime2', time }
}

/** A set menu for a party. */
export const isBuffet = ({ orderType }: Pick<OrderRecord, 'orderType'>) => orderType === 'buffet'

/** The rider's name. Orders for parties hide a part of it. */
export const riderName = ({ deliveryManName = '', orderType }: OrderRecord) =>
  isBuffet({ orderType })
    ? [...deliveryManName].map((letter, place) => (place < 5 || place > 10 ? letter : '*')).join('')
    : deliveryManName

export const isDeliveredByRestaurant = ({
  isSaasOrder,
  supportTakeout,
}: Partial<Pick<OrderRecord, 'isSaasOrder' | 'supportTakeout'>>) => isSaasOrder === 'Y' && supportTakeout === 'Y'
