import type { Demo } from '#demo/createDemo'
import type { CartItem } from '@/app/carts'

/** Makes a cart line from a dish of the demo, named by its id or the start of its name. It has no options. */
export function dishLine(
  { world: { catalogue } }: Demo,
  restaurantId: number,
  dish: number | string,
  more: Partial<CartItem> = {},
): CartItem {
  const {
    menu,
    record: { restaurantName },
  } = catalogue.byId(restaurantId)!
  const { dishId, dishName, dishPrice, categoryId } =
    typeof dish === 'number'
      ? catalogue.dish(restaurantId, dish)!
      : menu.flatMap(({ dishList }) => dishList).find(({ dishName }) => dishName.startsWith(dish))!
  return {
    dishId,
    dishName,
    dishPrice,
    categoryId,
    restaurantId,
    restaurantName,
    dishCount: 1,
    dishExtra: '',
    image: '',
    deliveryType: '',
    specId: null,
    dishSpecs: [],
    dishItems: [],
    havePriceDishItems: [],
    noPriceDishItems: [],
    ...more,
  }
}
