/*
 * Answers what the home tab asks for: restaurant lists, popular dishes, goods, keywords, sections,
 * icons and pictures. Most handlers start from `around`, which works out anew for each request
 * which restaurants the phone's markers and the world's clock give, and then filter, sort and page
 * them. Likes are the one thing written here; they go to `world.likes`, from where later dish
 * lists read them. Replies made with `answer` are put into the reader's language, while `found`
 * sends its data as it stands.
 */
import { type Context, Hono } from 'hono'
import type { HomeSection, HotDish, HotKeywords } from '@/home/services'
import { ok } from '../../reply.ts'
import { markersOf, userOf } from '../../request.ts'
import { restaurantsAround } from '../../world/catalogue/around.ts'
import { hotGoodsIn } from '../../world/catalogue/goods.ts'
import { timeIn } from '../../world/catalogue/hours.ts'
import { inLocale, readerOf } from '../../world/catalogue/inLocale.ts'
import { isFor, listedOf, restricted, sorted } from '../../world/catalogue/listing.ts'
import { mealAt } from '../../world/catalogue/meals.ts'
import { PAGE, popularDishes } from '../../world/catalogue/popularDishes.ts'
import { sectionsIn, servicesIn } from '../../world/discovery.ts'
import type { World } from '../../world/world.ts'
import { cuisineEntries, cuisineIcons, labelEntries } from './categories.ts'
import { pictures } from './pictures.ts'

/**
 * The query goes before the header. With neither, the empty text counts as not Chinese where
 * `listed` picks a label picture.
 */
const localeOf = (c: Context) => c.req.query('locale') ?? c.req.header('locale') ?? ''

/**
 * Pages count from 0, and a missing number means the first. Number '2' with size 20 gives items 40
 * to 59. Past the end the result is an empty list, by which a client knows that it has everything.
 */
const page = <Item>(items: Item[], number: string | undefined, size: number) =>
  items.slice(Number(number ?? 0) * size, (Number(number ?? 0) + 1) * size)

/** What the home tab lists for the place of the phone that asks: all of it comes from the one catalogue. */
export function discovery(world: World) {
  const around = (c: Context) => restaurantsAround(world.catalogue.all, markersOf(c.req), world.clock.now())
  const answer = (c: Context, data: unknown) => c.json(ok(inLocale(data, localeOf(c))))
  /** The operator's newer services have a code of their own for success. */
  const found = (c: Context, data: unknown) => c.json({ ...ok(data), code: 2001 })

  /** A list of restaurants. Those for this time of day carry its label. */
  function listed(c: Context) {
    const { restaurantLabel, sortCondition = '{}', pageNum, pageSize = 20 } = c.req.query()
    // The meal depends on local time in the phone's country, not on that of the server.
    const { meal, name, nameEn } = mealAt(timeIn(markersOf(c.req).countryCode, world.clock.now()))
    const written = encodeURIComponent(localeOf(c) === 'zh-CN' ? name : nameEn)
    // Either the label's fields or `false`. Spreading `false` adds nothing, so other lists go out
    // without a label.
    const forNow = restaurantLabel === 'Y' && { labelName: name, labelImages: `label/${written}` }
    const restaurants = restricted(around(c), c.req.query()).filter((one) => !forNow || isFor(meal)(one))
    // Sorting comes before paging, or each page would be in order only within itself and
    // restaurants could repeat or go missing between pages.
    return page(sorted(restaurants, JSON.parse(sortCondition)), pageNum, Number(pageSize))
      .map((restaurant) => ({ ...listedOf(restaurant), ...forNow }))
  }

  /** A dish with what users think of it. */
  function withLikes(c: Context, dish: HotDish): HotDish {
    const likes = world.likes.of(dish.dishId)
    // Undefined when no user is found, and then `userFavoriteCount` is 0 while the score still
    // includes everybody's likes.
    const userId = userOf(c.req, world)?.info.userId
    return {
      ...dish,
      favoriteScore: (dish.favoriteScore ?? 0) + likes.size,
      userFavoriteCount: userId && likes.has(userId) ? 1 : 0,
    }
  }

  const shops = new Hono()
    .get('/restaurant/hot', (c) => answer(c, listed(c)))
    .get('/activity/restaurant/list/v3', (c) =>
      answer(c, { restaurantList: sorted(around(c).filter(isFor('freeDelivery'))).map(listedOf) }))
    .get('/dishs/hot', (c) => {
      // `lastOpenPage` describes the whole list, so it is the same whichever page is asked for. It
      // counts in pages of `PAGE` dishes, so the paging below must use that size too.
      const { dishes, lastOpenPage } = popularDishes(around(c))
      const dishList = page(dishes, c.req.query('pageNum'), PAGE).map((dish) => withLikes(c, dish))
      return answer(c, { dishList, inBusinessEndPageNo: lastOpenPage })
    })
    .get('/dishs/favoriteit', (c) => {
      const user = userOf(c.req, world)
      const { dishId, favoriteScore } = c.req.query()
      // The user comes from the request's session, not from a `userId` in the query. A score above
      // 0 sets the like and any other removes it. Without a user nothing changes, yet the reply is
      // still a success.
      if (user) world.likes.set(user.info.userId, Number(dishId), Number(favoriteScore) > 0)
      return c.json(ok(null))
    })
    .get('/shop/goods/hot', (c) => answer(c, hotGoodsIn(markersOf(c.req).countryCode)))
    .get('/analysis/dish/keywords/recommend', (c) => {
      // Only a stock of exactly 0 means sold out; a dish without `goodsStock` stays in.
      const inStock = popularDishes(around(c)).dishes.filter(({ goodsStock }) => goodsStock !== 0)
      const words = inStock.slice(0, 8).map(({ dishName }) => dishName).map(readerOf(localeOf(c)))
      return c.json(ok<HotKeywords>({ keywords: words.join(';'), desc: words[0] }))
    })

  return new Hono()
    .route('/images/', pictures)
    .route('/vavavuredirer/wxapi/', shops)
    .post('/zazoverevezur/homeSection/getList', (c) => {
      // With no restaurant around there are no sections, whatever the city has, so the home tab
      // shows no empty ones.
      const sections = around(c).length ? sectionsIn(markersOf(c.req).city) : []
      return found(c, sections.map((code): HomeSection => ({ code })))
    })
    .get('/zazoverevezur/firstPageCategory/getList', (c) => found(c, {
      levelOneCategoryList: cuisineIcons(around(c)),
      levelTwoCategoryList: servicesIn(markersOf(c.req).countryCode).map((icon) => (
        icon.adLink.endsWith('.html') ? { ...icon, adLink: new URL(icon.adLink, c.req.url).href } : icon
      )),
    }))
    .post('/vavavuredirer/api/restaurantCategory/getList', (c) => found(c, cuisineEntries(around(c), localeOf(c))))
    .post('/vavavuredirer/api/restaurantLabel/getList', (c) => found(c, labelEntries(around(c), localeOf(c))))
}
