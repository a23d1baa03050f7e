import type { CartItem } from '@/app/carts'
import type { Demo } from '#demo/createDemo'

/** A cart's line with a dish of the demo's catalogue, as it is when nothing is chosen with it. */
export function dishLine(
  { world }: Demo, restaurantId: number, dishId: number, more: Partial<CartItem> = {},
): CartItem {
  const { dishName, dishPrice, categoryId } = world.catalogue.dish(restaurantId, dishId)!
  const { restaurantName } = world.catalogue.byId(restaurantId)!.record
  return {
    dishId, dishName, dishPrice, categoryId, restaurantId, restaurantName, dishCount: 1, dishExtra: '', image: '',
    deliveryType: '', specId: null, dishSpecs: [], dishItems: [], havePriceDishItems: [], noPriceDishItems: [], ...more,
  }
}
