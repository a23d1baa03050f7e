import { computed, shallowRef, watch } from 'vue'
import { onNews } from '@/app/news'
import { waitFor } from '@/app/waitFor'
import { useWallet } from '@/app/wallet'
import { usePage } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { payNowPage } from '../routes'
import { getPaymentStatus } from './isPaid'
import { leavePayment } from './pay'
import { paymentKindOf } from './paymentKinds'
import type { PaymentStatus } from './paymentStatus'
import { useBill } from './useBill'

/** The pause after the first question, in ms. Each one after that is a little longer. */
const FIRST_PAUSE = 2500
const LONGEST_PAUSE = 20_000
const GROWTH = 1.2

/** How long the good news stays before the page leads on, in ms. */
export const GOOD_NEWS_TIME = 1500

/**
 * The payment of a payment page. It asks the services on news, whenever the user comes back, and from time to time in
 * between. Once the payment is there, the page says so and leads on by itself.
 */
export function usePayment() {
  const { isOnTop, query: payment, shown } = usePage(payNowPage)
  const isForOrder = Boolean(paymentKindOf(payment.pagefrom).cashier)
  const status = shallowRef<PaymentStatus>()
  const isPaid = computed(() => Boolean(status.value?.isPaid))
  const leave = () => leavePayment(payment)

  async function check() {
    await waitFor('session')
    if (isPaid.value) return status.value
    const newStatus = await getPaymentStatus(payment)
    if (!newStatus || isPaid.value) return newStatus
    status.value = newStatus
    if (!newStatus.isPaid) return newStatus
    // The page below may need the money that was topped up.
    if (!isForOrder) void useWallet().load()
    await pause(GOOD_NEWS_TIME)
    if (isOnTop()) await leave()
    return newStatus
  }

  const bill = useBill(check)

  onNews(check)
  watch(
    () => shown.value && !isPaid.value,
    (isWaiting, _, onCleanup) => {
      let next: ReturnType<typeof setTimeout>
      function checkRegularly(wait: number) {
        next = setTimeout(checkRegularly, wait, Math.min(wait * GROWTH, LONGEST_PAUSE))
        // The services may have refused to say what there is to pay, and be well again.
        void (bill.whyClosed.value ? bill.load() : check())
      }
      if (isWaiting) checkRegularly(FIRST_PAUSE)
      onCleanup(() => clearTimeout(next))
    },
    { immediate: true },
  )

  return {
    ...bill,
    /** An order waits for its money. Otherwise the wallet is topped up. */
    isForOrder,
    isPaid,
    /** Asks the services now. */
    check,
    leave,
    /** Why there is nothing to pay any more. */
    cancelled: computed(() => status.value?.cancelled),
  }
}

export type Payment = ReturnType<typeof usePayment>
