import { computed, inject, provide, type InjectionKey, type Ref } from 'vue'
import type { useCart } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import { open } from '@/kit/pages'
import { dealsDishPage } from '@/mall/routes'
import { useDishOrder } from '../dish/useDishOrder'
import type { Dish } from '../services'

interface Source {
  restaurant: () => Restaurant
  cart: ReturnType<typeof useCart>
  currency: Ref<string>
  isNewYear?: 'Y'
  /** Dishes of the deals programme are ordered here too, not on the page of their own. */
  sellsDeals: boolean
}

function createOrdering({ currency, sellsDeals, ...from }: Source) {
  const { cart, restaurant } = from
  const ordering = useDishOrder(from)

  const counts = computed(() => {
    const counts = new Map<number, number>()
    for (const { dishId, dishCount } of cart.lines.value) counts.set(dishId, (counts.get(dishId) ?? 0) + dishCount)
    return counts
  })

  const unlessDeal = (run: (dish: Dish) => void) => (dish: Dish) => {
    if (dish.isKelmoGoods === 'Y' && !sellsDeals) void open(dealsDishPage, { id: dish.dishId, rid: 1 }, restaurant())
    else run(dish)
  }

  return {
    ...ordering,
    currency,
    show: unlessDeal(ordering.show),
    order: unlessDeal(ordering.order),
    /** How many of a dish the cart holds. */
    inCart: ({ dishId }: Dish) => counts.value.get(dishId) ?? 0,
    orderLess({ dishId }: Dish) {
      const line = cart.lines.value.findLast((line) => line.dishId === dishId)
      if (line) cart.lower(line)
    },
  }
}

const key: InjectionKey<ReturnType<typeof createOrdering>> = Symbol('ordering')

/** Lets all the dishes on a page be ordered where they stand. */
export function provideOrdering(from: Source) {
  const ordering = createOrdering(from)
  provide(key, ordering)
  return ordering
}

export const useOrdering = () => inject(key)!
