/*
 * Opens a debt for something a user has ordered and says what follows when it is paid or dropped.
 * For meals and purchases, settling marks the record as paid and then calls goOn, while dropping
 * cancels the order. A membership simply ends either way, with a different payStatus.
 */
import type { MembershipOrder } from '@/app/orders'
import { toCents } from '../checkout/money.ts'
import { nameOf } from '../pay/payTypes.ts'
import { timeIn } from '../world/catalogue/hours.ts'
import { currencyIn } from '../world/settings.ts'
import type { World } from '../world/world.ts'
import { cancel, reasons } from './cancel.ts'
import type { Bought, Meal, Placed } from './orders.ts'

const owedFor = ({ countries }: World, { countryCode, record, userId }: Placed<Meal['record'] | Bought['record'] | MembershipOrder>) => ({
  orderTransactionId: record.orderTransactionId,
  orderSn: record.orderSn,
  orderType: record.orderType,
  userId,
  countryCode,
  currencySign: currencyIn(countryCode, countries),
})

/** Goes on with an order once its money is there. Without that it is cancelled after a while. */
export function awaitPayment(world: World, order: Meal | Bought, goOn: () => void) {
  const { countryCode, record } = order
  world.debts.open({
    ...owedFor(world, order),
    deliveryTime: 'deliveryTime' in record ? record.deliveryTime : undefined,
    amount: record.payAmountOrig,
    // The time is taken when the money comes, not when the debt is opened. The Swedish locale
    // writes it as year-month-day and time.
    settle(payType) {
      const payTime = timeIn(countryCode, world.clock.now()).toLocaleString('sv')
      Object.assign(record, { payStatus: 1, payType, payTypeDesc: nameOf(payType), payTime })
      if (payType === 'WALLET_PAY') {
        // Moves the amount to the wallet's share: 5 paid by wallet before and 20 now become 25 and
        // 0. cancel pays back both fields, so leaving the 20 in place would refund it twice.
        record.walletPayAmount = toCents(record.walletPayAmount + record.payAmountOrig)
        record.payAmountOrig = 0
      }
      // Comes last, so that goOn finds the record paid.
      goOn()
    },
    drop: () => cancel(world, order, reasons.unpaid),
    returnLate: () => void Object.assign(record, { payStatus: 1, orderStatusDesc: reasons.paidLate }),
  })
}

/** The same for a membership. */
export function awaitMembershipPayment(world: World, order: Placed<MembershipOrder>) {
  const { record } = order
  // payStatus is a string for memberships, unlike the number in other orders.
  const end = (payStatus: string) => {
    record.payStatus = payStatus
    order.endedAt = world.clock.now()
  }
  world.debts.open({ ...owedFor(world, order), amount: record.payAmount, settle: () => end('1'), drop: () => end('3') })
}
