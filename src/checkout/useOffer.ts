import { computed, shallowRef } from 'vue'
import { restaurantsOf, sentLines, totalOf } from '@/app/carts'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { splitAddress, usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { pause } from '@/kit/timing'
import { locale, type MessageKey } from '@/locale'
import { readQuote, type Quote } from './price/quote'
import {
  getPaymentServiceRates, getPlatformServiceFee, type DeliveryFeeQuote, type PaymentServiceRate, type QuoteQuestion,
} from './price/services'
import type { CheckoutProfile, Draft, Way } from './profile'
import { chooseTime } from './time/chooseTime'
import {
  saveChosenTime, type DeliveryDay, type DeliveryTimeReply, type DeliveryTimeSlot, type DeliveryType,
} from './time/services'

const deliveryTypes: Record<Way, DeliveryType> = { delivery: 'DELIVERY_TO_HOME', pickup: 'SELF_PICKUP' }

/**
 * What the services offer for an order as it was drafted: first its times, then its price at the chosen one. What was
 * there before stays until the newest answer comes. `after` is waited for before a price counts.
 */
export function useOffer(
  { isNewYear, memoryKey, source, ...services }: CheckoutProfile, draft: Draft, after: () => Promise<unknown> | undefined,
) {
  const session = useSession()
  const place = usePlace()
  const memory = useCheckoutMemory()

  const times = shallowRef<DeliveryTimeReply>()
  const quote = shallowRef<Quote>()
  const rates = shallowRef<PaymentServiceRate[]>()
  const state = shallowRef<'asking' | 'ready' | 'failed'>('asking')
  /** What didn't come. */
  const failure = shallowRef<MessageKey>()

  const wanted = computed(() => {
    const { deliveryDate, deliveryTime } = memory.lastDeliveryDate[memoryKey] ?? {}
    return { date: deliveryDate?.value, time: deliveryTime?.time }
  })
  const time = computed(() => times.value && chooseTime(times.value, wanted.value))

  /** What both questions tell of the order. */
  function question() {
    const { address } = draft
    return {
      userId: session.userId,
      isAnnualDinner: isNewYear ? 'Y' as const : undefined,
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
    services.times({ ...question(), deliveryType: deliveryTypes[draft.way], deliveryTime, locale: locale.value })

  /** The day that the user changes to. Until its times are there, the order stays as it is. */
  let nextDay: DeliveryDay | undefined

  async function loadTimes() {
    const date = nextDay?.value ?? wanted.value.date
    const reply = await askTimes(date)
    const isOffered = reply.ok && reply.data.deliveryDateRange?.some(({ value }) => value === date)
    return date && reply.ok && !isOffered ? askTimes() : reply
  }

  function quoteQuestion(): QuoteQuestion {
    const {
      transactionId, driveToCustomerTime = 0, restaurantPrepareTime = 0, restaurantToCustomerDistance = 0,
    } = times.value!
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
      services.quote(asked),
      getPlatformServiceFee({ dishTotalAmount: asked.dishAmount }),
      loadRates(),
      after(),
    ])
    const quoted = answer.data as DeliveryFeeQuote | undefined
    // A refusal may say no more than that the address is too far away.
    const hasQuote = answer.ok || quoted?.beyondDistance === 'Y'
    if (!hasQuote || !serviceFee.ok || !hasRates) return
    return readQuote(quoted!, Number(serviceFee.data) || 0, isNextDay)
  }

  let newest = 0
  let timesAreOld = true

  /** Asks what is out of date. Answers `undefined` where a newer question has overtaken this one. */
  async function ask(isNewest: () => boolean): Promise<typeof state.value | undefined> {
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
  async function refresh(from: 'times' | 'quote', delay = 0) {
    if (!source.lines.length) return
    const mine = ++newest
    const isNewest = () => mine === newest
    timesAreOld ||= from === 'times'
    state.value = 'asking'
    if (delay) await pause(delay)
    const next = isNewest() ? await ask(isNewest) : undefined
    if (next && isNewest()) state.value = next
  }

  return {
    times, time, quote, rates, state, failure,
    /** Tells one order from another, as far as its times and its price go. */
    question, quoteQuestion, loadRates, refresh,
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
  }
}
