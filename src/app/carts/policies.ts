import { readCartKey, type CartKind } from './key'

/** What differs between the carts. */
export interface CartPolicy {
  /** Holds no more than is left. */
  testsStock: boolean
  /** The operator is told what is added. */
  reports: boolean
  /** So far a line can be raised. */
  most: number
  /** Outlives a restart. */
  isStored: boolean
  /** Holds one hot deal, and no dish that was bought in a flash sale beside it. */
  oneHotDeal: boolean
}

const ofRestaurants: CartPolicy = { testsStock: true, reports: true, most: 199, isStored: true, oneHotDeal: true }

export const policies: Record<CartKind, CartPolicy> = {
  restaurant: ofRestaurants,
  area: ofRestaurants,
  mall: { ...ofRestaurants, oneHotDeal: false },
  group: { testsStock: false, reports: false, most: 99, isStored: false, oneHotDeal: false },
}

export const policyOf = (skey: string) => policies[readCartKey(skey).kind]
