import { computed, ref, shallowRef } from 'vue'
import { hasDeals, restaurantsOf, sentLines, totalOf } from '@/app/carts'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { splitAddress, usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { pause } from '@/kit/timing'
import { locale, type MessageKey } from '@/locale'
import { readQuote, type Quote } from './price/quote'
import { getPlatformServiceFee, type DeliveryFeeQuote, type QuoteQuestion } from './price/services'
import { useMeans } from './price/useMeans'
import type { CheckoutProfile, Draft } from './profile'
import { chooseTime } from './time/chooseTime'
import { saveChosenTime, type DeliveryDay, type DeliveryTimeReply, type DeliveryTimeSlot } from './time/services'
import { ways } from './ways'

/**
 * What the services offer for an order as it was drafted: first its times, then its price at the chosen one. What was
 * there before stays until the newest answer comes.
 */
export function useOffer(profile: CheckoutProfile, draft: Draft) {
  const { isNewYear, memoryKey, source } = profile
  const session = useSession()
  const place = usePlace()
  const memory = useCheckoutMemory()
  const means = useMeans(source)

  const times = shallowRef<DeliveryTimeReply>()
  const quote = shallowRef<Quote>()
  const isAsking = ref(true)
  /** What didn't come. */
  const failure = shallowRef<MessageKey>()

  const wanted = computed(() => {
    const { deliveryDate, deliveryTime } = memory.lastDeliveryDate[memoryKey] ?? {}
    return { date: deliveryDate?.value, time: deliveryTime?.time }
  })
  const time = computed(() => times.value && chooseTime(times.value, wanted.value))
  const rules = computed(() => ways[draft.way])
  const needsAddress = computed(() => rules.value.needs.includes('address'))

  /** What both questions tell of the order. As long as it is the same, so are its times and its price. */
  function question() {
    const { address } = draft
    return {
      userId: session.userId,
      isAnnualDinner: isNewYear,
      restaurants: restaurantsOf(source.lines),
      dishList: sentLines(source.lines),
      countryCode: place.countryCode,
      ...(needsAddress.value
        && address && {
          deliveryAddress: splitAddress(address),
          countryCode: address.countryCode ?? place.countryCode,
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
      deliveryType: rules.value.sentAs,
      deliveryTime: slot && `${day!.value} ${slot.value}`,
      dishAmount: totalOf(source.lines).toFixed(2),
      orderType: hasDeals(source.lines) ? 'Kelmo' : '',
      driveToCustomerTime: answer?.driveToCustomerTime ?? 0,
      restaurantPrepareTime: answer?.restaurantPrepareTime ?? 0,
      restaurantToCustomerDistance: answer?.restaurantToCustomerDistance ?? 0,
      transactionId: answer?.transactionId ?? '',
    }
  }

  /** The day that the user changes to. Until its times are there, the order stays as it is. */
  let nextDay: DeliveryDay | undefined

  const askTimes = (deliveryTime?: string) =>
    profile.times({ ...question(), deliveryType: rules.value.sentAs, deliveryTime, locale: locale.value })

  async function loadTimes() {
    const date = nextDay?.value ?? wanted.value.date
    const reply = await askTimes(date)
    const isOffered = reply.ok && reply.data.deliveryDateRange?.some(({ value }) => value === date)
    return date && reply.ok && !isOffered ? askTimes() : reply
  }

  async function loadQuote(): Promise<Quote | undefined> {
    const asked = quoteQuestion()
    const isNextDay = time.value?.answer.isNextdayOrder === 'Y'
    const [reply, serviceFee, hasMeans] = await Promise.all([
      profile.quote(asked),
      getPlatformServiceFee({ dishTotalAmount: asked.dishAmount }),
      means.complete(),
    ])
    const answer = reply.data as DeliveryFeeQuote | undefined
    // A refusal may say no more than that the address is too far away.
    const isQuote = reply.ok || answer?.beyondDistance === 'Y'
    if (!answer || !isQuote || !serviceFee.ok || !hasMeans) return
    return readQuote(answer, Number(serviceFee.data) || 0, isNextDay)
  }

  let newest = 0
  let timesAreOld = true

  /** Asks for what is out of date, unless a newer question overtakes this one. Answers what didn't come. */
  async function ask(isNewest: () => boolean): Promise<MessageKey | undefined> {
    if (needsAddress.value && !draft.address?.addressId) {
      times.value = quote.value = undefined
      return
    }
    const needsTime = rules.value.needs.includes('time')
    if (!needsTime) times.value = undefined
    else if (timesAreOld) {
      const reply = await loadTimes()
      if (!isNewest()) return
      if (!reply.ok) return 'tips.deliveryTimeFailed'
      if (nextDay) memory.rememberDate(memoryKey, { deliveryDate: nextDay })
      nextDay = undefined
      times.value = reply.data
      timesAreOld = false
    }
    if (needsTime && !time.value?.slot) {
      quote.value = undefined
      return
    }
    const next = await loadQuote()
    if (!isNewest()) return
    if (!next) return 'tips.carriageFailed'
    quote.value = next
  }

  /** Asks anew: for times and then the price, or for the price alone. Only the newest of several questions counts. */
  async function refresh(from: 'times' | 'quote', delay = 0) {
    if (!source.lines.length) return
    const mine = ++newest
    const isNewest = () => mine === newest
    timesAreOld ||= from === 'times'
    isAsking.value = true
    if (delay) await pause(delay)
    const missing = isNewest() ? await ask(isNewest) : undefined
    if (!isNewest()) return
    failure.value = missing
    isAsking.value = false
  }

  /**
   * Asks for the price behind the user's back: it may be lower now. All that he sees and can do stays until it is there,
   * or if it never comes.
   */
  async function follow() {
    if (isAsking.value || failure.value) return refresh('quote')
    const mine = ++newest
    const next = await loadQuote()
    if (next && mine === newest) quote.value = next
  }

  /** The order goes out at the price that the user saw. A newer one that is still on its way comes too late. */
  const settle = () => {
    newest++
  }

  /** Another day has other times. */
  function comeAt(day: DeliveryDay, slot?: DeliveryTimeSlot) {
    nextDay = slot ? undefined : day
    if (slot) memory.rememberDate(memoryKey, { deliveryDate: day, deliveryTime: { time: slot.value, desc: slot.desc } })
    void saveChosenTime({
      userId: session.userId,
      deliveryType: rules.value.sentAs,
      orderType: 'takeout_food',
      deliveryTime: `${day.value} ${(slot ?? time.value?.slot)?.value ?? ''}`,
    })
    void refresh(slot ? 'quote' : 'times')
  }

  return { time, quote, means, isAsking, failure, question, quoteQuestion, refresh, follow, settle, comeAt }
}

export type Offer = ReturnType<typeof useOffer>
