import { computed, ref, shallowRef } from 'vue'
import { hasDeals, restaurantsOf, sentLines, totalOf } from '@/app/carts'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { addressAsText, usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { pause } from '@/kit/timing'
import { locale, type MessageKey } from '@/locale'
import type { Quote } from './price/quote'
import type { QuoteQuestion } from './price/services'
import { useWalletAndRates } from './price/useWalletAndRates'
import type { CheckoutOffer, Draft } from './profile'
import { chooseTime } from './time/chooseTime'
import { saveChosenTime, type DeliveryDay, type DeliveryTimeReply, type DeliveryTimeSlot } from './time/services'
import { ways } from './ways'

/** What couldn't be loaded, in words. */
const failures = { times: 'tips.deliveryTimeFailed', quote: 'tips.carriageFailed' } satisfies Record<string, MessageKey>

/**
 * The times that are offered for an order, and its price at the chosen one. Both stay on the screen until newer ones
 * arrive.
 */
export function useTimesAndPrice(offer: CheckoutOffer, draft: Draft) {
  const { isNewYear, isSameEverywhere, memoryKey, savesTimeFor, source } = offer
  const session = useSession()
  const place = usePlace()
  const memory = useCheckoutMemory()
  /** Where the order is paid. The app itself may be in another country. */
  const countryCode = computed(() => source.shops[0]?.countryCode ?? place.countryCode)
  const walletAndRates = useWalletAndRates(offer, countryCode)

  const times = shallowRef<DeliveryTimeReply>()
  const quote = shallowRef<Quote>()
  /** What has to be loaded: the price, or the times and with them the price. Nothing if both are up to date. */
  const outdated = ref<'times' | 'quote' | undefined>('times')
  const isAsking = ref(true)
  const failure = computed(() => (outdated.value && !isAsking.value ? failures[outdated.value] : undefined))

  const chosenTime = computed(() => {
    const { deliveryDate, deliveryTime } = memory.lastDeliveryDate[memoryKey] ?? {}
    return { date: deliveryDate?.value, time: deliveryTime?.time }
  })
  const time = computed(() => times.value && chooseTime(times.value, chosenTime.value))
  const way = computed(() => ways[draft.way])
  const askedAs = computed(() => offer.askedAs ?? way.value.sentAs)
  const needsAddress = computed(() => way.value.needs.includes('address'))
  const needsTime = computed(() => way.value.needs.includes('time'))
  /** Questions about deliveries name an address and a time, even if the user has no use for them. */
  const isAskedAsDelivery = computed(() => askedAs.value === 'DELIVERY_TO_HOME')

  /** What times and price depend on. As long as it is the same, so are they. */
  function question() {
    const { address } = draft
    return {
      userId: session.userId,
      isAnnualDinner: isNewYear,
      restaurants: restaurantsOf(source.lines),
      dishList: sentLines(source.lines),
      countryCode: countryCode.value,
      ...(isAskedAsDelivery.value
        && address && {
          deliveryAddress: addressAsText(address),
          countryCode: address.countryCode ?? countryCode.value,
          postalCode: address.postalCode,
          latitude: address.latitude,
          longitude: address.longitude,
        }),
    }
  }

  function quoteQuestion(): QuoteQuestion {
    const { answer, day, slot } = time.value ?? {}
    return {
      ...question(),
      nickName: session.userInfo.nickName,
      avatarUrl: session.userInfo.avatarUrl,
      deliveryType: askedAs.value,
      deliveryTime: slot && `${day!.value} ${slot.value}`,
      dishAmount: totalOf(source.lines).toFixed(2),
      orderType: hasDeals(source.lines) ? 'Kelmo' : '',
      driveToCustomerTime: answer?.driveToCustomerTime ?? 0,
      restaurantPrepareTime: answer?.restaurantPrepareTime ?? 0,
      restaurantToCustomerDistance: answer?.restaurantToCustomerDistance ?? 0,
      transactionId: answer?.transactionId ?? '',
      ...offer.asksWith,
    }
  }

  const timesOn = (date?: string) =>
    offer.times({
      ...question(),
      deliveryType: askedAs.value,
      deliveryTime: date,
      locale: locale.value,
    })

  /** The times of the chosen day, or of the first one where that day isn't offered any more. */
  async function loadTimes() {
    const { date } = chosenTime.value
    const reply = await timesOn(date)
    const isOffered = reply.ok && reply.data?.deliveryDateRange?.some(({ value }) => value === date)
    return date && reply.ok && !isOffered ? timesOn() : reply
  }

  async function loadQuote() {
    const isNextDay = time.value?.answer.isNextdayOrder === 'Y'
    const [next, canBePriced] = await Promise.all([
      offer.quote(quoteQuestion(), { isNextDay, countryCode: countryCode.value }),
      walletAndRates.loadMissing(),
    ])
    return canBePriced ? next : undefined
  }

  let questions = 0
  /** Begins a question. The answers to all earlier ones don't count any more. */
  function startQuestion() {
    const number = ++questions
    return () => number === questions
  }

  /** Lets the user's other phones show the same time. */
  function saveTime() {
    const { day, slot } = time.value ?? {}
    if (!savesTimeFor || !day) return
    void saveChosenTime({
      userId: session.userId,
      deliveryType: askedAs.value,
      orderType: savesTimeFor,
      deliveryTime: `${day.value} ${slot?.value ?? ''}`,
    })
  }

  /** Loads what is out of date, unless a newer question was started. */
  async function load(isNewest: () => boolean) {
    const hasPlace = !needsAddress.value || isSameEverywhere || draft.address?.addressId
    if (!hasPlace) times.value = undefined
    else if (outdated.value === 'times') {
      const reply = await loadTimes()
      const answer = reply.ok ? reply.data : undefined
      if (!isNewest() || (needsTime.value && !answer)) return
      times.value = answer
    }
    const canBePriced = hasPlace && (!needsTime.value || time.value?.slot)
    outdated.value = 'quote'
    const next = canBePriced ? await loadQuote() : undefined
    if (!isNewest() || (canBePriced && !next)) return
    quote.value = next
    outdated.value = undefined
  }

  /** Loads the times and then the price, or the price alone. */
  async function refresh(from: 'times' | 'quote', delay = 0) {
    if (!source.lines.length) return
    const isNewest = startQuestion()
    if (outdated.value !== 'times') outdated.value = from
    isAsking.value = true
    if (delay) await pause(delay)
    if (!isNewest()) return
    await load(isNewest).catch(() => {
      // Something in an answer makes no sense. It isn't shown, and the user can ask again.
      if (isNewest()) (outdated.value === 'times' ? times : quote).value = undefined
    })
    if (isNewest()) isAsking.value = false
  }

  const renewQuote = () => loadQuote().catch(() => undefined)

  /**
   * Loads a price that may be lower now. The user can go on with the present one until it is there. Answers `false` if nobody
   * knows it.
   */
  async function refreshInBackground() {
    if (outdated.value) return refresh('quote')
    const isNewest = startQuestion()
    const next = await renewQuote()
    if (next && isNewest()) quote.value = next
    return Boolean(next)
  }

  async function takeOffCuts() {
    const { value: last } = quote
    const next = last && (await offer.withCuts?.(last, renewQuote))
    if (next && quote.value === last) quote.value = next
  }

  /** `answer` has the times of that day. Without a slot, the day is all there is to choose. */
  function changeTime(day: DeliveryDay, slot?: DeliveryTimeSlot, answer?: DeliveryTimeReply) {
    memory.rememberDate(memoryKey, {
      deliveryDate: day,
      deliveryTime: slot && { time: slot.value, desc: slot.desc },
    })
    if (answer) times.value = answer
    saveTime()
    void refresh(answer ? 'quote' : 'times')
  }

  return {
    countryCode,
    /** The times to choose from, and the chosen one. */
    time: computed(() => (needsTime.value ? time.value : undefined)),
    quote,
    walletAndRates,
    isAsking,
    failure,
    question,
    quoteQuestion,
    refresh,
    refreshInBackground,
    /** Lowers the delivery fee by what friends have cut off it since it was loaded. */
    takeOffCuts,
    /** The order goes out at the price that the user sees: a newer one comes too late. */
    ignoreLateAnswers: () => void startQuestion(),
    timesOn,
    changeTime,
  }
}

export type TimesAndPrice = ReturnType<typeof useTimesAndPrice>
