import { computed, ref } from 'vue'
import { getOrder, type OrderRecord } from '@/app/orders'
import { usePlace } from '@/app/place'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { useSession } from '@/app/session'
import { isMallShop } from '@/app/shops'
import { now } from '@/app/time/now'
import { buffetPage } from '@/booking/routes'
import { showActionSheet, showModal, showToast } from '@/kit/dialogs'
import { open } from '@/kit/pages'
import { t } from '@/locale'
import { mallShopPage } from '@/mall/routes'
import { storefrontPage } from '@/restaurant/routes'
import { hasArrived, isBuffet } from '../orderModel'
import { openDetail } from '../orderPages'
import { cancelOrderPage, helpCentrePage, rateOrderPage } from '../routes'
import { confirmPickup } from '../services'
import { actionsOf, dishesToRepeat, type OrderAction, type Surface } from './orderActions'

/**
 * Opens a restaurant of the order and puts the same dishes into its cart. A party starts with its time, which decides about
 * the menu.
 */
async function orderAgain(order: OrderRecord) {
  if (isBuffet(order)) {
    await open(buffetPage)
    return
  }
  const { orderRestaurantList: restaurants } = order
  const chosen =
    restaurants.length < 2
      ? 0
      : await showActionSheet({
          title: t('oneMore.oneMoreOrder'),
          actions: restaurants.map(({ restaurantName }) => restaurantName),
        })
  const restaurant = chosen === undefined ? undefined : restaurants[chosen]
  if (!restaurant) return
  const { restaurantId: id } = restaurant
  const again = dishesToRepeat(order, id)
  if (isMallShop(id)) await open(mallShopPage, { id }, { again })
  else await open(storefrontPage, { id }, { again })
}

async function collect({ orderTransactionId }: OrderRecord, onChange: () => void) {
  const isSure = await showModal({
    title: t('order.puckupTips.confirm'),
    content: t('order.puckupTips.confirms'),
    showCancel: true,
  })
  if (!isSure) return
  const { ok } = await confirmPickup({ userId: useSession().userId, orderTransactionId })
  // The answer may have got lost, or the restaurant has closed the order already.
  const latest = ok ? undefined : await getOrder({ orderTransactionId, ...localeAndPlatform() })
  const isCollected = ok || (latest?.ok && hasArrived(latest.data))
  showToast(t(isCollected ? 'tips.operSuccess' : 'tips.operFailed'), { icon: isCollected ? 'success' : undefined })
  onChange()
}

/** The actions that an order offers on a surface, and `run` for them. The component has to show the invoice dialog itself. */
export function useOrderActions(order: () => OrderRecord, surface: Surface, onChange: () => void) {
  const place = usePlace()
  const isInvoiceOpen = ref(false)

  const runs: Record<OrderAction, (order: OrderRecord) => unknown> = {
    collect: (order) => collect(order, onChange),
    cancel: ({ orderTransactionId }) => open(cancelOrderPage, { id: orderTransactionId }),
    track: openDetail,
    help: () => open(helpCentrePage),
    invoice: () => {
      isInvoiceOpen.value = true
    },
    rate: ({ deliveryType, orderTransactionId }) => open(rateOrderPage, { orderTransactionId, deliveryType }),
    again: orderAgain,
  }
  return {
    actions: computed(() => actionsOf(order(), surface, now(), place.countryCode)),
    isInvoiceOpen,
    run: (action: OrderAction) => runs[action](order()),
  }
}
