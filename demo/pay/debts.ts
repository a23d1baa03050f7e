import type { World } from '../world/world.ts'

/** Something that waits for its money: an order, or more money for a wallet. */
export interface Debt {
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
  /** Nobody paid in time. */
  drop: () => void
  /** Its money came after that, and went back to the user. */
  returnLate?: () => void
}

/** Money that arrived, by the number that the bank gave it. */
export interface Receipt {
  id: string
  orderTransactionId: string
  payType: string
  amount: number
}

/** So long it can be paid, in minutes. */
export const PATIENCE = 15

type State = 'open' | 'paid' | 'cancelled'

/** What users owe, and what came in for it. */
export function createDebts(world: World) {
  const { clock } = world
  const all = new Map<string, Debt & { until: number; state: State }>()
  const credited = new Set<string>()

  /** A debt takes its money once. What comes beside that is the user's: in his wallet, or abroad at his bank. */
  function credit({ id, orderTransactionId, payType, amount }: Receipt) {
    const debt = all.get(orderTransactionId)
    if (!debt || credited.has(id)) return
    credited.add(id)
    const { countryCode, state, userId } = debt
    if (state === 'open') {
      debt.state = 'paid'
      debt.settle(payType)
    } else {
      world.wallets.in(countryCode, userId)?.receive(amount)
      if (state === 'cancelled') debt.returnLate?.()
    }
    world.sockets.push(userId)
  }

  return {
    all,
    of: (userId: number, orderTransactionId = '') => {
      const debt = all.get(orderTransactionId)
      return debt?.userId === userId ? debt : undefined
    },
    open(debt: Debt) {
      const { orderTransactionId, userId } = debt
      const wait = PATIENCE * 60_000
      const opened = { ...debt, until: clock.now() + wait, state: 'open' as State }
      all.set(orderTransactionId, opened)
      clock.later(wait, () => {
        if (opened.state !== 'open') return
        opened.state = 'cancelled'
        opened.drop()
        world.sockets.push(userId)
      })
    },
    credit,
  }
}
