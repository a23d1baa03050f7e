/*
 * Turns the request for a flash sale offer into an order. Everything that can be refused is
 * checked before anything changes: first the options, then unpaid orders, the payment, and finally
 * the stock, which is taken in the same step. Only then is the order made and the wallet charged.
 * The order keeps the way to return its stock.
 */
import type { FlashOrderPayload } from '@/campaigns/flashPurchase/services'
import type { FlashOffer, OfferGroup } from '@/restaurant/flashSale/offer'
import { CANCELLED } from '../../../src/app/orders/records.ts'
import { insistOnPayment } from '../../checkout/pay/insistOnPayment.ts'
import { buy } from '../../orders/made/buy.ts'
import { isPurchase } from '../../orders/orders.ts'
import { insist } from '../../server/refusal.ts'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'

const texts = {
  options: { en: 'Please choose the options again', zh: '请重新选择规格' },
  unpaid: {
    en: 'You have ordered this, but not paid yet. Please pay for that order or cancel it first.',
    zh: '您有未支付的同款秒杀订单，请先支付或取消',
  },
}

/** One user can't keep the stock from others by ordering without paying. */
const hasUnpaidOrder = ({ orders }: World, userId: number, offer: FlashOffer) =>
  orders.all
    .filter(isPurchase)
    .some(
      (order) =>
        order.userId === userId
        && order.flashDish?.offerId === offer.id
        && order.record.payStatus === 0
        && order.record.orderStatus !== CANCELLED,
    )

/** The chosen option of each group. */
const chosenOf = ({ itemsJsonArray = [] }: FlashOffer, sent: OfferGroup[] = []) =>
  itemsJsonArray.map((group) => {
    // Only the first item sent for a group counts. If the group is missing or the id is unknown,
    // no option is found and the purchase is refused. The option returned is the one in the offer,
    // so names sent by the client are never used.
    const id = sent.find(({ itemType }) => itemType === group.itemType)?.itemList?.[0]?.itemId
    const option = group.itemList.find(({ itemId }) => itemId === id)
    insist(option, texts.options)
    return { ...group, itemList: [option] }
  })

/** A user buys something in a flash sale. The wallet pays its part at once, and the rest has to follow in time. */
export function buyInFlashSale(world: World, userId: number, body: FlashOrderPayload) {
  const { catalogue, flashSales, wallets } = world
  const { activeId, orderItemList, payAmount, walletPayAmount } = body
  // Only the first line of the order is bought.
  const [{ itemCount, itemValue, productId }] = orderItemList
  const {
    offer: { record, usableUntil },
    sale: { countryCode },
  } = flashSales.find({ activeId, productId })
  const { id, imgUrl, seckillPrice, shopId, useType } = record
  // Calculated from the offer and not from the amounts in the body: two pieces at 3.9 cost 7.8.
  const price = toCents(seckillPrice * itemCount)
  const chosen = chosenOf(record, itemValue)

  insist(!hasUnpaidOrder(world, userId, record), texts.unpaid)
  insistOnPayment(world, { userId, countryCode, price }, body)

  // The last step that can refuse, for a sale that isn't on, the limit or the stock. Earlier
  // refusals therefore have no stock to return.
  const { putBack } = flashSales.take(activeId, productId, itemCount)
  const shop = catalogue.byId(shopId)!.record
  const order = buy(world, userId, {
    orderType: 'seckillProduct',
    itemName: catalogue.dish(shopId, productId)!.dishName,
    itemValue: chosen.length ? JSON.stringify(chosen) : undefined,
    picture: imgUrl,
    price,
    walletPayAmount,
    payAmountOrig: payAmount,
    count: itemCount,
    countryCode,
    dishId: productId,
    offerId: id,
    until: usableUntil,
    useType,
    shopId,
    shopName: shop.restaurantName,
    shopImg: shop.imgBrand,
  })
  // `putBack` remembers the count, so releasing an order of two returns both pieces.
  order.release = putBack
  // Paid from the wallet for the country of the sale, under the transaction id of the order, which
  // is why the order has to exist first.
  wallets.in(countryCode, userId)?.pay(walletPayAmount, 'flashe_pay', { outTradeNo: order.record.orderTransactionId })
  return order
}
