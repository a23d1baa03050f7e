import type { OrderSubmitPayload } from '@/checkout/order/services'
import { payCodesIn, paymentRates } from '../../pay/payTypes.ts'
import { insist } from '../../server/refusal.ts'
import { toCents } from '../money.ts'

const texts = {
  balance: { en: 'There isn\'t enough in your wallet', zh: '钱包余额不足' },
  payType: { en: 'This way to pay isn\'t offered', zh: '暂不支持该支付方式' },
}

/** How the wallet and the chosen way to pay share what an order costs: `rest` is what wasn't paid before. */
export function paymentOf(
  { total, rest }: { total: number; rest: number }, countryCode: string, balance: number,
  { payType, walletPayAmount }: OrderSubmitPayload,
) {
  insist(walletPayAmount <= balance, texts.balance)
  const byWallet = walletPayAmount > 0 ? Math.min(balance, rest) : 0
  const left = toCents(rest - byWallet)
  if (!left) return { walletPayAmount: byWallet, payServiceFee: 0, payAmount: 0 }

  insist(payType !== 'WALLET_PAY', texts.balance)
  insist(payCodesIn(countryCode).includes(payType), texts.payType)
  const { rate = 0 } = paymentRates.find((each) => each.payType === payType) ?? {}
  const payServiceFee = toCents((rate / 100) * (total - byWallet))
  return { walletPayAmount: byWallet, payServiceFee, payAmount: toCents(left + payServiceFee) }
}
