import type { HotDish } from '@/home/services'
import type { Dish } from '@/restaurant/services'
import type { NearbyRestaurant } from './around.ts'
import { englishOf } from './inLocale.ts'
import { rounds } from './rounds.ts'

export const PAGE = 10

/** So that no menu, however long, takes more than its share. */
const OF_EACH = 6
/** One restaurant alone has nobody to alternate with. */
const OF_ONE = 2

const sales = ({ monthSaleNumber = 0 }: Dish) => monthSaleNumber
const bySales = (one: Dish, other: Dish) => sales(other) - sales(one)

const bestOf = ({ record, menu }: NearbyRestaurant) =>
  menu
    // Further down are the drinks, and what goes with the rest.
    .slice(0, 2)
    .flatMap(({ dishList }) => dishList)
    .filter(({ isSeckillDish, mandatory }) => isSeckillDish !== 'Y' && mandatory !== 'Y')
    .sort(bySales)
    .map((dish): HotDish => ({
      ...dish,
      restaurantName: record.restaurantName,
      restaurantNameEn: record.restaurantNameEn,
      dishBriefEn: dish.dishBrief && englishOf(dish.dishBrief),
    }))

/** What sells best everywhere, then what comes second everywhere, and so on: no restaurant stands beside itself. */
function alternating(restaurants: NearbyRestaurant[]) {
  const most = restaurants.length > 1 ? OF_EACH : OF_ONE
  return rounds(restaurants.map((restaurant) => bestOf(restaurant).slice(0, most)))
    .flatMap((dishes) => dishes.sort(bySales))
}

const isSoldOut = ({ goodsStock }: Dish) => goodsStock === 0
const hasSizes = ({ detailList }: Dish) => Boolean(detailList)
const hasOptions = ({ items }: Dish) => Boolean(items)

/** Nothing to choose, options, sizes, and gone. */
const kinds = [
  (dish: Dish) => !isSoldOut(dish) && !hasSizes(dish) && !hasOptions(dish),
  (dish: Dish) => !isSoldOut(dish) && !hasSizes(dish) && hasOptions(dish),
  (dish: Dish) => !isSoldOut(dish) && hasSizes(dish) && !hasOptions(dish),
  isSoldOut,
]

/** Every kind of dish is met on the first page. */
function kindsFirst(dishes: HotDish[]) {
  const first = new Set([...kinds.flatMap((isOne) => dishes.find(isOne) ?? []), ...dishes].slice(0, PAGE))
  return [...dishes.filter((dish) => first.has(dish)), ...dishes.filter((dish) => !first.has(dish))]
}

/** What people order, from open restaurants first. */
export function popularDishes(restaurants: NearbyRestaurant[]) {
  const open = kindsFirst(alternating(restaurants.filter(({ isOpen }) => isOpen)))
  const later = alternating(restaurants.filter(({ isOpen, record }) => !isOpen && record.canOrder === 'Y'))
  return { dishes: [...open, ...later], lastOpenPage: Math.max(0, Math.ceil(open.length / PAGE) - 1) }
}
