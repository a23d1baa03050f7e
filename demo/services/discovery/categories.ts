/*
 * Turns nearby restaurants into what the app shows for cuisines and meals: entries with adverts,
 * and icons. Cuisines and meals without a restaurant are left out, so an empty list of restaurants
 * gives empty results. The order of the `cuisines` table matters, since both the ids and the
 * filters are positions that follow from it.
 */
import type { AdBanner } from '@/app/ads'
import type { CuisineEntry, HomeCategoryIcon, RestaurantLabel } from '@/home/services'
import type { FoodKind } from '../../pictures/dish.ts'
import type { NearbyRestaurant } from '../../world/catalogue/around.ts'
import { type Cuisine, cuisines } from '../../world/catalogue/cuisines.ts'
import { chineseOf, englishOf, readerOf } from '../../world/catalogue/inLocale.ts'
import { isFor } from '../../world/catalogue/listing.ts'
import { meals } from '../../world/catalogue/meals.ts'
import { slug } from '../../world/catalogue/menu.ts'
import { newestCuisine } from '../../world/discovery.ts'

const names = Object.keys(cuisines) as Cuisine[]

const isOf = (name: Cuisine) => ({ record }: NearbyRestaurant) => Boolean(record.cuisines?.includes(name))

/** The cuisines that can be had, in the order of their strip. */
const cuisinesOf = (restaurants: NearbyRestaurant[]) => names.filter((name) => restaurants.some(isOf(name)))

/** The restaurants of a category that nobody should miss. */
const adsFor = (restaurants: NearbyRestaurant[], picture: FoodKind, locale: string) =>
  restaurants.filter(isFor('mustTry')).slice(0, 2).map(({ record, labels }): AdBanner => {
    const { restaurantId, restaurantName } = record
    const read = readerOf(locale)
    // Encoded below, so that a slash or question mark in the name can't end its part of the path
    // early.
    const adName = read(restaurantName)
    return {
      adId: restaurantId,
      adName,
      adImage: `banner/${picture}/${encodeURIComponent(adName)}?text=${encodeURIComponent(read(labels[0]!))}`,
      adLink: `/restaurant/pages/restaurant/index?id=${restaurantId}`,
      action: 'navigate',
    }
  })

export const cuisineEntries = (restaurants: NearbyRestaurant[], locale: string) =>
  cuisinesOf(restaurants).map((name): { cuisine: CuisineEntry; adList: AdBanner[] } => {
    const [, picture] = cuisines[name]
    // The id counts among all cuisines, not just those at hand, so it stays the same from place to
    // place.
    return {
      cuisine: {
        cuisineId: names.indexOf(name) + 1,
        name: chineseOf(name),
        nameEn: englishOf(name),
        image: `icon/${picture}/${slug(name)}`,
      },
      adList: adsFor(restaurants.filter(isOf(name)), picture, locale),
    }
  })

export const labelEntries = (restaurants: NearbyRestaurant[], locale: string) =>
  meals
    .filter(({ meal }) => restaurants.some(isFor(meal)))
    .map(({ meal, name, nameEn, picture }): RestaurantLabel => ({
      labelName: name,
      labelNameEn: nameEn,
      cuisineImage: `icon/${picture}/${meal}`,
      adList: adsFor(restaurants.filter(isFor(meal)), picture, locale),
    }))

/** The cuisines that most people look for, and the way to all. */
export function cuisineIcons(restaurants: NearbyRestaurant[]) {
  // The name holds both languages, as in 'All 全部', and is split for the two fields.
  const icon = (name: string, nameVn: string, picture: FoodKind, filter: string): HomeCategoryIcon => ({
    status: 'A',
    isNew: name === newestCuisine ? 'Y' : 'N',
    image: `icon/${picture}/${slug(name)}`,
    name: chineseOf(name),
    nameEn: englishOf(name),
    nameVn,
    adLink: `/restaurant/pages/restaurant/all${filter}`,
    action: 'navigate',
  })
  // Without restaurants even the icon for all is left out.
  return restaurants.length ? [
    ...cuisinesOf(restaurants).slice(0, 9).map((name, i) => {
      // The filter is the position among the cuisines at hand, which matches the order of
      // `cuisineEntries` for the same restaurants. If only the third and fifth cuisines can be
      // had, their filters are 0 and 1, though their ids are 3 and 5.
      const [nameVn, picture] = cuisines[name]
      return icon(name, nameVn, picture, `?filter=${i}`)
    }),
    icon('All 全部', 'Tất cả', 'rice', ''),
  ] : []
}
