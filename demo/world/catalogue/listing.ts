import type { ListedRestaurant } from '@/app/shops'
import type { NearbyRestaurant } from './around.ts'
import type { Mark } from './restaurant.ts'

type Test = (restaurant: NearbyRestaurant) => boolean

export const isFor = (mark: Mark): Test => ({ marks }) => marks.includes(mark)

/** What lists are restricted to, by the fields of the question. */
const filters: Record<string, Test> = {
  in3Kilometre: ({ distance }) => distance <= 3000,
  category: isFor('new'),
  recommendRestaurant: isFor('mustTry'),
  sixYuanWholeIsland: ({ record }) =>
    Boolean(record.promotions?.some(({ promotion }) => promotion === 'sixYuanWholeIsland')),
  saasRestaurant: ({ record }) => record.businessMode === 'SAAS',
}

export const restricted = (restaurants: NearbyRestaurant[], asked: Record<string, string>) =>
  restaurants.filter((restaurant) =>
    Object.entries(filters).every(([field, fits]) => !asked[field] || asked[field] === 'N' || fits(restaurant)))

/** By which numbers lists are sorted, the lowest first. */
const ranks: Record<string, (restaurant: NearbyRestaurant) => number> = {
  nearestDistance: ({ distance }) => distance,
  highestSales: ({ record }) => -(record.monthSaleNumber ?? 0),
  lowestOrderStartAmount: ({ record }) => Number(record.minOrderAmount ?? 0),
}
const byRating: (typeof ranks)[string] = ({ record }) => -(record.rating ?? 0)

/** The best first, unless something else is asked for. Those that take no orders now come last. */
export function sorted(restaurants: NearbyRestaurant[], conditions: Record<string, boolean | undefined> = {}) {
  const [, rank = byRating] = Object.entries(ranks).find(([name]) => conditions[name]) ?? []
  return restaurants.toSorted((one, other) =>
    Number(other.isOpen) - Number(one.isOpen) || rank(one) - rank(other))
}

/** A restaurant as lists show it: with the dish that it is known for. */
export const listedOf = ({ record, menu, labels, distance }: NearbyRestaurant): ListedRestaurant => ({
  ...record,
  distance,
  imgBrandShow: menu[0]!.dishList[0]!.dishImgs,
  showLabelList: labels,
})
