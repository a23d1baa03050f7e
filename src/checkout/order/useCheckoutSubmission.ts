import { readCartKey, restaurantsOf } from '@/app/carts'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { getCurrentOrders, isMeal, type OrderRecord } from '@/app/orders'
import { useOrderSource } from '@/app/orders/orderSource'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { platform } from '@/kit/device/phone'
import { locale, t } from '@/locale'
import type { FeeCut } from '../bargain/services'
import type { CheckoutProfile, Order } from '../profile'
import { orderBody } from './orderBody'
import { reportOrder } from './reportOrder'
import type { OrderSubmitPayload } from './services'
import { offerToLook } from './useSending'
import { useSubmission } from './useSubmission'

async function getCurrentMeals() {
  const { userId } = useSession()
  const reply = await getCurrentOrders({ userId, locale: locale.value }, { inBackground: true })
  return reply.ok ? reply.data.filter(isMeal) : undefined
}

export function useCheckoutSubmission<Choices extends object, Fields extends object>(
  { fields, hasTableware, isNewYear, kind, memoryKey, source, submit }: CheckoutProfile<Choices, Fields>,
  onRefused: () => Promise<void>,
) {
  const session = useSession()
  const place = usePlace()
  let feeCuts: FeeCut[] | undefined

  const submission = useSubmission<OrderSubmitPayload & Fields, OrderRecord>({
    key: memoryKey,
    kind,
    submit,
    list: getCurrentMeals,
    isSame({ orderRestaurantList }, sent) {
      const restaurants = restaurantsOf(sent.orderDishLists)
      return orderRestaurantList.some(({ restaurantId }) => restaurants.includes(restaurantId))
    },
    onAccepted(order, sent) {
      useCheckoutMemory().forgetOrder(memoryKey)
      if (!sent) return
      reportOrder(readCartKey(memoryKey).kind, sent, order, feeCuts)
      source.takeOut(sent.orderDishLists)
    },
    onRefused,
    onUnknown: () => offerToLook(t('checkout.lost')),
  })

  return {
    ...submission,
    submit(order: Order<Choices>) {
      feeCuts = order.quote?.answer.cutList
      return submission.submit({
        ...orderBody(order, {
          userId: session.userId,
          openId: session.openId,
          userHeadImg: session.userInfo.avatarUrl,
          orderFrom: useOrderSource().current(),
          platform: platform(),
          region: place.countryCode,
          isAnnualDinner: isNewYear,
        }),
        // The order doesn't mention tableware if the user wasn't asked about it.
        ...(!hasTableware && { dishwareNumber: undefined }),
        ...fields(order),
      })
    },
  }
}
