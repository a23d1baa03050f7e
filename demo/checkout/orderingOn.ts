/*
 * Plays a user's checkout against the demo: it asks for times, then for a quote, then builds the
 * body of an order that a test can change and submit. Each step calls the one before it, so
 * `order` alone sends all the requests that it needs. The steps share one `question`, which keeps
 * the dishes, the restaurants and the place the same throughout. For a group, the world is changed
 * as soon as `orderingOn` is called, before any request.
 */
import type { CartItem } from '@/app/carts'
import type { OrderSubmitPayload } from '@/checkout/order/services'
import type { QuoteQuestion } from '@/checkout/price/services'
import type { TimeQuestion } from '@/checkout/time/services'
import type { Demo } from '../createDemo.ts'
import { phoneOn, type PhoneOptions } from '../phone.ts'
import { people, restaurants } from '../world/catalogue/known.ts'
import { placeAt } from '../world/places.ts'

export const line = (dishId: number, dishPrice: number, more: Partial<CartItem> = {}) =>
  ({ dishId, dishPrice, dishName: 'Something', restaurantId: restaurants.cloudHill, dishCount: 1, ...more }) as CartItem

interface Options extends PhoneOptions {
  isPickedUp?: boolean
  kind?: 'restaurant' | 'foodStreet' | 'group' | 'mall'
}

/** A group order of two users. Every second dish is the other one's. */
function groupOn({ world: { catalogue, groups } }: Demo, dishList: CartItem[]) {
  const ids = [...new Set(dishList.map(({ restaurantId }) => restaurantId))]
  const group = groups.start(people.linMei, { restaurants: ids.map((id) => catalogue.byId(id)!) })
  const { orderTransactionId } = group
  // Dishes are dealt out by their position: of three, the first and the third go to the first
  // user, the second to the other. With a single dish the second user has none and is dropped, so
  // they never join.
  const orderUserList = [people.linMei, people.arjun]
    .map((userId, i) => ({ userId, orderDishList: dishList.filter((_, dish) => dish % 2 === i) }))
    .filter(({ orderDishList }) => orderDishList.length)
  for (const { orderDishList: lines, userId } of orderUserList) {
    groups.join(userId, orderTransactionId)
    groups.choose(userId, group, { lines, orderRemark: '', driverRemark: '' })
  }
  return { orderTransactionId, orderUserList }
}

/** For tests: a user who orders these lines to where they are, call by call. */
export function orderingOn(
  demo: Demo,
  dishList: CartItem[],
  { mobile = '91234567', at = '18 Sago Street', locale, isPickedUp, kind = 'restaurant' }: Options = {},
) {
  const phone = phoneOn(demo, { mobile, at, locale })
  const { latitude, longitude } = placeAt(at)
  const question = {
    dishList,
    restaurants: [...new Set(dishList.map(({ restaurantId }) => restaurantId))],
    deliveryType: isPickedUp ? ('SELF_PICKUP' as const) : ('DELIVERY_TO_HOME' as const),
    ...(isPickedUp ? {} : { latitude, longitude }),
  }
  const post = (path: string, body: object) => phone.post(`divudodu/wxapi/order/${path}`, body)
  const group = kind === 'group' ? groupOn(demo, dishList) : undefined
  const inMall = kind === 'mall' ? 'shop/' : ''

  const times = async (more: Partial<TimeQuestion> = {}) =>
    (await post(`${inMall}deliverytime`, { ...question, ...more })).data

  /** A quote for the first offered time, or for another one. */
  async function quote(more: Partial<QuoteQuestion> = {}) {
    // The second list of days falls back to the first, which therefore has to be destructured
    // before it. Without time ranges `slot` is an empty object, but there has to be at least one
    // day.
    const {
      transactionId,
      deliveryDateRange,
      deliveryDateRange4CN: [day] = deliveryDateRange,
      deliveryTimeRanges: [slot] = [{}],
    } = await times()
    const deliveryTime = more.deliveryTime ?? `${day.value} ${slot.value}`
    // `more` can replace any part of the question. `deliveryTime` comes after it, so that an
    // undefined one in `more` can't erase the default worked out above.
    const { data } = await post(`${inMall}deliveryfee/V2`, {
      ...question,
      ...(kind === 'foodStreet' && { deliveryType: '' }),
      orderTransactionId: group?.orderTransactionId,
      transactionId,
      ...more,
      deliveryTime,
    })
    return { ...data, deliveryTime }
  }

  /** An order with the amounts of its quote. Tests add what is to be paid. */
  async function order(more: Partial<OrderSubmitPayload> = {}): Promise<Partial<OrderSubmitPayload>> {
    // The quote has to come first, as the mall's service fee is asked for with its delivery fee.
    const { deliveryfee, deliveryTime, ...quoted } = await quote()
    const dishAmount = dishList.reduce((sum, { dishPrice, dishCount }) => sum + dishPrice * dishCount, 0)
    const { data: serviceFee } = await phone.get('divudodu/api/orderCommission/getPlatformServiceFee', {
      dishTotalAmount: dishAmount,
      ...(kind === 'mall' && { shopType: 'shop', deliveryFee: deliveryfee }),
    })
    // The quote's own fields come first and `more` last, so a test can override any amount, even
    // with one that doesn't match the quote.
    return {
      ...quoted,
      deliveryType: question.deliveryType,
      deliveryFee: deliveryfee,
      deliveryTime,
      serviceFee,
      orderDishLists: dishList,
      userLat: question.latitude,
      userLng: question.longitude,
      usedCouponCardList: [null],
      payType: 'CASH_PAY',
      walletPayAmount: 0,
      ...more,
    }
  }

  // The group is spread last: its id and its users' dishes replace those in the body.
  const submit = (body: object) => post(group ? 'submit/group' : 'submit', { ...body, ...group })

  return { phone, times, quote, order, submit }
}
