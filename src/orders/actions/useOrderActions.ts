import { computed, ref } from 'vue'
import { now } from '@/app/now'
import type { OrderRecord } from '@/app/orders'
import { usePlace } from '@/app/place'
import type { Surface } from '../orderModel'
import { type OrderAction, actionsOf } from './orderActions'
import { runAction } from './runAction'

/** What can be done about an order, and does it. An invoice is asked for in a dialog, which whoever shows this places. */
export function useOrderActions(order: () => OrderRecord, surface: Surface, onChange: () => void) {
  const place = usePlace()
  const asksForInvoice = ref(false)
  return {
    actions: computed(() => actionsOf(order(), surface, now(), place.countryCode)),
    asksForInvoice,
    async run(action: OrderAction) {
      if (action === 'invoice') asksForInvoice.value = true
      else if (await runAction(action, order()) === true) onChange()
    },
  }
}
