import type { ListedRestaurant, Restaurant } from '@/app/shops'
import type { RankedRestaurant } from '@/home/services'
import { type Bilingual, bothOf, type Text } from '../../server/language.ts'
import { only } from '../../server/only.ts'
import type { NearbyRestaurant } from './around.ts'
import { type Cuisine, cuisines } from './cuisines.ts'
import type { Deal } from './deals.ts'
import { meals } from './meals.ts'
import { bestSellers, bySales, type CatalogueDish, dishesOn, slug } from './menu.ts'
import type { Mark } from './restaurant.ts'

type Test = (restaurant: NearbyRestaurant) => boolean

export const isFor =
  (mark: Mark): Test =>
  ({ marks }) =>
    marks.includes(mark)

export const isOf =
  (cuisine?: Cuisine): Test =>
  ({ record }) =>
    record.cuisines.some((name) => name === cuisine?.name)

const offers =
  (kind: Deal[0]): Test =>
  ({ deals }) =>
    deals.some((deal) => deal[0] === kind)
const deliversItself: Test = ({ record }) => record.businessMode === 'SAAS'

/** Promotion types that aren't deals. */
const promotions: Record<string, Test> = {
  all: () => true,
  SAAS: deliversItself,
  canReserve: ({ record }) => record.canReserve === 1,
  newRestaurant: isFor('new'),
}

/** The restaurants of a cuisine or of a label, by its name in either language. */
function isNamed(name: string): Test {
  const meal = meals.find(({ label }) => Object.values(label).includes(name))
  return meal ? isFor(meal.meal) : isOf(cuisines.find((cuisine) => Object.values(cuisine.name).includes(name)))
}

/** Matches restaurants with the text in their name, their cuisines or their dishes. */
const isFoundBy =
  (text: string): Test =>
  ({ record, menu }) =>
    [record.restaurantName, ...record.cuisines, ...dishesOn(menu).map(({ dishName }) => dishName)].some((name) =>
      bothOf(name).toLowerCase().includes(text.trim().toLowerCase()),
    )

/** How lists are restricted, by the fields of the query. */
const filters: Record<string, (value: string) => Test> = {
  in3Kilometre:
    () =>
    ({ distance }) =>
      distance <= 3000,
  category: () => isFor('new'),
  newRestaurant: () => isFor('new'),
  recommendRestaurant: () => isFor('mustTry'),
  sixYuanWholeIsland: () => offers('sixYuanWholeIsland'),
  saasRestaurant: () => deliversItself,
  cuisineId: (id) => isOf(cuisines.find((cuisine) => cuisine.id === Number(id))),
  cuisines: isNamed,
  searchKey: isFoundBy,
  promotionType: (type) => promotions[type] ?? offers(type as Deal[0]),
}

export function restricted(restaurants: NearbyRestaurant[], query: Record<string, string>) {
  const tests = Object.entries(filters).flatMap(([field, fits]) =>
    query[field] && query[field] !== 'N' ? [fits(query[field])] : [],
  )
  return restaurants.filter((restaurant) => tests.every((fits) => fits(restaurant)))
}

/** What lists are sorted by, the lowest number first. */
const ranks: Record<string, (restaurant: NearbyRestaurant) => number> = {
  nearestDistance: ({ distance }) => distance,
  highestSales: ({ record }) => -(record.monthSaleNumber ?? 0),
  lowestOrderStartAmount: ({ record }) => Number(record.minOrderAmount ?? 0),
}
const byRating: (typeof ranks)[string] = ({ record }) => -(record.rating ?? 0)

/** Sorted as requested, otherwise by rating, with the restaurants that take no orders now at the end. */
export function sorted(restaurants: NearbyRestaurant[], conditions: Record<string, boolean | undefined> = {}) {
  const [, rank] = Object.entries(ranks).find(([name]) => conditions[name]) ?? []
  return restaurants.toSorted((one, other) =>
    rank ? rank(one) - rank(other) : Number(other.isOpen) - Number(one.isOpen) || byRating(one) - byRating(other),
  )
}

/** A picture of the first dish, with the two bestsellers that look different. */
function feastOf({ record, menu }: NearbyRestaurant) {
  const dishes = dishesOn(menu)
  const kinds = [dishes[0]!, ...dishes.sort(bySales)].map(({ dishImgs }) => dishImgs.split('/')[1]!)
  const [first, second = first, third = second] = new Set(kinds)
  return `feast/${first}/${second}/${third}/${slug(record.restaurantNameEn)}`
}

/** The fields of a restaurant's record that lists have. */
const listedFields = [
  'restaurantId',
  'restaurantName',
  'restaurantNameEn',
  'restaurantDesc',
  'imgBrand',
  'businessMode',
  'supportTakeout',
  'inBusiness',
  'canOrder',
  'canReserve',
  'reserveDiscount',
  'businessTimes',
  'combineOrderAreaId',
  'isSeckillRes',
  'promotion',
  'promotions',
  'saasDeliveryFeeSubsidy',
  'memberPromotion',
  'manualPromotionDesc',
  'selfPickupLabel',
  'rating',
  'monthSaleNumber',
  'minOrderAmount',
  'deliveryTime',
  'deliveryTimeExpect',
] as const satisfies (keyof Restaurant)[]

/** A restaurant as lists show it, with a picture of its dishes. */
export const listedOf = (restaurant: NearbyRestaurant): Bilingual<ListedRestaurant> => ({
  ...only(restaurant.record, listedFields),
  // Some of the operator's services write numbers as texts.
  distance: String(restaurant.distance),
  minOrderAmount: String(restaurant.record.minOrderAmount),
  imgBrandShow: feastOf(restaurant),
  showLabelList: restaurant.labels,
})

export const mostOrdered = ({ dishName: { en, zh } }: Pick<CatalogueDish, 'dishName'>): Text => ({
  en: `Most ordered: ${en}`,
  zh: `最多人点：${zh}`,
})

const bestOf = ({ menu }: NearbyRestaurant) =>
  bestSellers(dishesOn(menu), 6).map((dish) => only(dish, ['dishId', 'dishName', 'dishPrice', 'dishImgs']))

/** A restaurant as lists show it, with its best sellers and the reason why it is there. */
export function rankedOf(restaurant: NearbyRestaurant): Bilingual<RankedRestaurant> {
  const dishs = bestOf(restaurant)
  return {
    ...listedOf(restaurant),
    distanceInKm: (restaurant.distance / 1000).toFixed(2),
    dishs,
    reason: mostOrdered(dishs[0]!),
  }
}

/** A restaurant in a list with a name of its own. */
export function recommendedOf(restaurant: NearbyRestaurant): Bilingual<RankedRestaurant> {
  const dishs = bestOf(restaurant)
  return {
    ...only(restaurant.record, [
      'restaurantId',
      'restaurantName',
      'restaurantNameEn',
      'imgBrand',
      'businessMode',
      'supportTakeout',
      'deliveryTime',
    ]),
    distance: restaurant.distance,
    dishs,
    reason: mostOrdered(dishs[0]!),
  }
}
