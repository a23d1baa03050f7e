import type { RestaurantHit } from './services'

/** Separates a restaurant from its dishes. The dishes that match the word come first. */
export const splitHit = ({ dishList, dishListR, ...restaurant }: RestaurantHit) => ({
  restaurant,
  dishes: [...(dishList ?? []), ...(dishListR ?? [])],
})
