import { computed, ref } from 'vue'
import { onNews } from '@/app/news'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import { isUnanswered, mapReply } from '@/app/services/http'
import { endIntent } from '@/app/services/oncePerIntent'
import { useSession } from '@/app/session'
import { useWallet } from '@/app/wallet'
import { useLoaded } from '@/components/list/useLoaded'
import { showModal, showToast } from '@/kit/dialogs'
import { leave, topPage } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { readDescription } from '../levels/readDescription'
import { buySvip, cancelSvipRenewal, getSvipOffer, isDone } from '../levels/services'
import { useMemberLevel } from '../levels/useMemberLevel'

/** The user's SVIP: what it costs and brings, buying a month from the balance, and ending its renewal. */
export function useSvip() {
  const session = useSession()
  const place = usePlace()
  const wallet = useWallet()
  const { level, state: levelState, load: loadLevel } = useMemberLevel()

  /** What SVIP costs and the money for it, both in the country where the user is now. */
  async function ask() {
    const { countryCode } = place
    const [reply] = await Promise.all([getSvipOffer({}, { countryCode }), wallet.load([], countryCode)])
    return mapReply(reply, (offer) => ({ ...offer, countryCode }))
  }
  const {
    data: offer,
    state: offerState,
    lastTry,
    load: loadOffer,
  } = useLoaded(ask, { after: ['signIn', 'place'], onReturn: true })
  onNews(loadOffer)

  const price = computed(() => Number(offer.value?.pointValue))
  const isPaying = ref(false)
  const page = topPage.value!

  /** Says that it has worked, and leaves the page when the user has read that. */
  async function finish(text: string) {
    showToast(text, { icon: 'success' })
    void loadLevel()
    void loadOffer()
    await pause(2000)
    if (topPage.value === page) await leave(page)
  }

  async function buyMonth() {
    const { userId } = session
    const until = level.value?.expireDate
    const reply = await buySvip({ userId }, { countryCode: offer.value?.countryCode })
    if (reply.ok && isDone(reply.data)) return true
    // It may be paid although no answer came. Then the month ends later than before.
    await Promise.all([loadLevel(), loadOffer()])
    if (isUnanswered(reply) && level.value?.expireDate !== until) {
      endIntent({ userId })
      return true
    }
    if (reply.ok) await showModal({ title: t('svip.failed'), content: reply.data?.message })
    else showToast(reply.message || t('tips.requestFailed'))
    return false
  }

  /** Answers whether it is paid. */
  async function pay() {
    if (isPaying.value) return false
    isPaying.value = true
    const isPaid = await buyMonth()
    isPaying.value = false
    if (isPaid) void finish(t('svip.paid'))
    return isPaid
  }

  async function cancelRenewal() {
    const isSure = await showModal({ title: t('svip.cancelTitle'), content: t('svip.cancelSure'), showCancel: true })
    if (!isSure) return
    const reply = await cancelSvipRenewal({ userId: session.userId })
    if (!reply.ok) await loadLevel()
    if (level.value?.continuousBooking === 'N' || reply.ok) void finish(t('svip.cancelled'))
    else showToast(reply.message || t('svip.cancelFailed'))
  }

  return {
    level,
    price,
    currency: computed(() => currencyOf(offer.value ?? place)),
    rights: computed(() => readDescription(offer.value?.memberDesc ?? '').right),
    wallet,
    /** `done` as soon as the balance is known. */
    walletState: computed(() => {
      if (wallet.balance !== undefined) return 'done'
      return lastTry.value === 'loading' ? 'loading' : 'failed'
    }),
    canPay: computed(() => wallet.balance !== undefined && wallet.balance >= price.value),
    isTooLow: computed(() => wallet.balance !== undefined && wallet.balance < price.value),
    state: computed(() => [levelState.value, offerState.value].find((state) => state !== 'done') ?? 'done'),
    load: () => Promise.all([loadLevel(), loadOffer()]),
    isPaying,
    pay,
    cancelRenewal,
  }
}
