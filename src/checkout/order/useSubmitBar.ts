import { computed, ref, shallowRef, watch, watchEffect, type Ref } from 'vue'
import { useSession } from '@/app/session'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import type { Order } from '../profile'
import type { Checkout } from '../useCheckout'
import { showObstacle } from './showObstacle'

/** What is to pay, what is still missing, and the sheet that confirms the order. */
export function useSubmitBar(checkout: Checkout, screen: Ref<HTMLElement | null>) {
  const { order, phase, failure, obstacle, submit } = checkout
  const isAsking = computed(() => phase.value === 'asking')

  /** The order with its latest price. That stays while a new one is loaded, so the total changes only once. */
  const priced = shallowRef<Order>()
  watchEffect(() => {
    if (!isAsking.value) priced.value = order.value.quote && phase.value !== 'failed' ? order.value : undefined
  })

  const missing = computed(() => {
    if (phase.value === 'failed') return t(failure.value!)
    // Something that is still being loaded isn't missing.
    const isLoaded = order.value.quote || !isAsking.value
    return obstacle.value && isLoaded ? t(...obstacle.value.why) : ''
  })

  const isConfirming = ref(false)
  const session = useSession()
  // What the user is about to confirm has changed in another window, or on a colleague's phone.
  watch([obstacle, () => JSON.stringify(order.value.lines)], () => {
    if (isConfirming.value && session.isSignedIn) showToast(t('checkout.changedMeanwhile'), { duration: 5000 })
    isConfirming.value = false
  })

  return {
    priced,
    missing,
    isConfirming: computed({
      get: () => isConfirming.value || phase.value === 'sending',
      set: (isOpen) => {
        isConfirming.value = isOpen
      },
    }),
    tryToSubmit() {
      if (obstacle.value) showObstacle(obstacle.value, screen.value!)
      else isConfirming.value = true
    },
    confirm() {
      isConfirming.value = false
      void submit()
    },
  }
}
