/*
 * Serves three lists of campaign restaurants, all drawn from those around the request's markers.
 * The offer list picks by kind of deal and is cut into pages; the two dinner lists share
 * dinnersAround and come whole. Cards come from cardOf, and the routes then leave out fields their
 * answers don't carry.
 */
import { type Context, Hono } from 'hono'
import type { getDinnerShops, getOfferShops, getReunionShops } from '@/campaigns/lists/services'
import { answer } from '../../server/answer.ts'
import { pageOf } from '../../server/pageOf.ts'
import { markersOf, queryOf } from '../../server/request.ts'
import { isNewYearSeason } from '../../world/calendar.ts'
import { type NearbyRestaurant, restaurantsAround } from '../../world/catalogue/around.ts'
import { dishesOn } from '../../world/catalogue/menu.ts'
import type { World } from '../../world/world.ts'
import { cardOf } from './card.ts'

/**
 * Restaurants on a page of the offer list. pageNum is lowered by one before it goes to pageOf, so
 * page 1 is asked for as 0.
 */
const PAGE = 10

/** The restaurants of campaigns. */
export function campaignServices({ catalogue, clock }: World) {
  // Reads the clock with each request, so the lists follow the demo's time.
  const around = (c: Context) => restaurantsAround(catalogue.all, markersOf(c), clock.now())
  // One of the kinds is enough. It looks at the restaurant's deals before cardOf adds free
  // delivery, so the freeDelivery mark alone doesn't count.
  const withDeal = (shops: NearbyRestaurant[], ...kinds: string[]) =>
    shops.filter(({ deals }) => deals.some(([kind]) => kinds.includes(kind)))

  /** New Year dinners, while they can be ordered. */
  const dinnersAround = (c: Context) =>
    around(c)
      .filter(({ newYearMenu, record }) => newYearMenu?.length && isNewYearSeason(record.countryCode, clock.now()))
      .map((restaurant) => ({
        ...cardOf(restaurant, dishesOn(restaurant.newYearMenu!)),
        annualDinnerBusinessDateTimes: { desc: { en: '15 Jan – 10 Feb', zh: '自1月15日至2月10日' } },
      }))

  // The dinner routes answer with an empty list when no restaurant has both a New Year menu and a
  // country in season. The reunion route names its fields one by one, so a field added to cardOf
  // doesn't reach it by itself.
  return new Hono()
    .basePath('/vavavuredirer/wxapi')
    .get('/activity/restaurant/list', (c) =>
      answer<typeof getOfferShops>(c, {
        restaurantList: pageOf(
          withDeal(around(c), 'reachAmountDeductDeliveryFee', 'reachAmountDeduct'),
          Number(queryOf<typeof getOfferShops>(c).pageNum) - 1,
          PAGE,
        ).map((shop) => {
          // Taken out here just so that card is left without it.
          const { restaurantDesc, ...card } = cardOf(shop)
          return card
        }),
      }),
    )
    .get('/activity/restaurant/list/v2', (c) =>
      answer<typeof getDinnerShops>(
        c,
        dinnersAround(c).map(({ promotion, restaurantDesc, ...card }) => card),
      ),
    )
    .get('/restaurant/reunion/dish/list', (c) =>
      answer<typeof getReunionShops>(
        c,
        dinnersAround(c).map(({ restaurantId, restaurantName, imgBrand, promotion, dishList, ...more }) => ({
          restaurantId,
          restaurantName,
          imgBrand,
          annualDinnerBusinessDateTimes: more.annualDinnerBusinessDateTimes,
          promotion,
          dishList: dishList?.map(({ dishNameEn, ...dish }) => dish),
        })),
      ),
    )
}
