import type { CartItem } from '@/app/carts'
import { mapReply } from '@/app/services/http'
import type { getAddOnActivity } from '@/checkout/extras/services'
import { localized } from '@/locale'
import type { Dish } from '@/restaurant/services'
import { goodsLine } from '../goods/goodsLine'
import { getGoodsActivity, type GoodsActivity } from './services'

type Offered = GoodsActivity['dishList'][number]

const asDish = (goods: Offered): Dish => ({
  dishId: goods.goodsId,
  dishName: localized(goods, 'goodsName'),
  dishPrice: Number(goods.goodsPrice),
  oldDishPrice: Number(goods.goodsOldPrice ?? 0),
  dishImgs: goods.goodsThumbs,
  dishBrief: localized(goods, 'goodsBrief'),
  goodsStock: goods.goodsStock,
  categoryId: goods.categoryId ?? 1,
  restaurantId: goods.shopId,
})

/** Goods at a special price for people who are checking out. They are shown like the dishes of a restaurant. */
export function addOnGoods(countryOf: (goods: Offered) => string) {
  let offered: Offered[] = []
  const load: typeof getAddOnActivity = async (question, options) =>
    mapReply(await getGoodsActivity(question, options), (activity) => {
      offered = activity?.dishList ?? []
      return activity && { ...activity, dishList: offered.map(asDish) }
    })

  /** The line of goods that were ordered like a dish. */
  function lineOf({ dishId, dishCount: count, restaurantName: shopName }: CartItem): CartItem {
    const goods = offered.find(({ goodsId }) => goodsId === dishId)!
    const line = goodsLine(goods, { price: goods.goodsPrice, count, shopName, deliveryArea: countryOf(goods) })
    // Without a stock, there is no limit.
    return { ...line, dishExtra: goods.dishExtra ?? line.dishExtra, goodsStock: goods.goodsStock }
  }

  return { load, lineOf }
}
