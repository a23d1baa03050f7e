import { computed } from 'vue'
import { onNews } from '@/app/news'
import { useWallet } from '@/app/wallet'
import { useLoaded } from '@/components/list/useLoaded'
import { showLoading, showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import type { OwnVouchers } from '../services'
import type { VoucherAction } from './actions'
import { findOwnVouchers } from './ownVouchers'

/** The vouchers that the user can use or have refunded. */
export function useOwnVouchers() {
  const { data, lastTry, load, state } = useLoaded(findOwnVouchers, { after: 'signIn', onReturn: true })
  onNews(load)

  const countOf = ({ couponId }: OwnVouchers) =>
    data.value?.vouchers.find((one) => one.couponId === couponId)?.vouchersCount ?? 0

  /** Answers the result in words, as soon as the new numbers are there. */
  async function send(kind: OwnVouchers, action: VoucherAction, count: number) {
    const reply = await action.send(kind, count)
    await Promise.all([load(), useWallet().load()])
    if (reply.ok) return t(action.done)
    if (reply.reason === 'refused') return reply.message || t(action.failed)
    // The answer got lost, but the number of vouchers shows whether it worked.
    if (lastTry.value === 'failed' || data.value?.unknown.includes(kind.couponId)) return t('heldVouchers.lost')
    return t(countOf(kind) <= kind.vouchersCount - count ? action.done : action.failed)
  }

  return {
    vouchers: computed(() => data.value?.vouchers),
    isIncomplete: computed(() => Boolean(data.value?.unknown.length)),
    state,
    load,
    async act(...sent: Parameters<typeof send>) {
      const hideLoading = showLoading('common.waiting')
      showToast(await send(...sent).finally(hideLoading), { duration: 3000 })
    },
  }
}
