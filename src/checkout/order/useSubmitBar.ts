import { computed, ref, shallowRef, watch, watchEffect, type Ref } from 'vue'
import { showModal, showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import type { Order, Spot } from '../profile'
import type { Checkout } from '../useCheckout'

/**
 * What is to pay, what is missing, and the last look at an order before it goes. `screen` holds what can be missing.
 */
export function useSubmitBar(checkout: Checkout, screen: Ref<HTMLElement | null>) {
  const { order, phase, failure, obstacle, submit } = checkout
  const isAsking = computed(() => phase.value === 'asking')

  /** While a price is asked for, the one before stays: the total changes once, and is right. */
  const priced = shallowRef<Order>()
  watchEffect(() => {
    if (!isAsking.value) priced.value = order.value.quote && phase.value !== 'failed' ? order.value : undefined
  })

  const missing = computed(() => {
    if (phase.value === 'failed') return t(failure.value!)
    // What isn't known yet isn't missing.
    const isKnown = order.value.quote || !isAsking.value
    return obstacle.value && isKnown ? t(...obstacle.value.why) : ''
  })

  /** Goes to where something is missing, and opens what is needed there. */
  function goTo(spot: Spot) {
    const controls = screen.value!.querySelectorAll<HTMLButtonElement | HTMLInputElement>(
      `button[data-spot=${spot}], [data-spot=${spot}] :is(button, input)`,
    )
    const control = [...controls].find(({ value }) => !value.trim())
    control?.scrollIntoView({ block: 'center' })
    control?.focus()
    control?.click()
  }

  const isConfirming = ref(false)
  watch(obstacle, () => { isConfirming.value = false })

  return {
    priced,
    missing,
    isConfirming: computed({
      get: () => isConfirming.value || phase.value === 'sending',
      set: (now) => { isConfirming.value = now },
    }),
    tryToSubmit() {
      if (!obstacle.value) {
        isConfirming.value = true
        return
      }
      const { why, at } = obstacle.value
      if (!at) return void showModal({ content: t(...why) })
      showToast(t(...why))
      goTo(at)
    },
    confirm() {
      isConfirming.value = false
      void submit()
    },
  }
}
