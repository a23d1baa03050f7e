/*
 * Builds the cards of the mall's home page from the entries of a category. An entry stands for a
 * live room or for a shop, and both kinds of card start from the same shop fields. Rooms add their
 * session and cover, shops a few goods to look at.
 */
import type { GoodsPreview, MallCard } from '@/mall/home/services'
import type { Bilingual } from '../../server/language.ts'
import { mallShops } from '../../world/catalogue/known.ts'
import { waresOf } from '../../world/catalogue/mall/banners.ts'
import type { CatalogueDish } from '../../world/catalogue/menu.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import { rounds } from '../../world/catalogue/rounds.ts'
import type { World } from '../../world/world.ts'
import type { categoriesIn } from './categories.ts'
import { rooms, sessionOf } from './rooms.ts'

type Category = ReturnType<typeof categoriesIn>[number]

/** How many goods a card comes with. */
const PREVIEWED = 6

const previewOf = ({ dishImgs, dishName, dishPrice }: CatalogueDish): Bilingual<GoodsPreview> => ({
  goodsThumbs: dishImgs,
  goodsPrice: dishPrice,
  goodsName: dishName,
})

/** Some goods for a card: from all categories in turn, or from one. Long categories have many alike, so some are skipped. */
function previewsOf({ menu }: CatalogueRestaurant, category?: string) {
  // Without a category nothing matches, and a name that the menu lacks has the same effect: the
  // goods then come from all categories.
  const only = menu.find((entry) => category && entry.category.categoryName.en === category)
  // Of 96 dishes, those at 0, 16, 32 and so on up to 80 remain, which makes six. Sold-out goods
  // are dropped afterwards but before the final cut, so others can take their place. Only a stock
  // of exactly 0 counts as sold out.
  const dishes = only
    ? only.dishList.filter((_, i, { length }) => length < 50 || i % 16 === 0)
    : rounds(menu.map(({ dishList }) => dishList.slice(0, PREVIEWED))).flat()
  return dishes
    .filter(({ goodsStock }) => goodsStock !== 0)
    .slice(0, PREVIEWED)
    .map(previewOf)
}

/**
 * The id goes under shopId for shops of the mall and under restaurantId for others, so a card
 * carries just one of them.
 */
function shopOf({ record, mall }: CatalogueRestaurant): Bilingual<MallCard> {
  const { imgBrand, memberPromotion, restaurantDesc, restaurantId, restaurantName, seckillMinOrderAmount } = record
  return {
    ...(mall ? { shopId: restaurantId } : { restaurantId }),
    shopName: restaurantName,
    shopNameEn: restaurantName,
    shopDesc: restaurantDesc,
    shopDescEn: restaurantDesc.en,
    imgBrand,
    seckillMinOrderAmount,
    memberPromotion,
  }
}

/** The card of a shop with some of its goods. */
export const shopCardOf = (shop: CatalogueRestaurant): Bilingual<MallCard> => ({
  ...shopOf(shop),
  goodsList: previewsOf(shop),
})

/** The cards of a category, in their order. */
export function cardsOf({ catalogue, clock, begunAt }: World, { entries }: Category): Bilingual<MallCard>[] {
  // A string names a room, a number is the id of a shop, and a pair adds the English name of the
  // category to show. The ids must be in the catalogue, as shopOf fails without a shop.
  return entries.map((entry) => {
    if (typeof entry === 'string') {
      const { host, shopId, title, wares } = rooms[entry]
      const shop = catalogue.byId(shopId)!
      return {
        ...shopOf(shop),
        ...sessionOf(entry, shop.record.countryCode, begunAt, clock.now()),
        roomCover: `room/${encodeURIComponent(host)}/${waresOf(wares)}`,
        roomTitle: title,
      }
    }
    // A bare number becomes a list of one, which leaves category undefined, so previewsOf takes
    // goods from the whole menu.
    const [id, category] = typeof entry === 'number' ? [entry] : entry
    const shop = catalogue.byId(id)!
    return {
      ...shopOf(shop),
      goodsList: previewsOf(shop, category),
      ...(id === mallShops.chilliPost && { groupInfo: {} }),
    }
  })
}
