import type { HotGoods } from '@/home/services'
import { slug } from './menu.ts'
import { rounds } from './rounds.ts'

/** What a picture of goods shows. */
export type GoodsKind = 'cooker' | 'steamer' | 'tin' | 'jar' | 'bottle' | 'bag' | 'box'

type GoodsRow = [name: string, price: number, picture: GoodsKind]

interface ShopRow {
  shopId: number
  shopName: string
  countryCode: string
  goods: GoodsRow[]
}

/** The shops of the mall, with what sells best in each. */
const shops: ShopRow[] = [
  {
    shopId: 100_001,
    shopName: 'Third Drawer 第三格抽屉',
    countryCode: 'SG',
    goods: [
      ['Little rice cooker 迷你电饭煲', 39.9, 'cooker'],
      ['Hotpot with two halves 鸳鸯电火锅', 58, 'cooker'],
      ['Bamboo steamer 竹蒸笼', 16.8, 'steamer'],
    ],
  },
  {
    shopId: 100_002,
    shopName: 'Chilli Post 辣酱邮局',
    countryCode: 'SG',
    goods: [
      ['Crunchy chilli oil 香脆油辣子', 6.9, 'jar'],
      ['Hotpot base 牛油火锅底料', 8.5, 'bag'],
      ['Aged black vinegar 陈年香醋', 5.8, 'bottle'],
    ],
  },
  {
    shopId: 100_003,
    shopName: 'Tea Ladder 茶梯',
    countryCode: 'SG',
    goods: [['Osmanthus oolong 桂花乌龙', 18.8, 'tin'], ['White peony tea 白牡丹', 24.8, 'tin']],
  },
  {
    shopId: 100_004,
    shopName: 'Snack Satellite 零食卫星',
    countryCode: 'SG',
    goods: [
      ['Salted egg fish skin 咸蛋鱼皮', 7.9, 'bag'],
      ['Haw rolls 山楂卷', 3.2, 'box'],
      ['Spicy tofu strips 香辣豆干', 4.5, 'bag'],
    ],
  },
  {
    shopId: 100_101,
    shopName: 'Corner Granary 街角米仓',
    countryCode: 'MY',
    goods: [
      ['Rice cooker for three 三人电饭煲', 129, 'cooker'],
      ['Sambal with anchovies 江鱼仔参峇', 15.9, 'jar'],
      ['Dark soy sauce 黑酱油', 9.9, 'bottle'],
    ],
  },
  {
    shopId: 100_102,
    shopName: 'Hill Station Tea 山城茶行',
    countryCode: 'MY',
    goods: [
      ['Highland black tea 高原红茶', 22.9, 'tin'],
      ['White coffee 白咖啡', 17.9, 'bag'],
      ['Pineapple tarts 黄梨酥', 28.8, 'box'],
    ],
  },
]

const goodsOf = ({ shopId, shopName, goods }: ShopRow) =>
  goods.map(([goodsName, goodsPriceWithTax, picture], i): HotGoods => ({
    goodsId: shopId * 100 + i,
    shopId,
    shopName,
    goodsName,
    goodsPriceWithTax,
    goodsThumbs: `goods/${picture}/${slug(goodsName)}`,
  }))

/** What sells best in a country's mall. */
export const hotGoodsIn = (countryCode: string) =>
  rounds(shops.filter((shop) => shop.countryCode === countryCode).map(goodsOf)).flat()
