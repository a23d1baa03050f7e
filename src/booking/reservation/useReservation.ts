import { mapReply } from '@/app/services/http'
import { refused } from '@/components/list/outcome'
import { useLoaded } from '@/components/list/useLoaded'
import { showModal, showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { locale, t } from '@/locale'
import { getShopInfo } from '@/restaurant/services'
import { getLegacyReservation } from '../legacy/services'
import { reservationDetailPage } from '../routes'
import { cancelReservation, getReservation } from '../services'

/** The reservation of the page, and its restaurant. */
export function useReservation() {
  const { reservationId, restaurantId } = usePage(reservationDetailPage).query

  const reservation = useLoaded(
    async () =>
      mapReply(await getReservation({ reservationId }), (found) => ({
        ...found,
        time: found.time.slice(0, 5),
      })),
    { onReturn: true },
  )
  /** Older links don't name the restaurant. */
  async function idOfRestaurant() {
    if (restaurantId) return restaurantId
    const reply = await getLegacyReservation({ reservationId })
    return reply.ok ? reply.data.restaurantId : undefined
  }
  const { data: restaurant } = useLoaded(async () => {
    const id = await idOfRestaurant()
    return id ? getShopInfo({ restaurantId: id, locale: locale.value }, { silent: true }) : refused
  })

  async function cancel() {
    const isSure = await showModal({
      title: t('reservation.sureCancelTitle'),
      content: t('reservation.sureCancelContent'),
      showCancel: true,
      confirmText: t('reservation.sureToCancel'),
      cancelText: t('reservation.cantCancel'),
    })
    if (!isSure) return
    const reply = await cancelReservation({ reservationId })
    if (reply.ok) showToast(t('reservation.reserveCanceled'), { icon: 'success' })
    await reservation.load()
  }

  return { ...reservation, reservationId, restaurant, cancel }
}
