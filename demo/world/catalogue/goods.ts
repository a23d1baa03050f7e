/*
 * Turns a table of shops and their bestsellers into the records that the app reads. `mallOf` picks
 * the shops of a country, and `hotGoodsIn` draws the goods of those shops into one list. Records
 * are built anew on each call, with ids that follow from the order of the table.
 */
import type { HotGoods } from '@/home/services'
import type { GoodsKind } from '../pictures/goods.ts'
import { slug } from './menu.ts'
import { rounds } from './rounds.ts'

type GoodsRow = [name: string, price: number, picture: GoodsKind]

/** The shops of the mall, with what sells best in them. */
const shops: [name: string, countryCode: string, goods: GoodsRow[]][] = [
  [
    'Third Drawer 第三格抽屉',
    'SG',
    [
      ['Little rice cooker 迷你电饭煲', 39.9, 'cooker'],
      ['Hotpot with two halves 鸳鸯电火锅', 58, 'cooker'],
      ['Bamboo steamer 竹蒸笼', 16.8, 'steamer'],
    ],
  ],
  [
    'Chilli Post 辣酱邮局',
    'SG',
    [
      ['Crunchy chilli oil 香脆油辣子', 6.9, 'jar'],
      ['Hotpot base 牛油火锅底料', 8.5, 'bag'],
      ['Aged black vinegar 陈年香醋', 5.8, 'bottle'],
    ],
  ],
  [
    'Tea Ladder 茶梯',
    'SG',
    [
      ['Osmanthus oolong 桂花乌龙', 18.8, 'tin'],
      ['White peony tea 白牡丹', 24.8, 'tin'],
    ],
  ],
  [
    'Snack Satellite 零食卫星',
    'SG',
    [
      ['Salted egg fish skin 咸蛋鱼皮', 7.9, 'bag'],
      ['Haw rolls 山楂卷', 3.2, 'box'],
      ['Spicy tofu strips 香辣豆干', 4.5, 'bag'],
    ],
  ],
  [
    'Corner Granary 街角米仓',
    'MY',
    [
      ['Rice cooker for three 三人电饭煲', 129, 'cooker'],
      ['Sambal with anchovies 江鱼仔参峇', 15.9, 'jar'],
      ['Dark soy sauce 黑酱油', 9.9, 'bottle'],
    ],
  ],
  [
    'Hill Station Tea 山城茶行',
    'MY',
    [
      ['Highland black tea 高原红茶', 22.9, 'tin'],
      ['White coffee 白咖啡', 17.9, 'bag'],
      ['Pineapple tarts 黄梨酥', 28.8, 'box'],
    ],
  ],
]

/**
 * The id is 100,001 plus the shop's place in the whole table, not in its country: Corner Granary
 * is the first in Malaysia but the fifth row, so it has 100,005. `mallShops` repeats these ids, so
 * new rows belong at the end.
 */
export interface MallShop {
  shopId: number
  shopName: string
  imgBrand: string
  /** What sells best in it. */
  goods: HotGoods[]
}

/**
 * The second goods of shop 100,002 get 100,002 * 100 + 1 = 10,000,201. Ids stay different as long
 * as a shop has at most 100 goods here.
 */
const shopOf = ([shopName, , goods]: (typeof shops)[number], shopId: number): MallShop => ({
  shopId,
  shopName,
  imgBrand: `logo/${slug(shopName)}`,
  goods: goods.map(([goodsName, goodsPriceWithTax, picture], i): HotGoods => ({
    goodsId: shopId * 100 + i,
    shopId,
    shopName,
    goodsName,
    goodsPriceWithTax,
    goodsThumbs: `goods/${picture}/${slug(goodsName)}`,
  })),
})

/** The shops of a country's mall. */
export const mallOf = (countryCode: string) =>
  shops.flatMap((shop, i) => (shop[1] === countryCode ? shopOf(shop, 100_001 + i) : []))

/** What sells best in a country's mall. */
export const hotGoodsIn = (countryCode: string) => rounds(mallOf(countryCode).map(({ goods }) => goods)).flat()
