import type { NearbyRestaurant } from '../../world/catalogue/around.ts'
import { bySales, dishesOn } from '../../world/catalogue/menu.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import { matchAmong, type Match } from './match.ts'

/** How many dishes of a restaurant, or goods of a shop, are shown in a city's results. */
export const SHOWN = 10

const dishesOf = ({ menu, newYearMenu }: CatalogueRestaurant, isForNewYear = false) =>
  dishesOn(isForNewYear ? newYearMenu : menu)

const namesOfRestaurant = (restaurant: CatalogueRestaurant, isForNewYear?: boolean) => [
  restaurant.record.restaurantName,
  ...dishesOf(restaurant, isForNewYear).map(({ dishName }) => dishName),
]

/** The dishes that match, or the best sellers where only the restaurant's name matches. */
function dishesFor(match: Match, restaurant: CatalogueRestaurant, isForNewYear?: boolean) {
  const dishes = dishesOf(restaurant, isForNewYear).sort(bySales)
  const dishList = dishes.filter(({ dishName }) => match(dishName))
  const isMeant = !dishList.length && match(restaurant.record.restaurantName)
  return { dishList, dishListR: isMeant ? dishes.slice(0, SHOWN) : [] }
}

export const findDishes = (keyword: string, restaurant: CatalogueRestaurant, isForNewYear: boolean) =>
  dishesFor(matchAmong(namesOfRestaurant(restaurant, isForNewYear), keyword), restaurant, isForNewYear)

/** First the restaurants whose name matches, then those whose cuisine does, then those with such a dish. */
function restaurantsFor(match: Match, restaurants: NearbyRestaurant[]) {
  return restaurants
    .map((restaurant) => {
      const { dishList, dishListR } = dishesFor(match, restaurant)
      const { restaurantName, cuisines } = restaurant.record
      const rank = [match(restaurantName), cuisines.some(match), dishList.length > 0].indexOf(true)
      return { restaurant, rank, dishList: dishList.slice(0, SHOWN), dishListR }
    })
    .filter(({ rank }) => rank >= 0)
    .sort(
      (one, other) =>
        one.rank - other.rank
        || Number(other.restaurant.isOpen) - Number(one.restaurant.isOpen)
        || other.dishList.length - one.dishList.length,
    )
}

/** The mall's shops whose name or goods match. */
const shopsFor = (match: Match, shops: CatalogueRestaurant[]) =>
  shops
    .map(({ menu, record }) => {
      const goods = dishesOn(menu)
      return { record, goods, found: goods.filter(({ dishName }) => match(dishName)) }
    })
    .filter(({ found, record }) => found.length || match(record.restaurantName))

export function findIn(restaurants: NearbyRestaurant[], shops: CatalogueRestaurant[], keyword: string) {
  const names = [
    ...[...restaurants, ...shops].flatMap((one) => namesOfRestaurant(one)),
    ...restaurants.flatMap(({ record }) => record.cuisines),
  ]
  const match = matchAmong(names, keyword)
  return { restaurants: restaurantsFor(match, restaurants), shops: shopsFor(match, shops) }
}
