import { sendBehavior } from '@/app/reports'
import { open, usePage } from '@/kit/pages'
import { homePolicy } from '@/restaurant/dish/dishChoice'
import { useDishOrder } from '@/restaurant/dish/ordering'
import { storefrontPage } from '@/restaurant/routes'

/** Orders dishes from home. The restaurant's page opens and adds the dish to its cart, or says why it can't. */
export function useQuickAdd() {
  const ordering = useDishOrder({
    policy: homePolicy,
    restaurantNameOf: ({ restaurantName = '' }) => restaurantName,
    pause: 1500,
    add(line) {
      const { dishId, restaurantId } = line
      sendBehavior(restaurantId, 'dishList', 'dish-nav')
      void open(storefrontPage, { id: restaurantId, dishId }, { line })
    },
  })
  usePage().onHide(() => {
    ordering.choice.value = undefined
  })
  return ordering
}
