import { computed, reactive, ref } from 'vue'
import type { CartItem } from '@/app/carts'
import { withoutOptions } from '@/app/carts/withoutOptions'
import { cents } from '@/app/money'
import { useOrderSource } from '@/app/orders/orderSource'
import { usePlace } from '@/app/place'
import { mapReply } from '@/app/services/http'
import { usualObstacles } from '@/checkout/obstacles'
import { getPayTypesIfAny } from '@/checkout/pay/services'
import { readQuote } from '@/checkout/price/quote'
import { buffetPrice } from '@/checkout/price/rules'
import type { CheckoutProfile, LineSource, Obstacle, Order } from '@/checkout/profile'
import { locale } from '@/locale'
import { chosenDishes } from './choice'
import {
  getBuffetSets,
  getBuffetTimes,
  submitBuffet,
  type BuffetSet,
  type BuffetTimes,
  type PartyFields,
} from './services'
import { findSet, useBuffet } from './useBuffet'

/** Under this key the device remembers the time of the party. */
export const BUFFET = 'buffet'

/** A menu for a party is ordered as one line. Its count is the number of guests. */
const lineOf = ({ categoryList, imgBrand, name, price, restaurantId, restaurantName }: BuffetSet, diners: number) =>
  ({
    lineId: BUFFET,
    dishId: restaurantId,
    dishName: name,
    dishPrice: price,
    dishCount: diners,
    totalAmount: (price * diners).toFixed(2),
    payAmount: cents(price * diners),
    image: imgBrand,
    restaurantId,
    restaurantName,
    categoryId: categoryList[0]!.categoryId,
    deliveryType: '',
    specId: null,
    dishExtra: '',
    ...withoutOptions(),
  }) satisfies CartItem

/** The times of a party, as checkouts read them. Users choose day and time themselves. */
export const timesOfParty = (times: BuffetTimes) => ({
  ...times,
  transactionId: '',
  notAutoSelectDate: true,
  notAutoSelectTime: true,
})

function linesOfBuffet(): LineSource {
  const buffet = useBuffet()
  const place = usePlace()
  const lines = computed(() =>
    buffet.set && buffet.countryCode === place.countryCode ? [lineOf(buffet.set, buffet.diners)] : [],
  )
  return reactive({
    lines,
    shops: [],
    /** The menu may have been chosen days ago or in another language, and its price may have changed. */
    async check() {
      const { cuisine, diners, set } = buffet
      const reply = await getBuffetSets({ buffetInfo: cuisine!, deliveryTime: '' }, { inBackground: true })
      const offered = reply.ok && findSet(reply.data, set)
      if (!offered) return []
      buffet.set = offered
      if (offered.price === set!.price) return []
      return [{ ...lineOf(offered, diners), left: diners, formerPrice: set!.price }]
    },
    takeOut: () => buffet.$reset(),
  })
}

/** Whether the restaurant of the chosen menu offers any at this time. */
async function offersAt(deliveryTime: string) {
  const { cuisine, set } = useBuffet()
  const reply = await getBuffetSets({ buffetInfo: cuisine!, deliveryTime }, { inBackground: true })
  return !reply.ok || reply.data.some(({ restaurantId }) => restaurantId === set?.restaurantId)
}

/** If the restaurant isn't offered at any time, that says nothing about this one. */
const isOpenAt = async (deliveryTime: string) => (await offersAt(deliveryTime)) || !(await offersAt(''))

/** The order of a menu for a party. Its record has all prices, so the services needn't be asked for them. */
export function buffetCheckout(): CheckoutProfile<object, PartyFields> {
  const buffet = useBuffet()
  const place = usePlace()
  const source = linesOfBuffet()
  /** The chosen time, if the restaurant is closed then. */
  const closedAt = ref('')
  const isClosed = ({ time }: Order): Obstacle | undefined =>
    closedAt.value && closedAt.value === `${time?.day?.value} ${time?.slot?.value}`
      ? { why: ['buffet.noCuisines'], at: 'time' }
      : undefined

  return {
    source,
    kind: 'buffet',
    memoryKey: BUFFET,
    ways: ['delivery'],
    hasTableware: false,
    startsWithWallet: true,
    isSameEverywhere: true,
    times: async () => mapReply(await getBuffetTimes({ deliveryTime: buffet.deliveryTime }), timesOfParty),
    async quote({ deliveryTime = '' }, { countryCode }) {
      const [reply, isOpen] = await Promise.all([
        getPayTypesIfAny({ locale: locale.value }, { countryCode, inBackground: true }),
        isOpenAt(deliveryTime),
      ])
      const { set } = buffet
      if (!reply.ok || !set) return
      closedAt.value = isOpen ? '' : deliveryTime
      const taxed = set.haveConsumeTax === 'Y' ? (source.lines[0]?.payAmount ?? 0) : 0
      const answer = {
        transactionId: '',
        deliveryfee: set.deliveryFee,
        consumeTax: cents(taxed * place.consumeFeeRate),
        payTypeMap: reply.data,
      }
      return readQuote(answer, 0, false)
    },
    price: buffetPrice,
    pay: { without: [], addsCash: false },
    obstacles: [isClosed, ...usualObstacles],
    choices: {},
    fields({ draft: { remarks } }): PartyFields {
      const { name, time } = useOrderSource()
      return {
        orderFrom: name ? { name, time } : undefined,
        // Parties have a single remark.
        orderRemark: [remarks.order, remarks.rider].filter(Boolean).join(' / '),
        driverRemark: '',
        orderDishLists: chosenDishes(buffet.set!, buffet.picks),
        numberOfDiners: buffet.diners,
        pricePerDiners: buffet.set!.price,
        haveConsumeTax: buffet.set!.haveConsumeTax,
      }
    },
    submit: submitBuffet,
  }
}
