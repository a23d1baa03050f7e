import { computed, ref } from 'vue'
import { cents } from '@/app/money'
import { useWallet } from '@/app/wallet'
import { showModal, showToast } from '@/kit/dialogs'
import { back, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { refundVoucherCodes } from '../services'
import { voucherUser } from '../voucherUser'
import type { ShownCode } from './codesOf'
import { useCodes } from './useCodes'

/** Refunds the codes that the user chooses, and remembers the result of each. */
export function useCodeRefund() {
  const { codes, usable, ...order } = useCodes()
  const { isOnTop } = usePage()

  const ticked = ref<string[]>([])
  const chosen = computed(() => usable.value.filter(({ id }) => ticked.value.includes(id)))
  const amount = computed(() => cents((order.data.value?.couponDetail.saleAmount ?? 0) * chosen.value.length))

  /** Whether the refund worked, by the id of the code. */
  const outcomes = ref(new Map<string, boolean>())
  const rows = computed(() => codes.value.filter(({ id, isUsable }) => isUsable || outcomes.value.has(id)))

  async function refund(refunded: ShownCode[]) {
    const reply = await refundVoucherCodes({
      ...voucherUser(),
      vouchersCodeIdList: refunded.map(({ vouchersCodeId }) => vouchersCodeId),
    })
    void useWallet().load()
    await order.load()
    // The answers don't say which code they belong to.
    const answers = (reply.ok && reply.data) || []
    const haveAllWorked = answers.every(({ success }) => success !== 'false')
    if (answers.length) for (const { id } of refunded) outcomes.value.set(id, haveAllWorked)
    // This answer or an earlier one may have got lost, but the order shows what was refunded.
    for (const { id, isRefunded } of codes.value) if (isRefunded) outcomes.value.set(id, true)
    return refunded.map(({ id }) => outcomes.value.get(id))
  }

  const isSending = ref(false)
  async function submit() {
    if (!chosen.value.length) return showToast(t('voucherCodes.chooseFirst'))
    if (!(await showModal({ title: t('voucherCodes.sure'), showCancel: true }))) return
    isSending.value = true
    const results = await refund(chosen.value).finally(() => {
      isSending.value = false
    })
    if (results.includes(undefined)) return showToast(t('voucherCodes.refundFailed'))
    ticked.value = []
    if (results.includes(false)) return showToast(t('voucherCodes.notRefundable'))
    showToast(t('orderDetail.refunded'), { icon: 'success' })
    if (isOnTop()) await back()
  }

  return { ...order, usable, rows, outcomes, ticked, chosen, amount, isSending, submit }
}
