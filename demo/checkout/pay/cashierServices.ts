import { randomUUID } from 'node:crypto'
import { type Context, Hono } from 'hono'
import type {
  getPayTypes,
  getUnpaidMembership,
  getUnpaidOrder,
  getVoucherPayTypes,
  startMembershipPayment,
  startPayment,
  StartedPayment,
  startVoucherPayment,
  UnpaidOrder,
} from '@/checkout/pay/services'
import type { User } from '../../account/users.ts'
import { answer, answerInLanguage, byNewService, forUsersOf } from '../../server/answer.ts'
import { insist } from '../../server/refusal.ts'
import { markersOf, queryOf, type Sent } from '../../server/request.ts'
import { notEnough } from '../../wallet/ledger.ts'
import { MINUTE } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'
import { beginPayment } from './beginPayment.ts'
import { insistOnPayType, payCodesAheadIn, payTypesOf } from './payTypes.ts'

/** Users pay for unpaid orders of every kind here. */
export function cashierServices(world: World) {
  const forUsers = forUsersOf(world)

  const codesFor = (countryCode: string, { info }: User) => [
    ...(world.wallets.in(countryCode, info.userId) ? ['WALLET_PAY'] : []),
    ...payCodesAheadIn(countryCode),
  ]

  async function find(c: Context, user: User, id = ''): Promise<UnpaidOrder> {
    const debt = world.debts.insistOpen(user.info.userId, id)
    const { amount, countryCode, currencySign, deliveryTime, orderSn, orderType, until } = debt
    return {
      orderSn,
      orderType,
      payAmountOrig: amount,
      payInMinutes: until ? Math.ceil((until - world.clock.now()) / MINUTE) : 0,
      deliveryTime,
      currencySign,
      payTypeList: payTypesOf(codesFor(countryCode, user)),
      qrCodeInBase64: (await beginPayment(c, world, debt, { payType: 'PAY_NOW' })).qrCodeInBase64,
    }
  }

  async function start(c: Context, user: User, id = '', payType = ''): Promise<StartedPayment> {
    const { userId } = user.info
    const debt = world.debts.insistOpen(userId, id)
    const { amount, countryCode, orderSn, orderTransactionId } = debt
    insistOnPayType(codesFor(countryCode, user), payType)
    if (payType === 'WALLET_PAY') {
      const wallet = world.wallets.of(userId)
      insist(wallet.balance >= amount, notEnough)
      wallet.pay(amount, 'pay', { outTradeNo: orderTransactionId })
      world.debts.credit({ id: randomUUID(), orderTransactionId, payType, amount })
    }
    const payment = await beginPayment(c, world, debt, { payType })
    return { ...payment, success: true, orderTransactionId, orderSn, payAmountOrig: amount }
  }

  const orders = new Hono()
    .get(
      '/order/topayment',
      forUsers(async (c, user) =>
        answerInLanguage<typeof getUnpaidOrder>(
          c,
          await find(c, user, queryOf<typeof getUnpaidOrder>(c).orderTransactionId),
        ),
      ),
    )
    .get(
      '/order/dopayment',
      forUsers(async (c, user) => {
        const { orderTransactionId, payType } = queryOf<typeof startPayment>(c)
        return answer<typeof startPayment>(c, await start(c, user, orderTransactionId, payType))
      }),
    )

  const vouchers = new Hono()
    .get(
      '/order/toVouchersPayment',
      forUsers(async (c, user) => {
        const { payTypeList, payInMinutes, qrCodeInBase64 } = await find(
          c,
          user,
          queryOf<typeof getVoucherPayTypes>(c).orderTransactionId,
        )
        return answerInLanguage<typeof getVoucherPayTypes>(c, { payTypeList, payInMinutes, qrCodeInBase64 })
      }),
    )
    .get(
      '/order/restaurant/vip/doVouchersPay',
      forUsers(async (c, user) => {
        const { orderTransactionId, payType } = queryOf<typeof startVoucherPayment>(c)
        const { success, ...payLoad } = await start(c, user, orderTransactionId, payType)
        return answer<typeof startVoucherPayment>(c, { payLoad })
      }),
    )

  return new Hono()
    .route('/divudodu/wxapi/', orders)
    .route('/divudodu/wxapi/', vouchers)
    .route('/divudodu/wxapi/unified/', orders)
    .get('/divudodu/wxapi/unified/order/paytype/list', (c) =>
      answerInLanguage<typeof getPayTypes>(c, {
        payTypeList: payTypesOf(payCodesAheadIn(markersOf(c).countryCode)),
      }),
    )
    .get(
      '/divudodu/order/unifiedOrder/memberCard/toPayment',
      forUsers(async (c, user) =>
        answerInLanguage<typeof getUnpaidMembership>(
          c,
          await find(c, user, queryOf<typeof getUnpaidMembership>(c).transactionId),
          byNewService,
        ),
      ),
    )
    .post(
      '/divudodu/order/unifiedOrder/memberCard/doPayment',
      forUsers(async (c, user) => {
        const { transactionId, payType } = await c.req.json<Sent<typeof startMembershipPayment>>()
        return answer<typeof startMembershipPayment>(c, await start(c, user, transactionId, payType), byNewService)
      }),
    )
}
