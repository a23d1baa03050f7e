import { readCartKey, restaurantsOf, type CartItem } from '@/app/carts'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { useOrderSource } from '@/app/orderSource'
import { getCurrentOrders, isMeal, type OrderRecord } from '@/app/orders'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { platform } from '@/kit/device/phone'
import { switchTab } from '@/kit/pages'
import { locale, t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import type { CheckoutProfile, Order } from '../profile'
import { orderBody } from './orderBody'
import { reportOrder } from './reportOrder'
import type { OrderSubmitPayload } from './services'
import { usePlacing } from './usePlacing'
import { askToLook } from './useSending'

async function ordersUnderWay() {
  const { userId } = useSession()
  const reply = await getCurrentOrders({ userId, locale: locale.value }, { silent: true })
  return reply.ok ? (reply.data ?? []).filter(isMeal) : undefined
}

/** Knows the orders from where these lines are from. */
function fromSameShops(lines: CartItem[]) {
  const restaurants = restaurantsOf(lines)
  return ({ orderRestaurantList }: OrderRecord) =>
    orderRestaurantList.some(({ restaurantId }) => restaurants.includes(restaurantId))
}

/** Places the order of a checkout. `renew` is called where it is refused. */
export function usePlacingMeals({ isNewYear, memoryKey, source, submit }: CheckoutProfile, renew: () => Promise<void>) {
  const session = useSession()
  const place = usePlace()

  const { phase, begin, send } = usePlacing<OrderSubmitPayload, OrderRecord>({
    key: memoryKey,
    submit,
    list: ordersUnderWay,
    renew,
    async lookUp() {
      if (await askToLook(t('checkout.lost'))) await switchTab(ordersPage)
    },
    finish(taken, body) {
      if (body) reportOrder(readCartKey(memoryKey).kind, body, taken)
      useCheckoutMemory().forgetOrder(memoryKey)
      source.clear()
    },
  })

  return {
    phase,
    begin: () => begin(fromSameShops(source.lines)),
    send(order: Order) {
      const body = orderBody(order, {
        userId: session.userId,
        openId: session.openId,
        userHeadImg: session.userInfo.avatarUrl,
        orderFrom: useOrderSource().current(),
        platform: platform(),
        region: place.countryCode,
        isAnnualDinner: isNewYear,
      })
      return send(body, fromSameShops(body.orderDishLists))
    },
  }
}
