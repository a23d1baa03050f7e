import { restaurants } from '../../world/catalogue/known.ts'
import type { World } from '../../world/world.ts'

const { cloudHill } = restaurants

export const foodieCard = {
  orderType: 'deliveryFeeMonthlyCardV2', itemName: 'Foodie card for a month 吃货卡月卡', price: 9.9,
} as const

export const duckRice = { orderType: 'addOnOrders', itemName: 'One more duck rice 加一份烧鸭饭', price: 7.8 } as const

/** A dish of Cloud Hill Kitchen that was cheap for a moment. */
export function fromFlashSale({ catalogue }: World, dishId: number, price: number, count = 1) {
  const { dishName, dishThumbs } = catalogue.dish(cloudHill, dishId)!
  const { imgBrand, restaurantName } = catalogue.byId(cloudHill)!.record
  return {
    orderType: 'seckillProduct', useType: 'all', itemName: dishName, picture: dishThumbs, price, count,
    shopId: cloudHill, shopName: restaurantName, shopImg: imgBrand,
  } as const
}
