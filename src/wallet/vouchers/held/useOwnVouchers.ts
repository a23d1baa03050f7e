import { whenSignedIn } from '@/account/whenSignedIn'
import { onNews } from '@/app/news'
import { useWallet } from '@/app/wallet'
import { useLoaded } from '@/components/list/useLoaded'
import { showLoading, showToast } from '@/kit/dialogs'
import { locale, t } from '@/locale'
import { getHeldVouchers, type HeldVouchers } from '../services'
import type { Way } from './ways'

/** The vouchers that the user can use or give back. */
export function useOwnVouchers() {
  const {
    data: vouchers,
    lastTry,
    load,
    state,
  } = useLoaded(() => getHeldVouchers({ locale: locale.value }), { after: whenSignedIn, onReturn: true })
  onNews(load)

  const countOf = ({ couponId }: HeldVouchers) =>
    vouchers.value?.find((one) => one.couponId === couponId)?.vouchersCount ?? 0

  /** Parts with so many of a kind. Says what became of it, once all numbers are those that hold now. */
  async function partWith(kind: HeldVouchers, way: Way, count: number) {
    const reply = await way.send(kind, count)
    await Promise.all([load(), useWallet().load()])
    if (reply.ok) return t(way.done)
    if (reply.reason === 'refused') return reply.message || t(way.failed)
    // The answer got lost: what is left tells.
    if (lastTry.value === 'failed') return t('heldVouchers.lost')
    return t(countOf(kind) <= kind.vouchersCount - count ? way.done : way.failed)
  }

  return {
    vouchers,
    state,
    load,
    async send(...asked: Parameters<typeof partWith>) {
      const done = showLoading('common.waiting')
      showToast(await partWith(...asked).finally(done), { duration: 3000 })
    },
  }
}
