import { computed } from 'vue'
import { cartKey } from '@/app/carts'
import { usePlace } from '@/app/place'
import { track } from '@/app/reports'
import { whenReady } from '@/app/session'
import type { Restaurant } from '@/app/shops'
import { useLoaded } from '@/components/useLoaded'
import { usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { storefrontPage } from '../routes'
import { getMenu, getRecommendedDishes, getShopInfo, getSpecialOffers, getVouchers } from '../services'

/** A restaurant is worth showing before the session stands. */
const PATIENCE = 2000

const patience = () => new Promise<void>((resolve) => { setTimeout(resolve, PATIENCE) })

/** The restaurant that a storefront was opened for, with all that its page shows first. */
export function useRestaurant() {
  const { query } = usePage(storefrontPage)
  const ready = Promise.race([whenReady(), patience()])
  const isNewYear = query.isNewYear === 'Y' ? 'Y' as const : undefined
  const asked = { restaurantId: query.id, locale: locale.value }

  const { data, state } = useLoaded(async () => {
    await ready
    const reply = await getShopInfo({ ...asked, isNewYear })
    if (reply.ok) welcome(reply.data)
    return reply
  })

  function welcome({ restaurantId, restaurantName, countryCode, city }: Restaurant) {
    track('RestaurantDetail', { restaurant_id: restaurantId, restaurant_name: restaurantName })
    // Whoever comes by a link, before the app knows where he is, orders where the restaurant is.
    const place = usePlace()
    if (!place.city) place.set({ countryCode, city, address: city })
  }

  const of = <Answer>(ask: (of: typeof asked) => Promise<Answer>) => async () => {
    await ready
    return ask(asked)
  }
  const restaurant = computed(() =>
    data.value && { ...data.value, ...query.combineId && { combineOrderAreaId: Number(query.combineId) } })

  return {
    restaurant,
    state,
    isNewYear,
    skey: computed(() => (restaurant.value ? cartKey(restaurant.value, Boolean(isNewYear)) : '')),
    menu: useLoaded(of((asked) => getMenu({ ...asked, isNewYear: isNewYear ?? '' }))),
    recommended: useLoaded(of(getRecommendedDishes)).data,
    offers: useLoaded(of(getSpecialOffers)).data,
    vouchers: useLoaded(of(getVouchers)).data,
  }
}

export type Storefront = ReturnType<typeof useRestaurant>
