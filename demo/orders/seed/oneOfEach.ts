import { restaurants } from '../../world/catalogue/known.ts'
import { DAY } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'
import { buy, orderMembership } from '../made/buy.ts'
import { orderMeal } from '../made/orderMeal.ts'
import { reserve } from '../made/reserve.ts'

const { cloudHill, oldOven, reservationsOnly } = restaurants

/** Gives a user one of each thing that can be under way. */
export function orderOneOfEach(world: World, userId: number) {
  const { record: kitchen } = world.catalogue.byId(cloudHill)!
  const tofu = world.catalogue.dish(cloudHill, 101_001)!
  buy(world, userId, {
    orderType: 'seckillProduct', itemName: tofu.dishName, picture: tofu.dishThumbs, price: 6.8, useType: 'all',
    shopId: cloudHill, shopName: kitchen.restaurantName, shopImg: kitchen.imgBrand,
  })
  buy(world, userId, { orderType: 'deliveryFeeMonthlyCardV2', itemName: 'Foodie card for a month 吃货卡月卡', price: 9.9 })
  buy(world, userId, { orderType: 'addOnOrders', itemName: 'One more duck rice 加一份烧鸭饭', price: 7.8 })
  orderMembership(world, userId, 5.99)
  reserve(world, userId, reservationsOnly, '1', world.clock.now() + 2 * DAY)
  orderMeal(world, userId, [[oldOven, 'Duck rice'], [oldOven, 'Iced lemon tea']], { isPickedUp: true })
  orderMeal(world, userId, [[cloudHill, 'Mapo tofu'], [cloudHill, 'Steamed rice', 2], [cloudHill, 'Dry-fried beans']])
}
