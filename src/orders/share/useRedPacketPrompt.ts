import { ref, watch } from 'vue'
import type { OrderRecord } from '@/app/orders'
import { useQuiet } from '@/components/page/useQuiet'
import { readStored, store } from '@/kit/device/storage'
import { hasArrived } from '../orderModel'

/** How often the red packet of an order opens by itself. */
export type PromptFrequency = 'oncePerDevice' | 'everyLoad'

/** Before that, the user looks at the order itself. */
const DELAY = 800

/**
 * Whether the red packet of an order is open. It opens by itself once the order has arrived, unless that would disturb the
 * user: those who still wait for their food want to see when it comes, and nothing else.
 */
export function useRedPacketPrompt(order: () => OrderRecord, hasRedPacket: () => boolean, frequency: PromptFrequency) {
  const isQuiet = useQuiet()
  const isOpen = ref(false)

  function openByItself() {
    if (!isQuiet()) return
    if (frequency === 'oncePerDevice') {
      const wasShownKey = `isCanShare${order().orderSn}`
      if (readStored<number>(wasShownKey, Boolean)) return
      store(wasShownKey, 1)
    }
    isOpen.value = true
  }

  watch(
    () => hasRedPacket() && hasArrived(order()),
    (isReady, _, onCleanup) => {
      if (!isReady) return
      const timer = setTimeout(openByItself, DELAY)
      onCleanup(() => clearTimeout(timer))
    },
    { immediate: true },
  )
  return isOpen
}
