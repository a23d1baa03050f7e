import { computed, reactive } from 'vue'
import type { CartItem } from '@/app/carts'
import { mapReply } from '@/app/services/http'
import { now } from '@/app/time/now'
import { minimumOfCity } from '@/checkout/foodStreet/foodStreetCheckout'
import { STRICT_AREA, belowMinimums } from '@/checkout/foodStreet/minimums'
import { belowMinimum, usualObstacles } from '@/checkout/obstacles'
import { rowOf } from '@/checkout/price/price'
import { quotedBy } from '@/checkout/price/quotedBy'
import { groupPrice } from '@/checkout/price/rules'
import { getQuote } from '@/checkout/price/services'
import type { CheckoutProfile, LineSource, Obstacle, Order } from '@/checkout/profile'
import { leaveHourOpen } from '@/checkout/time/leaveHourOpen'
import { getDeliveryTimes } from '@/checkout/time/services'
import { platform } from '@/kit/device/phone'
import { locale } from '@/locale'
import { hasFinished } from '../records'
import { submitGroupOrder, type GroupFields, type GroupMemberShare } from '../services'
import { useGroup } from '../useGroup'
import { sharesOf, type Share } from './shares'

/** Lines are named after the members whom they are for. */
const nameLine = (userId: number, index: number) => `${userId} ${index}`
const ownerOf = ({ lineId }: CartItem) => parseInt(lineId!)

/** The dishes of everybody who has finished. They change them on their own phones. */
function chosenLines(): LineSource {
  const group = useGroup()
  const finished = computed(() => group.members.filter(hasFinished))
  const lines = computed(() =>
    finished.value.flatMap(({ orderDishList = [], userId }) =>
      orderDishList.map((line, index) => ({ ...line, lineId: nameLine(userId, index) })),
    ),
  )
  const shops = computed(() => {
    const records = finished.value.flatMap(({ orderRestaurantList = [] }) => orderRestaurantList)
    return [...new Map(records.map((record) => [record.restaurantId, record])).values()]
  })
  return reactive({
    lines,
    shops,
    /** The services let members choose again if a dish is sold out or has another price. */
    async check() {
      await group.refresh()
      return []
    },
    takeOut: group.forget,
  })
}

/** What each member of an order pays, by their ids. */
export function sharesIn({ lines, price, quote }: Order): Map<number, Share> {
  const owners = [...new Set(lines.map(ownerOf))]
  const shares = sharesOf(
    price,
    quote?.answer.consumeTax ?? 0,
    owners.map((owner) => lines.filter((line) => ownerOf(line) === owner)),
  )
  return new Map(shares.map((share, i) => [owners[i]!, share]))
}

/** The minimum order in areas whose city has none. */
const USUAL_MINIMUM = 15

function hasTwoSpecialOffers({ lines }: Order): Obstacle | undefined {
  const specialOffers = lines.filter(({ maxOrderNumber }) => maxOrderNumber === 1)
  return specialOffers.length > 1 ? { why: ['groupCheckout.oneSpecialOffer'], at: 'dishes' } : undefined
}

/** The order that the leader places for everybody who has finished. */
export function groupCheckout(
  areaId: number | undefined,
  minimumOfArea: () => number | undefined,
): CheckoutProfile<object, GroupFields> {
  const group = useGroup()
  return {
    source: chosenLines(),
    kind: 'group',
    memoryKey: group.cartKey,
    ways: ['delivery'],
    hasTableware: group.countryCode !== 'MY',
    async times(question) {
      const { countryCode, deliveryTime: date } = question
      return mapReply(
        await getDeliveryTimes(question),
        (reply) => reply && leaveHourOpen(reply, { date, countryCode }, now()),
      )
    },
    savesTimeFor: 'takeout_food',
    asksWith: { orderTransactionId: group.id, locale: locale.value, platform: platform() },
    quote: quotedBy(getQuote),
    price: groupPrice,
    pay: { without: ['NETS'], addsCash: true, forgetsCash: true },
    obstacles: [
      (order) => (areaId === STRICT_AREA ? hasTwoSpecialOffers(order) : undefined),
      (order) =>
        areaId
          ? belowMinimums(order, { areaId, ofArea: minimumOfArea() }, minimumOfCity(order) || USUAL_MINIMUM)
          : belowMinimum(order),
      ...usualObstacles,
    ],
    choices: {},
    fields(order): GroupFields {
      const { orderRemark, ...record } = group.info!
      const shares = sharesIn(order)
      return {
        ...record,
        // It is included in the prices of the dishes.
        consumeTax: order.quote?.answer.consumeTax ?? 0,
        tipping: rowOf(order.price, 'tipping'),
        orderUserList: group.members.flatMap((member): GroupMemberShare[] => {
          const share = shares.get(member.userId)
          if (!share) return []
          return [
            {
              ...member,
              // The group's record may be older than the price.
              deliveryFee: share.deliveryFee,
              platformPackageFee: share.platformPackageFee,
              serviceFee: share.serviceFee.toFixed(2),
              payServiceFee: share.payment.toFixed(2),
              tipping: share.tipping.toFixed(2),
            },
          ]
        }),
      }
    },
    submit: ({ orderDishLists, ...order }) => submitGroupOrder(order),
  }
}
