import type { DeliveryType } from '@/checkout/time/services'
import type { Way } from '@/checkout/ways'
import type { CatalogueDish } from '../world/catalogue/menu.ts'

interface WayFacts {
  /** What the records of its orders say. */
  deliveryType: DeliveryType
  /** A rider delivers them, so distance and minimum order count. */
  hasRider?: true
  /** The user picks them up. */
  isFetched?: true
  /** They can't be paid in cash. */
  isPaidAhead?: true
}

export const ways: Record<Way, WayFacts> = {
  delivery: { deliveryType: 'DELIVERY_TO_HOME', hasRider: true },
  pickup: { deliveryType: 'SELF_PICKUP', isFetched: true },
  ticket: { deliveryType: 'send_msg', isPaidAhead: true },
  collect: { deliveryType: 'no_need_delivery', isFetched: true },
  toChina: { deliveryType: 'no_need_delivery', isPaidAhead: true },
}

const wayOfGoods: Partial<Record<string, Way>> = { send_msg: 'ticket', no_need_delivery: 'collect' }

/** How an order from the mall reaches the user. The first goods with a delivery type decide for all. */
export const wayOfMallOrder = (goods: CatalogueDish[], isForChina: boolean): Way =>
  isForChina
    ? 'toChina'
    : (wayOfGoods[goods.find(({ deliveryType }) => deliveryType)?.deliveryType ?? ''] ?? 'delivery')
