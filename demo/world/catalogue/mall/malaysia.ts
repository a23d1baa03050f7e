/*
 * Holds the rows of three shops in the mall, with prices in ringgit. Each literal goes through
 * `shop`, which fills in what is left out, so a row states just what differs from the usual
 * values. The finished rows are spread into `mallRows`, after those of the other lists. From there
 * the names of the goods also feed the map behind `labelOf`, and `menuOf` can turn each menu into
 * records with ids, taxed prices and pictures.
 */
import { mallShops } from '../known.ts'
import { shop } from './shop.ts'

/**
 * This list comes last in `mallRows`, and goods of an earlier shop win when two share an English
 * name, so a Chinese name given here can lose to one from another list. Wares of a banner are tied
 * to goods by English name alone: `waresOf` turns those of Coconut Station into
 * "jar.kaya+snack.coconut-candy", and `labelOf('kaya')` then finds 咖椰酱. Rename the goods without
 * the banner and the lookup falls back to the bare slug. The text of a deal repeats its numbers by
 * hand, so 80 and 8 have to change together with "RM8 off RM80".
 */
export const inMalaysia = [
  shop({
    shopId: mallShops.cornerGranary,
    shopName: 'Corner Granary 街角米仓',
    restaurantDesc: 'Sold by weight since the scales were new. 秤还是新的时候就在这儿。',
    street: '15 Jalan Tun H S Lee',
    minOrderAmount: 30,
    goods: {
      'Everything 全部': [
        ['Rice cooker for three 三人电饭煲', 129, 'goods/cooker'],
        ['Sambal with anchovies 江鱼仔参峇', 15.9, 'goods/jar', { goodsSpec: '250 g' }],
        ['Dark soy sauce 黑酱油', 9.9, 'goods/bottle', { goodsSpec: '640 ml' }],
        [
          'Sekinchan rice 适耕庄香米',
          38.9,
          'goods/rice',
          {
            sizes: { 'Five kilos 五公斤': 38.9, 'Ten kilos 十公斤': 74.9 },
            dishBrief: 'From the fields by the sea 海边稻田',
          },
        ],
        ['Kampung eggs 甘榜鸡蛋', 8.9, 'goods/eggs', { goodsSpec: 'Ten 十枚', oldDishPrice: 10.9 }],
        ['Curry powder 咖喱粉', 6.5, 'goods/spice', { goodsSpec: '250 g' }],
      ],
    },
  }),
  shop({
    shopId: mallShops.hillStationTea,
    shopName: 'Hill Station Tea 山城茶行',
    restaurantDesc: 'From two thousand metres up. 来自海拔两千米。',
    street: '84 Jalan Petaling',
    minOrderAmount: 30,
    goods: {
      'Everything 全部': [
        ['Highland black tea 高原红茶', 22.9, 'goods/tin', { goodsSpec: '200 g' }],
        ['White coffee 白咖啡', 17.9, 'goods/snack', { goodsSpec: '15 sachets' }],
        ['Pineapple tarts 黄梨酥', 28.8, 'goods/mooncakes', { goodsSpec: 'Twelve 十二枚' }],
      ],
    },
  }),
  shop({
    shopId: mallShops.inJohorBahru,
    shopName: 'Coconut Station 椰子站',
    restaurantDesc: 'All trains smell of pandan here. 这里的每趟车都有斑斓香。',
    street: '13 Jalan Tan Hiok Nee',
    minOrderAmount: 25,
    haveConsumeTax: 'N',
    deals: [['reachAmountDeduct', 80, 8, 'RM8 off RM80 满RM80减RM8']],
    banners: [
      {
        title: { en: 'Nine layers, one spoon', zh: '九层一勺' },
        text: { en: 'Sweets from Johor Bahru', zh: '新山来的甜点' },
        ground: 'green',
        wares: [
          ['goods/jar', 'Kaya'],
          ['goods/snack', 'Coconut candy'],
        ],
      },
    ],
    goods: {
      'From coconuts 椰子做的': [
        [
          'Coconut candy 椰糖',
          9.9,
          'goods/snack',
          { goodsSpec: '300 g', dishBrief: 'Sticks to your plans 黏住一下午' },
        ],
        ['Coconut milk 椰浆', 5.9, 'goods/milk', { goodsSpec: '1 l' }],
        ['Kaya 咖椰酱', 12.9, 'goods/jar', { sizes: { 'Pandan 斑斓': 12.9, 'Caramel 焦糖': 13.9 } }],
      ],
      'Cakes 糕点': [
        ['Layer cake 九层糕', 15.9, 'goods/mooncakes', { goodsSpec: 'Nine layers 九层' }],
        ['Egg rolls 香脆蛋卷', 11.9, 'goods/snack', { goodsSpec: '200 g' }],
      ],
    },
  }),
]
