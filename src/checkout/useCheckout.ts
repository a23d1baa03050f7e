import { storeToRefs } from 'pinia'
import { computed, reactive, shallowRef, watch } from 'vue'
import { saveChosenAddress } from '@/account/addresses/services'
import { signInPage } from '@/account/routes'
import { restaurantsOf, sentLines, totalOf } from '@/app/carts'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { currencyOf } from '@/app/currencyOf'
import { exact } from '@/app/money'
import { useOrderSource } from '@/app/orderSource'
import { splitAddress, usePlace, type AddressInfo } from '@/app/place'
import { useSession, whenReady } from '@/app/session'
import { useWallet } from '@/app/wallet'
import { platform } from '@/kit/device/phone'
import { showToast } from '@/kit/dialogs'
import { back, open, usePage } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { locale, t, type MessageKey } from '@/locale'
import { dialled, findAddress, renewAddress } from './address/orderAddress'
import { orderBody } from './order/orderBody'
import { reportOrder } from './order/reportOrder'
import { askOrdersTab, askToRetry, useSending } from './order/sendOrder'
import type { OrderSubmitPayload, OrderSubmitReply } from './order/services'
import { useCard } from './pay/cards/useCard'
import { leavePayment, pay } from './pay/pay'
import { offeredPayTypes } from './payTypes'
import { priceOf, rowOf } from './price/price'
import { readQuote, type Quote } from './price/quote'
import {
  getPaymentServiceRates, getPlatformServiceFee, type PaymentServiceRate, type QuoteQuestion,
} from './price/services'
import { usePaymentPromotion } from './price/usePaymentPromotion'
import type { CheckoutProfile, Draft, Order, RemovedLine, Way } from './profile'
import { chooseTime } from './time/chooseTime'
import {
  saveChosenTime, type DeliveryDay, type DeliveryTimeReply, type DeliveryTimeSlot, type DeliveryType,
} from './time/services'

/**
 * Where a checkout stands. `asking`: for times or a price; what was there before stays on the screen. `failed`: they
 * didn't come. `paying`: the order is out. `done`: nothing is left to do here.
 */
export type Phase = 'asking' | 'ready' | 'failed' | 'sending' | 'paying' | 'done'

const deliveryTypes: Record<Way, DeliveryType> = { delivery: 'DELIVERY_TO_HOME', pickup: 'SELF_PICKUP' }

/** So long after a change of the lines the price is asked, in ms: most people tap more than once. */
const SHORT_WHILE = 300

/** One order on its way from its lines to the services. What differs between the checkouts, their profiles say. */
export function useCheckout(profile: CheckoutProfile, way = profile.ways[0]!) {
  const { source, memoryKey } = profile
  const isAnnualDinner = profile.isNewYear ? 'Y' as const : undefined
  const session = useSession()
  const place = usePlace()
  const wallet = useWallet()
  const memory = useCheckoutMemory()
  const sending = useSending(profile.submit)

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

  const times = shallowRef<DeliveryTimeReply>()
  const quote = shallowRef<Quote>()
  const rates = shallowRef<PaymentServiceRate[]>()
  /** What had to go because it is sold out. */
  const removed = shallowRef<RemovedLine[]>([])
  const phase = shallowRef<Phase>('asking')
  /** What didn't come. */
  const failure = shallowRef<MessageKey>()

  const wanted = computed(() => {
    const { deliveryDate, deliveryTime } = memory.lastDeliveryDate[memoryKey] ?? {}
    return { date: deliveryDate?.value, time: deliveryTime?.time }
  })
  const time = computed(() => times.value && chooseTime(times.value, wanted.value))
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

  /** What both questions tell of the order. */
  function question() {
    const { address } = draft
    return {
      userId: session.userId,
      isAnnualDinner,
      restaurants: restaurantsOf(source.lines),
      dishList: sentLines(source.lines),
      countryCode: place.countryCode,
      ...draft.way === 'delivery' && address && {
        deliveryAddress: splitAddress(address),
        countryCode: address.countryCode ?? place.countryCode,
        postalCode: address.postalCode,
        latitude: address.latitude,
        longitude: address.longitude,
      },
    }
  }

  const askTimes = (deliveryTime?: string) =>
    profile.times({ ...question(), deliveryType: deliveryTypes[draft.way], deliveryTime, locale: locale.value })

  /** The day that the user changes to. Until its times are there, the order stays as it is. */
  let nextDay: DeliveryDay | undefined

  async function loadTimes() {
    const date = nextDay?.value ?? wanted.value.date
    const reply = await askTimes(date)
    const isOffered = reply.ok && reply.data.deliveryDateRange?.some(({ value }) => value === date)
    return date && reply.ok && !isOffered ? askTimes() : reply
  }

  function quoteQuestion(): QuoteQuestion {
    const { transactionId, driveToCustomerTime = 0, restaurantPrepareTime = 0, restaurantToCustomerDistance = 0 } = times.value!
    return {
      ...question(),
      nickName: session.userInfo.nickName,
      avatarUrl: session.userInfo.avatarUrl,
      deliveryType: deliveryTypes[draft.way],
      deliveryTime: `${time.value!.day!.value} ${time.value!.slot!.value}`,
      dishAmount: totalOf(source.lines).toFixed(2),
      orderType: source.lines.some(({ isKelmoGoods }) => isKelmoGoods === 'Y') ? 'Kelmo' : '',
      driveToCustomerTime,
      restaurantPrepareTime,
      restaurantToCustomerDistance,
      transactionId,
    }
  }

  /** The balance and the red packets are in the price too. */
  let means: Promise<unknown> | undefined

  let ratesUnderway: Promise<boolean> | undefined

  /** Asks what ways to pay cost, until it is known. Tells whether it is. */
  const loadRates = () => ratesUnderway ??= getPaymentServiceRates().then((reply) => {
    if (reply.ok) rates.value = reply.data ?? []
    else ratesUnderway = undefined
    return reply.ok
  })

  async function loadQuote(): Promise<Quote | undefined> {
    const asked = quoteQuestion()
    const isNextDay = times.value!.isNextdayOrder === 'Y'
    const [answer, serviceFee, hasRates] = await Promise.all([
      profile.quote(asked),
      getPlatformServiceFee({ dishTotalAmount: asked.dishAmount }),
      loadRates(),
      means,
    ])
    if (!answer.ok || !serviceFee.ok || !hasRates) return
    return readQuote(answer.data, Number(serviceFee.data) || 0, isNextDay)
  }

  const paymentPromotion = usePaymentPromotion(() => [quote.value, payType.value], () =>
    quote.value && payType.value && {
      ...quoteQuestion(), payType: payType.value.payTypeCode, payAmountOrig: exact(price.value.order + rowOf(price.value, 'paid')),
    })

  let newest = 0
  let timesAreOld = true

  /** Asks what is out of date. Answers `undefined` where a newer question has overtaken this one. */
  async function ask(isNewest: () => boolean): Promise<Phase | undefined> {
    if (draft.way === 'delivery' && !draft.address?.addressId) {
      times.value = quote.value = undefined
      return 'ready'
    }
    if (timesAreOld) {
      const reply = await loadTimes()
      if (!isNewest()) return
      if (!reply.ok) {
        failure.value = 'tips.deliveryTimeFailed'
        return 'failed'
      }
      if (nextDay) memory.rememberDate(memoryKey, { deliveryDate: nextDay })
      nextDay = undefined
      times.value = reply.data
      timesAreOld = false
    }
    if (!time.value?.slot) {
      quote.value = undefined
      return 'ready'
    }
    const next = await loadQuote()
    if (!isNewest()) return
    if (!next) {
      failure.value = 'tips.carriageFailed'
      return 'failed'
    }
    quote.value = next
    return 'ready'
  }

  /** Asks anew: for times and then the price, or for the price alone. Of several questions only the newest one counts. */
  async function refresh(from: 'times' | 'quote', after = 0) {
    if (['sending', 'paying', 'done'].includes(phase.value) || !source.lines.length) return
    const mine = ++newest
    const isNewest = () => mine === newest
    timesAreOld ||= from === 'times'
    phase.value = 'asking'
    if (after) await pause(after)
    const next = isNewest() ? await ask(isNewest) : undefined
    if (next && isNewest()) phase.value = next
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
    const before = JSON.stringify(question())
    draft.address = now
    if (JSON.stringify(question()) !== before) await refresh('times')
  }

  async function start() {
    await whenReady()
    if (!session.isSignedIn) {
      // Who doesn't want to sign in stays with his cart.
      if (!await open(signInPage)) return back()
      // Where he wanted to be as a visitor is newer than what the services know.
      if (place.isPicked) await saveChosenAddress({})
    }
    // What everything else waits for goes first.
    const found = Promise.all([findAddress(), source.check?.()])
    means = wallet.load(restaurantsOf(source.lines))
    void loadRates()
    const [address, gone = []] = await found
    removed.value = gone
    if (!draft.address) sendTo(address)
    const asked = refresh('times')
    void followAddress()
    await asked
    void sending.begin()
  }

  // Lines change here, in other windows, and where more is added. A code was for what there was before.
  watch(() => JSON.stringify(source.lines), () => {
    draft.code = undefined
    void refresh('quote', SHORT_WHILE)
  })

  usePage().onShow(({ first, answered }) => {
    if (first || answered || !session.isSignedIn) return
    means = wallet.load(restaurantsOf(source.lines))
    void followAddress()
    void refresh('times')
  })

  async function submit() {
    if (phase.value !== 'ready' || obstacle.value) return
    phase.value = 'sending'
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
    const outcome = await sending.send(body)
    if (outcome === 'lost' || outcome === 'unknown') {
      // With the same quote the services know the next try as a repetition.
      phase.value = 'ready'
      if (outcome === 'unknown') await askOrdersTab()
      else if (await askToRetry()) await submit()
    } else if ('refused' in outcome) {
      showToast(outcome.refused || t('tips.orderFailure'), { duration: 3000 })
      phase.value = 'ready'
      means = wallet.load(restaurantsOf(source.lines))
      removed.value = await source.check?.() ?? []
      await refresh('times')
    } else {
      phase.value = 'paying'
      memory.forgetOrder(memoryKey)
      source.clear()
      void wallet.load()
      reportOrder(body, outcome.taken)
      await payFor(outcome.taken, body)
    }
  }

  async function payFor(taken: OrderSubmitReply, { payType, payAmount, currencySign }: OrderSubmitPayload) {
    const { orderTransactionId, orderSn, payAmountOrig: amount = payAmount } = taken
    const payment = { orderTransactionId, orderSn, amount, currency: currencySign, payType }
    const end = await pay(payment, taken, { isNew: true, without: [] })
    if (end === 'away') return
    if (end === 'paid') {
      phase.value = 'done'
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
      showToast(t('cart.deliveryTypeChanged'))
      void refresh('times')
    },
    sendTo(address: AddressInfo) {
      sendTo(address)
      void refresh('times')
    },
    /** Another day has other times. */
    comeAt(day: DeliveryDay, slot?: DeliveryTimeSlot) {
      nextDay = slot ? undefined : day
      if (slot) memory.rememberDate(memoryKey, { deliveryDate: day, deliveryTime: { time: slot.value, desc: slot.desc } })
      void saveChosenTime({
        userId: session.userId, deliveryType: deliveryTypes[draft.way], orderType: 'takeout_food',
        deliveryTime: `${day.value} ${(slot ?? time.value?.slot)?.value ?? ''}`,
      })
      void refresh(slot ? 'quote' : 'times')
    },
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
