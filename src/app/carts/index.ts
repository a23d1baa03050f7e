export { cartKey, type CartRecord } from './cart'
export { countOf, isFlashLine, totalOf, type CartItem, type CartOption, type DishSpec } from './lines'
export { useCarts } from './store'
export { useCart } from './useCart'
