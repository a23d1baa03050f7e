import { shallowRef } from 'vue'
import type { CartItem } from '@/app/carts'
import { sendBehavior, track } from '@/app/reports'
import { useSession } from '@/app/session'
import { open, usePage } from '@/kit/pages'
import { throttle } from '@/kit/timing'
import { hasChoices, homePolicy, startChoice } from '@/restaurant/dish/dishChoice'
import { orderLine } from '@/restaurant/dish/dishLine'
import { storefrontPage } from '@/restaurant/routes'
import type { HotDish } from '../services'

/** Between two tries to order, wherever on the page. The second one was a double tap. */
const PAUSE = 1500

/** Orders dishes without a visit to their restaurants first: those with something to choose by way of the dish box. */
export function useQuickAdd() {
  /** The one in the box. */
  const dish = shallowRef<HotDish>()
  const close = () => { dish.value = undefined }
  const { onHide, onRefresh } = usePage()
  onHide(close)
  onRefresh(close)

  function show(chosen: HotDish) {
    track('Index popular dishesXX', { user_id: useSession().userId })
    dish.value = chosen
  }

  /** The restaurant's page puts it into the cart, or says why it can't. */
  function add(line: CartItem) {
    const { dishId, restaurantId } = line
    close()
    sendBehavior(restaurantId, 'dishList', 'dish-nav')
    void open(storefrontPage, { id: restaurantId, dishId }, { line })
  }

  const pace = throttle((order: () => void) => order(), PAUSE)

  function order(dish: HotDish) {
    if (hasChoices(dish)) return show(dish)
    pace(() => {
      const line = orderLine(startChoice(dish, homePolicy), { restaurantName: dish.restaurantName })
      if (!('refusal' in line)) add(line)
    })
  }

  return { dish, show, close, order, add, pace }
}
