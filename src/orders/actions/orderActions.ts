import { CANCELLED, type OrderRecord } from '@/app/orders'
import { timeUntil } from '@/app/time'
import type { MessageKey } from '@/locale'
import { isDone, isFetched, isPickedUp } from '../orderModel'

/**
 * What a user can do about an order of meals or goods, beside paying it. `follow`: see where the rider is. `collect`: say
 * that he has it.
 */
export type OrderAction = 'collect' | 'cancel' | 'follow' | 'help' | 'invoice' | 'rate' | 'again'

export const actionNames: Record<OrderAction, MessageKey> = {
  collect: 'order.puckupTips.button',
  cancel: 'order.cancel',
  follow: 'order.riderPosition',
  help: 'order.concatBtn2',
  invoice: 'order.invoice',
  rate: 'order.ratingGold',
  again: 'oneMore.oneMoreOrder',
}

/** Where orders stand beside each other, and the pages of one. */
export type Surface = 'card' | 'history' | 'summary' | 'detail'

/** What each place has room for, in this order. */
const places: Record<Surface, OrderAction[]> = {
  card: ['rate', 'again'],
  history: ['invoice', 'rate', 'again'],
  summary: ['collect', 'cancel', 'follow', 'help', 'invoice', 'rate'],
  detail: ['collect'],
}

/** When the time that was chosen for an order is over, be it after midnight; nothing where a day was chosen alone. */
function plannedEnd({ deliveryTime = '' }: OrderRecord) {
  const [day, hours] = deliveryTime.split(' ')
  if (!hours) return
  const [start = '', end = start] = hours.split('-')
  return `${day} ${end < start ? end.replace(/^\d+/, (hour) => String(Number(hour) + 24)) : end}`
}

/** So long an order can be reviewed, in milliseconds. */
const TIME_TO_REVIEW = 48 * 3_600_000

/**
 * Whether an order can still be reviewed. That counts from its arrival, or from the chosen time where nobody knows when it
 * was picked up, and on the cards of the orders tab.
 */
function isFresh(order: OrderRecord, surface: Surface, now: Date, countryCode?: string) {
  const since = surface === 'card' || isPickedUp(order) ? plannedEnd(order) : order.reachTimeStr
  return since ? timeUntil(since, now, countryCode) > -TIME_TO_REVIEW : false
}

/** The actions for an order at one of these places. */
export function actionsOf(order: OrderRecord, surface: Surface, now: Date, countryCode?: string) {
  const { canCancel, inBusiness, orderStatus } = order
  const isOpen = inBusiness === 'Y'
  const isOnCard = surface === 'card'
  const canBeRated = orderStatus === 9 && isFresh(order, surface, now, countryCode)
  const isOver = orderStatus >= 9 && orderStatus <= 11

  const isOffered: Record<OrderAction, boolean> = {
    collect: orderStatus === 4 && isFetched(order),
    cancel: canCancel === 'Y',
    follow: orderStatus === 7 || orderStatus === 8,
    help: orderStatus < 9 || orderStatus === CANCELLED,
    invoice: isDone(order),
    rate: canBeRated && (isOpen || !isOnCard),
    again: isOpen && (isOnCard && isPickedUp(order) ? canBeRated || orderStatus === CANCELLED : isOver),
  }
  return places[surface].filter((action) => isOffered[action])
}
