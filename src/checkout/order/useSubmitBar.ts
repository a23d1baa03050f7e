import { computed, ref, shallowRef, watch, watchEffect, type Ref } from 'vue'
import { showModal, showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import type { Obstacle, Order } from '../profile'
import type { Checkout } from '../useCheckout'

/** Says what is missing, goes to where that is, and opens what is needed there. */
export function tellObstacle({ why, at }: Obstacle, screen: HTMLElement) {
  if (!at) return void showModal({ content: t(...why) })
  showToast(t(...why))
  const controls = screen.querySelectorAll<HTMLButtonElement | HTMLInputElement>(
    `button[data-spot=${at}], [data-spot=${at}] :is(button, input)`,
  )
  const control = [...controls].find(({ value }) => !value.trim())
  control?.scrollIntoView({ block: 'center' })
  control?.focus()
  control?.click()
}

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

  const isConfirming = ref(false)
  watch(obstacle, () => {
    isConfirming.value = false
  })

  return {
    priced,
    missing,
    isConfirming: computed({
      get: () => isConfirming.value || phase.value === 'sending',
      set: (now) => {
        isConfirming.value = now
      },
    }),
    tryToSubmit() {
      if (obstacle.value) tellObstacle(obstacle.value, screen.value!)
      else isConfirming.value = true
    },
    confirm() {
      isConfirming.value = false
      void submit()
    },
  }
}
