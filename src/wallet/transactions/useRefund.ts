import { computed, ref } from 'vue'
import type { WalletTransaction } from '@/app/wallet'
import { refundTransaction } from '../services'
import { useFreshWallet } from '../useFreshWallet'
import { useRefunds } from './refunds'
import { canBeRefunded } from './transaction'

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
    refunds.applied.push(transaction.transactionId)
    isConfirmed.value = true
    await load()
  }

  return {
    apply,
    isApplying,
    isConfirmed,
    isApplied: computed(() => refunds.applied.includes(transaction.transactionId)),
    canApply: computed(() => canBeRefunded(transaction, wallet.balance ?? 0)),
  }
}
