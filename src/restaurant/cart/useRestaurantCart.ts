import { computed, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { useCart } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import { open, usePage } from '@/kit/pages'
import { storefrontPage } from '../routes'
import { bottomOf, checkoutOf } from './gate'

/** The cart of a storefront, with what its bar shows, and the way to the checkout. */
export function useRestaurantCart(
  restaurant: MaybeRefOrGetter<Restaurant>,
  skey: MaybeRefOrGetter<string>,
  currency: MaybeRefOrGetter<string>,
) {
  const { query } = usePage(storefrontPage)
  const cart = useCart(skey)
  const isOpen = ref(false)

  function checkOut(isgoPick: boolean) {
    isOpen.value = false
    const { page, query: told } = checkoutOf(toValue(restaurant), {
      restaurant: toValue(skey),
      isNewYear: query.isNewYear === 'Y' ? 'Y' : undefined,
      areaName: query.areaName,
      isgoPick,
    })
    void open(page, told)
  }

  return {
    ...cart,
    isOpen,
    bottom: computed(() => bottomOf(toValue(restaurant), cart.lines.value, toValue(currency))),
    checkOut,
  }
}
