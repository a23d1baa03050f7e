import { computed, onScopeDispose, ref, watch } from 'vue'
import { exactNow } from '@/app/time/now'
import { showToast } from '@/kit/dialogs'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { applyVoucher } from '../services'
import { useVoucherUses } from './voucherUses'

/**
 * Uses a voucher once, even if the answer gets lost, the page is reloaded or two windows do it. Without an answer, the same
 * request is sent again: the services recognise it, and answer with the same order.
 */
export function useVoucherUse(voucher: Parameters<typeof applyVoucher>[0]) {
  const { voucherId } = voucher
  const store = useVoucherUses()
  store.forgetOld()

  const use = computed(() => store.uses[voucherId])
  const isOpen = computed(() => use.value && use.value.orderId === undefined)
  const hasNoAnswer = ref(false)
  const wasUsed = ref(false)
  const isLeft = ref(false)
  onScopeDispose(() => {
    isLeft.value = true
  })

  async function ask() {
    while (isOpen.value && !isLeft.value) {
      const reply = await applyVoucher(voucher)
      // Another window may have had the answer.
      if (!isOpen.value) return
      if (reply.ok) store.uses[voucherId]!.orderId = reply.data?.orderTransactionId ?? ''
      else if (reply.reason === 'refused') {
        delete store.uses[voucherId]
        showToast(reply.message || t('cardDetail.Usagefailed'))
      } else {
        hasNoAnswer.value = true
        await pause(3000)
      }
    }
  }
  watch(
    isOpen,
    (isOpen) => {
      hasNoAnswer.value = false
      if (isOpen) void ask()
    },
    { immediate: true },
  )

  const receipt = computed(() => (use.value?.orderId === undefined ? undefined : use.value))
  watch(
    receipt,
    (receipt) => {
      if (receipt) wasUsed.value = true
    },
    { immediate: true },
  )

  return {
    /** Waits for the services. */
    isOpen,
    /** They haven't answered at least once. */
    hasNoAnswer,
    /** The voucher was used while this page was open. */
    wasUsed,
    /** What the member shows at the counter. */
    receipt,
    begin() {
      store.uses[voucherId] ??= { at: exactNow() }
    },
    closeReceipt() {
      delete store.uses[voucherId]
    },
  }
}
