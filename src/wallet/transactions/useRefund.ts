import { computed, ref } from 'vue'
import type { WalletTransaction } from '@/app/wallet'
import { refundTransaction } from '../services'
import { useFreshWallet } from '../useFreshWallet'
import { useRefunds } from './refunds'
import { canBeRefunded } from './transaction'

/** Money that came back can go on to where it was paid from. The user applies for that once. */
export function useRefund(transaction: WalletTransaction) {
  const { wallet, load } = useFreshWallet()
  const refunds = useRefunds()
  const isApplying = ref(false)
  /** The user reads what happens next. */
  const isTold = ref(false)

  async function apply() {
    if (isApplying.value) return
    isApplying.value = true
    const { ok } = await refundTransaction(
      { orderTransactionId: transaction.outTradeNo! },
      { loading: 'common.loadingLong', otherwise: 'tips.requestFailed' },
    )
    isApplying.value = false
    if (!ok) return
    refunds.applied.push(transaction.transactionId)
    isTold.value = true
    await load()
  }

  return {
    apply,
    isApplying,
    isTold,
    isApplied: computed(() => refunds.applied.includes(transaction.transactionId)),
    canApply: computed(() => canBeRefunded(transaction, wallet.balance)),
  }
}
