/*
 * Lets somebody steer payments in the demo by hand: pay or cancel an order, slow the bank down, or
 * forbid frames. The levers work on the same debts and bank as the services, so their effects
 * reach the user's order too.
 */
import { join } from 'node:path'
import type { Levers } from '../../server/levers.ts'
import { only } from '../../server/only.ts'
import type { World } from '../../world/world.ts'

interface Which {
  orderTransactionId: string
}

function debtOf({ debts }: World, { orderTransactionId }: Which) {
  // The map's keys are texts, so an id sent as a number would never be found without this.
  const debt = debts.all.get(String(orderTransactionId))
  if (!debt) throw new Error('Nobody has to pay for such an order')
  return debt
}

export const levers: Levers = {
  pull: {
    /** Pays in the way that the user chose last. */
    'pay-order'(world, which: Which) {
      const { bank } = world
      const debt = debtOf(world, which)
      // The last payment begun for this order counts; if there is none, a bank transfer is used.
      const chosen = bank.payments.findLast(({ orderTransactionId }) => orderTransactionId === debt.orderTransactionId)
      bank.pay(bank.collect(debt, chosen?.payType ?? 'BANK_TRANSFER'))
    },
    'give-up-order': (world, which: Which) => world.debts.cancel(debtOf(world, which)),
    'bank-delay'({ bank }, { seconds }: { seconds: number }) {
      // Written this way round, the check also refuses undefined and NaN, which "seconds < 0"
      // would let through.
      if (!(seconds >= 0)) throw new Error('How many seconds?')
      bank.delay = seconds
    },
    'bank-frames'({ bank }, { areAllowed }: { areAllowed: boolean }) {
      bank.canBeFramed = areAllowed
    },
  },
  show: ({ bank, debts, users }) => ({
    unpaid: [...debts.all.values()]
      .filter(({ state }) => state === 'open')
      .map((debt) => ({
        nickName: users.byId(debt.userId)?.info.nickName,
        ...only(debt, ['orderTransactionId', 'orderSn', 'amount', 'currencySign', 'until']),
      })),
    bankDelay: bank.delay,
    bankCanBeFramed: bank.canBeFramed,
  }),
  page: join(import.meta.dirname, 'levers.html'),
}
