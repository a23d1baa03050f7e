import type { MessageKey } from '@/locale'
import type { DeliveryType } from './time/services'

/** How an order reaches the user. */
export type Way = 'delivery' | 'pickup' | 'ticket' | 'collect' | 'toChina'

/** What the user has to fill in. */
export type Need = 'address' | 'contact' | 'chinaContact' | 'email' | 'time'

interface WayRules {
  /** What the services call it. */
  sentAs: DeliveryType
  needs: Need[]
  /** The quoted delivery fee is charged. */
  paysDelivery: boolean
  /** A rider brings it. So there are tips, remarks for the rider, a minimum order and a longest distance. */
  hasRider: boolean
  /** The user comes to the shop for it. */
  isFetched: boolean
  /** What users call it. */
  name: MessageKey
}

/** All that differs between the ways. For a new one, add a row: no other code compares their names. */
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
  /** An electronic ticket, sent by email. The address says who buys it. */
  ticket: {
    sentAs: 'send_msg',
    needs: ['address', 'email'],
    paysDelivery: true,
    hasRider: false,
    isFetched: false,
    name: 'fixed.email',
  },
  /** Fetched from a shop of the mall. */
  collect: {
    sentAs: 'no_need_delivery',
    needs: ['contact', 'time'],
    paysDelivery: true,
    hasRider: false,
    isFetched: true,
    name: 'cart.takeaway',
  },
  /** Delivered to a contact in China. */
  toChina: {
    sentAs: 'no_need_delivery',
    needs: ['chinaContact', 'time'],
    paysDelivery: true,
    hasRider: false,
    isFetched: false,
    name: 'cart.delivery',
  },
}
