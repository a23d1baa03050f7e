import { insist } from '../../server/refusal.ts'
import { notEnough } from '../../wallet/ledger.ts'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import { insistOnPayType, payCodesAheadIn } from './payTypes.ts'

const texts = {
  price: { en: 'Please look at the price again', zh: '请重新确认价格' },
  noWallet: { en: "This can't be paid from the wallet here", zh: '当地暂不支持余额支付' },
}

interface Sale {
  userId: number
  countryCode: string
  price: number
}

interface Payment {
  payAmount: number
  payType: string
  walletPayAmount: number
}

/** What the wallet pays and the rest are the price together, and the wallet has that much. */
export function insistOnParts(
  price: number,
  { payAmount, walletPayAmount }: Omit<Payment, 'payType'>,
  balance: number,
) {
  // Texts would be joined instead of added: "1" and 0.69 are 10.69.
  insist([payAmount, walletPayAmount].every(Number.isFinite), texts.price)
  insist(payAmount >= 0 && toCents(walletPayAmount + payAmount) === price, texts.price)
  insist(walletPayAmount >= 0 && walletPayAmount <= balance, notEnough)
}

/** Refuses to sell something if its buyer thinks that it has another price, or can't pay in this way. */
export function insistOnPayment({ wallets }: World, { countryCode, price, userId }: Sale, payment: Payment) {
  insist(!payment.walletPayAmount || countryCode !== 'MY', texts.noWallet)
  insistOnParts(price, payment, wallets.in(countryCode, userId)?.balance ?? 0)
  if (payment.payAmount) insistOnPayType(payCodesAheadIn(countryCode), payment.payType)
}
