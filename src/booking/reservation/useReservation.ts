import { mapReply } from '@/app/services/http'
import { useLoaded } from '@/components/list/useLoaded'
import { showModal, showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { locale, t } from '@/locale'
import { getShopInfo } from '@/restaurant/services'
import { reservationDetailPage } from '../routes'
import { cancelReservation, getReservation } from '../services'

/** The reservation of the page. The restaurant is there, too, if the link names it. */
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
  const { data: restaurant } = useLoaded(
    () => getShopInfo({ restaurantId: restaurantId!, locale: locale.value }, { silent: true }),
    { immediate: Boolean(restaurantId) },
  )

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
