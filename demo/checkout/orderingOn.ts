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

const sharedOut = (dishList: CartItem[]) =>
  [people.linMei, people.arjun].map((userId, i) => ({
    userId,
    orderDishList: dishList.filter((_, dish) => dish % 2 === i),
  }))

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
  const inMall = kind === 'mall' ? 'shop/' : ''

  const times = async (more: Partial<TimeQuestion> = {}) =>
    (await post(`${inMall}deliverytime`, { ...question, ...more })).data

  /** A quote for the first offered time, or for another one. */
  async function quote(more: Partial<QuoteQuestion> = {}) {
    const {
      transactionId,
      deliveryDateRange: [day],
      deliveryTimeRanges: [slot] = [{}],
    } = await times()
    const deliveryTime = more.deliveryTime ?? `${day.value} ${slot.value}`
    const { data } = await post(`${inMall}deliveryfee/V2`, {
      ...question,
      ...(kind === 'foodStreet' && { deliveryType: '' }),
      ...(kind === 'group' && { orderTransactionId: 7001 }),
      transactionId,
      ...more,
      deliveryTime,
    })
    return { ...data, deliveryTime }
  }

  /** An order with the amounts of its quote. Tests add what is to be paid. */
  async function order(more: Partial<OrderSubmitPayload> = {}): Promise<Partial<OrderSubmitPayload>> {
    const { deliveryfee, deliveryTime, ...quoted } = await quote()
    const dishAmount = dishList.reduce((sum, { dishPrice, dishCount }) => sum + dishPrice * dishCount, 0)
    const { data: serviceFee } = await phone.get('divudodu/api/orderCommission/getPlatformServiceFee', {
      dishTotalAmount: dishAmount,
      ...(kind === 'mall' && { shopType: 'shop', deliveryFee: deliveryfee }),
    })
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

  /** In a group, every second dish is another user's. */
  const submit = (body: object) =>
    kind === 'group' ? post('submit/group', { ...body, orderUserList: sharedOut(dishList) }) : post('submit', body)

  return { phone, times, quote, order, submit }
}
