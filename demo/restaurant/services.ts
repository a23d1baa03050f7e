import { type Context, Hono } from 'hono'
import type { Dish, RestaurantRating } from '@/restaurant/services'
import { inLanguage } from '../server/language.ts'
import { ok } from '../server/reply.ts'
import { fullAddress, languageOf, markersOf, refuse } from '../server/request.ts'
import { bySales } from '../world/catalogue/popularDishes.ts'
import type { CatalogueRestaurant } from '../world/catalogue/restaurant.ts'
import { reviewsOf } from './reviews.ts'
import { metresBetween } from '../world/places.ts'
import type { World } from '../world/world.ts'

const unknown = { en: 'This restaurant is no longer here', zh: '该商家不存在' }

const dishesOf = ({ menu }: CatalogueRestaurant) => menu.flatMap(({ dishList }) => dishList)

/** What sells best and isn't sold out. */
const recommended = (dishes: Dish[]) =>
  dishes
    .filter(({ goodsStock, isSeckillDish }) => goodsStock !== 0 && isSeckillDish !== 'Y')
    .sort(bySales)
    .slice(0, 6)

/** How a storefront's restaurant is for the phone that asks. */
function recordFor(restaurant: CatalogueRestaurant, c: Context) {
  const distance = Math.round(metresBetween(restaurant, markersOf(c.req)))
  const beyondDistance = distance > restaurant.reach ? 'Y' : 'N'
  const forNewYear = c.req.query('isNewYear') === 'Y' && { newYearDinnerDeliverySwitch: 'Y' }
  return { ...restaurant.record, distance, beyondDistance, ...forNewYear }
}

function ratingOf({ record: { rating = 0 }, reviewCount }: CatalogueRestaurant): RestaurantRating {
  if (!reviewCount) return { rating: 0, tasteScore: 0, packagingScore: 0 }
  return { rating, tasteScore: Math.min(5, rating + 0.1).toFixed(1), packagingScore: (rating - 0.2).toFixed(1) }
}

/** What a restaurant's page shows. */
export function restaurants(world: World) {
  /** Answers about the restaurant that is asked for, in the language that is asked for. */
  const about = (answer: (restaurant: CatalogueRestaurant, c: Context) => unknown) => (c: Context) => {
    const restaurant = world.catalogue.byId(Number(c.req.query('restaurantId')))
    if (!restaurant) return refuse(c, unknown)
    return c.json(ok(inLanguage(answer(restaurant, c), languageOf(c.req))))
  }

  return new Hono()
    .get('/restaurant/vip/info/v2', about(recordFor))
    .get('/order/restaurant/dishs', about(({ menu, newYearMenu }, c) =>
      (c.req.query('isNewYear') === 'Y' ? newYearMenu : menu)))
    .get('/restaurant/vip/dishRecommended', about((restaurant) => recommended(dishesOf(restaurant))))
    .get('/restaurant/vip/SeckillDish', about((restaurant) =>
      dishesOf(restaurant).filter(({ isSeckillDish }) => isSeckillDish === 'Y')))
    .get('/restaurant/vip/saleRed', about(({ vouchers }) => ({ vouchers, restaurantRed: [] })))
    .get('/restaurant/comment/list/v2', about((restaurant, c) => {
      const { pageNo, pageSize } = c.req.query()
      const commentList = reviewsOf(restaurant, Number(pageNo), Number(pageSize), world.clock.now())
        .map((review) => ({ ...review, avatarUrl: fullAddress(c.req, review.avatarUrl) }))
      return { commentList, total: restaurant.reviewCount }
    }))
    .get('/restaurant/comment/rating', about(ratingOf))
}
