import type { RestaurantHit } from './services'

/** A restaurant that was found, and its dishes: those that were looked for first. */
export const splitHit = ({ dishList, dishListR, ...restaurant }: RestaurantHit) => ({
  restaurant,
  dishes: [...(dishList ?? []), ...(dishListR ?? [])],
})
