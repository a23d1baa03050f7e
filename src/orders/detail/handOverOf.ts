import type { OrderRecord } from '@/app/orders'

/** How an order reaches its user, but for those that he picks up at a restaurant. */
export type HandOver = 'delivered' | 'collected' | 'email'

/** Orders of Mother's Day need no rider here, as they are delivered in another country. */
export function handOverOf({ deliveryType, mothersDayInd }: OrderRecord): HandOver {
  if (deliveryType === 'send_msg') return 'email'
  return deliveryType === 'no_need_delivery' && mothersDayInd !== 'Y' ? 'collected' : 'delivered'
}
