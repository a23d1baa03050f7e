/*
 * Shows unpaid debts and starts payments for them, for meals, purchases, vouchers and memberships
 * alike. The routes differ in their paths and in the shape of their answers, but share the same
 * core: `insistOpen` finds the user's debt, `recordOf` describes it, and `start` pays it from the
 * wallet or begins a payment at the bank. Debts, wallets and bank payments live in the world, so a
 * debt that is paid through one route is paid for the others, too.
 */
import { randomUUID } from 'node:crypto'
import { type Context, Hono } from 'hono'
import type { PayCode } from '@/checkout/pay/choose/payNames'
import type {
  getPayTypes,
  getUnpaidMembership,
  getUnpaidOrder,
  getUnpaidUnifiedOrder,
  getVoucherPayTypes,
  startMembershipPayment,
  startPayment,
  StartedPayment,
  startUnifiedPayment,
  startVoucherPayment,
  UnpaidOrder,
} from '@/checkout/pay/services'
import type { User } from '../../account/users.ts'
import { isGroup, noSuchOrder } from '../../orders/orders.ts'
import { answer, byNewService, forUsersOf } from '../../server/answer.ts'
import type { Bilingual } from '../../server/language.ts'
import { insist } from '../../server/refusal.ts'
import { markersOf, queryOf, type Sent } from '../../server/request.ts'
import { notEnough } from '../../wallet/ledger.ts'
import { MINUTE } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'
import { beginPayment } from './beginPayment.ts'
import type { Debt } from './debts.ts'
import { insistOnPayType, payCodesAheadIn, payTypesOf } from './payTypes.ts'
import { type Service, serviceFor } from './serviceFor.ts'

/** Users pay for unpaid orders of every kind here. */
export function cashierServices(world: World) {
  const forUsers = forUsersOf(world)

  // The wallet comes first, and only for users who have one in that country. `start` checks
  // against this same list, so a pay type that isn't offered can't be used either.
  const codesFor = (countryCode: string, { info }: User): PayCode[] => [
    ...(world.wallets.in(countryCode, info.userId) ? (['WALLET_PAY'] as const) : []),
    ...payCodesAheadIn(countryCode),
  ]

  // A debt of another service is refused just like one that doesn't exist, so a voucher can't be
  // paid through the routes for meals. Only then is it checked that the debt is still open. A
  // missing id is looked up as an empty one.
  function insistOpen({ info: { userId } }: User, service: Service, id = '') {
    const debt = world.debts.of(userId, id)
    insist(debt && serviceFor(world, debt) === service, noSuchOrder)
    return world.debts.insistOpen(userId, id)
  }

  // Minutes are rounded up, so 90 seconds left show as 2. A debt without a deadline has 0.
  const recordOf = (user: User, debt: Debt): Bilingual<UnpaidOrder> => ({
    orderSn: debt.orderSn,
    orderType: debt.orderType,
    payAmountOrig: debt.amount,
    payInMinutes: debt.until ? Math.ceil((debt.until - world.clock.now()) / MINUTE) : 0,
    currencySign: debt.currencySign,
    payTypeList: payTypesOf(codesFor(debt.countryCode, user)),
  })

  const find = (user: User, service: Service, id?: string) => recordOf(user, insistOpen(user, service, id))

  /** The records of meals have more in them. */
  async function findMeal(c: Context, user: User, id?: string): Promise<Bilingual<UnpaidOrder>> {
    // Comes first, as it refuses a wrong or missing id before the order is looked up and a payment
    // is begun.
    const debt = insistOpen(user, 'meals', id)
    const order = world.orders.find(id)
    return {
      ...recordOf(user, debt),
      groupOrder: order && isGroup(order) ? 'Y' : 'N',
      deliveryTime: debt.deliveryTime,
      qrCodeInBase64: (await beginPayment(c, world, debt, { payType: 'PAY_NOW' })).qrCodeInBase64,
    }
  }

  // Every check comes before money moves: the debt has to be open, then the pay type has to be on
  // offer, then the wallet has to hold enough. With a balance of 20 and a debt of 25 it stops
  // before anything is taken.
  async function start(
    c: Context,
    user: User,
    service: Service,
    { orderTransactionId: id, payType = '' }: { orderTransactionId?: string; payType?: string },
  ): Promise<StartedPayment> {
    const { userId } = user.info
    const debt = insistOpen(user, service, id)
    const { amount, countryCode, orderSn, orderTransactionId } = debt
    insistOnPayType(codesFor(countryCode, user), payType)
    if (payType === 'WALLET_PAY') {
      // There is no `await` from finding the debt to crediting it, so no other request can run in
      // between and spend the same balance. Keep it that way when adding steps.
      const wallet = world.wallets.of(userId)
      insist(wallet.balance >= amount, notEnough)
      wallet.pay(amount, 'pay', { outTradeNo: orderTransactionId })
      world.debts.credit({ id: randomUUID(), orderTransactionId, payType, amount })
    }
    // The bank finds an existing payment by order and pay type, so starting again with the same
    // pay type leads to the same page instead of a second payment.
    const payment = await beginPayment(c, world, debt, { payType })
    return { ...payment, success: true, orderTransactionId, orderSn, payAmountOrig: amount }
  }

  const meals = new Hono()
    .get(
      '/order/topayment',
      forUsers(async (c, user) =>
        answer<typeof getUnpaidOrder>(c, await findMeal(c, user, queryOf<typeof getUnpaidOrder>(c).orderTransactionId)),
      ),
    )
    .get(
      '/order/dopayment',
      forUsers(async (c, user) => {
        const query = queryOf<typeof startPayment>(c)
        // The picture is taken out here so that it can be left out of the answer for one pay type
        // and put back for the others.
        const { qrCodeInBase64, ...payment } = await start(c, user, 'meals', query)
        // The QR code for PayNow is in the record of the order.
        return answer<typeof startPayment>(c, query.payType === 'PAY_NOW' ? payment : { ...payment, qrCodeInBase64 })
      }),
    )

  const purchases = new Hono()
    .get(
      '/order/topayment',
      forUsers((c, user) =>
        answer<typeof getUnpaidUnifiedOrder>(
          c,
          find(user, 'purchases', queryOf<typeof getUnpaidUnifiedOrder>(c).orderTransactionId),
        ),
      ),
    )
    .get(
      '/order/dopayment',
      forUsers(async (c, user) =>
        answer<typeof startUnifiedPayment>(
          c,
          await start(c, user, 'purchases', queryOf<typeof startUnifiedPayment>(c)),
        ),
      ),
    )

  const vouchers = new Hono()
    .get(
      '/order/toVouchersPayment',
      forUsers((c, user) => {
        // Goes through the same checks as a full record, though only the pay types are answered.
        const { payTypeList } = find(user, 'vouchers', queryOf<typeof getVoucherPayTypes>(c).orderTransactionId)
        return answer<typeof getVoucherPayTypes>(c, { payTypeList })
      }),
    )
    .get(
      '/order/restaurant/vip/doVouchersPay',
      forUsers(async (c, user) => {
        // The app gets the payment inside `payLoad`, without the `success` flag.
        const { success, ...payLoad } = await start(c, user, 'vouchers', queryOf<typeof startVoucherPayment>(c))
        return answer<typeof startVoucherPayment>(c, { payLoad })
      }),
    )

  // Meals and purchases use the same two paths and are told apart by the `unified/` prefix alone.
  // The list of pay types needs no user, so it leaves out the wallet and goes by the country that
  // the request names.
  return new Hono()
    .route('/divudodu/wxapi/', meals)
    .route('/divudodu/wxapi/', vouchers)
    .route('/divudodu/wxapi/unified/', purchases)
    .get('/divudodu/wxapi/unified/order/paytype/list', (c) =>
      answer<typeof getPayTypes>(c, {
        payTypeList: payTypesOf(payCodesAheadIn(markersOf(c).countryCode)),
      }),
    )
    .get(
      '/divudodu/order/unifiedOrder/memberCard/toPayment',
      forUsers((c, user) =>
        answer<typeof getUnpaidMembership>(
          c,
          find(user, 'memberships', queryOf<typeof getUnpaidMembership>(c).transactionId),
          byNewService,
        ),
      ),
    )
    .post(
      '/divudodu/order/unifiedOrder/memberCard/doPayment',
      forUsers(async (c, user) => {
        // Memberships call the id `transactionId`; it is renamed here to what `start` expects.
        const { transactionId: orderTransactionId, payType } = await c.req.json<Sent<typeof startMembershipPayment>>()
        const payment = await start(c, user, 'memberships', { orderTransactionId, payType })
        return answer<typeof startMembershipPayment>(c, payment, byNewService)
      }),
    )
}
