import { computed, onScopeDispose, ref, watch } from 'vue'
import { exactNow } from '@/app/time/now'
import { showToast } from '@/kit/dialogs'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { applyVoucher, type VoucherToUse } from '../services'
import { useRedemptions } from './redemptions'

/**
 * Redeems a voucher once, even if the answer gets lost, the page is reloaded or two windows do it. Without an answer, the same
 * request is sent again: the services recognise it, and answer with the same order.
 */
export function useRedemption(voucher: VoucherToUse, onRefused: () => unknown) {
  const { voucherId } = voucher
  const redemptions = useRedemptions()
  const receipt = computed(() => {
    const kept = redemptions.receipts[voucherId]
    // Links may name what every object has, such as "constructor".
    return kept?.at ? kept : undefined
  })
  const isAsking = ref(false)
  const hasNoAnswer = ref(false)

  const isLeft = ref(false)
  onScopeDispose(() => {
    isLeft.value = true
  })

  /** Asks until there is an answer, or the user leaves the page. */
  async function answerTo(requestId: string) {
    while (!isLeft.value) {
      const reply = await applyVoucher({ ...voucher, requestId })
      if (reply.ok || reply.reason === 'refused') return reply
      hasNoAnswer.value = true
      await pause(3000)
    }
  }

  async function send(requestId: string) {
    isAsking.value = true
    const reply = await answerTo(requestId)
    isAsking.value = hasNoAnswer.value = false
    if (!reply) return
    if (reply.ok)
      redemptions.receipts[voucherId] = { at: exactNow(), orderId: String(reply.data?.orderTransactionId ?? '') }
    else if (!receipt.value) showToast(reply.message || t('cardDetail.Usagefailed'))
    delete redemptions.requests[requestId]
    if (!reply.ok) void onRefused()
  }

  const unanswered = redemptions.requestFor(voucherId)
  if (unanswered) void send(unanswered)

  const wasUsed = ref(false)
  watch(
    receipt,
    (receipt) => {
      if (receipt) wasUsed.value = true
    },
    { immediate: true },
  )

  return {
    isAsking,
    /** The services haven't answered at least once. */
    hasNoAnswer,
    /** The voucher was used while this page was open. */
    wasUsed,
    receipt,
    redeem: () => send(redemptions.requestFor(voucherId) ?? redemptions.addRequest(voucherId)),
    closeReceipt() {
      delete redemptions.receipts[voucherId]
    },
  }
}
