/*
 * Answers the home tab's requests from the state in world. The app first asks which sections its
 * city has, then calls the path of each section. Restaurant lists start from around, are filtered
 * and sorted, and only then cut to a page and shaped for the app. Likes set through favoriteit are
 * kept in world.likes and show up in the next page of hot dishes.
 */
import { type Context, Hono } from 'hono'
import type { ListedRestaurant } from '@/app/shops'
import type { getHotDishes, likeDish } from '@/home/dishes/services'
import type { getRankedCuisines, getRegulars, listReservable } from '@/home/ranking/services'
import type {
  getCategoryIcons,
  getCuisines,
  getFreeDelivery,
  getHotGoods,
  getKeywords,
  getLabels,
  getSections,
  HomeCategoryIcon,
  listRestaurants,
} from '@/home/services'
import { cardOf } from '../../campaigns/lists/card.ts'
import { answer, byNewService, forUsersOf } from '../../server/answer.ts'
import type { Bilingual } from '../../server/language.ts'
import { pageOf } from '../../server/pageOf.ts'
import { markersOf, queryOf, textFor, userIdOf } from '../../server/request.ts'
import { timeIn } from '../../world/calendar.ts'
import { type NearbyRestaurant, restaurantsAround } from '../../world/catalogue/around.ts'
import { isFor, listedOf, rankedOf, recommendedOf, restricted, sorted } from '../../world/catalogue/listing.ts'
import { mealAt } from '../../world/catalogue/meals.ts'
import { PAGE, popularDishes } from '../../world/catalogue/popularDishes.ts'
import type { World } from '../../world/world.ts'
import { linkFor } from '../advertising/advertFor.ts'
import { cuisineEntries, cuisineIcons, cuisinesOf, labelEntries } from './categories.ts'
import { hotGoodsIn } from './hotGoods.ts'
import { sectionsIn, servicesIn } from './sections.ts'

/** The home tab's lists. They depend on where the phone is. */
export function listServices(world: World) {
  // A function and not a stored list, because the phone's place, the clock and the catalogue can
  // all differ at the next request.
  const around = (c: Context) => restaurantsAround(world.catalogue.all, markersOf(c), world.clock.now())

  /** A list of restaurants. Lists for the time of day have a label that names it. */
  function listed(c: Context) {
    // Query values arrive as text, hence the Number calls below, and sortCondition is JSON text,
    // with '{}' for no wish.
    const query = queryOf<typeof listRestaurants>(c)
    const { recommendRestaurant, restaurantLabel, cuisines, sortCondition = '{}', pageNum = 0, pageSize = 20 } = query
    // Uses the time in the phone's country: at 17:30 in Singapore a phone in Vietnam gets the meal
    // for 16:30.
    const { meal, label } = mealAt(timeIn(markersOf(c).countryCode, world.clock.now()))
    // When the app names a label in cuisines, it wants that one whatever the time, so the present
    // meal neither filters nor labels the list.
    const isForNow = restaurantLabel === 'Y' && !cuisines
    const forNow: Partial<Bilingual<ListedRestaurant>> = isForNow
      ? { labelName: label.zh, labelImages: `label/${encodeURIComponent(textFor(c, label))}` }
      : {}
    const restaurants = restricted(around(c), query).filter((one) => !isForNow || isFor(meal)(one))
    // The page is cut after sorting, or each page would be sorted only within itself. Pages count
    // from 0 here.
    return pageOf(sorted(restaurants, JSON.parse(sortCondition)), Number(pageNum), Number(pageSize)).map(
      (restaurant) => ({ ...(recommendRestaurant || isForNow ? rankedOf : listedOf)(restaurant), ...forNow }),
    )
  }

  /** The restaurants where a user has ordered, the most frequent first. */
  function regularsOf(c: Context, userId: number) {
    // An order can include several restaurants, and each of them counts as a visit.
    const visits = world.orders.of(userId).flatMap(({ record }) => record.orderRestaurantList)
    const visitsTo = ({ record }: NearbyRestaurant) =>
      visits.filter(({ restaurantId }) => Number(restaurantId) === record.restaurantId).length
    // The number of visits serves as the filter, so a restaurant with 0 drops out. One the user
    // has ordered from but that is not around the phone is missing too.
    return around(c)
      .filter(visitsTo)
      .sort((one, other) => visitsTo(other) - visitsTo(one))
  }

  const forUsers = forUsersOf(world)
  const shops = new Hono()
    .get('/restaurant/hot', (c) => answer<typeof listRestaurants>(c, listed(c)))
    .get('/activity/restaurant/list/v3', (c) =>
      answer<typeof getFreeDelivery>(c, {
        restaurantList: sorted(around(c).filter(isFor('freeDelivery'))).map((restaurant) => {
          // promotion is taken out of the card so that it does not reach the answer. The other
          // card fields replace those of listedOf with the same name.
          const { promotion, ...card } = cardOf(restaurant)
          return { ...listedOf(restaurant), ...card }
        }),
      }),
    )
    .get('/activity/restaurant/reserve/list', (c) => {
      // This list counts its pages from 1, unlike the others, so page 1 becomes 0 for pageOf.
      const { pageNum, searchKey = '' } = queryOf<typeof listReservable>(c)
      const found = sorted(restricted(around(c), { searchKey, promotionType: 'canReserve' }))
      return answer<typeof listReservable>(c, {
        restaurantList: pageOf(found, Number(pageNum) - 1, 20).map(recommendedOf),
      })
    })
    .get(
      '/restaurant/common/category',
      forUsers((c, { info }) =>
        answer<typeof getRegulars>(c, {
          categoryId: 1,
          type: 'regulars',
          restaurantList: regularsOf(c, info.userId).map(recommendedOf),
        }),
      ),
    )
    .get('/recommend/category/list', (c) =>
      answer<typeof getRankedCuisines>(
        c,
        cuisinesOf(around(c).filter(isFor('mustTry'))).map(({ name }) => name),
        { success: true },
      ),
    )
    .get('/dishs/hot', (c) => {
      const { dishes, lastOpenPage } = popularDishes(around(c))
      // The first page if the app names none. The page size is fixed, and a size in the query has
      // no effect.
      const page = pageOf(dishes, Number(queryOf<typeof getHotDishes>(c).pageNum ?? 0), PAGE)
      return answer<typeof getHotDishes>(c, {
        dishList: page.map((dish) => world.likes.shownTo(userIdOf(c, world), dish)),
        inBusinessEndPageNo: lastOpenPage,
      })
    })
    .get('/dishs/favoriteit', (c) => {
      // Without a user nothing is stored, but the answer is the same.
      const userId = userIdOf(c, world)
      const { dishId, favoriteScore } = queryOf<typeof likeDish>(c)
      if (userId) world.likes.set(userId, Number(dishId), Number(favoriteScore) > 0)
      return answer<typeof likeDish>(c, null)
    })
    .get('/shop/goods/hot', (c) => answer<typeof getHotGoods>(c, hotGoodsIn(world, markersOf(c).countryCode)))
    .get('/analysis/dish/keywords/recommend', (c) => {
      // Only a stock of exactly 0 means sold out. A dish without a goodsStock stays in.
      const inStock = popularDishes(around(c)).dishes.filter(({ goodsStock }) => goodsStock !== 0)
      const words = inStock.slice(0, 8).map(({ dishName }) => textFor(c, dishName))
      // Of eight words all go into keywords, the first is also desc, and the second to the sixth
      // are hotSearchWords.
      return answer<typeof getKeywords>(c, {
        keywords: words.join(';'),
        desc: words[0],
        hotSearchWords: words.slice(1, 6),
      })
    })

  return new Hono()
    .route('/vavavuredirer/wxapi/', shops)
    .post('/zazoverevezur/homeSection/getList', (c) => {
      // sectionsIn has a default for unknown cities, so a place without restaurants must be caught
      // here, or the app would show empty sections.
      const sections = around(c).length ? sectionsIn(markersOf(c).city) : []
      return answer<typeof getSections>(
        c,
        sections.map((code) => ({ code })),
        byNewService,
      )
    })
    .get('/zazoverevezur/firstPageCategory/getList', (c) =>
      answer<typeof getCategoryIcons>(
        c,
        {
          levelOneCategoryList: cuisineIcons(around(c)),
          levelTwoCategoryList: servicesIn(markersOf(c).countryCode).map((icon): HomeCategoryIcon => ({
            ...icon,
            adLink: linkFor(c, icon.adLink),
          })),
        },
        byNewService,
      ),
    )
    .post('/vavavuredirer/api/restaurantCategory/getList', (c) =>
      answer<typeof getCuisines>(c, cuisineEntries(c, around(c)), byNewService),
    )
    .post('/vavavuredirer/api/restaurantLabel/getList', (c) =>
      answer<typeof getLabels>(c, labelEntries(c, around(c)), byNewService),
    )
}
