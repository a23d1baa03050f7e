import { computed, ref } from 'vue'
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
    const { ok } = await refundTransaction(
      { orderTransactionId: transaction.outTradeNo! },
      { loading: 'common.loadingLong', otherwise: 'tips.requestFailed' },
    )
    isApplying.value = false
    if (!ok) return
    refunds.appliedAt[transaction.transactionId] = now().getTime()
    isConfirmed.value = true
    await load()
  }

  return {
    apply,
    isApplying,
    isConfirmed,
    isApplied: computed(() => now().getTime() - (refunds.appliedAt[transaction.transactionId] ?? 0) < DAY),
    canApply: computed(() => canBeRefunded(transaction, wallet.balance ?? 0)),
  }
}
