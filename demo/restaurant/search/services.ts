/*
 * Answers searches in a city, in one restaurant and in the mall, and suggests words to search for.
 * A request's word is read and remembered in one step, then matched against the catalogue, and the
 * hits are shaped into the answer that the app expects. The three searches share that answer, so
 * restaurants and shops travel in the same form. The world holds the state: catalogue, clock,
 * sessions and past words.
 */
import { type Context, Hono } from 'hono'
import type {
  getSearchWords,
  RestaurantHit,
  searchMall,
  searchRestaurants,
  ShopHit,
} from '@/restaurant/search/services'
import { goodsOf } from '../../mall/records.ts'
import { answer } from '../../server/answer.ts'
import type { Bilingual } from '../../server/language.ts'
import { only } from '../../server/only.ts'
import { pageOf } from '../../server/pageOf.ts'
import { markersOf, queryOf, userIdOf } from '../../server/request.ts'
import { restaurantsAround } from '../../world/catalogue/around.ts'
import { bestSellers, dishesOn } from '../../world/catalogue/menu.ts'
import type { World } from '../../world/world.ts'
import { isForNewYear, recordFor } from '../services.ts'
import { findDishes, findIn, SHOWN } from './find.ts'
import { hotWords } from './words.ts'

const PAGE = 20

/**
 * Fills only one of the two lists: goods that match, or the shop's first goods where only its name
 * does.
 */
const hitOf = ({ record, goods, found }: ReturnType<typeof findIn>['shops'][number]): Bilingual<ShopHit> => ({
  shopId: record.restaurantId,
  shopName: record.restaurantName,
  imgBrand: record.imgBrand,
  goodsList: found.slice(0, SHOWN).map(goodsOf),
  goodsListR: found.length ? [] : goods.slice(0, SHOWN).map(goodsOf),
})

/** Searches for restaurants, dishes and goods, and suggests words. */
export function searchServices(world: World) {
  // A function, so that the clock is read at each request and not once at the start.
  const now = () => world.clock.now()
  const shopsIn = (countryCode: string) =>
    world.catalogue.mall.filter(({ record }) => record.countryCode === countryCode)

  // Reading the word also stores it, so call this once per request. Visitors and blank words leave
  // no trace. Without a restaurant, as in the city and the mall, the word is remembered with no
  // restaurant id.
  function wordOf(c: Context, restaurantId?: number) {
    const word = (queryOf<typeof searchMall>(c).keyword ?? '').trim()
    const userId = userIdOf(c, world)
    if (userId && word) world.searchWords.remember(word, userId, restaurantId)
    return word
  }

  const answerHits = (c: Context, restaurants: Bilingual<RestaurantHit>[], shopList: Bilingual<ShopHit>[] = []) =>
    answer<typeof searchRestaurants>(c, {
      findResult: restaurants.length || shopList.length ? 1 : 0,
      restaurants,
      shopList,
    })

  function inRestaurant(c: Context, restaurantId: number) {
    const restaurant = world.catalogue.byId(restaurantId)
    // Leaves before wordOf, so a search in an unknown restaurant is not remembered.
    if (!restaurant) return answerHits(c, [])
    const found = findDishes(wordOf(c, restaurantId), restaurant, isForNewYear(c))
    const isFound = found.dishList.length || found.dishListR.length
    // The found dishes are spread last, so they win over fields of the same name in the record.
    return answerHits(c, isFound ? [{ ...recordFor(c, restaurant, now()), ...found }] : [])
  }

  function inCity(c: Context) {
    const { countryCode } = markersOf(c)
    const page = Number(queryOf<typeof searchRestaurants>(c).pageNum ?? 0)
    const around = restaurantsAround(world.catalogue.all, markersOf(c), now())
    const { restaurants, shops } = findIn(around, shopsIn(countryCode), wordOf(c))
    // Pages are cut after ranking, so the order holds from one page to the next, and records are
    // built only for the restaurants on this page.
    const shown = pageOf(restaurants, page, PAGE).map(
      ({ restaurant, dishList, dishListR }): Bilingual<RestaurantHit> => {
        // The full record is narrowed to five fields. Distances are divided by 1000 and rounded to
        // one decimal, so 1234 becomes 1.2.
        const record = recordFor(c, restaurant, now())
        return {
          ...only(record, ['restaurantId', 'restaurantName', 'imgBrand', 'haveAnnualDinner', 'deliveryTime']),
          distanceInKm: Number((restaurant.distance / 1000).toFixed(1)),
          dishList,
          dishListR,
        }
      },
    )
    // Shops come with page 0 only; otherwise they would be repeated on each further page.
    return answerHits(c, shown, page ? [] : shops.map(hitOf))
  }

  return new Hono()
    .basePath('/vavavuredirer/wxapi/analysis')
    .get('/restaurant/filter/v2', (c) => {
      const { restaurantId } = queryOf<typeof searchRestaurants>(c)
      return restaurantId ? inRestaurant(c, Number(restaurantId)) : inCity(c)
    })
    .get('/shop/filter', (c) =>
      answerHits(c, [], findIn([], shopsIn(markersOf(c).countryCode), wordOf(c)).shops.map(hitOf)),
    )
    .get('/dish/keywords/hot', (c) => {
      // A missing id becomes 0. Where no restaurant has the id, the general hot words stand in for
      // its eight best sellers.
      const restaurantId = Number(queryOf<typeof getSearchWords>(c).restaurantId ?? 0)
      const restaurant = world.catalogue.byId(restaurantId)
      const dishes = restaurant && bestSellers(dishesOn(restaurant.menu), 8)
      return answer<typeof getSearchWords>(c, {
        hotSearchWords: dishes?.map(({ dishName }) => dishName) ?? hotWords,
        historySearchWords: world.searchWords.of(userIdOf(c, world), restaurantId),
      })
    })
}
