import { computed, ref } from 'vue'
import { onNews } from '@/app/news'
import { usePlace } from '@/app/place'
import { isUnanswered } from '@/app/services/http'
import { refused } from '@/components/list/outcome'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { t } from '@/locale'
import { payNowPage, type Bill } from '../routes'
import { paymentKindOf } from './paymentKinds'
import type { PaymentStatus } from './paymentStatus'

/**
 * What the user has to pay on a payment page: the order that the services name, or what the page was handed that began the
 * payment. Once the services take no more money for an order, `checkPayment` finds out whether it is paid.
 */
export function useBill(checkPayment: () => Promise<PaymentStatus | undefined>) {
  const { query, state } = usePage(payNowPage)
  const { cashier } = paymentKindOf(query.pagefrom)

  /** Why nobody can pay for the order any more. */
  const whyClosed = ref<string>()
  async function close() {
    await checkPayment()
    whyClosed.value = t('pay.timeOver')
  }

  /** The services also refuse answers about orders that still wait for their money: "System busy". */
  async function isOpenAfter(refusal: string) {
    const status = await checkPayment()
    return status ? !status.isPaid && status.cancelled === undefined : state && !refusal
  }

  const {
    data: order,
    state: progress,
    refusal,
    load,
  } = useLoaded(
    async () => {
      // Services don't know top-ups by their number until they are paid.
      if (!cashier) return refused
      const reply = await cashier.find(query.orderTransactionId)
      if (isUnanswered(reply)) return reply
      const isOpen = reply.ok || (await isOpenAfter(reply.message))
      whyClosed.value = isOpen ? undefined : reply.message || t('pay.timeOver')
      return reply.ok || !isOpen ? reply : { ok: false }
    },
    { after: 'signIn', onReturn: true },
  )
  onNews(load)

  return {
    bill: computed((): Bill | undefined => {
      if (!order.value) return state?.bill
      const { orderSn, payAmountOrig: amount, currencySign } = order.value
      return { orderSn, amount, currency: currencySign ?? state?.bill.currency ?? usePlace().currency }
    }),
    order,
    /** How loading the order goes. */
    progress,
    /** The services know of no such payment of the user's, or take no money for it. */
    isRefused: computed(() => refusal.value !== undefined),
    whyClosed,
    close,
    load,
  }
}
