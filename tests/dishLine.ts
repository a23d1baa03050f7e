import type { Demo } from '#demo/createDemo'
import { bothOf, inLanguage } from '#demo/server/language'
import type { CartItem } from '@/app/carts'

/** The record of a restaurant or shop, as the app has it for an English reader. */
export const recordOf = ({ world }: Demo, id: number) => inLanguage(world.catalogue.byId(id)!.record, 'en')

/** Makes a cart line from a dish of the demo, named by its id or the start of its name. It has no options. */
export function dishLine(
  demo: Demo,
  restaurantId: number,
  dish: number | string,
  more: Partial<CartItem> = {},
): CartItem {
  const { catalogue } = demo.world
  const found =
    typeof dish === 'number'
      ? catalogue.dish(restaurantId, dish)
      : catalogue
          .byId(restaurantId)!
          .menu.flatMap(({ dishList }) => dishList)
          .find(({ dishName }) => bothOf(dishName).startsWith(dish))
  const { dishId, dishName, dishPrice, categoryId } = inLanguage(found!, 'en')
  return {
    dishId,
    dishName,
    dishPrice,
    categoryId,
    restaurantId,
    restaurantName: recordOf(demo, restaurantId).restaurantName,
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
