import type { CartItem } from '@/app/carts'
import { mapReply } from '@/app/services/http'
import type { getAddOnActivity } from '@/checkout/extras/services'
import type { LineSource } from '@/checkout/profile'
import { localized } from '@/locale'
import type { Dish } from '@/restaurant/services'
import { getGoodsActivity, type OfferedGoods } from './services'

const asDish = (goods: OfferedGoods): Dish => ({
  dishId: goods.goodsId,
  dishName: localized(goods, 'goodsName'),
  dishPrice: goods.goodsPrice,
  oldDishPrice: goods.goodsOldPrice ?? 0,
  dishImgs: goods.goodsThumbs,
  categoryId: 1,
  restaurantId: goods.shopId,
})

/**
 * Goods at a special price for people who are checking out. They are shown like the dishes of a restaurant, and go where
 * the rest of the order goes.
 */
export function addOnGoods(source: LineSource) {
  let offered: OfferedGoods[] = []
  const load: typeof getAddOnActivity = async (question, options) =>
    mapReply(await getGoodsActivity(question, options), (activity) => {
      offered = activity?.dishList ?? []
      return activity && { ...activity, dishList: offered.map(asDish) }
    })

  return {
    load,
    /** Adds goods that were ordered like a dish. */
    order(dish: CartItem) {
      const { dishExtra = '', isSpiritGoods } = offered.find(({ goodsId }) => goodsId === dish.dishId)!
      const { deliveryArea } = source.lines[0]!
      source.add!(
        { ...dish, type: 'goods', specId: dish.dishId, dishExtra, deliveryArea, isSpiritGoods },
        source.shops[0]!,
      )
    },
  }
}
