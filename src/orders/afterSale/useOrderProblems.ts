import { computed, watch } from 'vue'
import { getOrder } from '@/app/orders'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { useSession } from '@/app/session'
import { refused } from '@/components/list/outcome'
import { useLoaded } from '@/components/list/useLoaded'
import { replace, usePage } from '@/kit/pages'
import { noSuchOrder } from '../noSuchOrder'
import { afterSaleDetailPage, requestAfterSalePage } from '../routes'
import { useDrafts } from './drafts'
import { findOpenRequest } from './findOpenRequest'
import { problemsOf } from './requestForm'
import { getProblems } from './services'

/**
 * The order that the page's address names, with the problems that its user can report now. If the order has a request that
 * waits for an answer, the page of that request opens instead.
 */
export function useOrderProblems() {
  const {
    query: { orderId },
    isOnTop,
  } = usePage(requestAfterSalePage)

  const { data, state, refusal, load } = useLoaded(async () => {
    if (!orderId) return noSuchOrder()
    if (useSession().isVisitor) return refused
    const [request, order, problems] = await Promise.all([
      findOpenRequest(orderId),
      getOrder({ orderTransactionId: orderId, ...localeAndPlatform() }),
      getProblems(),
    ])
    if (!order.ok) return order
    if (!request.ok || !problems.ok) return { ok: false }
    const { canRequest, openRequestId } = request.data
    return {
      ok: true,
      data: {
        openRequestId,
        order: order.data,
        problems: canRequest ? problemsOf(order.data, problems.data) : [],
      },
    }
  })

  // The draft isn't needed any more: it was sent, perhaps without the user knowing.
  watch(
    () => data.value?.openRequestId,
    (aftersaleOrderId) => {
      if (!aftersaleOrderId || !isOnTop()) return
      useDrafts().drop(orderId)
      void replace(afterSaleDetailPage, { orderId, aftersaleOrderId })
    },
  )

  return {
    orderWithProblems: computed(() => (data.value?.openRequestId ? undefined : data.value)),
    state,
    refusal,
    load,
    /** Answers whether the order has an open request now. */
    async reload() {
      await load()
      return Boolean(data.value?.openRequestId)
    },
  }
}
