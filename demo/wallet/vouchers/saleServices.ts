/*
 * Shows the vouchers on sale and takes orders for them. Offers and details are read from the
 * catalogue, while an order passes through placeOrder, which checks it and books it, and then
 * through buy, which starts a payment for what the wallet doesn't cover. The checks have to come
 * before the booking, because booking takes the wallet's part at once.
 */
import { type Context, Hono } from 'hono'
import type {
  getRestaurantAddress,
  getVoucher,
  getVoucherOffers,
  orderVouchers,
  VoucherOrderPayload,
} from '@/wallet/vouchers/services'
import { beginPayment } from '../../checkout/pay/beginPayment.ts'
import { insistOnParts } from '../../checkout/pay/insistOnPayment.ts'
import { insistOnPayType, payCodesAheadIn } from '../../checkout/pay/payTypes.ts'
import { answer, forUsersOf } from '../../server/answer.ts'
import { joinTexts } from '../../server/language.ts'
import { only } from '../../server/only.ts'
import { insist } from '../../server/refusal.ts'
import { markersOf, queryOf, type Sent } from '../../server/request.ts'
import { noSuchRestaurant } from '../../world/catalogue/catalogue.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'

const texts = {
  tooMany: { en: 'You have bought as many of these as you can', zh: '已达到每人购买上限' },
}

/** A restaurant with the first of its vouchers. */
function offersOf({ record: { address, restaurantName }, vouchers: [first] }: CatalogueRestaurant) {
  // An empty list vanishes in the flatMap of the route, so restaurants without vouchers aren't
  // offered.
  if (!first) return []
  const { useDays = [], ...offer } = only(first, [
    'restaurantId',
    'currencySign',
    'replaceAmount',
    'restaurantBrand',
    'saleAmount',
    'useDays',
    'vouchersName',
  ])
  return { ...offer, restaurantName, restaurantAddress: address, useDays: joinTexts(useDays, '::') }
}

/** Services for buying vouchers. */
export function saleServices(world: World) {
  function placeOrder(userId: number, body: VoucherOrderPayload) {
    const { catalogue, vouchers, wallets } = world
    const { payAmount, payType, vouchersCount: count, vouchersInfo, walletPayAmount } = body
    // Just the couponId is taken from the voucher that was sent. Price and limit come from the
    // catalogue.
    const voucher = vouchers.find(vouchersInfo.couponId)
    // With a limit of 5 and 3 bought before, 2 more pass and 3 don't. Used and refunded vouchers
    // still count towards the limit, cancelled orders don't.
    insist(count >= 1 && vouchers.boughtBy(userId, voucher.couponId) + count <= voucher.maxBuy, texts.tooMany)
    const { countryCode } = catalogue.byId(voucher.restaurantId)!.record
    // A user without a wallet for this country counts as having a balance of 0.
    insistOnParts(toCents(voucher.saleAmount * count), body, wallets.in(countryCode, userId)?.balance ?? 0)
    // The way to pay matters only if something is left to pay.
    if (payAmount) insistOnPayType(payCodesAheadIn(countryCode), payType)
    return vouchers.buy({ userId, voucher, count, payType, walletPayAmount })
  }

  async function buy(c: Context, userId: number) {
    const body = await c.req.json<Sent<typeof orderVouchers>>()
    const { orderSn, orderTransactionId, payAmount } = placeOrder(userId, body)
    // There is a debt only if the wallet didn't cover the price. Without one no payment begins,
    // and the answer holds just the details of the order.
    const debt = world.debts.all.get(orderTransactionId)
    const payment = debt && (await beginPayment(c, world, debt, body))
    return answer<typeof orderVouchers>(c, { ...payment, orderTransactionId, orderSn, payAmountOrig: payAmount })
  }

  return new Hono()
    .get('/vavavuredirer/wxapi/restaurant/have/vouchers/list', (c) => {
      const { countryCode } = markersOf(c)
      const restaurants = world.catalogue.all.filter(({ record }) => record.countryCode === countryCode)
      return answer<typeof getVoucherOffers>(c, restaurants.flatMap(offersOf))
    })
    .get('/vavavuredirer/wxapi/restaurant/vouchers/getRestaurantAddress', (c) => {
      const restaurant = world.catalogue.byId(Number(queryOf<typeof getRestaurantAddress>(c).restaurantId))
      insist(restaurant, noSuchRestaurant)
      return answer<typeof getRestaurantAddress>(c, { address: restaurant.record.address ?? '' })
    })
    .get('/divudodu/wxapi/order/restaurant/vip/getVouchersDetails', (c) =>
      answer<typeof getVoucher>(c, world.vouchers.find(Number(queryOf<typeof getVoucher>(c).id))),
    )
    .post(
      '/divudodu/wxapi/order/restaurant/vip/saveVouchersOrder',
      forUsersOf(world)((c, { info }) => buy(c, info.userId)),
    )
}
