/*
 * Answers the app's calls about restaurants, menus, dishes, vouchers, reviews and favourites from
 * the shared `World`. Most handlers first look up the restaurant of the query, which refuses
 * unknown ids, then shape its catalogue data for this phone, user and moment. `answer` finally
 * picks the reader's language and wraps the result, and its type argument ties the data to what
 * the app's own function expects. Handlers build new objects instead of changing the catalogue's,
 * because later calls read the same records.
 */
import { type Context, Hono } from 'hono'
import type { getFavourites } from '@/me/favourites/services'
import type {
  getDish,
  getFavourite,
  getMenu,
  getRating,
  getRecommendedDishes,
  getReviews,
  getShopInfo,
  getSpecialOffers,
  getVouchers,
  saveFavourite,
} from '@/restaurant/services'
import { type Answer, answer, forUsersOf } from '../server/answer.ts'
import type { Bilingual } from '../server/language.ts'
import { only } from '../server/only.ts'
import { pageOf } from '../server/pageOf.ts'
import { insist } from '../server/refusal.ts'
import { fullAddress, markersOf, queryOf, userIdOf } from '../server/request.ts'
import { isNewYearSeason } from '../world/calendar.ts'
import { noSuchRestaurant } from '../world/catalogue/catalogue.ts'
import { mostOrdered } from '../world/catalogue/listing.ts'
import { bestSellers, type CatalogueDish, dishesOn, isForGroups, type MenuEntry } from '../world/catalogue/menu.ts'
import { type CatalogueRestaurant, everyDishOf, type RestaurantRecord } from '../world/catalogue/restaurant.ts'
import { metresBetween } from '../world/places.ts'
import type { World } from '../world/world.ts'
import { ratingOf, reviewsOf } from './reviews.ts'

const goneDish = { en: 'This dish is no longer here', zh: '该菜品已下架' }

/**
 * Both the record and the menu depend on this flag, so the app has to send it with each of the two
 * calls. Anything but 'Y', or no flag at all, means the usual menu.
 */
export const isForNewYear = (c: Context) => queryOf<typeof getMenu>(c).isNewYear === 'Y'

/**
 * A category without dishes for groups stays on the menu, and its empty list is answered as
 * `null`.
 */
const menuForGroups = (menu: MenuEntry[]) =>
  menu.map((entry) => ({ ...entry, dishList: entry.dishList.filter(isForGroups) }))

/** The best sellers that aren't sold out. */
const recommended = (dishes: CatalogueDish[]) =>
  bestSellers(
    dishes.filter(({ goodsStock, isSeckillDish }) => goodsStock !== 0 && isSeckillDish !== 'Y'),
    6,
  )

/** A restaurant's record, as it is now for this phone. */
export function recordFor(c: Context, { record, reach, ...where }: CatalogueRestaurant, now: number): RestaurantRecord {
  // Rounded before it is compared, and the limit itself is still within reach: with a reach of
  // 3000, a distance of 3000.4 counts as 3000 and gives 'N', while 3001 gives 'Y'.
  const distance = Math.round(metresBetween(where, markersOf(c)))
  // The record is spread first, so that the fields worked out for this call replace the stored
  // ones.
  return {
    ...record,
    distance,
    minOrderAmount: String(record.minOrderAmount),
    beyondDistance: distance > reach ? 'Y' : 'N',
    haveAnnualDinner: isNewYearSeason(record.countryCode, now) ? record.haveAnnualDinner : 'N',
    newYearDinnerDeliverySwitch: isForNewYear(c) ? 'Y' : record.newYearDinnerDeliverySwitch,
  }
}

function favouriteOf({ menu, record }: CatalogueRestaurant): Bilingual<Answer<typeof getFavourites>[number]> {
  const best = recommended(dishesOn(menu))
  // Without a dish to recommend, `reason` is undefined and disappears from the JSON, and
  // `dishList` becomes `null`.
  return {
    ...only(record, ['restaurantId', 'restaurantName', 'imgBrand', 'businessMode', 'supportTakeout']),
    reason: best[0] && mostOrdered(best[0]),
    dishList: best.map((dish) => ({ ...only(dish, ['dishId', 'dishName', 'dishPrice']), dishThumbs: dish.dishImgs })),
  }
}

/** Restaurants with their menus and reviews, and the favourites of users. */
export function services(world: World) {
  // Handlers wrapped in this run only for signed-in users. Visitors are refused before any of the
  // handler's code.
  const forUsers = forUsersOf(world)

  // Handlers can use the result without a check, as `insist` ends the call when there is no such
  // restaurant.
  function find(c: Context) {
    const restaurant = world.catalogue.byId(Number(queryOf<typeof getMenu>(c).restaurantId))
    insist(restaurant, noSuchRestaurant)
    return restaurant
  }

  return new Hono()
    .basePath('/vavavuredirer/wxapi')
    .get('/restaurant/vip/info/v2', (c) => answer<typeof getShopInfo>(c, recordFor(c, find(c), world.clock.now())))
    .get('/order/restaurant/dishs', (c) => {
      const { menu, newYearMenu } = find(c)
      const isForGroup = queryOf<typeof getMenu>(c).groupOrder === 'Y'
      // The New Year menu wins when both flags are 'Y', and it isn't filtered for groups.
      const shown = isForNewYear(c) ? newYearMenu : isForGroup ? menuForGroups(menu) : menu
      return answer<typeof getMenu>(
        c,
        shown.map(({ category, dishList }) => ({
          category: { categoryName: category.categoryName },
          dishList: dishList.map((dish) => world.likes.shownTo(userIdOf(c, world), dish)),
        })),
      )
    })
    .get('/shop/dish/detail', (c) => {
      const dishId = Number(queryOf<typeof getDish>(c).dishId)
      // The query's dish id is all that is used here, so every restaurant's dishes are searched
      // and the first match counts. Dish ids must therefore be unique across the whole catalogue.
      const dish = world.catalogue.all.flatMap(everyDishOf).find((dish) => dish.dishId === dishId)
      insist(dish, goneDish)
      const { imgTop } = world.catalogue.byId(dish.restaurantId)!.record
      return answer<typeof getDish>(c, {
        ...dish,
        dishOldPrice: dish.oldDishPrice,
        // Dishes of the deals programme have a page of their own, which shows more than the menu.
        ...(dish.isKelmoGoods === 'Y' && { goodsImgs: [dish.dishImgs, imgTop], goodsImageShows: [{ url: imgTop }] }),
      })
    })
    .get('/restaurant/vip/dishRecommended', (c) =>
      answer<typeof getRecommendedDishes>(c, recommended(dishesOn(find(c).menu))),
    )
    .get('/restaurant/vip/SeckillDish', (c) => {
      const offers = dishesOn(find(c).menu).filter(({ isSeckillDish }) => isSeckillDish === 'Y')
      return answer<typeof getSpecialOffers>(c, offers)
    })
    .get('/restaurant/vip/saleRed', (c) =>
      answer<typeof getVouchers>(c, { vouchers: find(c).vouchers, restaurantRed: [] }),
    )
    .get('/restaurant/comment/list/v2', (c) => {
      const restaurant = find(c)
      const { pageNo, pageSize } = queryOf<typeof getReviews>(c)
      const reviews = reviewsOf(restaurant, world.reviews.of(restaurant.record.restaurantId), world.clock.now())
      // The app counts pages from 1 and `pageOf` from 0. With 23 reviews and a size of 10, page
      // '3' becomes 2 and has 3 reviews. Page '4' is empty and goes out as `null`, still with a
      // total of 23.
      const page = pageOf(reviews, Number(pageNo) - 1, Number(pageSize)).map(({ avatarUrl, ...review }) => ({
        ...review,
        avatarUrl: avatarUrl && fullAddress(c, avatarUrl),
      }))
      return answer<typeof getReviews>(c, {
        commentList: page,
        total: reviews.length,
      })
    })
    .get('/restaurant/comment/rating', (c) => {
      const restaurant = find(c)
      return answer<typeof getRating>(c, ratingOf(restaurant, world.reviews.of(restaurant.record.restaurantId)))
    })
    .get(
      '/restaurant/isUserFavorite',
      forUsers((c, { info }) => {
        // This doesn't go through `find`, so an id outside the catalogue isn't refused here.
        const isFavourite = world.favourites
          .of(info.userId)
          .includes(Number(queryOf<typeof getFavourite>(c).restaurantId))
        return answer<typeof getFavourite>(c, { isFavorite: isFavourite ? 'Y' : 'N' })
      }),
    )
    .get(
      '/restaurant/favoriteit/v2',
      forUsers((c, { info }) => {
        const { isFavorite } = queryOf<typeof saveFavourite>(c)
        // `find` runs before anything is saved, so an unknown restaurant is refused and never
        // stored by this call. The list of favourites below relies on that, as it takes each id to
        // be in the catalogue. Any value but 'Y' removes the favourite.
        world.favourites.set(info.userId, find(c).record.restaurantId, isFavorite === 'Y')
        return answer<typeof saveFavourite>(c, null)
      }),
    )
    .get(
      '/analysis/restaurant/myfavorite',
      forUsers((c, { info }) =>
        answer<typeof getFavourites>(
          c,
          world.favourites.of(info.userId).map((id) => favouriteOf(world.catalogue.byId(id)!)),
        ),
      ),
    )
}
