import type { MessageKey } from '@/locale'

const texts: Partial<Record<number, MessageKey>> = {
  0: 'order.waitPay2',
  2: 'orderStatus.received',
  3: 'orderStatus.received',
  4: 'orderStatus.inPreparation',
  5: 'orderStatus.inPreparation',
  6: 'orderStatus.riderComes',
  7: 'orderStatus.onItsWay',
  8: 'orderStatus.atTheDoor',
  9: 'order.ocompleted',
  10: 'order.ocancel',
}

/** The app's own text for the status of an order, if it knows the code. */
export const statusText = ({ deliveryType, orderStatus }: { deliveryType?: string; orderStatus?: number }) =>
  orderStatus === 4 && deliveryType === 'SELF_PICKUP' ? 'orderStatus.ready' : texts[orderStatus!]
