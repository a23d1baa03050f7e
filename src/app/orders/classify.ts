import type { MembershipOrder, OrderEntry, OrderRecord, Purchase, Reservation } from './records'

type ClassifiedEntry =
  | { kind: 'meal'; order: OrderRecord }
  | { kind: 'purchase'; order: Purchase }
  | { kind: 'membership'; order: MembershipOrder }
  | { kind: 'reservation'; order: Reservation }

/** The fields that tell the kinds apart. */
type KindFields = Partial<
  Pick<OrderRecord | Purchase | MembershipOrder, 'orderTransactionId' | 'orderType'>
    & Record<'dinnerTime' | 'groupBuyOrder' | 'groupBuyTransactionId' | 'showType' | 'vouchersName', string | number>
>

const purchases: string[] = [
  'deliveryFeeMonthlyCard',
  'deliveryFeeMonthlyCardV2',
  'seckillProduct',
  'addOnOrders',
] satisfies Purchase['orderType'][]

/**
 * Finds out what kind of order an entry of the user's lists is. There is no kind for vouchers and for group purchases, which
 * the lists leave out: they have pages of their own.
 */
export function classify(entry: OrderEntry): ClassifiedEntry | undefined {
  const {
    dinnerTime,
    groupBuyOrder,
    groupBuyTransactionId,
    orderTransactionId,
    orderType = '',
    showType,
    vouchersName,
  } = entry as KindFields
  if (orderType === 'MEMBER_CARD') return { kind: 'membership', order: entry as MembershipOrder }
  if (vouchersName) return
  if (groupBuyTransactionId && (orderType === 'seckillProduct' || (groupBuyOrder === 'Y' && !showType))) return
  if (!orderTransactionId || dinnerTime) return { kind: 'reservation', order: entry as Reservation }
  if (purchases.includes(orderType)) return { kind: 'purchase', order: entry as Purchase }
  return { kind: 'meal', order: entry as OrderRecord }
}

export const isMeal = (entry: OrderEntry): entry is OrderRecord => classify(entry)?.kind === 'meal'

/** Unique within a list. */
export const keyOf = (entry: OrderEntry) => entry.orderTransactionId || (entry as Reservation).id
