/*
 * Answers the hubs' request for restaurants with a promotion. The restaurants around the user's
 * position at the world's own time are restricted to the promotion type, sorted and cut to a page,
 * and restaurantWith then gives those on the page the shape that the app expects.
 */
import { Hono } from 'hono'
import type { getPromotionRestaurants, PromotionRestaurant } from '@/campaigns/hub/services'
import { answer } from '../server/answer.ts'
import type { Bilingual } from '../server/language.ts'
import { only } from '../server/only.ts'
import { pageOf } from '../server/pageOf.ts'
import { markersOf, queryOf } from '../server/request.ts'
import { type NearbyRestaurant, restaurantsAround } from '../world/catalogue/around.ts'
import { restricted, sorted } from '../world/catalogue/listing.ts'
import { bestSellers, dishesOn } from '../world/catalogue/menu.ts'
import type { World } from '../world/world.ts'

/**
 * Takes the promotion type first, so that the result can be passed straight to map. A deal is a
 * tuple with its kind first and its name fourth; only names of the requested kind become labels.
 */
const restaurantWith =
  (promotionType: string) =>
  ({ deals, distance, menu, record }: NearbyRestaurant): Bilingual<PromotionRestaurant> => ({
    ...only(record, ['restaurantId', 'restaurantName', 'imgBrand', 'rating', 'deliveryTime']),
    distance,
    activityLabel: deals.filter(([kind]) => kind === promotionType).map(([, , , name]) => name),
    dishs: bestSellers(dishesOn(menu), 6).map((dish) => ({
      ...only(dish, ['dishName', 'dishNameEn', 'dishImgs']),
      productId: dish.dishId,
      dishPriceWithTax: dish.dishPrice,
    })),
  })

/** Restaurants with a promotion, as the hubs list them. */
export const promotionServices = (world: World) =>
  new Hono().get('/zazoverevezur/wxapi/seckill/customer/list/activity/restaurant', (c) => {
    const { pageNum, pageSize, promotionType = '' } = queryOf<typeof getPromotionRestaurants>(c)
    // Restricting and sorting come before paging, so that page numbers count matching restaurants
    // only.
    const found = sorted(
      restricted(restaurantsAround(world.catalogue.all, markersOf(c), world.clock.now()), { promotionType }),
    )
    return answer<typeof getPromotionRestaurants>(
      c,
      pageOf(found, Number(pageNum), Number(pageSize)).map(restaurantWith(promotionType)),
      { success: true },
    )
  })
