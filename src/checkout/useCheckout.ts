import { storeToRefs } from 'pinia'
import { computed, reactive, shallowRef, watch } from 'vue'
import { saveChosenAddress } from '@/account/addresses/services'
import { asUser } from '@/account/asUser'
import { askToSignIn } from '@/account/whenSignedIn'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { handOver } from '@/app/handOver'
import { useDefaultAddress, usePlace, type AddressInfo } from '@/app/place'
import { useSession, whenReady } from '@/app/session'
import { showToast } from '@/kit/dialogs'
import { keepForReload, switchTab, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import { chooseAddress } from './address/chooseAddress'
import { dialled, findAddress, renewAddress } from './address/orderAddress'
import { usePlacingMeals } from './order/usePlacingMeals'
import { usePayChoice } from './pay/choose/usePayChoice'
import type { CheckoutProfile, Draft, RemovedLine } from './profile'
import { renewCode } from './redPackets/renewCode'
import { useOffer } from './useOffer'
import { useOrder } from './useOrder'
import { ways, type Way } from './ways'

/**
 * Where a checkout stands. `asking`: for times or a price; what was there before stays on the screen. `failed`: they
 * didn't come. `paying`: the order is out. `done`: nothing is left to do here.
 */
export type Phase = 'asking' | 'ready' | 'failed' | 'sending' | 'paying' | 'done'

/** So long after a change of the lines the price is asked, in ms: most people tap more than once. */
const SHORT_WHILE = 300

/** One order on its way from its lines to the services. What differs between the checkouts, their profiles say. */
export function useCheckout(profile: CheckoutProfile, preferredWay?: Way) {
  const { source } = profile
  const session = useSession()
  const place = usePlace()
  const memory = useCheckoutMemory()

  const { remarks, tableware } = storeToRefs(memory)
  const draft: Draft = reactive({
    way: profile.ways.find((way) => way === preferredWay) ?? profile.ways[0]!,
    address: undefined,
    contact: { userName: '', mobile: '' },
    email: '',
    remarks,
    tableware,
    tip: 0,
    code: undefined,
    redPackets: [],
    usesWallet: false,
    payType: memory.payType,
  })
  keepForReload(draft, ({ way, tip, redPackets }) => profile.ways.includes(way) && tip >= 0 && redPackets.every(Number))

  /** What had to go because it is sold out. */
  const removed = shallowRef<RemovedLine[]>([])

  const offer = useOffer(profile, draft)
  const { order, obstacle, card, ...standing } = useOrder(profile, draft, offer)
  const placing = usePlacingMeals(profile, renew)
  const phase = computed<Phase>(() => {
    if (placing.phase.value) return placing.phase.value
    if (offer.isAsking.value) return 'asking'
    return offer.failure.value ? 'failed' : 'ready'
  })

  async function refresh(...question: Parameters<typeof offer.refresh>) {
    if (!placing.phase.value) await offer.refresh(...question)
  }

  function sendTo(address: AddressInfo | undefined) {
    draft.address = address
    const { nickName = '', phoneNumber = '' } = session.userInfo
    draft.contact = address
      ? { userName: address.userName ?? '', mobile: dialled(address.mobile, address) }
      : { userName: nickName, mobile: phoneNumber }
  }

  /** The address may have changed, or gone, since it was chosen. */
  async function followAddress() {
    const { address } = draft
    if (!address) return
    const now = await renewAddress(address)
    if (draft.address !== address) return
    const before = JSON.stringify(offer.question())
    draft.address = now
    if (JSON.stringify(offer.question()) !== before) await refresh('times')
  }

  /** The code may have been used meanwhile. */
  async function followCode() {
    const { code } = draft
    const now = code && (await renewCode(code, order.value))
    if (draft.code === code) draft.code = now
  }

  /** Who picks up abroad pays there: the app works for the place where he is then. */
  function followShop() {
    const [shop] = source.shops
    if (!ways[draft.way].isFetched || !shop || shop.countryCode === place.countryCode) return
    place.set({ countryCode: shop.countryCode, city: shop.city })
    void offer.means.renew()
  }

  /** Something about the order isn't any more as it was. */
  async function renew() {
    void offer.means.renew()
    await followCode()
    removed.value = (await source.check?.()) ?? []
    await refresh('times')
  }

  async function start() {
    // The app was loaded anew while the order was being paid.
    if (!source.lines.length && handOver.isWaiting('paidOrder')) return switchTab(ordersPage)
    await whenReady()
    if (!session.isSignedIn) {
      // Who doesn't want to sign in stays with his cart.
      if (!(await askToSignIn())) return
      // Where he wanted to be as a visitor is newer than what the services know.
      if (place.isPicked) await saveChosenAddress({})
    }
    // What everything else waits for goes first. Most orders go to the default address and nothing is sold out, so the
    // times for that are asked for along with it, and again only where it turns out otherwise.
    const found = Promise.all([findAddress(), source.check?.()])
    const likely = draft.address ? undefined : chooseAddress({ byDefault: useDefaultAddress().address, place })
    if (likely) sendTo(likely)
    const expected = JSON.stringify(offer.question())
    const ahead = likely && offer.refresh('times')
    void offer.means.complete()
    const [address, gone = []] = await found
    removed.value = gone
    if (!draft.address || draft.address === likely) sendTo(address)
    followShop()
    const asked = ahead && JSON.stringify(offer.question()) === expected ? ahead : offer.refresh('times')
    void followAddress()
    await asked
    await placing.prepare()
  }

  // Lines change here, in other windows, and where more is added. A code was for what there was before.
  watch(
    () => JSON.stringify(source.lines),
    () => {
      draft.code = undefined
      void refresh('quote', SHORT_WHILE)
    },
  )

  usePage().onShow(({ first, answered }) => {
    if (first || answered || !session.isSignedIn) return
    void offer.means.renew()
    void followAddress()
    void refresh('times')
  })

  async function submit() {
    if (phase.value !== 'ready' || obstacle.value) return
    if (draft.address?.city && ways[draft.way].hasRider) place.$patch({ city: draft.address.city })
    offer.settle()
    await placing.place(order.value)
  }

  /** Once more. It may be the session that has ended: then the user signs in first. */
  const retry = () =>
    asUser(async () => {
      await refresh('times')
      return phase.value === 'failed' ? undefined : true
    })

  return {
    ...standing,
    ...usePayChoice(draft, card),
    ways: profile.ways,
    hasTableware: profile.hasTableware,
    draft,
    order,
    obstacle,
    removed,
    phase,
    start,
    retry,
    submit,
    time: offer.time,
    rates: offer.means.rates,
    failure: offer.failure,
    raise: source.raise,
    lower: source.lower,
    goBy(next: Way) {
      draft.way = next
      draft.tip = 0
      followShop()
      showToast(t('cart.deliveryTypeChanged'))
      void refresh('times')
    },
    sendTo(address: AddressInfo) {
      sendTo(address)
      void refresh('times')
    },
    comeAt: offer.comeAt,
    /** Something may have made it cheaper. */
    async follow() {
      if (!placing.phase.value) await offer.follow()
    },
  }
}

export type Checkout = ReturnType<typeof useCheckout>
