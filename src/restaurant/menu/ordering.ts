import { computed, inject, provide, type InjectionKey, type Ref } from 'vue'
import type { useCart } from '@/app/carts'
import type { Dish } from '../services'

interface Ordering {
  currency: Ref<string>
  show: (dish: Dish) => void
  order: (dish: Dish) => void
  /** How many of a dish the cart holds. */
  inCart: (dish: Dish) => number
  orderLess: (dish: Dish) => void
}

const key: InjectionKey<Ordering> = Symbol('ordering')

/** Lets every dish of a long menu be ordered where it stands. */
export function provideOrdering({
  lines,
  lower,
  ...ways
}: Pick<Ordering, 'currency' | 'show' | 'order'>
  & Pick<ReturnType<typeof useCart>, 'lines'>
  & Partial<Pick<ReturnType<typeof useCart>, 'lower'>>) {
  const counts = computed(() => {
    const counts = new Map<number, number>()
    for (const { dishId, dishCount } of lines.value) counts.set(dishId, (counts.get(dishId) ?? 0) + dishCount)
    return counts
  })

  provide(key, {
    ...ways,
    inCart: ({ dishId }) => counts.value.get(dishId) ?? 0,
    orderLess({ dishId }) {
      const line = lines.value.findLast((line) => line.dishId === dishId)
      if (line) lower?.(line)
    },
  })
}

export const useOrdering = () => inject(key)!
