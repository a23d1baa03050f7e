import { isFlashLine } from '@/app/carts'
import { ARRIVED, type OrderRecord, RATED } from '@/app/orders'
import { takesOrders } from '@/app/shops'
import { timeUntil } from '@/app/time/clock'
import type { MessageKey } from '@/locale'
import { showsRider } from '../map/trackingMap'
import { hasArrived, isCancelled, isOnItsWay, isPickedUp, isSelfCollected } from '../orderModel'

/**
 * What a user can do about an order of meals or goods, besides paying it. `collect`: confirm having the food. `track`: see
 * where the rider is.
 */
export type OrderAction = 'collect' | 'cancel' | 'track' | 'help' | 'invoice' | 'rate' | 'again'

export const actionNames: Record<OrderAction, MessageKey> = {
  collect: 'order.puckupTips.button',
  cancel: 'order.cancel',
  track: 'order.riderPosition',
  help: 'order.concatBtn2',
  invoice: 'order.invoice',
  rate: 'order.ratingGold',
  again: 'oneMore.oneMoreOrder',
}

/**
 * Where an order shows its actions: the cards of the two lists, and the two pages of a single order. The detail page of a party
 * is a `party`, as it can be opened without the summary.
 */
export type Surface = 'card' | 'history' | 'summary' | 'detail' | 'party'

/** The actions that each surface has room for, in this order. */
const actionsOn: Record<Surface, OrderAction[]> = {
  card: ['rate', 'again'],
  history: ['invoice', 'rate', 'again'],
  summary: ['collect', 'cancel', 'track', 'help', 'invoice', 'rate'],
  detail: ['collect'],
  party: ['cancel', 'help', 'rate'],
}

/** The status of a pickup that can be fetched. */
const READY = 4

/** The end of the chosen delivery time. It may lie after midnight. Without hours there is none. */
function plannedEnd({ deliveryTime = '' }: OrderRecord) {
  const [day, hours] = deliveryTime.split(' ')
  if (!hours) return
  const [start = '', end = start] = hours.split('-')
  return `${day} ${end < start ? end.replace(/^\d+/, (hour) => String(Number(hour) + 24)) : end}`
}

const TIME_TO_RATE = 48 * 3_600_000

/**
 * An order can be rated for two days after its arrival. The cards of the orders tab count from the chosen time instead, and
 * so do pickups, since nobody knows when they were picked up.
 */
function canBeRated(order: OrderRecord, surface: Surface, now: Date, countryCode?: string) {
  if (order.orderStatus !== ARRIVED) return false
  const start = surface === 'card' || isPickedUp(order) ? plannedEnd(order) : order.reachTimeStr
  return start ? timeUntil(start, now, countryCode) > -TIME_TO_RATE : false
}

/**
 * The dishes to order again from one of an order's restaurants. What was bought in a flash sale has returned to the user if
 * the order was cancelled, and the restaurant's page puts it into the cart by itself.
 */
export const dishesToRepeat = (order: OrderRecord, restaurantId: number) =>
  order.orderDishLists.filter(
    (dish) =>
      (order.orderRestaurantList.length < 2 || dish.restaurantId === restaurantId)
      && !(isCancelled(order) && isFlashLine(dish)),
  )

/** The actions that a surface offers for an order. */
export function actionsOf(order: OrderRecord, surface: Surface, now: Date, countryCode?: string) {
  const { canCancel, orderStatus } = order
  const isOpen = takesOrders(order)
  const isOnCard = surface === 'card'
  const isRateable = canBeRated(order, surface, now, countryCode)
  const isOver = orderStatus >= ARRIVED && orderStatus <= RATED

  const isOffered: Record<OrderAction, boolean> = {
    collect: orderStatus === READY && isSelfCollected(order),
    cancel: canCancel === 'Y',
    track: isOnItsWay(order) && showsRider(order),
    help: !hasArrived(order),
    invoice: hasArrived(order),
    rate: isRateable && (isOpen || !isOnCard),
    again: isOpen && (isOnCard && isPickedUp(order) ? isRateable || isCancelled(order) : isOver),
  }
  return actionsOn[surface].filter((action) => isOffered[action])
}
