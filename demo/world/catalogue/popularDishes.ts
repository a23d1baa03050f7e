import type { Text } from '../../server/language.ts'
import type { NearbyRestaurant } from './around.ts'
import { bySales, type CatalogueDish, dishesOn } from './menu.ts'
import { rounds } from './rounds.ts'

interface PopularDish extends CatalogueDish {
  restaurantName: Text
  restaurantNameEn: string
  dishBriefEn?: string
}

export const PAGE = 10

/** How many dishes of each restaurant are listed at most. */
const OF_EACH = 6

const bestOf = ({ record, menu }: NearbyRestaurant) =>
  // Further categories have drinks and side dishes.
  dishesOn(menu.slice(0, 2))
    .filter(({ isSeckillDish, mandatory }) => isSeckillDish !== 'Y' && mandatory !== 'Y')
    .sort(bySales)
    .slice(0, OF_EACH)
    .map((dish): PopularDish => ({
      ...dish,
      restaurantName: record.restaurantName,
      restaurantNameEn: record.restaurantNameEn,
      dishBriefEn: dish.dishBrief?.en,
    }))

/** First the best seller of every restaurant, then the second one, and so on. */
const inTurns = (restaurants: NearbyRestaurant[]) =>
  rounds(restaurants.map(bestOf)).flatMap((dishes) => dishes.sort(bySales))

/** Which choices a dish has, or that it is sold out. */
const kindOf = ({ goodsStock, detailList, items }: CatalogueDish) =>
  goodsStock === 0 ? 'sold out' : `${Boolean(detailList)} ${Boolean(items)}`

/** Puts a dish of every kind on the first page. */
function kindsFirst(dishes: PopularDish[]) {
  const firstOfKinds = new Map(dishes.toReversed().map((dish) => [kindOf(dish), dish])).values()
  const first = new Set([...firstOfKinds, ...dishes].slice(0, PAGE))
  return [...dishes.filter((dish) => first.has(dish)), ...dishes.filter((dish) => !first.has(dish))]
}

/** Popular dishes, those of open restaurants first. */
export function popularDishes(restaurants: NearbyRestaurant[]) {
  const open = kindsFirst(inTurns(restaurants.filter(({ isOpen }) => isOpen)))
  const later = inTurns(restaurants.filter(({ isOpen, record }) => !isOpen && record.canOrder === 'Y'))
  return { dishes: [...open, ...later], lastOpenPage: Math.max(0, Math.ceil(open.length / PAGE) - 1) }
}
