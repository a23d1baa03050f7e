import type { OrderDish, OrderRecord } from '@/app/orders'
import type { OrderSubmitPayload } from '@/checkout/order/services'
import type { DeliveryFeeQuote } from '@/checkout/price/services'
import { timeIn } from '../../world/catalogue/hours.ts'
import type { World } from '../../world/world.ts'
import type { Journey } from '../time/timetable.ts'
import { type Line, sumOf } from './lines.ts'

interface TakenOrder {
  body: OrderSubmitPayload
  journey: Journey
  lines: Line[]
  quote: Omit<DeliveryFeeQuote, 'transactionId'>
  total: number
}

const dishOf = ({ sent, dish, size, price }: Line, orderDishId: number): OrderDish => ({
  orderDishId,
  dishId: dish.dishId,
  dishName: dish.dishName,
  dishPrice: price,
  dishPriceWithTax: price,
  dishCount: sent.dishCount,
  dishThumbs: dish.dishThumbs ?? dish.dishImgs,
  dishDetailId: size?.specId,
  dishSpecs: sent.dishSpecs,
  dishItems: sent.dishItems,
  dishExtra: sent.dishExtra,
  restaurantId: dish.restaurantId,
  restaurantName: sent.restaurantName,
  type: sent.type,
})

/** An order as its user's pages show it. */
export function recordOf({ clock, orders }: World, { body, journey, lines, quote, total }: TakenOrder): OrderRecord {
  const id = orders.nextId()
  const [{ record: restaurant }] = journey.restaurants as [Journey['restaurants'][0]]
  const orderTime = timeIn(restaurant.countryCode, clock.now()).toLocaleString('sv')
  const isPaid = body.payType === 'WALLET_PAY'
  const isPickedUp = journey.way === 'SELF_PICKUP'
  const promotions = [quote.selfPickupPromotion, quote.dishPromotion]
  return {
    orderTransactionId: String(id),
    orderSn: `${orderTime.slice(2, 10).replaceAll('-', '')}${id}`,
    orderType: body.orderType || 'takeout_food',
    deliveryType: journey.way,
    orderTime,
    orderStatus: 2,
    orderStatusDesc: 'The restaurant has your order 商家已接单',
    payStatus: isPaid ? 1 : 0,
    payType: body.payType,
    payTime: isPaid ? orderTime : undefined,
    restaurantId: restaurant.restaurantId,
    orderRestaurantList: journey.restaurants.map(({ record, latitude, longitude }) => ({
      restaurantId: record.restaurantId,
      restaurantName: record.restaurantName,
      imgBrand: record.imgBrand,
      contactNo: record.contactNo,
      lat: latitude,
      lng: longitude,
    })),
    orderDishLists: lines.map((line, i) => dishOf(line, id * 100 + i)),
    orderPromotionList: promotions.flatMap((promotion, i) => (promotion ? [{
      orderPromotionId: id * 10 + i,
      promotionName: promotion.promotionName,
      promotionAmount: promotion.dishPromotionAmount,
      category: 'dish' as const,
    }] : [])),
    inBusiness: 'Y',
    isSaasOrder: quote.isSaasOrder ?? 'N',
    supportTakeout: restaurant.supportTakeout,
    sixYuanWholeIsland: quote.sixYuanWholeIsland ?? 'N',
    deliveryTime: body.deliveryTime,
    deliveryAddress: isPickedUp ? undefined : body.deliveryAddress,
    consignee: body.consignee,
    mobile: body.mobile,
    userLat: body.userLat,
    userLng: body.userLng,
    pickupAddress: isPickedUp ? restaurant.address : undefined,
    pickupContacts: body.pickupContacts,
    pickupMobile: isPickedUp ? restaurant.contactNoNew : undefined,
    dishwareNumber: body.dishwareNumber,
    orderRemark: body.orderRemark,
    driverRemark: body.driverRemark,
    currencySign: body.currencySign,
    totalAmount: total,
    walletPayAmount: body.walletPayAmount,
    payAmountOrig: body.payAmount,
    dishAmountBeforePromotion: sumOf(lines),
    deliveryFee: quote.deliveryfee,
    consumeTax: quote.consumeTax ?? 0,
    packageFee: quote.packageFee ?? 0,
    platformPackageFee: quote.platformPackageFee ?? 0,
    smallOrderAmountExtraCharge: quote.smallOrderAmountExtraCharge ?? 0,
    serviceFee: body.serviceFee,
    payServiceFee: body.payServiceFee,
    tipping: body.tipping ?? 0,
  }
}
