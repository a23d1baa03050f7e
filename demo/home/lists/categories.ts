/*
 * Groups the restaurants around the phone by cuisine and by meal for the home tab. cuisinesOf
 * fixes which cuisines appear and in what order, and both the strip and the icons are built from
 * it, so that a place in one is the same place in the other. A cuisine or meal without a
 * restaurant is left out.
 */
import type { Context } from 'hono'
import type { AdBanner } from '@/app/ads'
import type { CuisineEntry, HomeCategoryIcon, RestaurantLabel } from '@/home/services'
import type { Bilingual } from '../../server/language.ts'
import type { NearbyRestaurant } from '../../world/catalogue/around.ts'
import { cuisines, newestCuisine } from '../../world/catalogue/cuisines.ts'
import { isFor, isOf } from '../../world/catalogue/listing.ts'
import { meals } from '../../world/catalogue/meals.ts'
import { slug } from '../../world/catalogue/menu.ts'
import { storefront } from '../../world/catalogue/restaurant.ts'
import type { FoodKind } from '../../world/pictures/dish.ts'
import { advertFor } from '../advertising/advertFor.ts'
import { iconOf } from './sections.ts'

/** The cuisines of these restaurants, in the order of the strip. */
export const cuisinesOf = (restaurants: NearbyRestaurant[]) =>
  cuisines.filter((cuisine) => restaurants.some(isOf(cuisine)))

/** Adverts for the best restaurants of a category. */
const adsFor = (c: Context, restaurants: NearbyRestaurant[], picture: FoodKind) =>
  restaurants
    .filter(isFor('mustTry'))
    .slice(0, 2)
    .map(({ record: { restaurantId, restaurantName }, labels: [label] }) => ({
      picture,
      title: restaurantName,
      text: label,
      adLink: storefront(restaurantId),
    }))
    .map(advertFor(c, 'banner'))

/**
 * Builds the strip that the icons point into, so it must keep the order and length of cuisinesOf.
 * A cuisine without a mustTry restaurant stays in the strip with an empty adList.
 */
export const cuisineEntries = (c: Context, restaurants: NearbyRestaurant[]) =>
  cuisinesOf(restaurants).map((cuisine): { cuisine: CuisineEntry; adList: Bilingual<AdBanner>[] } => {
    const { id, name, picture } = cuisine
    return {
      cuisine: {
        cuisineId: id,
        name: name.zh,
        nameEn: name.en,
        nameVn: name.vn,
        image: `icon/${picture}/${slug(name.en)}`,
      },
      adList: adsFor(c, restaurants.filter(isOf(cuisine)), picture),
    }
  })

/**
 * One entry for each meal that a restaurant here fits, in the order of meals, with adverts from
 * those restaurants only.
 */
export const labelEntries = (c: Context, restaurants: NearbyRestaurant[]) =>
  meals
    .filter(({ meal }) => restaurants.some(isFor(meal)))
    .map(({ meal, label, picture }): Bilingual<RestaurantLabel> => ({
      labelName: label.zh,
      labelNameEn: label.en,
      cuisineImage: `icon/${picture}/${meal}`,
      adList: adsFor(c, restaurants.filter(isFor(meal)), picture),
    }))

/** Icons for the first cuisines, and one for all. */
export function cuisineIcons(restaurants: NearbyRestaurant[]): HomeCategoryIcon[] {
  // Without this, a place with no restaurants would still get the icon for all.
  if (!restaurants.length) return []
  const list = '/restaurant/pages/restaurant/all'
  // The place is counted in the whole list from cuisinesOf, and slice only cuts its end, so
  // filter=3 is the fourth cuisine of the strip. Filtering between the two steps would shift the
  // links. There are ten icons at most.
  return [
    ...cuisinesOf(restaurants)
      .slice(0, 9)
      .map((cuisine, place): HomeCategoryIcon => ({
        ...iconOf(`icon/${cuisine.picture}/${slug(cuisine.name.en)}`, cuisine.name, `${list}?filter=${place}`),
        isNew: cuisine === newestCuisine ? 'Y' : 'N',
      })),
    iconOf('icon/rice/all', { en: 'All', zh: '全部', vn: 'Tất cả' }, list),
  ]
}
