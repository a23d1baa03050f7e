import { watch } from 'vue'
import type { OrderState } from '@/app/orders'
import type { Outcome } from '@/components/list/outcome'
import { usePage } from '@/kit/pages'
import { isWithRider } from './orderModel'
import { useLiveData } from './useLiveData'

const RIDER_INTERVAL = 15_000

/** One order that keeps itself up to date. While it has a rider, it loads every 15 seconds. */
export function useLiveOrder<Order extends OrderState>(ask: () => Promise<Outcome<Order>>) {
  const { shown } = usePage()
  const loaded = useLiveData(ask)
  const { data: order, load } = loaded
  watch(
    () => shown.value && order.value && isWithRider(order.value),
    (isRiding, _, onCleanup) => {
      if (!isRiding) return
      const timer = setInterval(load, RIDER_INTERVAL)
      onCleanup(() => clearInterval(timer))
    },
  )
  return loaded
}
