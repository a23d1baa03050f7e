/*
 * Loads the restaurant of the page once the user's position is known or the wait for it is over,
 * and again when the position changes or the user returns. Each successful answer also sets the
 * city, and then loses a distance that can't be right.
 */
import { computed, watch } from 'vue'
import { usePlace } from '@/app/place'
import { chooseCityOf } from '@/app/place/chooseCityOf'
import { findPlace } from '@/app/place/findPlace'
import { track } from '@/app/reports'
import { mapReply } from '@/app/services/http'
import type { Restaurant } from '@/app/shops'
import { waitFor } from '@/app/waitFor'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { atMost } from '@/kit/timing'
import { locale } from '@/locale'
import { storefrontPage } from '../routes'
import { getShopInfo } from '../services'

/**
 * Without the user's position, the services measure the distance from Singapore. For restaurants in other countries that
 * distance is wrong, so it is left out.
 */
const withoutWrongDistance = (restaurant: Restaurant): Restaurant =>
  usePlace().hasPosition || restaurant.countryCode === 'SG'
    ? restaurant
    : { ...restaurant, distance: undefined, beyondDistance: 'N' }

/** The restaurant of the page, with its distance from the user. */
export function useRestaurant() {
  const { query } = usePage(storefrontPage)
  const isNewYear = query.isNewYear === 'Y' ? ('Y' as const) : undefined

  const place = usePlace()
  // The search starts once, and later loads share its result.
  const whenFound = findPlace({ orGuess: false })

  const { data, state, refusal, load } = useLoaded(
    async () => {
      const reply = await getShopInfo({ restaurantId: query.id, locale: locale.value, isNewYear })
      if (reply.ok) chooseCityOf(reply.data)
      return mapReply(reply, withoutWrongDistance)
    },
    {
      // A position that arrives after this limit isn't lost: the watcher below then loads again.
      after: () => (place.hasPosition ? waitFor('sessionIfSoon') : atMost(2000, whenFound)),
      onReturn: true,
    },
  )
  watch(() => [place.latitude, place.longitude], load)

  watch(
    data,
    (shown) => {
      // Counts a visit once. Without `once`, each reload would be reported as another.
      track('RestaurantDetail', { restaurant_id: shown!.restaurantId, restaurant_name: shown!.restaurantName })
    },
    { once: true },
  )

  // The area comes from the link and not from the record: "7" becomes the number 7. Without it the
  // record keeps its own value.
  const restaurant = computed(
    () => data.value && { ...data.value, ...(query.combineId && { combineOrderAreaId: Number(query.combineId) }) },
  )

  return { restaurant, state, refusal, isNewYear }
}
