/*
 * Loads one after-sale request with its order and the order's deadline, and lets the user withdraw
 * it or start another. The three calls run side by side, but only the request decides whether
 * loading succeeds; the other two fill in details. Withdrawing may load the same data again to
 * learn how the request stands.
 */
import { getOrder } from '@/app/orders'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import { showFailure } from '@/app/services/calls'
import { mapReply } from '@/app/services/http'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { useForm } from '@/components/form/useForm'
import { showModal, showToast } from '@/kit/dialogs'
import { back, open, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { noSuchOrder } from '../noSuchOrder'
import { afterSaleDetailPage, requestAfterSalePage } from '../routes'
import { useLiveData } from '../useLiveData'
import { isBeforeDeadline } from './findOpenRequest'
import { isOpenRequest, WITHDRAWN } from './requestModel'
import { getAfterSale, getAfterSaleDeadline, withdrawAfterSale } from './services'

/** The after-sale request that the page's address names, with the order that it is about. */
export function useAfterSaleRequest() {
  const {
    query: { aftersaleOrderId, orderId, orderSn },
    isOnTop,
  } = usePage(afterSaleDetailPage)
  const { once, sending } = useForm()

  const loaded = useLiveData(async () => {
    if (!aftersaleOrderId) return noSuchOrder()
    const [request, order, deadline] = await Promise.all([
      getAfterSale({ aftersaleOrderId }),
      orderId ? getOrder({ orderTransactionId: orderId, ...localeAndPlatform() }) : undefined,
      orderId ? getAfterSaleDeadline({ orderId }) : undefined,
    ])
    // A failed deadline call doesn't fail the page. `latest` is undefined then, its id becomes the
    // text 'undefined' and matches no request id, so `canRequestAgain` is false.
    const latest = deadline?.ok ? deadline.data : undefined
    // Without the order, its number comes from the page's address and the currency from the user's
    // place.
    return mapReply(request, (request) => ({
      request,
      orderSn: order?.ok ? order.data.orderSn : orderSn,
      currency: order?.ok ? order.data.currencySign : currencyOf(usePlace()),
      canWithdraw: isOpenRequest(request),
      canRequestAgain:
        !isOpenRequest(request)
        && String(latest?.aftersaleId) === aftersaleOrderId
        && isBeforeDeadline(latest?.deadline),
    }))
  })
  const { data, load } = loaded

  const withdraw = once(async () => {
    const isSure = await showModal({
      title: t('tips.tips'),
      content: t('afterSale.askWithdraw'),
      showCancel: true,
      cancelText: t('orders.keep'),
      confirmText: t('afterSale.doWithdraw'),
    })
    if (!isSure) return
    const reply = await withdrawAfterSale({ aftersaleOrderId })
    // This has to finish before the next check, which reads the fresh status from `data`. If that
    // is WITHDRAWN, the failed call is treated as a success.
    if (!reply.ok) await load()
    // Only the answer may have got lost.
    if (!reply.ok && data.value?.request.aftersaleStatus !== WITHDRAWN)
      return showFailure(reply, 'afterSale.notWithdrawn')
    showToast(reply.message || t('asale.d4'), { icon: 'success' })
    // The user may have gone to another page during the call, and going back would then close the
    // wrong one.
    if (isOnTop()) await back()
  })

  return {
    ...loaded,
    sending,
    withdraw,
    requestAgain: () => open(requestAfterSalePage, { orderId }),
  }
}
