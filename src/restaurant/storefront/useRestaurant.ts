import { computed, watch } from 'vue'
import { usePlace } from '@/app/place'
import { findPlace } from '@/app/place/findPlace'
import { track } from '@/app/reports'
import { mapReply } from '@/app/services/http'
import type { Restaurant } from '@/app/shops'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { locale } from '@/locale'
import { storefrontPage } from '../routes'
import { getShopInfo } from '../services'
import { whenReadyOrLate } from '../whenReadyOrLate'

/** Whoever comes by a link, before the app knows where he is, orders where the restaurant is. */
function orderHere({ countryCode, city }: Restaurant) {
  const place = usePlace()
  if (!place.city) place.set({ countryCode, city, address: city })
}

/**
 * How far a restaurant is, and whether it delivers, the services tell from a spot in Singapore as long as nobody knows
 * where the user is. Elsewhere that means nothing.
 */
const withKnownWay = (restaurant: Restaurant): Restaurant =>
  usePlace().hasPosition || restaurant.countryCode === 'SG'
    ? restaurant
    : { ...restaurant, distance: undefined, beyondDistance: 'N' }

/** The restaurant that a page was opened for, as it is for the user's place. */
export function useRestaurant() {
  const { query } = usePage(storefrontPage)
  const isNewYear = query.isNewYear === 'Y' ? ('Y' as const) : undefined

  const place = usePlace()
  const whenFound = findPlace({ orGuess: false })

  const { data, state, load } = useLoaded(
    async () => {
      const reply = await getShopInfo({ restaurantId: query.id, locale: locale.value, isNewYear })
      if (reply.ok && reply.data) orderHere(reply.data)
      return mapReply(reply, (restaurant) => restaurant && withKnownWay(restaurant))
    },
    { after: () => (place.hasPosition ? whenReadyOrLate() : Promise.race([whenFound, pause(2000)])) },
  )
  watch(() => [place.latitude, place.longitude], load)

  watch(
    data,
    (shown) => {
      track('RestaurantDetail', { restaurant_id: shown!.restaurantId, restaurant_name: shown!.restaurantName })
    },
    { once: true },
  )

  const restaurant = computed(
    () => data.value && { ...data.value, ...(query.combineId && { combineOrderAreaId: Number(query.combineId) }) },
  )

  return { restaurant, state, isNewYear }
}
