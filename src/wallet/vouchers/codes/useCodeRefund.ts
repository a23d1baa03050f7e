import { computed, ref } from 'vue'
import { cents } from '@/app/money'
import { useWallet } from '@/app/wallet'
import { showModal, showToast } from '@/kit/dialogs'
import { back, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { holder } from '../holder'
import { refundVoucherCodes } from '../services'
import type { ShownCode } from './codesOf'
import { useCodes } from './useCodes'

/** Gives codes back that the user chooses, and knows of each what became of it. */
export function useCodeRefund() {
  const { codes, usable, ...bought } = useCodes()
  const { isOnTop } = usePage()

  const ticked = ref<string[]>([])
  const chosen = computed(() => usable.value.filter(({ id }) => ticked.value.includes(id)))
  const amount = computed(() => cents((bought.data.value?.couponDetail.saleAmount ?? 0) * chosen.value.length))

  /** Whether it worked, by code. */
  const outcomes = ref(new Map<string, boolean>())
  const rows = computed(() => codes.value.filter(({ id, isUsable }) => isUsable || outcomes.value.has(id)))

  async function refund(asked: ShownCode[]) {
    const reply = await refundVoucherCodes({
      ...holder(),
      vouchersCodeIdList: asked.map(({ vouchersCodeId }) => vouchersCodeId),
    })
    void useWallet().load()
    await bought.load()
    // The answers don't say of which code they are.
    const answers = (reply.ok && reply.data) || []
    const haveAllWorked = answers.every(({ success }) => success !== 'false')
    if (answers.length) for (const { id } of asked) outcomes.value.set(id, haveAllWorked)
    // They may have got lost, or earlier ones.
    for (const { id, isRefunded } of codes.value) if (isRefunded) outcomes.value.set(id, true)
    return asked.map(({ id }) => outcomes.value.get(id))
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

  return { ...bought, usable, rows, outcomes, ticked, chosen, amount, isSending, submit }
}
