import { shallowRef } from 'vue'
import type { CartItem } from '@/app/carts'
import { showToast } from '@/kit/dialogs'
import { throttle } from '@/kit/timing'
import type { Dish } from '../services'
import { needsBox, startChoice, storefrontPolicy, type ChoicePolicy, type DishChoice } from './dishChoice'
import { orderLine, type DishOwner } from './dishLine'

interface Options {
  policy?: ChoicePolicy
  ownerOf: (dish: Dish) => DishOwner
  /** Gets what was ordered. The dish box closes unless it answers `false`. */
  take: (line: CartItem) => boolean | void
  /** So long after a try to order, in ms, another one counts as a double tap. */
  pause?: number
}

/** Orders dishes where they are listed: a plain one at once, one with something to choose by way of the dish box. */
export function useDishOrder({ policy = storefrontPolicy, ownerOf, take, pause }: Options) {
  /** What is in the dish box, which is open as long as there is something. */
  const choice = shallowRef<DishChoice>()
  const show = (dish: Dish) => {
    choice.value = startChoice(dish, policy)
  }

  function tryToOrder(chosen: DishChoice) {
    const line = orderLine(chosen, ownerOf(chosen.dish))
    if ('refusal' in line) {
      showToast(line.refusal)
      if (choice.value) choice.value = { ...chosen, missing: line.at }
    } else if (take(line) !== false) choice.value = undefined
  }
  const submit = pause ? throttle(tryToOrder, pause) : tryToOrder

  return {
    choice,
    show,
    order: (dish: Dish) => (needsBox(dish, policy) ? show(dish) : submit(startChoice(dish, policy))),
    /** Orders what is in the dish box. */
    orderChosen: () => {
      if (choice.value) submit(choice.value)
    },
  }
}
