/*
 * Answers three GET routes with dishes that can be added to an order: a restaurant's add-on
 * activity, a few dishes of other open restaurants nearby, and everything that one restaurant
 * recommends. The last two send each dish through the same inner function, which adds the user's
 * likes and keeps the fields that the app needs. Restaurants, likes and the time come from the
 * shared world.
 */
import { type Context, Hono } from 'hono'
import type {
  getAddOnActivity,
  getAllRecommended,
  getRecommendations,
  RecommendedDish,
} from '@/checkout/extras/services'
import type { getGoodsActivity } from '@/mall/checkout/services'
import { offeredGoodsOf } from '../../mall/records.ts'
import { type Answer, answer } from '../../server/answer.ts'
import type { Bilingual } from '../../server/language.ts'
import { only } from '../../server/only.ts'
import { markersOf, queryOf, type Sent, userIdOf } from '../../server/request.ts'
import { restaurantsAround } from '../../world/catalogue/around.ts'
import { type CatalogueDish, dishesOn } from '../../world/catalogue/menu.ts'
import type { World } from '../../world/world.ts'

type OrderInfo = Sent<typeof getRecommendations>['orderInfo']
type Recommendation = Bilingual<Answer<typeof getRecommendations>[number]>

/** How many dishes of each restaurant are recommended. A further call asks for all of them. */
const SHOWN = 6

/** What the checkout has to know of a dish. */
const ofDish = [
  'categoryId',
  'dishId',
  'dishImgs',
  'dishName',
  'dishPrice',
  'dishThumbs',
  'oldDishPrice',
  'restaurantId',
] as const satisfies (keyof CatalogueDish)[]

/** What the checkout offers beside the order. */
export function extraServices(world: World) {
  function recommended(c: Context, dish: CatalogueDish): Bilingual<RecommendedDish> {
    const shown = world.likes.shownTo(userIdOf(c, world), dish)
    // The total is nine times the month's sales: 20 in the month gives 180, and a missing number
    // gives 0.
    return {
      ...only(shown, [...ofDish, 'dishBrief', 'favoriteScore', 'pictureLabel', 'type', 'userFavoriteCount']),
      totalSaleNumber: (shown.monthSaleNumber ?? 0) * 9,
    }
  }

  return new Hono()
    .get('/restaurant/active/activity', (c) => {
      const { restaurantId } = queryOf<typeof getAddOnActivity>(c)
      const { activity, mall } = world.catalogue.byId(Number(restaurantId)) ?? {}
      // An unknown restaurant and one without an activity both end here, since the empty object
      // leaves activity undefined.
      if (!activity) return answer<typeof getAddOnActivity>(c, null)
      const { category, deliveryFeeOff, dishList } = activity
      const named = {
        activityName: category.categoryName,
        deductType: deliveryFeeOff ? 'deliveryFee' : undefined,
      }
      // Mall goods have a shape of their own. Other dishes keep their sizes and options, which
      // readLine needs to price a line.
      return mall
        ? answer<typeof getGoodsActivity>(c, { ...named, dishList: dishList.map(offeredGoodsOf) })
        : answer<typeof getAddOnActivity>(c, {
            ...named,
            dishList: dishList.map((dish) => only(dish, [...ofDish, 'detailList', 'items'])),
          })
    })
    .get('/goods/recommend/list', (c) => {
      // The order arrives as JSON text within the query. Without it nothing counts as ordered, so
      // no restaurant is left out.
      const { orderInfo = '{}' } = queryOf<typeof getRecommendations>(c)
      const { restaurantList = [] } = JSON.parse(orderInfo) as Partial<OrderInfo>
      // The ids become numbers because includes compares strictly: the text "12" would not match
      // the record's 12.
      const ordered = restaurantList.map(({ restaurantId }) => Number(restaurantId))
      // Closed restaurants, those that recommend nothing and those already in the order drop out,
      // and the nearest comes first. The sort works on the array that filter made.
      const others = restaurantsAround(world.catalogue.all, markersOf(c), world.clock.now())
        .filter(
          ({ record, recommended, isOpen }) => isOpen && recommended.length && !ordered.includes(record.restaurantId),
        )
        .sort((one, other) => one.distance - other.distance)
      // Of nine recommended dishes the first six are sent, in the order in which dishesOn gives
      // them.
      return answer<typeof getRecommendations>(
        c,
        others.map((other): Recommendation => ({
          ...other.record,
          dishList: dishesOn(other.recommended)
            .slice(0, SHOWN)
            .map((dish) => recommended(c, dish)),
        })),
      )
    })
    .get('/goods/recommend/all', (c) => {
      const { restaurantId } = queryOf<typeof getAllRecommended>(c)
      // An unknown restaurant is treated like one without recommendations and ends as an empty
      // list.
      const categories = (world.catalogue.byId(Number(restaurantId))?.recommended ?? []).map(
        ({ category, dishList }) => ({ category, dishList: dishList.map((dish) => recommended(c, dish)) }),
      )
      // A single category needs no heading.
      const answered = categories.length > 1 ? categories : (categories[0]?.dishList ?? [])
      // The answer has two shapes: from two categories on a list of categories with their dishes,
      // otherwise a plain list of dishes.
      return answer<typeof getAllRecommended>(c, answered)
    })
}
