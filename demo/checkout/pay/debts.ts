import { noSuchOrder } from '../../orders/orders.ts'
import { insist } from '../../server/refusal.ts'
import { MINUTE } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'

/** What a user has to pay for: an order, or a top-up. */
interface DebtDetails {
  orderTransactionId: string
  orderSn: string
  orderType: string
  userId: number
  countryCode: string
  amount: number
  currencySign: string
  deliveryTime?: string
  onPaid: (payType: string) => void
  /** Nobody paid in time. Without this, the user can pay at any time. */
  onExpired?: () => void
  /** The money came too late, and went back to the user. */
  onPaidLate?: () => void
}

export interface Debt extends DebtDetails {
  state: 'open' | 'paid' | 'cancelled'
  /** After this time it is cancelled. */
  until?: number
}

/** Money that arrived at the bank. */
export interface Receipt {
  /** The bank's number for it. */
  id: string
  orderTransactionId: string
  payType: string
  amount: number
}

/** How long an order waits for its money. */
const TIME_TO_PAY = 15 * MINUTE

const texts = {
  paid: { en: 'This order has been paid', zh: '该订单已支付' },
  cancelled: { en: 'This order was cancelled', zh: '该订单已取消' },
}

/** Why money went to the wallet instead. */
const refundReasons = {
  paid: { en: 'You paid twice', zh: '重复支付' },
  cancelled: { en: 'You paid after the order was cancelled', zh: '订单取消后到账' },
}

/** Keeps account of what users owe and what they have paid. */
export function createDebts(world: World) {
  const { clock } = world
  const all = new Map<string, Debt>()
  const credited = new Set<string>()

  function of(userId: number, orderTransactionId = '') {
    const debt = all.get(orderTransactionId)
    return debt?.userId === userId ? debt : undefined
  }

  function cancel(debt: Debt) {
    if (debt.state !== 'open') return
    debt.state = 'cancelled'
    debt.onExpired?.()
    world.sockets.push(debt.userId)
  }

  return {
    all,
    of,
    /** Refuses if the user can't pay this debt, or not any more. */
    insistOpen(userId: number, orderTransactionId?: string) {
      const debt = of(userId, orderTransactionId)
      insist(debt, noSuchOrder)
      insist(debt.state !== 'paid', texts.paid)
      insist(debt.state !== 'cancelled', texts.cancelled)
      return debt
    },
    open(details: DebtDetails) {
      const debt: Debt = { ...details, state: 'open' }
      all.set(details.orderTransactionId, debt)
      if (details.onExpired) {
        debt.until = clock.now() + TIME_TO_PAY
        clock.later(TIME_TO_PAY, () => cancel(debt))
      }
      return debt
    },
    cancel,
    /** A debt is paid once. Money beyond that goes to the user's wallet, or back to their bank if they are abroad. */
    credit({ id, orderTransactionId, payType, amount }: Receipt) {
      const debt = all.get(orderTransactionId)
      if (!debt || credited.has(id)) return
      credited.add(id)
      const { countryCode, state, userId } = debt
      if (state === 'open') {
        debt.state = 'paid'
        debt.onPaid(payType)
      } else {
        world.wallets.in(countryCode, userId)?.receive(amount, 'refund', {
          outTradeNo: orderTransactionId,
          remark: refundReasons[state],
          canRequestRefund: true,
        })
        if (state === 'cancelled') debt.onPaidLate?.()
      }
      world.sockets.push(userId)
    },
  }
}
