import { computed, inject, provide, shallowRef, type InjectionKey, type Ref } from 'vue'
import type { CartItem } from '@/app/carts'
import { showToast } from '@/kit/dialogs'
import { throttle } from '@/kit/timing'
import { t } from '@/locale'
import type { Dish } from '../services'
import { needsBox, startChoice, storefrontPolicy, type ChoicePolicy, type DishChoice } from './dishChoice'
import { orderLine } from './dishLine'

interface Options {
  policy?: ChoicePolicy
  restaurantNameOf: (dish: Dish) => string
  /** If nothing can be ordered at the restaurant, tells the user why, and answers `true`. */
  refuseIfClosed?: () => boolean
  /** Gets the line that was ordered. The dish box closes unless this answers `false`. */
  add: (line: CartItem) => boolean | void
  /** For this many ms after an attempt to order, another one counts as a double tap. */
  pause?: number
}

/** Orders dishes from a list: at once if there is nothing to choose, else through the dish box. */
export function useDishOrder({ policy = storefrontPolicy, restaurantNameOf, refuseIfClosed, add, pause }: Options) {
  /** The dish box is open while there is a choice. */
  const choice = shallowRef<DishChoice>()
  const show = (dish: Dish) => {
    choice.value = startChoice(dish, policy)
  }

  function tryToOrder(chosen: DishChoice) {
    if (refuseIfClosed?.()) return
    const line = orderLine(chosen, restaurantNameOf(chosen.dish))
    if ('why' in line) {
      showToast(t(...line.why))
      if (choice.value) choice.value = { ...chosen, missing: line.at }
    } else if (add(line) !== false) choice.value = undefined
  }
  const submit = pause ? throttle(tryToOrder, pause) : tryToOrder

  return {
    choice,
    show,
    order: (dish: Dish) => (needsBox(dish, policy) ? show(dish) : submit(startChoice(dish, policy))),
    /** Orders the dish in the dish box. */
    orderChosen: () => {
      if (choice.value) submit(choice.value)
    },
  }
}

/** What every dish in a list needs to be ordered. */
interface Ordering {
  currency: Ref<string>
  show: (dish: Dish) => void
  order: (dish: Dish) => void
  /** How many of a dish are in the cart. */
  inCart: (dish: Dish) => number
  orderLess: (dish: Dish) => void
}

const key: InjectionKey<Ordering> = Symbol('ordering')

interface ShownCart {
  currency: Ref<string>
  lines: Readonly<Ref<CartItem[]>>
  lower?: (line: CartItem) => void
}

/** Lets every dish in the lists of a page be ordered and counted. */
export function provideOrdering({ currency, lines, lower }: ShownCart, taps: Pick<Ordering, 'show' | 'order'>) {
  const counts = computed(() => {
    const counts = new Map<number, number>()
    for (const { dishId, dishCount } of lines.value) counts.set(dishId, (counts.get(dishId) ?? 0) + dishCount)
    return counts
  })

  provide(key, {
    ...taps,
    currency,
    inCart: ({ dishId }) => counts.value.get(dishId) ?? 0,
    orderLess({ dishId }) {
      const line = lines.value.findLast((line) => line.dishId === dishId)
      if (line) lower?.(line)
    },
  })
}

export const useOrdering = () => inject(key)!
