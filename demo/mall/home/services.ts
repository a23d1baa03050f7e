/*
 * Answers the requests of the mall's home: its categories with their banners, the cards of one
 * category page by page, and the film about buying together. The first two both read
 * `categoriesIn` for the country in the request's markers, so a category id handed out by one is
 * understood by the other as long as the country stays the same.
 */
import { Hono } from 'hono'
import type { getGroupBuyVideo, getMallCards, getMallCategories, MallCategory } from '@/mall/home/services'
import { answer, byNewService } from '../../server/answer.ts'
import type { Bilingual } from '../../server/language.ts'
import { pageOf } from '../../server/pageOf.ts'
import { fullAddress, markersOf, queryOf } from '../../server/request.ts'
import { isNewYearSeason } from '../../world/calendar.ts'
import { type ShelfBanner, waresOf } from '../../world/catalogue/mall/banners.ts'
import type { World } from '../../world/world.ts'
import { adOf } from '../banners.ts'
import { cardsOf } from './cards.ts'
import { categoriesIn } from './categories.ts'

/** The mall's home. */
export function homeServices(world: World) {
  /** The first banner of a shop. It leads there. */
  const bannerOf = (shopId: number): ShelfBanner => ({
    ...world.catalogue.byId(shopId)!.mall!.banners[0]!,
    adLink: `/child/pages/shop/shop?id=${shopId}`,
  })

  // A banner that is a number goes through `bannerOf`, which needs a shop of the catalogue with a
  // mall part: the id of anything else throws here. In the image path only the first dot becomes a
  // slash, so `jar.rose-jam` would become `goods/jar/rose-jam`.
  return new Hono()
    .get('/vavavuredirer/wxapi/shop/category/list', (c) =>
      answer<typeof getMallCategories>(
        c,
        categoriesIn(markersOf(c).countryCode).map(({ id, name, picture, banners = [] }): Bilingual<MallCategory> => ({
          categoryId: id,
          categoryName: name,
          categoryNameEn: name.en,
          image: `goods/${waresOf([picture]).replace('.', '/')}`,
          adList: banners.map((banner) => (typeof banner === 'number' ? bannerOf(banner) : banner)).map(adOf),
        })),
        { ...byNewService, success: true },
      ),
    )
    .get('/vavavuredirer/wxapi/shop/overall/list/v3', (c) => {
      const { countryCode } = markersOf(c)
      const { categoryId, pageNo, pageSize } = queryOf<typeof getMallCards>(c)
      const categories = categoriesIn(countryCode)
      // The first category has everything.
      const category = categoryId ? categories.find(({ id }) => id === Number(categoryId)) : categories[0]
      // An id that no category has, or a country without a mall, leads to an empty list and not to
      // an error.
      const cards = category ? cardsOf(world, category) : []
      // Set before the list is cut into pages, so the label goes to the first card of the whole
      // category and not to the first of each page.
      if (cards[0] && isNewYearSeason(countryCode, world.clock.now())) cards[0].categoryNameEn = 'happy new year'
      // `pageNo` 1 asks `pageOf` for page 0.
      return answer<typeof getMallCards>(c, { shopList: pageOf(cards, Number(pageNo) - 1, Number(pageSize)) })
    })
    .post('/divudodu/wxapi/common/ad/groupbuyshopvideo', (c) =>
      answer<typeof getGroupBuyVideo>(c, [
        {
          adId: 1,
          adName: 'Buying together',
          adLink: fullAddress(c, '/pictures/films/neighbours.mp4'),
          adImage: fullAddress(c, '/pictures/films/neighbours.svg'),
        },
      ]),
    )
}
