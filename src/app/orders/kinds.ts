import type { MembershipOrder, OrderEntry, OrderRecord, Purchase, Reservation } from './records'

/** An entry of the user's lists, by what it is. */
type ClassifiedEntry =
  | { kind: 'meal'; order: OrderRecord }
  | { kind: 'purchase'; order: Purchase }
  | { kind: 'membership'; order: MembershipOrder }
  | { kind: 'reservation'; order: Reservation }

/** What tells the kinds apart. */
type Marks = Partial<
  Pick<OrderRecord, 'orderTransactionId' | 'orderType'>
    & Record<'dinnerTime' | 'groupBuyOrder' | 'groupBuyTransactionId' | 'showType' | 'vouchersName', string | number>
>

const purchases = ['deliveryFeeMonthlyCard', 'deliveryFeeMonthlyCardV2', 'seckillProduct', 'addOnOrders']

/** Tells what an entry is. Vouchers and what was bought in a group have their places elsewhere: nothing for those. */
export function classify(entry: OrderEntry): ClassifiedEntry | undefined {
  const {
    dinnerTime,
    groupBuyOrder,
    groupBuyTransactionId,
    orderTransactionId,
    orderType = '',
    showType,
    vouchersName,
  } = entry as Marks
  if (orderType === 'MEMBER_CARD') return { kind: 'membership', order: entry as MembershipOrder }
  if (vouchersName) return
  if (groupBuyTransactionId && (orderType === 'seckillProduct' || (groupBuyOrder === 'Y' && !showType))) return
  if (!orderTransactionId || dinnerTime) return { kind: 'reservation', order: entry as Reservation }
  if (purchases.includes(orderType)) return { kind: 'purchase', order: entry as Purchase }
  return { kind: 'meal', order: entry as OrderRecord }
}

export const isMeal = (entry: OrderEntry): entry is OrderRecord => classify(entry)?.kind === 'meal'

/** Tells an entry from all others of its list. */
export const keyOf = (entry: OrderEntry) => entry.orderTransactionId ?? (entry as Reservation).id
