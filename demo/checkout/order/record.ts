/*
 * Flattens a billed order and the body it came from into the one record that pages show. Prices,
 * fees and reductions come from the bill and the lines, while contacts, remarks and times are
 * copied from the body. recordOf takes new names from the world's orders first, since the ids of
 * dishes and promotions are built from the transaction id.
 */
import type { OrderRecord, OrderRestaurant } from '@/app/orders'
import { type Fee, fees } from '../../../src/app/orders/fees.ts'
import { unpaid } from '../../orders/life/stages.ts'
import type { OrderedDish, Recorded } from '../../orders/orders.ts'
import type { Text } from '../../server/language.ts'
import { only } from '../../server/only.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import { type Line, type SentOrder, sumOf } from '../lines.ts'
import { ways } from '../ways.ts'
import type { BilledOrder } from './checkOrder.ts'

const restaurantOf = ({ record, latitude, longitude }: CatalogueRestaurant): Recorded<OrderRestaurant> => ({
  ...only(record, ['restaurantId', 'restaurantName', 'imgBrand', 'contactNo']),
  lat: latitude,
  lng: longitude,
})

/**
 * The price is that of one with its size and options, and is given as the price with tax as well.
 * A dish without a size has no `dishDetailId`.
 */
const dishOf = ({ sent, dish, size, price }: Line, orderDishId: number, restaurantName: Text): OrderedDish => ({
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
  restaurantName,
  type: sent.type,
})

/** The record of an order, as pages show it. */
export function recordOf(
  { catalogue, orders }: World,
  order: BilledOrder,
  body: SentOrder,
  { at, orderTransactionId }: { at?: number; orderTransactionId?: string } = {},
): Recorded<OrderRecord> {
  const {
    amounts,
    bill,
    journey: { prepare, restaurants, way },
    lines,
    quote,
  } = order
  const { mall, record: restaurant } = restaurants[0]!
  const next = orders.nextNames(restaurant.countryCode, at)
  // A group order passes its own id, which replaces the new one, while the other new names stay.
  const names = { ...next, orderTransactionId: orderTransactionId ?? next.orderTransactionId }
  // For order 7012 the dishes get 701200, 701201 and so on, the promotions 70120, 70121. They stay
  // apart from those of order 7013 up to 100 lines and 10 reductions.
  const id = Number(names.orderTransactionId)
  // Nothing left to pay means paid, be it by the wallet or because the total is 0. acceptOrder
  // then sends the order to the kitchen without waiting.
  const isPaid = !amounts.payAmount
  const { deliveryType, hasRider, isFetched } = ways[way]
  /** Some goods that come to the door have another name for that. */
  const ofGoods = hasRider && lines.find(({ dish }) => dish.deliveryType)?.dish.deliveryType
  // Later entries win, so `unpaid` has to stand before the pay fields, and the quote's tax after
  // the fees. `totalAmount` is what wallet and payment bring together, such as 3.5 + 33.25 =
  // 36.75, without what was paid in a flash sale before.
  return {
    ...names,
    orderType: (body.orderType as OrderRecord['orderType']) || (mall ? 'shop' : 'takeout_food'),
    deliveryType: (ofGoods as OrderRecord['deliveryType']) || deliveryType,
    mothersDayInd: way === 'toChina' ? 'Y' : undefined,
    restaurantPrepareTime: prepare,

    ...unpaid,
    canCancel: 'Y',
    payStatus: isPaid ? 1 : 0,
    payType: body.payType,
    payTime: isPaid ? names.orderTime : undefined,

    restaurantId: restaurant.restaurantId,
    orderRestaurantList: restaurants.map(restaurantOf),
    orderDishLists: lines.map((line, i) =>
      dishOf(line, id * 100 + i, catalogue.byId(line.dish.restaurantId)!.record.restaurantName),
    ),
    orderPromotionList: bill.reductions.map((reduction, i) => ({ orderPromotionId: id * 10 + i, ...reduction })),
    inBusiness: restaurant.inBusiness,
    isSaasOrder: quote.isSaasOrder!,
    supportTakeout: restaurant.supportTakeout,
    sixYuanWholeIsland: quote.sixYuanWholeIsland ?? 'N',

    deliveryTime: body.deliveryTime ?? '',
    deliveryAddress: body.deliveryAddress || undefined,
    ...only(body, [
      'consignee',
      'mobile',
      'receiveEmail',
      'userLat',
      'userLng',
      'pickupContacts',
      'dishwareNumber',
      'orderRemark',
      'driverRemark',
      'currencySign',
    ] satisfies (keyof OrderRecord)[]),
    pickupAddress: isFetched ? restaurant.address : undefined,
    pickupMobile: isFetched ? restaurant.contactNoNew : undefined,

    totalAmount: toCents(amounts.walletPayAmount + amounts.payAmount),
    walletPayAmount: amounts.walletPayAmount,
    payAmountOrig: amounts.payAmount,
    dishAmountBeforePromotion: sumOf(lines),
    ...(Object.fromEntries(fees.map((fee) => [fee, amounts[fee] ?? 0])) as Record<Fee, number>),
    // Groups don't pay it once more, but their record names it.
    consumeTax: quote.consumeTax ?? 0,
    payServiceFee: amounts.payServiceFee,
  }
}
