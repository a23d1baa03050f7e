import type { HotDish } from '@/home/dishes/services'
import type { Dish } from '@/restaurant/services'
import { englishOf } from '../../server/language.ts'
import type { NearbyRestaurant } from './around.ts'
import { bySales, dishesOn } from './menu.ts'
import { rounds } from './rounds.ts'

export const PAGE = 10

/** So that no menu, however long, takes more than its share. */
const OF_EACH = 6

const bestOf = ({ record, menu }: NearbyRestaurant) =>
  // Further down are the drinks, and what goes with the rest.
  dishesOn(menu.slice(0, 2))
    .filter(({ isSeckillDish, mandatory }) => isSeckillDish !== 'Y' && mandatory !== 'Y')
    .sort(bySales)
    .slice(0, OF_EACH)
    .map((dish): HotDish => ({
      ...dish,
      restaurantName: record.restaurantName,
      restaurantNameEn: record.restaurantNameEn,
      dishBriefEn: dish.dishBrief && englishOf(dish.dishBrief),
    }))

/** What sells best everywhere, then what comes second everywhere, and so on: restaurants take turns. */
const inTurns = (restaurants: NearbyRestaurant[]) =>
  rounds(restaurants.map(bestOf)).flatMap((dishes) => dishes.sort(bySales))

/** What there is to choose of a dish, if it can be had. */
const kindOf = ({ goodsStock, detailList, items }: Dish) =>
  goodsStock === 0 ? 'sold out' : `${Boolean(detailList)} ${Boolean(items)}`

/** Every kind of dish is met on the first page. */
function kindsFirst(dishes: HotDish[]) {
  const firstOfKinds = new Map(dishes.toReversed().map((dish) => [kindOf(dish), dish])).values()
  const first = new Set([...firstOfKinds, ...dishes].slice(0, PAGE))
  return [...dishes.filter((dish) => first.has(dish)), ...dishes.filter((dish) => !first.has(dish))]
}

/** What people order, from open restaurants first. */
export function popularDishes(restaurants: NearbyRestaurant[]) {
  const open = kindsFirst(inTurns(restaurants.filter(({ isOpen }) => isOpen)))
  const later = inTurns(restaurants.filter(({ isOpen, record }) => !isOpen && record.canOrder === 'Y'))
  return { dishes: [...open, ...later], lastOpenPage: Math.max(0, Math.ceil(open.length / PAGE) - 1) }
}
