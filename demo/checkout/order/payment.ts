import { insist } from '../../server/refusal.ts'
import { notEnough } from '../../wallet/ledger.ts'
import { toCents } from '../../world/money.ts'
import type { SentOrder } from '../lines.ts'
import { insistOnPayType, paymentRates } from '../pay/payTypes.ts'

interface Payer {
  body: SentOrder
  /** The codes of the offered ways to pay. */
  payCodes: string[]
  /** The wallet's. */
  balance: number
  hasPaymentFee: boolean
}

type Payment = Pick<SentOrder, 'walletPayAmount' | 'payServiceFee' | 'payAmount'>

/** What the wallet pays, and what is left for the chosen way to pay. `rest` is the total without what was already paid. */
export function paymentOf(
  { total, rest }: { total: number; rest: number },
  { balance, body: { payType, walletPayAmount }, hasPaymentFee, payCodes }: Payer,
): Payment {
  insist(walletPayAmount <= balance, notEnough)
  const byWallet = walletPayAmount > 0 ? Math.min(balance, rest) : 0
  const left = toCents(rest - byWallet)
  if (!left) return { walletPayAmount: byWallet, payServiceFee: 0, payAmount: 0 }

  insist(payType !== 'WALLET_PAY', notEnough)
  insistOnPayType(payCodes, payType)
  const { rate = 0 } = paymentRates.find((each) => each.payType === payType) ?? {}
  const payServiceFee = hasPaymentFee ? toCents((rate / 100) * (total - byWallet)) : 0
  return { walletPayAmount: byWallet, payServiceFee, payAmount: toCents(left + payServiceFee) }
}
