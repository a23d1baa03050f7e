/*
 * Serves the page of a flash sale offer and takes orders. The page joins the offer, which knows
 * price and stock, with the dish, which knows the descriptions. The order route is shared with
 * foodie cards: each kind has its own purchase function, and both return an order whose debt is
 * then settled or passed on to a payment.
 */
import { randomUUID } from 'node:crypto'
import { type Context, Hono } from 'hono'
import type { FlashProduct, getFlashProduct } from '@/campaigns/flashProduct/services'
import type { orderFlashItem } from '@/campaigns/flashPurchase/services'
import type { submitFoodieCard } from '@/membership/foodieCard/services'
import { beginPayment } from '../../checkout/pay/beginPayment.ts'
import { buyFoodieCard } from '../../membership/foodieCard/purchase.ts'
import { answer, byNewService, forUsersOf } from '../../server/answer.ts'
import { type Bilingual, bothOf } from '../../server/language.ts'
import { only } from '../../server/only.ts'
import type { Sent } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import { buyInFlashSale } from './purchase.ts'

/** Services for the page of an offer and for its purchase. */
export function purchaseServices(world: World) {
  // `find` first counts what others have bought, so the stock is that of this moment. An unknown
  // id is refused there.
  function productOf(id: number): Bilingual<FlashProduct> {
    const { record } = world.flashSales.find({ id }).offer
    const dish = world.catalogue.dish(record.shopId, record.productId)!
    // Most fields keep their names, but some change on the way: `seckillPrice` is sent as
    // `secKillPrice`, and `seckillStock` as `stock`.
    return {
      ...only(record, [
        'productId',
        'productName',
        'productNameEn',
        'imgUrl',
        'origPrice',
        'salesCount',
        'shopId',
        'shopName',
        'validStartTime',
        'validEndTime',
        'restrictionQuantity',
        'itemsJsonArray',
      ]),
      brief: dish.dishBrief?.zh,
      briefEn: dish.dishBrief?.en,
      secKillPrice: record.seckillPrice,
      stock: record.seckillStock,
      specName: dish.goodsSpec,
      goodsRichBrief: dish.dishRichBrief && bothOf(dish.dishRichBrief),
    }
  }

  async function buy(c: Context, userId: number) {
    const body = await c.req.json<Sent<typeof orderFlashItem> | Sent<typeof submitFoodieCard>>()
    // Any order type other than "seckillProduct" is treated as a foodie card.
    const { record } =
      body.orderType === 'seckillProduct' ? buyInFlashSale(world, userId, body) : buyFoodieCard(world, userId, body)
    const { orderSn, orderTransactionId, payAmountOrig } = record
    // Relies on the purchase having entered a debt under its transaction id.
    const debt = world.debts.all.get(orderTransactionId)!
    if (!payAmountOrig) {
      // Nothing is left to pay, but the debt still needs a credit to be settled. Its amount is 0
      // because in a flash sale the wallet was charged during the purchase.
      world.debts.credit({ id: randomUUID(), orderTransactionId, payType: 'WALLET_PAY', amount: 0 })
      return answer<typeof submitFoodieCard>(c, { orderTransactionId, orderSn, success: 'true' })
    }
    const payment = await beginPayment(c, world, debt, body)
    // The payment is spread first, so that the ids and the amount of the order win if both have
    // the same field.
    return answer<typeof submitFoodieCard>(c, {
      ...payment,
      orderTransactionId,
      orderSn,
      payAmountOrig,
      success: 'true',
    })
  }

  // The offer can be read without signing in, while an order goes through `forUsersOf`, which
  // supplies the user id. The body has no say in who buys.
  return new Hono()
    .get('/zazoverevezur/wxapi/seckill/customer/productInfo/:id/get', (c) =>
      answer<typeof getFlashProduct>(c, productOf(Number(c.req.param('id'))), byNewService),
    )
    .post(
      '/divudodu/wxapi/unified/order/submit',
      forUsersOf(world)((c, { info }) => buy(c, info.userId)),
    )
}
