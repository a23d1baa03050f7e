import { computed, watch } from 'vue'
import { getOrder } from '@/app/orders'
import { asker } from '@/app/services/asker'
import { refused } from '@/components/list/useAsking'
import { useLoaded } from '@/components/list/useLoaded'
import { replace, usePage } from '@/kit/pages'
import { afterSaleDetailPage, requestAfterSalePage } from '../routes'
import { useDrafts } from './drafts'
import { findRequest } from './findRequest'
import { problemsOf } from './requestForm'
import { getProblems } from './services'

/**
 * The order that the page's address names, with the problems that its user can tell of now. Where a request waits for its
 * answer already, that is shown instead.
 */
export function useTrouble() {
  const {
    query: { orderId },
    isOnTop,
  } = usePage(requestAfterSalePage)

  const { data, state, isRefused, load } = useLoaded(async () => {
    if (!orderId) return refused
    const [request, order, problems] = await Promise.all([
      findRequest(orderId),
      getOrder({ orderTransactionId: orderId, ...asker() }),
      getProblems(),
    ])
    if (!request.ok) return request
    if (!order.ok || !problems.ok) return { ok: false }
    const { canAsk, underWay } = request.data
    return {
      ok: true,
      data: {
        underWay,
        order: order.data,
        problems: canAsk ? problemsOf(order.data, problems.data) : [],
      },
    }
  })

  // It was sent before, perhaps without the user knowing.
  watch(
    () => data.value?.underWay,
    (aftersaleOrderId) => {
      if (!aftersaleOrderId || !isOnTop()) return
      useDrafts().drop(orderId)
      void replace(afterSaleDetailPage, { orderId, aftersaleOrderId })
    },
  )

  return {
    trouble: computed(() => (data.value?.underWay ? undefined : data.value)),
    state,
    isRefused,
    load,
    /** Tells whether there is a request by now. */
    async reload() {
      await load()
      return Boolean(data.value?.underWay)
    },
  }
}
