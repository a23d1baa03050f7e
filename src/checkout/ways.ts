import type { MessageKey } from '@/locale'
import type { DeliveryType } from './time/services'

/** How an order reaches the user. */
export type Way = 'delivery' | 'pickup' | 'ticket' | 'collect' | 'toChina'

/** What the user has to say before an order can go. */
export type Need = 'address' | 'contact' | 'email' | 'time'

export interface WayRules {
  /** What the services call it. */
  sentAs: DeliveryType
  needs: Need[]
  /** The quoted delivery fee is charged. */
  paysDelivery: boolean
  /** A rider brings it: they can be tipped and told something, go only so far, and not for small orders. */
  hasRider: boolean
  /** The user comes to the shop for it. */
  isFetched: boolean
  /** What users call it. */
  name: MessageKey
}

/** All that differs between the ways. Nobody else compares their names: a new one is a row here. */
export const ways: Record<Way, WayRules> = {
  delivery: {
    sentAs: 'DELIVERY_TO_HOME',
    needs: ['address', 'time'],
    paysDelivery: true,
    hasRider: true,
    isFetched: false,
    name: 'cart.delivery',
  },
  pickup: {
    sentAs: 'SELF_PICKUP',
    needs: ['contact', 'time'],
    paysDelivery: false,
    hasRider: false,
    isFetched: true,
    name: 'cart.takeaway',
  },
  /** An electronic one, sent by mail. The address says whose it is. */
  ticket: {
    sentAs: 'send_msg',
    needs: ['address', 'email'],
    paysDelivery: true,
    hasRider: false,
    isFetched: false,
    name: 'fixed.email',
  },
  /** From a shop of the mall. */
  collect: {
    sentAs: 'no_need_delivery',
    needs: ['contact', 'time'],
    paysDelivery: true,
    hasRider: false,
    isFetched: true,
    name: 'cart.takeaway',
  },
  /** To somebody who lives there. */
  toChina: {
    sentAs: 'no_need_delivery',
    needs: ['contact', 'time'],
    paysDelivery: true,
    hasRider: false,
    isFetched: false,
    name: 'cart.delivery',
  },
}
