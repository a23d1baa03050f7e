import { computed } from 'vue'
import { usePlace } from '@/app/place'
import { track } from '@/app/reports'
import type { Restaurant } from '@/app/shops'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { storefrontPage } from '../routes'
import { getShopInfo } from '../services'
import { whenReadyOrLate } from '../whenReadyOrLate'

function welcome({ restaurantId, restaurantName, countryCode, city }: Restaurant) {
  track('RestaurantDetail', { restaurant_id: restaurantId, restaurant_name: restaurantName })
  // Whoever comes by a link, before the app knows where he is, orders where the restaurant is.
  const place = usePlace()
  if (!place.city) place.set({ countryCode, city, address: city })
}

/** The restaurant that a page was opened for. */
export function useRestaurant() {
  const { query } = usePage(storefrontPage)
  const isNewYear = query.isNewYear === 'Y' ? 'Y' as const : undefined

  const { data, state } = useLoaded(async () => {
    const reply = await getShopInfo({ restaurantId: query.id, locale: locale.value, isNewYear })
    if (reply.ok && reply.data) welcome(reply.data)
    return reply
  }, { after: whenReadyOrLate })

  const restaurant = computed(() =>
    data.value && { ...data.value, ...query.combineId && { combineOrderAreaId: Number(query.combineId) } })

  return { restaurant, state, isNewYear }
}
