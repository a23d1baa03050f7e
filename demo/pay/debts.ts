import { noSuchOrder } from '../orders/orders.ts'
import { insist } from '../server/refusal.ts'
import { MINUTE } from '../world/clock.ts'
import type { World } from '../world/world.ts'

/** Something that needs its money: an order, or more money for a wallet. */
interface Owed {
  /** The name that payments know it by. */
  orderTransactionId: string
  orderSn: string
  orderType: string
  userId: number
  countryCode: string
  amount: number
  currencySign: string
  deliveryTime?: string
  /** Its money is there. */
  settle: (payType: string) => void
  /** Nobody paid in time. Where nothing would happen then, there is no hurry. */
  drop?: () => void
  /** Its money came after that, and went back to the user. */
  returnLate?: () => void
}

export interface Debt extends Owed {
  state: 'open' | 'paid' | 'cancelled'
  /** Then it is cancelled. */
  until?: number
}

/** Money that arrived, by the number that the bank gave it. */
export interface Receipt {
  id: string
  orderTransactionId: string
  payType: string
  amount: number
}

/** So long an order waits for its money. */
const PATIENCE = 15 * MINUTE

const texts = {
  paid: { en: 'This order has been paid', zh: '该订单已支付' },
  cancelled: { en: 'This order was cancelled', zh: '该订单已取消' },
}

/** Why money went to the wallet instead. */
const notNeeded = {
  paid: 'You paid twice 重复支付',
  cancelled: 'You paid after the order was cancelled 订单取消后到账',
}

/** What users owe, and what came in for it. */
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
    debt.drop?.()
    world.sockets.push(debt.userId)
  }

  return {
    all,
    of,
    /** A debt that its owner can still pay. */
    insistOpen(userId: number, orderTransactionId?: string) {
      const debt = of(userId, orderTransactionId)
      insist(debt, noSuchOrder)
      insist(debt.state !== 'paid', texts.paid)
      insist(debt.state !== 'cancelled', texts.cancelled)
      return debt
    },
    open(owed: Owed) {
      const debt: Debt = { ...owed, state: 'open' }
      all.set(owed.orderTransactionId, debt)
      if (owed.drop) {
        debt.until = clock.now() + PATIENCE
        clock.later(PATIENCE, () => cancel(debt))
      }
      return debt
    },
    cancel,
    /** A debt takes its money once. What comes beside that is the user's: in his wallet, or abroad at his bank. */
    credit({ id, orderTransactionId, payType, amount }: Receipt) {
      const debt = all.get(orderTransactionId)
      if (!debt || credited.has(id)) return
      credited.add(id)
      const { countryCode, state, userId } = debt
      if (state === 'open') {
        debt.state = 'paid'
        debt.settle(payType)
      } else {
        world.wallets.in(countryCode, userId)?.receive(amount, 'refund', {
          outTradeNo: orderTransactionId,
          remark: notNeeded[state],
          canRequestRefund: true,
        })
        if (state === 'cancelled') debt.returnLate?.()
      }
      world.sockets.push(userId)
    },
  }
}
