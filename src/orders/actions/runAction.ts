import { getOrder, type OrderRecord } from '@/app/orders'
import { useSession } from '@/app/session'
import { buffetOrderDetailPage } from '@/booking/routes'
import { platform } from '@/kit/device/phone'
import { showActionSheet, showModal, showToast } from '@/kit/dialogs'
import { open } from '@/kit/pages'
import { locale, t } from '@/locale'
import { mallShopPage } from '@/mall/routes'
import { storefrontPage } from '@/restaurant/routes'
import { isDone, isMallShop } from '../orderModel'
import { cancelOrderPage, groupOrderDetailPage, helpCentrePage, orderDetailPage, rateOrderPage } from '../routes'
import { confirmPickup } from '../services'
import type { OrderAction } from './orderActions'

/** Puts the dishes of one restaurant of an order into the cart there. */
async function orderAgain({ orderDishLists, orderRestaurantList }: OrderRecord) {
  const chosen = orderRestaurantList.length < 2 ? 0 : await showActionSheet({
    title: t('oneMore.oneMoreOrder'), actions: orderRestaurantList.map(({ restaurantName }) => restaurantName),
  })
  const restaurant = chosen === undefined ? undefined : orderRestaurantList[chosen]
  if (!restaurant) return
  const { restaurantId: id } = restaurant
  const again = orderRestaurantList.length < 2
    ? orderDishLists
    : orderDishLists.filter(({ restaurantId }) => restaurantId === id)
  if (isMallShop(id)) await open(mallShopPage, { id }, { again })
  else await open(storefrontPage, { id }, { again })
}

async function collect({ orderTransactionId }: OrderRecord) {
  const hasIt = await showModal({
    title: t('order.puckupTips.confirm'), content: t('order.puckupTips.confirms'), showCancel: true,
  })
  if (!hasIt) return
  const { ok } = await confirmPickup({ userId: useSession().userId, orderTransactionId })
  // The restaurant may have been quicker, or this very answer got lost.
  const now = ok ? undefined : await getOrder({ orderTransactionId, locale: locale.value, platform: platform() })
  const isCollected = ok || (now?.ok && isDone(now.data))
  showToast(t(isCollected ? 'tips.operSuccess' : 'tips.operFailed'), { icon: isCollected ? 'success' : undefined })
  return true
}

/** The page with all that was ordered. The leader of a group sees who had what. */
export function detailPageOf({ groupOrder, orderType }: OrderRecord) {
  // As long as catering has no page, that of all others shows what was ordered.
  if (orderType === 'buffet' && buffetOrderDetailPage.load) return buffetOrderDetailPage
  return groupOrder === 'Y' ? groupOrderDetailPage : orderDetailPage
}

export const openDetail = (order: OrderRecord) =>
  open(detailPageOf(order), { orderTransactionId: order.orderTransactionId })

const actions: Record<Exclude<OrderAction, 'invoice'>, (order: OrderRecord) => unknown> = {
  cancel: ({ orderTransactionId }) => open(cancelOrderPage, { id: orderTransactionId }),
  follow: openDetail,
  help: () => open(helpCentrePage),
  rate: ({ deliveryType, orderTransactionId }) => open(rateOrderPage, { orderTransactionId, deliveryType }),
  again: orderAgain,
  collect,
}

/** Does what the user wants to do about an order. */
export const runAction = (action: keyof typeof actions, order: OrderRecord) => actions[action](order)
