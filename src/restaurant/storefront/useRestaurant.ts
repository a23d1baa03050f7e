import { computed, ref, watch } from 'vue'
import { cartKey } from '@/app/carts'
import { usePlace } from '@/app/place'
import { track } from '@/app/reports'
import { whenReady } from '@/app/session'
import type { Restaurant } from '@/app/shops'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { storefrontPage } from '../routes'
import { getMenu, getRecommendedDishes, getShopInfo, getSpecialOffers, getVouchers } from '../services'

const pause = (milliseconds: number) => new Promise<void>((resolve) => { setTimeout(resolve, milliseconds) })

/** The restaurant that a storefront was opened for, with all that its page shows first. */
export function useRestaurant() {
  const { query } = usePage(storefrontPage)
  // A restaurant is worth showing before the session stands.
  const after = () => Promise.race([whenReady(), pause(2000)])
  const isNewYear = query.isNewYear === 'Y' ? 'Y' as const : undefined
  const asked = { restaurantId: query.id, locale: locale.value }

  const { data, state } = useLoaded(async () => {
    const reply = await getShopInfo({ ...asked, isNewYear })
    if (reply.ok && reply.data) welcome(reply.data)
    return reply
  }, { after })

  function welcome({ restaurantId, restaurantName, countryCode, city }: Restaurant) {
    track('RestaurantDetail', { restaurant_id: restaurantId, restaurant_name: restaurantName })
    // Whoever comes by a link, before the app knows where he is, orders where the restaurant is.
    const place = usePlace()
    if (!place.city) place.set({ countryCode, city, address: city })
  }

  const restaurant = computed(() =>
    data.value && { ...data.value, ...query.combineId && { combineOrderAreaId: Number(query.combineId) } })

  const recommended = useLoaded(() => getRecommendedDishes(asked), { after })
  const offers = useLoaded(() => getSpecialOffers(asked), { after })
  const vouchers = useLoaded(() => getVouchers(asked), { after })
  const menu = useLoaded(() => getMenu({ ...asked, isNewYear: isNewYear ?? '' }), { after })

  // What stands above the menu would push it down if it came later.
  const isLaidOut = ref(false)
  const layOut = () => { isLaidOut.value = true }
  watch(() => [recommended, offers, vouchers].every(({ state }) => state.value !== 'loading'), layOut, { once: true })
  void after().then(() => pause(1000)).then(layOut)

  return {
    restaurant,
    state,
    isNewYear,
    skey: computed(() => (restaurant.value ? cartKey(restaurant.value, Boolean(isNewYear)) : '')),
    isLaidOut,
    menu,
    recommended: recommended.data,
    offers: offers.data,
    vouchers: vouchers.data,
  }
}

export type Storefront = ReturnType<typeof useRestaurant>
