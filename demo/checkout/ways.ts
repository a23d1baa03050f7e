import type { DeliveryType } from '@/checkout/time/services'
import type { Way } from '@/checkout/ways'
import type { Goods } from '../world/catalogue/menu.ts'

interface WayFacts {
  /** What its orders say. */
  deliveryType: DeliveryType
  /** A rider brings them: they go only so far, and aren't too small. */
  hasRider?: true
  /** The user comes for them. */
  isFetched?: true
  /** Nobody comes who could take cash. */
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

/** How goods of the mall reach their user. The first of them that says something speaks for all. */
export function wayOfMallOrder(goods: Goods[], country?: string): Way {
  const isSentToChina = country === 'CN' || goods[0]?.deliveryArea?.[0] === 'China'
  return isSentToChina
    ? 'toChina'
    : (wayOfGoods[goods.find(({ deliveryType }) => deliveryType)?.deliveryType ?? ''] ?? 'delivery')
}
