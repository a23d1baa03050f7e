import { watch } from 'vue'
import { onNews } from '@/app/news'
import type { OrderStanding } from '@/app/orders'
import type { Outcome } from '@/components/list/useAsking'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { tellWhenStale } from './tellWhenStale'

/** So often a page asks where the rider is, in milliseconds. */
const RIDING = 15_000

/** An order for a page to follow: it asks anew on news, whenever the user comes back, and often while a rider has it. */
export function useOrder<Order extends OrderStanding>(ask: () => Promise<Outcome<Order>>) {
  const { shown } = usePage()
  const loaded = useLoaded(ask, { onReturn: true })
  const { data: order, load } = loaded
  onNews(load)
  tellWhenStale(loaded)

  watch(() => shown.value && [6, 7, 8].includes(order.value?.orderStatus ?? 0), (isRiding, _, onCleanup) => {
    if (!isRiding) return
    const timer = setInterval(load, RIDING)
    onCleanup(() => clearInterval(timer))
  })
  return loaded
}
