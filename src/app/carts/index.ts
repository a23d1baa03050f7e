export { minimumOf, type Cart, type CartRecord } from './cart'
export { cartKey, readCartKey, type CartKind } from './key'
export {
  countOf, hasDeals, isFlashLine, restaurantsOf, sentLines, totalOf, type CartItem, type CartOption, type CartRefusal,
  type DishSpec,
} from './lines'
export { useCarts } from './store'
export { useCart } from './useCart'
