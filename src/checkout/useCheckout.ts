import { storeToRefs } from 'pinia'
import { computed, reactive, shallowRef, watch } from 'vue'
import { saveChosenAddress } from '@/account/addresses/services'
import { askToSignIn } from '@/account/whenSignedIn'
import { restaurantsOf } from '@/app/carts'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { currencyOf } from '@/app/currencyOf'
import { handOver } from '@/app/handOver'
import { exact } from '@/app/money'
import { useOrderSource } from '@/app/orderSource'
import { usePlace, type AddressInfo } from '@/app/place'
import { useSession, whenReady } from '@/app/session'
import { useWallet } from '@/app/wallet'
import { platform } from '@/kit/device/phone'
import { showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { dialled, findAddress, renewAddress } from './address/orderAddress'
import { orderBody } from './order/orderBody'
import { askOrdersTab, askToRetry, useSending, type Sent, type TakenOrder } from './order/sendOrder'
import { useCard } from './pay/cards/useCard'
import { leavePayment, pay, tellOrders } from './pay/pay'
import { offeredPayTypes } from './payTypes'
import { priceOf, rowOf } from './price/price'
import { usePaymentPromotion } from './price/usePaymentPromotion'
import type { CheckoutProfile, Draft, Order, RemovedLine, Way } from './profile'
import { renewCode } from './redPackets/renewCode'
import { useOffer } from './useOffer'

/**
 * Where a checkout stands. `asking`: for times or a price; what was there before stays on the screen. `failed`: they
 * didn't come. `paying`: the order is out. `done`: nothing is left to do here.
 */
export type Phase = 'asking' | 'ready' | 'failed' | 'sending' | 'paying' | 'done'

/** So long after a change of the lines the price is asked, in ms: most people tap more than once. */
const SHORT_WHILE = 300

/** The carts whose orders are being sent: also for who left a checkout meanwhile and comes back. */
const beingSent = reactive(new Set<string>())

/** One order on its way from its lines to the services. What differs between the checkouts, their profiles say. */
export function useCheckout(profile: CheckoutProfile, way = profile.ways[0]!) {
  const { source, memoryKey } = profile
  const isAnnualDinner = profile.isNewYear ? 'Y' as const : undefined
  const session = useSession()
  const place = usePlace()
  const wallet = useWallet()
  const memory = useCheckoutMemory()
  const sending = useSending(memoryKey, profile.submit)

  const { remarks, tableware } = storeToRefs(memory)
  const draft: Draft = reactive({
    way,
    address: undefined,
    contact: { userName: '', mobile: '' },
    remarks,
    tableware,
    tip: 0,
    code: undefined,
    redPackets: [],
    usesWallet: false,
    payType: memory.payType,
  })

  /** What had to go because it is sold out. */
  const removed = shallowRef<RemovedLine[]>([])
  /** How it goes on, once the order is out. */
  const out = shallowRef<'paying' | 'done'>()

  /** The balance and the red packets are in the price too. What doesn't come is asked for again with the next price. */
  let means: Promise<boolean> | undefined
  const loadMeans = () => means = wallet.load(restaurantsOf(source.lines))
  const offer = useOffer(profile, draft, async () => await means || loadMeans())
  const { times, time, quote, rates, failure } = offer
  const isSending = () => beingSent.has(memoryKey)
  const phase = computed<Phase>(() => out.value ?? (isSending() ? 'sending' : offer.state.value))
  const refresh = async (...question: Parameters<typeof offer.refresh>) => {
    if (!out.value && !isSending()) await offer.refresh(...question)
  }

  const payTypes = computed(() => (quote.value ? offeredPayTypes(quote.value, profile.pay) : []))
  /** Where there is one way to pay, nobody has to choose it. */
  const payType = computed(() =>
    payTypes.value.find(({ payTypeCode }) => payTypeCode === draft.payType)
    ?? (payTypes.value.length === 1 ? payTypes.value[0] : undefined))
  const card = useCard(() => payType.value?.payTypeCode)
  const paymentRate = computed(() => rates.value?.find((rate) => rate.payType === payType.value?.payTypeCode))
  const price = computed(() => priceOf(
    source.lines,
    quote.value,
    { ...draft, isDelivered: draft.way === 'delivery' },
    { redPackets: wallet.redPackets, balance: wallet.balance, paymentRate: paymentRate.value?.rate },
    profile.price,
  ))
  const currency = computed(() => (source.shops[0] ? currencyOf(source.shops[0]) : place.currency))
  const order = computed<Order>(() => ({
    draft, lines: source.lines, shops: source.shops, currency: currency.value, times: times.value, time: time.value, quote: quote.value,
    price: price.value, payType: payType.value, card: card.card.value, isCardMissing: card.isMissing.value,
  }))
  const obstacle = computed(() => {
    for (const rule of source.lines.length ? profile.obstacles : []) {
      const found = rule(order.value)
      if (found) return found
    }
  })

  const paymentPromotion = usePaymentPromotion(() => [quote.value, payType.value], () =>
    quote.value && payType.value && {
      ...offer.quoteQuestion(), payType: payType.value.payTypeCode, payAmountOrig: exact(price.value.order + rowOf(price.value, 'paid')),
    })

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
    const now = code && await renewCode(code, order.value)
    if (draft.code === code) draft.code = now
  }

  /** Who picks up abroad pays there: the app works for the place where he is then. */
  function followShop() {
    const [shop] = source.shops
    if (draft.way !== 'pickup' || !shop || shop.countryCode === place.countryCode) return
    place.set({ countryCode: shop.countryCode, city: shop.city })
    void loadMeans()
  }

  async function start() {
    const paid = source.lines.length ? undefined : handOver.take('paidOrder')
    // The app was loaded anew while the order was being paid.
    if (paid) return leavePayment({ orderTransactionId: String(paid.orderTransactionId), pagefrom: paid.kind })
    await whenReady()
    if (!session.isSignedIn) {
      // Who doesn't want to sign in stays with his cart.
      if (!await askToSignIn()) return
      // Where he wanted to be as a visitor is newer than what the services know.
      if (place.isPicked) await saveChosenAddress({})
    }
    // What everything else waits for goes first.
    const found = Promise.all([findAddress(), source.check?.()])
    void loadMeans()
    void offer.loadRates()
    const [address, gone = []] = await found
    removed.value = gone
    if (!draft.address) sendTo(address)
    followShop()
    const asked = offer.refresh('times')
    void followAddress()
    await asked
    if (isSending()) return
    if (sending.wasLeft()) await follow(sending.findLeft(restaurantsOf(source.lines)))
    else await sending.begin()
  }

  // Lines change here, in other windows, and where more is added. A code was for what there was before.
  watch(() => JSON.stringify(source.lines), () => {
    draft.code = undefined
    void refresh('quote', SHORT_WHILE)
  })

  usePage().onShow(({ first, answered }) => {
    if (first || answered || !session.isSignedIn) return
    void loadMeans()
    void followAddress()
    void refresh('times')
  })

  async function submit() {
    if (phase.value !== 'ready' || obstacle.value) return
    if (draft.address?.city && draft.way === 'delivery') place.$patch({ city: draft.address.city })
    const body = orderBody(order.value, {
      userId: session.userId,
      openId: session.openId,
      userHeadImg: session.userInfo.avatarUrl,
      orderFrom: useOrderSource().current(),
      platform: platform(),
      region: place.countryCode,
      currencySign: currency.value,
      isAnnualDinner,
    })
    // With the same quote the services know the next try as a repetition.
    if (await follow(sending.send(body)) === 'lost' && await askToRetry()) await submit()
  }

  /** Waits for what becomes of an order, and goes on from there. */
  async function follow(sent: Promise<Sent>) {
    beingSent.add(memoryKey)
    const outcome = await sent
    beingSent.delete(memoryKey)
    if (outcome === 'lost') return outcome
    if (outcome === 'unknown') await askOrdersTab()
    else if ('refused' in outcome) {
      showToast(outcome.refused || t('tips.orderFailure'), { duration: 3000 })
      void loadMeans()
      await followCode()
      removed.value = await source.check?.() ?? []
      await refresh('times')
    } else {
      out.value = 'paying'
      memory.forgetOrder(memoryKey)
      source.clear()
      void wallet.load()
      await payFor(outcome.taken)
    }
  }

  async function payFor(taken: TakenOrder) {
    const { orderTransactionId, orderSn, payAmountOrig: amount = 0, currencySign: currency, payType } = taken
    const payment = { orderTransactionId, orderSn, amount, currency, payType }
    tellOrders(payment)
    const end = await pay(payment, taken, { isNew: true, without: [] })
    if (end === 'away') return
    if (end === 'paid') {
      out.value = 'done'
      await pause(1000)
    } else if (end !== 'open') showToast(t('pay.orderWaits'), { duration: 5000 })
    await leavePayment(payment)
  }

  return {
    ways: profile.ways,
    hasTableware: profile.hasTableware,
    draft, order, currency, price, quote, time, payTypes, rates, paymentRate, paymentPromotion, removed, phase, failure, obstacle,
    cardInWords: card.inWords,
    pickCard: card.pick,
    start, refresh, submit,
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
    payBy(code: string) {
      draft.payType = memory.payType = code
      void card.settle()
    },
    /** With the wallet on, the way to pay the rest is chosen anew. */
    useWallet(isOn: boolean) {
      draft.usesWallet = isOn
      if (isOn) draft.payType = ''
    },
  }
}

export type Checkout = ReturnType<typeof useCheckout>
