import { useLoaded } from '@/components/list/useLoaded'
import { showModal, showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { locale, t } from '@/locale'
import { getShopInfo } from '@/restaurant/services'
import { reservationDetailPage } from '../routes'
import { cancelReservation, getReservation } from '../services'

/** The reservation of the page, and its restaurant. */
export function useReservation() {
  const { reservationId, restaurantId } = usePage(reservationDetailPage).query

  const reservation = useLoaded(() => getReservation({ reservationId }), { onReturn: true })
  /** Older links don't name the restaurant. Nobody else can, so their reservations can only be cancelled. */
  const { data: restaurant } = useLoaded(
    () => getShopInfo({ restaurantId: restaurantId!, locale: locale.value }, { inBackground: true }),
    { immediate: Boolean(restaurantId), isExtra: true },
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
    await reservation.load()
    // The first answer may have got lost, or another window was quicker.
    const isCancelled = reply.ok || reservation.data.value?.reservationStatus === 2
    if (isCancelled) showToast(t('reservation.reserveCanceled'), { icon: 'success' })
    else showToast(reply.message || t('tips.requestFailed'))
  }

  return { ...reservation, reservationId, restaurant, cancel }
}
