import { shallowRef } from 'vue'
import type { CartItem, useCart } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import type { Dish } from '../services'
import { needsBox, startChoice } from './dishChoice'
import { orderLine, whyNotBeside } from './dishLine'

/** Takes dishes into the cart of a restaurant: those with something to choose by way of the dish box. */
export function useDishOrder({ cart, restaurant, isNewYear }: {
  cart: Pick<ReturnType<typeof useCart>, 'add' | 'lines'>
  restaurant: () => Restaurant
  isNewYear?: 'Y'
}) {
  /** The one in the box. */
  const dish = shallowRef<Dish>()
  const show = (chosen: Dish) => { dish.value = chosen }
  const close = () => { dish.value = undefined }

  function add(line: CartItem) {
    if (restaurant().inBusiness !== 'Y') return showToast(t('rest.noBusy2'))
    const clash = whyNotBeside(cart.lines.value, line)
    if (clash) return showToast(clash.refusal)

    const refusal = cart.add({ ...line, isNewYear }, restaurant())
    if (!refusal) showToast(t('tips.addSuccess'))
    if (!refusal || refusal.why === 'limit') close()
  }

  function order(dish: Dish) {
    if (needsBox(dish)) return show(dish)
    const line = orderLine(startChoice(dish), restaurant())
    if ('refusal' in line) showToast(line.refusal)
    else add(line)
  }

  return { dish, show, close, add, order }
}
