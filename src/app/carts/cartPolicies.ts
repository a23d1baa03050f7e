import { readCartKey, type CartKind } from './key'

/** How the kinds of carts differ. */
export interface CartPolicy {
  /** Nobody can add more than is in stock. */
  testsStock: boolean
  /** Additions are reported to the operator. */
  reports: boolean
  /** The highest count that the plus of a line reaches. */
  most: number
  /** The cart belongs to the city where it was filled. Others are the same cart everywhere. */
  isOfCity: boolean
  /** The cart can include one hot deal, and no dish from a flash sale with it. */
  oneHotDeal: boolean
}

const ofRestaurants: CartPolicy = { testsStock: true, reports: true, most: 199, isOfCity: true, oneHotDeal: true }

export const policies: Record<CartKind, CartPolicy> = {
  restaurant: ofRestaurants,
  area: ofRestaurants,
  mall: { ...ofRestaurants, oneHotDeal: false },
  group: { testsStock: false, reports: false, most: 99, isOfCity: false, oneHotDeal: false },
}

export const policyOf = (cartKey: string) => policies[readCartKey(cartKey).kind]
