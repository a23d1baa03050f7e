import { computed, ref } from 'vue'
import { cents } from '@/app/money'
import { showFailure } from '@/app/services/calls'
import { now } from '@/app/time/now'
import type { WalletTransaction } from '@/app/wallet'
import { refundTransaction } from '../services'
import { useFreshWallet } from '../useFreshWallet'
import { useRefunds } from './refunds'
import { canBeRefunded } from './transaction'

/** For so long the services may still offer a refund that was applied for. Later, they have declined it. */
const DAY = 24 * 60 * 60_000

/** Lets the user apply once to have a refund sent on to where they paid from. */
export function useRefund(transaction: WalletTransaction) {
  const { wallet, load } = useFreshWallet()
  const refunds = useRefunds()
  const isApplying = ref(false)
  /** A dialog says what happens next. */
  const isConfirmed = ref(false)

  async function apply() {
    if (isApplying.value) return
    isApplying.value = true
    const { issueAmount, issueAmountOrig, outTradeNo, transactionId } = transaction
    // One of the two may be 0.
    const balancesAfterwards = [issueAmount, issueAmountOrig]
      .filter(Boolean)
      .map((amount) => cents(wallet.balance! - amount))
    const reply = await refundTransaction({ orderTransactionId: outTradeNo! }, { loading: 'common.loadingLong' })
    const newBalance = load()
    if (!reply.ok) await newBalance
    isApplying.value = false
    // Only the answer may have got lost. Browsers then repeat the request, and the services refuse the second one.
    if (!reply.ok && !balancesAfterwards.includes(wallet.balance!)) {
      return showFailure(reply, 'tips.requestFailed')
    }
    refunds.appliedAt[transactionId] = now().getTime()
    isConfirmed.value = true
  }

  return {
    apply,
    isApplying,
    isConfirmed,
    isApplied: computed(() => now().getTime() - (refunds.appliedAt[transaction.transactionId] ?? 0) < DAY),
    canApply: computed(() => canBeRefunded(transaction, wallet.balance ?? 0)),
  }
}
