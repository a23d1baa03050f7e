import { computed } from 'vue'
import { onNews } from '@/app/news'
import { getPastOrders } from '@/app/orders'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { waitFor } from '@/app/waitFor'
import { usePagedList } from '@/components/list/usePagedList'
import { showModal, showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { locale, t } from '@/locale'
import { removeFromHistory } from '../services'
import { collapse } from './collapse'
import { readHistory } from './readHistory'

/** The user's orders of the last three months. A return to the page renews them and keeps the place in the list. */
export function useOrderHistory() {
  const { entries, renew, ...list } = usePagedList(
    (page): ReturnType<typeof getPastOrders> =>
      getPastOrders(
        { userId: useSession().userId, pageNum: page - 1, locale: locale.value },
        page === 1 && entries.value.length ? { otherwise: 'orders.failed' } : {},
      ),
    { after: 'signIn' },
  )
  usePage().onShow(({ first }) => {
    if (!first) void renew()
  })
  onNews(renew)
  // Some orders name no currency, and have that of the place.
  if (!usePlace().countryCode) void waitFor('place')

  async function remove(orderTransactionId: string, card: HTMLElement) {
    const isSure = await showModal({ title: t('order.delete'), content: t('order.deleteTip'), showCancel: true })
    if (!isSure) return
    const { ok } = await removeFromHistory({ orderTransactionId }, { otherwise: 'tips.delFailed' })
    if (!ok) return
    showToast(t('tips.delSuccess'), { icon: 'success' })
    await collapse(card)
    entries.value = entries.value.filter((entry) => entry.orderTransactionId !== orderTransactionId)
    await renew()
  }

  return { ...list, renew, remove, orders: computed(() => readHistory(entries.value)) }
}
