/*
 * Describes things to buy in the form that `buy` and `pastPurchase` take, so that current and past
 * sample orders share them. `as const` keeps each `orderType` a literal.
 */
import type { World } from '../../world/world.ts'

export const foodieCard = {
  orderType: 'deliveryFeeMonthlyCardV2',
  itemName: { en: 'Foodie card for a month', zh: '吃货卡月卡' },
  price: 9.9,
} as const

export const duckRice = {
  orderType: 'addOnOrders',
  itemName: { en: 'One more duck rice', zh: '加一份烧鸭饭' },
  price: 7.8,
} as const

/** A dish, as a flash sale sells it. */
export function fromFlashSale({ catalogue }: World, shopId: number, dishId: number, price: number, count = 1) {
  // Both the shop and the dish have to be in the catalogue. A wrong id fails right here, when the
  // sample orders are made.
  const { dishName, dishThumbs } = catalogue.dish(shopId, dishId)!
  const { imgBrand, restaurantName } = catalogue.byId(shopId)!.record
  return {
    orderType: 'seckillProduct',
    useType: 'all',
    itemName: dishName,
    picture: dishThumbs,
    price,
    count,
    dishId,
    shopId,
    shopName: restaurantName,
    shopImg: imgBrand,
  } as const
}
