export { cartKey, type CartRecord } from './buckets'
export type { CartItem, CartOption, DishSpec } from './lines'
export { useCarts } from './store'
export { useCart } from './useCart'
