/*
 * Writes a finished mall order straight into the past. It adds up the goods, places an unpaid
 * record with all its fields, and then runs it through payment and arrival, in that order, so that
 * it ends like an order that went through those steps.
 */
import type { OrderDish, OrderRecord } from '@/app/orders'
import type { HotGoods } from '@/home/services'
import { momentOf } from '../../world/calendar.ts'
import { slug } from '../../world/catalogue/menu.ts'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import { arrive } from '../life/life.ts'
import { markPaid } from '../life/payment.ts'
import { unpaid } from '../life/stages.ts'

/** What a user ordered from a shop of the mall at a moment of the past, and had. */
export function pastGoods(world: World, userId: number, goods: HotGoods[], at: number, more: Partial<OrderRecord>) {
  // The list must not be empty. The first item names the shop for the whole order, so the goods
  // should all come from one shop.
  const { shopId, shopName } = goods[0]!
  // Giving a time makes nextNames count up from the last past id, not take a random step from the
  // newest one.
  const names = world.orders.nextNames('SG', at)
  // The first ten characters of the written time are the date, which the delivery window and the
  // arrival share.
  const day = names.orderTime.slice(0, 10)
  // Each item counts once; two of the same are listed twice. Goods at 12.50 and 7.40 make 19.90,
  // and a delivery fee of 3 brings the total to 22.90.
  const dishes = toCents(goods.reduce((sum, { goodsPriceWithTax }) => sum + goodsPriceWithTax, 0))
  const { deliveryFee = 0 } = more
  const total = toCents(dishes + deliveryFee)
  // The fields of `more` come last and win over the ones worked out here; a total given there
  // isn't checked against the goods. Each dish gets the order's id times 100 plus its index, so
  // 500001 gives 50000100, 50000101 and so on, without overlap for up to a hundred goods.
  const order = world.orders.place<OrderRecord>({
    userId,
    placedAt: at,
    record: {
      ...names,
      orderType: 'shop',
      deliveryType: 'takeout_food',
      ...unpaid,
      payStatus: 0,
      payType: '',
      restaurantId: shopId,
      orderRestaurantList: [
        {
          restaurantId: shopId,
          restaurantName: shopName,
          imgBrand: `logo/${slug(shopName)}`,
          contactNo: '+65 6000 0900',
          lat: 1.3049,
          lng: 103.8318,
        },
      ],
      orderDishLists: goods.map(({ goodsId, goodsName, goodsPriceWithTax, goodsThumbs }, i): OrderDish => ({
        orderDishId: Number(names.orderTransactionId) * 100 + i,
        dishId: goodsId,
        dishName: goodsName,
        dishPrice: goodsPriceWithTax,
        dishCount: 1,
        dishThumbs: goodsThumbs,
        dishSpecs: [],
        dishItems: [],
        dishExtra: '',
        restaurantId: shopId,
        restaurantName: shopName,
        type: 'goods',
      })),
      orderPromotionList: [],
      inBusiness: 'Y',
      isSaasOrder: 'N',
      sixYuanWholeIsland: 'N',
      deliveryTime: `${day} 18:00-21:00`,
      orderRemark: '',
      driverRemark: '',
      currencySign: 'S$',
      totalAmount: total,
      walletPayAmount: 0,
      payAmountOrig: total,
      dishAmountBeforePromotion: dishes,
      deliveryFee,
      consumeTax: 0,
      packageFee: 0,
      platformPackageFee: 0,
      smallOrderAmountExtraCharge: 0,
      serviceFee: 0,
      payServiceFee: 0,
      tipping: 0,
      ...more,
    },
  })
  // Replaces the unpaid payStatus and the empty payType of the record.
  markPaid(order, 'PAY_NOW', at)
  // 18:40 lies inside the delivery window of 18:00 to 21:00 on the day of the order.
  arrive(world, order, momentOf('SG', `${day} 18:40`))
  return order
}
