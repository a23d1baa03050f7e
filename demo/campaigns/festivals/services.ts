/*
 * Answers the requests of the festival pages: mid-autumn goods, rules, card templates, the saving
 * of a card, and presents for Mother's Day. The goods of mid-autumn are joined at each request:
 * the shelves give the order, names and boxes, while the catalogue gives ids, prices and stock.
 * Mother's Day goes the other way and filters the whole menu of the shop in the query. The
 * handlers keep no state between requests.
 */
import { Hono } from 'hono'
import type {
  FestivalCategory,
  getCardTemplates,
  getFestivalGoods,
  getFestivalRules,
  saveCard,
} from '@/campaigns/festival/services'
import type { getMothersDayGoods, MothersDayArea } from '@/campaigns/mothersDay/services'
import { goodsOf } from '../../mall/records.ts'
import { answer, byNewService, refusal } from '../../server/answer.ts'
import type { Bilingual } from '../../server/language.ts'
import { insist } from '../../server/refusal.ts'
import { fullAddress, queryOf, type Sent } from '../../server/request.ts'
import { type CatalogueDish, dishesOn } from '../../world/catalogue/menu.ts'
import type { World } from '../../world/world.ts'
import { cardScenes } from '../pictures/moon.ts'
import { festivalShelves } from './shelves.ts'

const rules = [
  { en: 'Mooncakes are baked every morning until the full moon.', zh: '月饼每天早晨现烤，直到月圆之夜。' },
  { en: 'Delivery costs S$6 to any place on the island.', zh: '全岛配送费S$6。' },
  {
    en: 'Parcels to China take about ten days. Order before the moon is half.',
    zh: '寄往国内约需十天，请在半月之前下单。',
  },
  { en: 'Boxes that were opened for a quick look are sold.', zh: '打开偷看过的礼盒，视为已购买。' },
]
/**
 * Suggestions only. The save service doesn't compare the content of a card with them, so customers
 * can write their own words.
 */
const wishes = [
  { en: 'May your moon be full and your plate never empty.', zh: '愿月常圆，碗常满。' },
  { en: 'Wherever you are, it is the same moon. Look up at eight.', zh: '千里共婵娟，八点一起抬头看。' },
  { en: 'I saved the half with the yolk for you.', zh: '有蛋黄的那一半，留给你了。' },
  { en: 'Come home soon. The tea is getting cold.', zh: '早点回家，茶要凉了。' },
]

/**
 * One message for each reason to refuse a card: a blank wish, a long one, or a picture that isn't
 * a card scene.
 */
const noSuchCard = { en: 'This card has no picture or no wish', zh: '贺卡缺少图案或祝福' }

/** The countries to which mothers get presents, and what the shop says about its flowers there. */
const mothersDayAreas = [
  ['SG', 'Singapore', { en: 'Ordered by noon, there by dinner', zh: '中午前下单，晚饭前送到' }],
  ['CN', 'China', { en: 'Please order three days ahead', zh: '请提前三天预订' }],
] as const

/** Mid-autumn with its greeting cards, and Mother's Day. */
export const festivalServices = ({ catalogue }: World) =>
  new Hono()
    .post('/zazoverevezur/api/platformActivity/products/getList', async (c) => {
      // This comes before the body is read. The refusal is spread first, so that `success` and
      // `data` stand as written here, whatever it contains.
      if (!c.req.header('accessToken')) return c.json({ ...refusal(''), success: false, data: 'Access Denied' })
      const { deliveryArea } = await c.req.json<Sent<typeof getFestivalGoods>>()
      // The area has to be a key of `festivalShelves`, such as "Malaysia". Any other value has no
      // shelves and fails here.
      const { categories, shop } = festivalShelves[deliveryArea]!
      const onSale = dishesOn(catalogue.byId(shop)!.menu)
      // The position of a category is its id: in Singapore, "Golden crust" is 0 and "Tea" is 3.
      // Moving a shelf changes the ids.
      return answer<typeof getFestivalGoods>(
        c,
        categories.map(({ name, goods }, categoryId): Bilingual<FestivalCategory> => ({
          categoryId,
          categoryName: name,
          productList: goods.map(([name, box]) => {
            // The English name has to match in full. If a dish is renamed in the catalogue but not
            // on the shelf, nothing is found and the whole request fails.
            const { dishId, dishImgs, dishName, dishPrice, oldDishPrice, goodsStock, monthSaleNumber } = onSale.find(
              ({ dishName }) => dishName.en === name,
            )!
            // A box such as "red/golden/golden" becomes "mid-autumn/box/red/golden/golden". Goods
            // without a box keep the picture of their dish.
            return {
              productId: dishId,
              shopId: shop,
              productName: dishName,
              productImgUrl: box ? `mid-autumn/box/${box}` : dishImgs,
              sellPrice: dishPrice,
              underlinedPrice: oldDishPrice,
              stock: goodsStock,
              sold: monthSaleNumber,
            }
          }),
        })),
        { success: true },
      )
    })
    .get('/zazoverevezur/api/platformActivity/rules', (c) =>
      answer<typeof getFestivalRules>(c, rules, { success: true }),
    )
    .get('/zazoverevezur/greeting/card/templates', (c) =>
      answer<typeof getCardTemplates>(
        c,
        {
          image: cardScenes.map((scene, i) => {
            // The end of this address has to fit the pattern in the save service. A scene with a
            // hyphen in its name could be shown, but not saved.
            const cardImage = fullAddress(c, `/images/mid-autumn/card/${scene}.png`)
            return { templateId: i + 1, cardImage, cardThumbnail: cardImage }
          }),
          word: wishes.map((wish) => ({ wordContent: wish })),
        },
        byNewService,
      ),
    )
    .post('/zazoverevezur/greeting/card/save', async (c) => {
      const { content, image } = await c.req.json<Sent<typeof saveCard>>()
      // Spaces alone don't count as a wish, but they do count towards the length: 100 characters
      // pass, 101 don't. The pattern is tied to the end of the address, so anything may precede
      // the path, but nothing may follow ".png".
      insist(content.trim() && content.length <= 100 && /\/mid-autumn\/card\/\w+\.png$/.test(image), noSuchCard)
      return answer<typeof saveCard>(c, null, byNewService)
    })
    .get('/vavavuredirer/wxapi/shop/goods/category/list4mother', (c) => {
      // Without a shop the menu is empty, and both areas are still answered, with empty category
      // lists.
      const menu = catalogue.byId(Number(queryOf<typeof getMothersDayGoods>(c).shopId))?.menu ?? []
      // Only the first delivery area of a dish counts, and a dish without one belongs to
      // Singapore. Categories left without goods are dropped. A stock of 0 gives "N", while a
      // missing stock gives "Y".
      return answer<typeof getMothersDayGoods>(
        c,
        mothersDayAreas.map(([area, country, flowerDesc]): Bilingual<MothersDayArea> => ({
          area,
          flowerDesc,
          categoryList: menu
            .map(({ category, dishList }) => ({
              categoryName: category.categoryName,
              content: {
                goodsList: dishList
                  .filter(
                    ({ deliveryArea, deliveryType }: CatalogueDish) =>
                      deliveryType === 'DELIVERY_TO_HOME' && (deliveryArea?.[0] ?? 'Singapore') === country,
                  )
                  .map((dish) => ({
                    ...goodsOf(dish),
                    isOnSale: dish.goodsStock === 0 ? ('N' as const) : ('Y' as const),
                  })),
              },
            }))
            .filter(({ content }) => content.goodsList.length),
        })),
      )
    })
