import { watch } from 'vue'
import { onNews } from '@/app/news'
import type { OrderState } from '@/app/orders'
import type { Outcome } from '@/components/list/useAsking'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { t } from '@/locale'
import { isWithRider } from './orderModel'

/**
 * Something of the user's orders for a page to follow: it asks anew on news, and whenever the user comes back. What is on
 * the screen stays when there is no news of it, and its reader is told once, until news come again.
 */
export function useFollowed<Data>(ask: () => Promise<Outcome<Data>>, options: Pick<LoadOptions<Data>, 'after'> = {}) {
  const { isOnTop } = usePage()
  const loaded = useLoaded(ask, { ...options, onReturn: true })
  const { data, lastTry, load } = loaded
  onNews(load)

  let isTold = false
  watch(lastTry, (now) => {
    if (now === 'failed' && data.value && !isTold && isOnTop()) showToast(t('orders.failed'))
    if (now !== 'loading') isTold = now === 'failed'
  })
  return loaded
}

/** So often a page asks where the rider is, in milliseconds. */
const RIDING = 15_000

/** The same for one order. As long as a rider has it, it asks often. */
export function useFollowedOrder<Order extends OrderState>(ask: () => Promise<Outcome<Order>>) {
  const { shown } = usePage()
  const loaded = useFollowed(ask)
  const { data: order, load } = loaded
  watch(
    () => shown.value && order.value && isWithRider(order.value),
    (isRiding, _, onCleanup) => {
      if (!isRiding) return
      const timer = setInterval(load, RIDING)
      onCleanup(() => clearInterval(timer))
    },
  )
  return loaded
}
