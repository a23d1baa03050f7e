export { minimumOf, minimumOfCart, type Cart, type CartRecord } from './cart'
export { cartKeyOf, readCartKey, type CartKind } from './key'
export {
  addLine,
  countOf,
  hasDeals,
  isFlashLine,
  keepLines,
  restaurantsOf,
  sentLines,
  totalOf,
  withTotals,
  type CartItem,
  type CartOption,
  type CartRefusal,
  type DishSpec,
} from './lines'
export { policies } from './cartPolicies'
export { useCarts } from './store'
export { useCart } from './useCart'
