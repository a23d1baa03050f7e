import { computed, ref } from 'vue'
import { findPlace } from '@/app/place/findPlace'
import { loadUserPoints, useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { showModal, showToast } from '@/kit/dialogs'
import { leave, topPage } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { useFreshWallet } from '@/wallet/useFreshWallet'
import { whenKnown } from '../whenKnown'
import { readDescription } from './readDescription'
import { buySvip, cancelSvipRenewal, getSvipOffer, isDone } from './services'
import { useMemberLevel } from './useMemberLevel'

/** The user's SVIP: what it costs and brings, buying a month from the balance, and ending its renewal. */
export function useSvip() {
  const session = useSession()
  const { level, state: levelState, load: loadLevel } = useMemberLevel()
  const { data: offer, state: offerState, load: loadOffer } = useLoaded(() => getSvipOffer(), { after: findPlace })
  const { wallet, load: loadWallet } = useFreshWallet({ after: whenKnown, onReturn: true })

  const price = computed(() => Number(offer.value?.pointValue))
  const isPaying = ref(false)
  const page = topPage.value!

  /** Says that it has worked, and leaves the page when the user has read that. */
  async function finish(text: string) {
    showToast(text, { icon: 'success' })
    void loadUserPoints()
    void loadWallet()
    await pause(2000)
    if (topPage.value === page) await leave(page)
  }

  /** Answers whether it is paid. */
  async function pay() {
    if (isPaying.value) return false
    isPaying.value = true
    const reply = await buySvip({ userId: session.userId }, { otherwise: 'tips.requestFailed' })
    isPaying.value = false
    if (!reply.ok) return false
    if (isDone(reply.data)) {
      void finish(t('svip.paid'))
      return true
    }
    void loadWallet()
    await showModal({ title: t('svip.failed'), content: reply.data?.message })
    return false
  }

  async function cancelRenewal() {
    const isSure = await showModal({ title: t('svip.cancelTitle'), content: t('svip.cancelSure'), showCancel: true })
    if (!isSure) return
    const reply = await cancelSvipRenewal({ userId: session.userId }, { otherwise: 'svip.cancelFailed' })
    if (reply.ok) void finish(t('svip.cancelled'))
  }

  return {
    level,
    price,
    rights: computed(() => readDescription(offer.value?.memberDesc ?? '').right),
    wallet,
    canPay: computed(() => wallet.isBalanceLoaded && wallet.balance >= price.value),
    isTooLow: computed(() => wallet.isBalanceLoaded && wallet.balance < price.value),
    state: computed(() => [levelState.value, offerState.value].find((state) => state !== 'done') ?? 'done'),
    load: () => Promise.all([loadLevel(), loadOffer()]),
    isPaying,
    pay,
    cancelRenewal,
  }
}
