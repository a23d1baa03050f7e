import { computed, shallowRef, watch } from 'vue'
import { onNews } from '@/app/news'
import { whenReady } from '@/app/session'
import { useWallet } from '@/app/wallet'
import { usePage } from '@/kit/pages'
import { pause } from '@/kit/timing'
import type { PaidThing } from '../routes'
import { askStanding, type Standing } from './isPaid'
import { leavePayment } from './pay'

/** So long after a question the next one comes, in ms: each time a little later. */
const FIRST_PAUSE = 2500
const LONGEST_PAUSE = 20_000
const GROWTH = 1.2

/** So long it is good to see that it is paid, in ms. */
export const JOY = 1500

/**
 * Follows the payment of the page around, by its query. It asks on news, whenever the user comes back, and from time to
 * time while he waits. Once it is paid the page says so, and leads on by itself.
 */
export function usePayment(payment: PaidThing) {
  const { isOnTop, shown } = usePage()
  const standing = shallowRef<Standing>()
  const isPaid = computed(() => Boolean(standing.value?.isPaid))
  const leave = () => leavePayment(payment)

  /** Asks now: for a page that has heard something. */
  async function check() {
    await whenReady()
    const now = isPaid.value ? undefined : await askStanding(payment)
    if (!now || isPaid.value) return
    standing.value = now
    if (!now.isPaid) return
    // Whoever needed more money for something finds it there.
    if (payment.pagefrom === 'topup') void useWallet().load()
    await pause(JOY)
    if (isOnTop()) await leave()
  }

  onNews(check)
  watch(
    () => shown.value && !isPaid.value,
    (isWaiting, _, onCleanup) => {
      let next: ReturnType<typeof setTimeout>
      function ask(wait: number) {
        next = setTimeout(ask, wait, Math.min(wait * GROWTH, LONGEST_PAUSE))
        void check()
      }
      if (isWaiting) ask(FIRST_PAUSE)
      onCleanup(() => clearTimeout(next))
    },
    { immediate: true },
  )

  return {
    isPaid,
    check,
    leave,
    /** Why there is nothing to pay any more. */
    cancelled: computed(() => standing.value?.cancelled),
  }
}

export type Payment = ReturnType<typeof usePayment>
