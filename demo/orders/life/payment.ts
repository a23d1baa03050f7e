/*
 * Settles what is owed for orders. A debt is opened in world.debts with callbacks, one set for
 * meals and purchases and another for memberships, and the callback that runs decides whether the
 * order goes on or ends. markPaid is the shared step that writes a payment onto a record; orders
 * made in the past call it directly and open no debt.
 */
import type { MembershipOrderDetail, OrderRecord, Purchase } from '@/app/orders'
import { nameOf } from '../../checkout/pay/payTypes.ts'
import { only } from '../../server/only.ts'
import { writtenTime } from '../../world/calendar.ts'
import { currencyIn, toCents } from '../../world/money.ts'
import { update } from '../../world/update.ts'
import type { World } from '../../world/world.ts'
import type { Bought, Meal, Placed, Recorded } from '../orders.ts'
import { cancel, reasons, markPaidLate } from './cancel.ts'

/** Marks an order as paid at a moment. */
export function markPaid({ countryCode, record }: Meal | Bought, payType: string, at: number) {
  const payTime = writtenTime(countryCode, at)
  update<Recorded<OrderRecord | Purchase>>(record, { payStatus: 1, payType, payTypeDesc: nameOf(payType), payTime })
  if (payType !== 'WALLET_PAY') return
  // A walletPayAmount of 5 and a payAmountOrig of 20 become 25 and 0. The sum has to be taken
  // before the next line clears payAmountOrig.
  record.walletPayAmount = toCents(record.walletPayAmount + record.payAmountOrig)
  record.payAmountOrig = 0
}

const owedFor = (
  { countries }: World,
  { countryCode, record, userId }: Meal | Bought | Placed<MembershipOrderDetail>,
) => ({
  ...only(record, ['orderTransactionId', 'orderSn', 'orderType']),
  userId,
  countryCode,
  currencySign: currencyIn(countryCode, countries),
})

/** Continues with an order when it is paid, or cancels it when nobody pays in time. */
export function awaitPayment(world: World, order: Meal | Bought, goOn: () => void) {
  const { record } = order
  const debt = world.debts.open({
    ...owedFor(world, order),
    deliveryTime: 'deliveryTime' in record ? record.deliveryTime : undefined,
    amount: record.payAmountOrig,
    onPaid(payType) {
      // The record is marked first, so goOn already finds the order paid.
      markPaid(order, payType, world.clock.now())
      goOn()
    },
    // The deadline is passed as the time of cancelling. debt is assigned once open has returned,
    // so this callback can't run during open.
    onExpired: () => cancel(world, order, reasons.unpaid, debt.until),
    onPaidLate: () => markPaidLate(world, order),
  })
}

/** Begins a membership when it is paid, or ends its order when nobody pays in time. */
export function awaitMembershipPayment(world: World, order: Placed<MembershipOrderDetail>) {
  const end = (payStatus: string, at = world.clock.now()) => {
    order.record.payStatus = payStatus
    order.endedAt = at
  }
  const debt = world.debts.open({
    ...owedFor(world, order),
    amount: order.record.payAmount,
    onPaid(payType) {
      update(order.record, { payType, payTypeCode: payType, payTypeDesc: nameOf(payType) })
      // Payment ends a membership order at once: endedAt is set before grant receives the order.
      end('1')
      world.memberships.grant(order)
    },
    onExpired() {
      end('3', debt.until)
      order.release?.()
    },
  })
  return debt
}
