/*
 * Answers the mall's requests for a shop, its banners, its categories and its goods from the
 * world's catalogue. Most handlers first resolve the shop from the query and then turn catalogue
 * dishes into goods. Goods pass through sent last, which makes texts with two decimals of the
 * numbers whose names contain "Price", so 5.9 leaves as "5.90". The details of goods need no shop:
 * they are looked up in the menus of the whole mall.
 */
import { type Context, Hono } from 'hono'
import type { getGoods, getGoodsCategories, getGoodsOfCategory, getShopBanners, searchGoods } from '@/mall/services'
import type { getShopInfoMarket } from '@/restaurant/services'
import { findDishes } from '../restaurant/search/find.ts'
import { answer } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import { queryOf } from '../server/request.ts'
import type { World } from '../world/world.ts'
import { adOf } from './banners.ts'
import { goodsDetailFor } from './goodsDetail.ts'
import { categoryOf, goodsOf, mallShopOf } from './records.ts'

/** Goods in the form that these services use: their prices are texts. */
const sent = <Goods extends object>(goods: Goods) =>
  JSON.parse(JSON.stringify(goods), (name, value: unknown) =>
    name.includes('Price') && typeof value === 'number' ? value.toFixed(2) : value,
  ) as Goods

const noSuchShop = { en: 'This shop is no longer here', zh: '该店铺不存在' }
const noSuchGoods = { en: 'These goods are no longer here', zh: '该商品已下架' }

/** A shop of the mall, and its goods. */
export const services = ({ catalogue }: World) => {
  // A restaurant without mall data is refused like an unknown shop. The banners are lifted out of
  // mall, so that handlers can take them from the same object as the menu.
  function find(c: Context) {
    const shop = catalogue.byId(Number(queryOf<typeof getShopInfoMarket>(c).shopId))
    insist(shop?.mall, noSuchShop)
    return { ...shop, banners: shop.mall.banners }
  }

  return new Hono()
    .basePath('/vavavuredirer/wxapi/shop')
    .get('/info', (c) => answer<typeof getShopInfoMarket>(c, mallShopOf(find(c))))
    .get('/shop/ad', (c) => {
      // Banners with a category are left out here, as they come with that category in the list.
      const ofShop = find(c).banners.filter(({ category }) => !category)
      return answer<typeof getShopBanners>(c, ofShop.map(adOf))
    })
    .get('/goods/category/list', (c) => {
      const { banners, menu } = find(c)
      return answer<typeof getGoodsCategories>(
        c,
        menu.map((entry, i) => {
          const category = categoryOf(entry)
          // Banners name their category in English, so a category that is renamed must be renamed
          // in its banners too.
          const adList = banners.filter((banner) => banner.category === category.categoryNameEn).map(adOf)
          // Only index 0 gets content. For the others the spread of false adds nothing, so the key
          // is missing and the goods have to be asked for.
          return { ...category, adList, ...(!i && { content: { goodsList: sent(entry.dishList.map(goodsOf)) } }) }
        }),
      )
    })
    .get('/goods/category/content', (c) => {
      const { goodsCategoryId } = queryOf<typeof getGoodsOfCategory>(c)
      const entry = find(c).menu.find(({ category }) => category.categoryId === Number(goodsCategoryId))
      // An unknown category answers with an empty list, not with a refusal.
      return answer<typeof getGoodsOfCategory>(c, {
        content: { goodsList: sent(entry?.dishList.map(goodsOf) ?? []) },
      })
    })
    .get('/goods/filter', (c) => {
      const { dishList, dishListR } = findDishes(queryOf<typeof searchGoods>(c).keyword ?? '', find(c), false)
      return answer<typeof searchGoods>(c, sent([...dishList, ...dishListR].map(goodsOf)))
    })
    .get('/goods/detail', (c) => {
      const goodsId = Number(queryOf<typeof getGoods>(c).goodsId)
      // Finds the whole category and not just the dish, because goodsDetailFor is given all dishes
      // of that category.
      const shelf = catalogue.mall
        .flatMap(({ menu }) => menu)
        .find(({ dishList }) => dishList.some(({ dishId }) => dishId === goodsId))
      insist(shelf, noSuchGoods)
      return answer<typeof getGoods>(c, sent(goodsDetailFor(c, goodsId, shelf.dishList)))
    })
}
