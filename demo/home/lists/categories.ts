import type { Context } from 'hono'
import type { AdBanner } from '@/app/ads'
import type { CuisineEntry, HomeCategoryIcon, RestaurantLabel } from '@/home/services'
import { chineseOf, englishOf, textOf } from '../../server/language.ts'
import type { NearbyRestaurant } from '../../world/catalogue/around.ts'
import { cuisineNames, cuisines, newestCuisine } from '../../world/catalogue/cuisines.ts'
import { isFor, isOf } from '../../world/catalogue/listing.ts'
import { meals } from '../../world/catalogue/meals.ts'
import { slug } from '../../world/catalogue/menu.ts'
import { storefront } from '../../world/catalogue/restaurant.ts'
import type { FoodKind } from '../../world/pictures/dish.ts'
import { advertFor } from '../advertising/advertFor.ts'
import { iconOf } from './sections.ts'

/** The cuisines of these restaurants, in the order of the strip. */
export const cuisinesOf = (restaurants: NearbyRestaurant[]) =>
  cuisineNames.filter((name) => restaurants.some(isOf(name)))

/** Adverts for the best restaurants of a category. */
const adsFor = (c: Context, restaurants: NearbyRestaurant[], picture: FoodKind) =>
  restaurants
    .filter(isFor('mustTry'))
    .slice(0, 2)
    .map(({ record: { restaurantId, restaurantName }, labels: [label = ''] }) => ({
      picture,
      title: textOf(restaurantName),
      text: textOf(label),
      adLink: storefront(restaurantId),
    }))
    .map(advertFor(c, 'banner'))

export const cuisineEntries = (c: Context, restaurants: NearbyRestaurant[]) =>
  cuisinesOf(restaurants).map((name): { cuisine: CuisineEntry; adList: AdBanner[] } => {
    const [nameVn, picture] = cuisines[name]
    return {
      cuisine: {
        cuisineId: cuisineNames.indexOf(name) + 1,
        name: chineseOf(name),
        nameEn: englishOf(name),
        nameVn,
        image: `icon/${picture}/${slug(name)}`,
      },
      adList: adsFor(c, restaurants.filter(isOf(name)), picture),
    }
  })

export const labelEntries = (c: Context, restaurants: NearbyRestaurant[]) =>
  meals
    .filter(({ meal }) => restaurants.some(isFor(meal)))
    .map(({ meal, label, picture }): RestaurantLabel => ({
      labelName: label.zh,
      labelNameEn: label.en,
      cuisineImage: `icon/${picture}/${meal}`,
      adList: adsFor(c, restaurants.filter(isFor(meal)), picture),
    }))

/** Icons for the first cuisines, and one for all. */
export function cuisineIcons(restaurants: NearbyRestaurant[]): HomeCategoryIcon[] {
  if (!restaurants.length) return []
  const list = '/restaurant/pages/restaurant/all'
  return [
    ...cuisinesOf(restaurants)
      .slice(0, 9)
      .map((name, place): HomeCategoryIcon => {
        const [nameVn, picture] = cuisines[name]
        return {
          ...iconOf(`icon/${picture}/${slug(name)}`, name, nameVn, `${list}?filter=${place}`),
          isNew: name === newestCuisine ? 'Y' : 'N',
        }
      }),
    iconOf('icon/rice/all', 'All 全部', 'Tất cả', list),
  ]
}
