/*
 * Sells a foodie card for a month and decides whether the buyer still gets the first price. The
 * price is worked out from the card on sale and the user's earlier orders, and the payment in the
 * request is held against it. After that, unpaid orders for the same card are cancelled, the new
 * one is made and the wallet's part is taken. The checks come first, so that a refused request
 * leaves older orders as they were.
 */
import type { FoodieCardPayload } from '@/membership/foodieCard/services'
import { CANCELLED } from '../../../src/app/orders/records.ts'
import { insistOnPayment } from '../../checkout/pay/insistOnPayment.ts'
import { cancel, reasons } from '../../orders/life/cancel.ts'
import { buy } from '../../orders/made/buy.ts'
import { isPurchase } from '../../orders/orders.ts'
import { insist } from '../../server/refusal.ts'
import type { World } from '../../world/world.ts'
import { findCard, priceOf } from './cards.ts'
import { isFoodieCard } from './packets.ts'

const notOnSale = { en: "This card isn't on sale any more", zh: '该吃货卡已下架' }

const ordersOf = ({ orders }: World, userId: number) =>
  orders.all
    .filter(isPurchase)
    .filter((order) => order.userId === userId && isFoodieCard(order) && order.record.orderStatus !== CANCELLED)

/** Whether a user has never had a foodie card in a country. */
export const isFirstCard = (world: World, userId: number, countryCode: string) =>
  !ordersOf(world, userId).some((order) => order.countryCode === countryCode && order.record.payStatus === 1)

/** A user buys a foodie card. That replaces an order that isn't paid yet, so that nobody pays the first price twice. */
export function buyFoodieCard(world: World, userId: number, body: FoodieCardPayload) {
  const { orderItemList, payAmount, walletPayAmount } = body
  // No card has the country '', so a missing id finds nothing instead of the newest card.
  const card = findCard(orderItemList[0].itemId, '')
  insist(card, notOnSale)
  const { activityName: itemName, activityType: orderType, countryCode } = card
  const price = priceOf(card, isFirstCard(world, userId, countryCode))
  insistOnPayment(world, { userId, countryCode, price }, body)

  // Collected before the new order exists, or that one would be cancelled too.
  const unpaid = ordersOf(world, userId).filter(
    (order) => order.record.orderType === orderType && order.countryCode === countryCode && !order.record.payStatus,
  )
  for (const order of unpaid) cancel(world, order, reasons.replaced)
  const order = buy(world, userId, {
    orderType,
    itemName,
    price,
    countryCode,
    walletPayAmount,
    payAmountOrig: payAmount,
  })
  // Comes after buy, as the wallet's entry needs the transaction id of the new order.
  world.wallets.in(countryCode, userId)?.pay(walletPayAmount, 'pay', { outTradeNo: order.record.orderTransactionId })
  return order
}
