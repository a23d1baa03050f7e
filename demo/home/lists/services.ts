import { type Context, Hono } from 'hono'
import type { HomeSection, HotDish, HotKeywords } from '@/home/services'
import { inLanguage, textOf } from '../../server/language.ts'
import { ok } from '../../server/reply.ts'
import { languageOf, markersOf, textFor, userIdOf } from '../../server/request.ts'
import { restaurantsAround } from '../../world/catalogue/around.ts'
import { hotGoodsIn } from '../../world/catalogue/goods.ts'
import { timeIn } from '../../world/catalogue/hours.ts'
import { isFor, listedOf, restricted, sorted } from '../../world/catalogue/listing.ts'
import { mealAt } from '../../world/catalogue/meals.ts'
import { PAGE, popularDishes } from '../../world/catalogue/popularDishes.ts'
import { sectionsIn, servicesIn } from './sections.ts'
import type { World } from '../../world/world.ts'
import { linkFor } from '../advertising/advertFor.ts'
import { cuisineEntries, cuisineIcons, labelEntries } from './categories.ts'

/** The operator's newer services have a code of their own for success. */
const accepted = (data: unknown) => ({ ...ok(data), code: 2001 })

/** The page that is asked for. The first one is 0. */
function pageOf<Item>(items: Item[], c: Context, size: number) {
  const first = Number(c.req.query('pageNum') ?? 0) * size
  return items.slice(first, first + size)
}

/** What the home tab lists for the place of the phone that asks: all of it comes from the one catalogue. */
export function discovery(world: World) {
  const around = (c: Context) => restaurantsAround(world.catalogue.all, markersOf(c.req), world.clock.now())
  const answer = (c: Context, data: unknown) => c.json(ok(inLanguage(data, languageOf(c.req))))

  /** A list of restaurants. Those for this time of day carry its label. */
  function listed(c: Context) {
    const { restaurantLabel, sortCondition = '{}', pageSize = 20 } = c.req.query()
    const { meal, label } = mealAt(timeIn(markersOf(c.req).countryCode, world.clock.now()))
    const forNow = restaurantLabel === 'Y'
      && { labelName: label.zh, labelImages: `label/${encodeURIComponent(textFor(c.req, label))}` }
    const restaurants = restricted(around(c), c.req.query()).filter((one) => !forNow || isFor(meal)(one))
    return pageOf(sorted(restaurants, JSON.parse(sortCondition)), c, Number(pageSize))
      .map((restaurant) => ({ ...listedOf(restaurant), ...forNow }))
  }

  /** A dish with what users think of it. */
  function withLikes(c: Context, dish: HotDish): HotDish {
    const likes = world.likes.of(dish.dishId)
    return {
      ...dish,
      favoriteScore: (dish.favoriteScore ?? 0) + likes.size,
      userFavoriteCount: likes.has(userIdOf(c.req, world)) ? 1 : 0,
    }
  }

  const shops = new Hono()
    .get('/restaurant/hot', (c) => answer(c, listed(c)))
    .get('/activity/restaurant/list/v3', (c) =>
      answer(c, { restaurantList: sorted(around(c).filter(isFor('freeDelivery'))).map(listedOf) }))
    .get('/dishs/hot', (c) => {
      const { dishes, lastOpenPage } = popularDishes(around(c))
      const dishList = pageOf(dishes, c, PAGE).map((dish) => withLikes(c, dish))
      return answer(c, { dishList, inBusinessEndPageNo: lastOpenPage })
    })
    .get('/dishs/favoriteit', (c) => {
      const userId = userIdOf(c.req, world)
      const { dishId, favoriteScore } = c.req.query()
      if (userId) world.likes.set(userId, Number(dishId), Number(favoriteScore) > 0)
      return c.json(ok(null))
    })
    .get('/shop/goods/hot', (c) => answer(c, hotGoodsIn(markersOf(c.req).countryCode)))
    .get('/analysis/dish/keywords/recommend', (c) => {
      const inStock = popularDishes(around(c)).dishes.filter(({ goodsStock }) => goodsStock !== 0)
      const words = inStock.slice(0, 8).map(({ dishName }) => textFor(c.req, textOf(dishName)))
      return c.json(ok<HotKeywords>({ keywords: words.join(';'), desc: words[0] }))
    })

  return new Hono()
    .route('/vavavuredirer/wxapi/', shops)
    .post('/zazoverevezur/homeSection/getList', (c) => {
      const sections = around(c).length ? sectionsIn(markersOf(c.req).city) : []
      return c.json(accepted(sections.map((code): HomeSection => ({ code }))))
    })
    .get('/zazoverevezur/firstPageCategory/getList', (c) => c.json(accepted({
      levelOneCategoryList: cuisineIcons(around(c)),
      levelTwoCategoryList: servicesIn(markersOf(c.req).countryCode)
        .map((icon) => ({ ...icon, adLink: linkFor(c, icon.adLink) })),
    })))
    .post('/vavavuredirer/api/restaurantCategory/getList', (c) => c.json(accepted(cuisineEntries(c, around(c)))))
    .post('/vavavuredirer/api/restaurantLabel/getList', (c) => c.json(accepted(labelEntries(c, around(c)))))
}
