import { mallShops } from '../known.ts'
import { shop } from './shop.ts'

/** Shops for gifts and feasts. */
export const forFeasts = [
  shop({
    shopId: mallShops.moonWorkshop,
    shopName: 'Moon Workshop 月亮工坊',
    restaurantDesc: 'We bake when the moon says so. 月亮点头，我们开炉。',
    street: '57 Eng Hoon Street',
    minOrderAmount: 20,
    displayTemplate: 'template2',
    deals: [['reachAmountDiscount', 88, 0.92, '8% off $88 满$88九二折']],
    banners: [
      {
        title: { en: 'The moon is nearly full', zh: '月亮快圆了' },
        text: { en: 'Mooncakes, baked this week', zh: '月饼，本周新鲜出炉' },
        ground: 'green',
        wares: [['goods/mooncakes', 'Lotus mooncakes']],
        category: 'Mooncakes',
      },
      {
        title: { en: 'Snow you can eat', zh: '可以吃的雪' },
        text: { en: 'Keep it cold', zh: '请冷藏保存' },
        ground: 'blue',
        wares: [
          ['goods/mooncakes', 'Snow-skin mooncakes'],
          ['goods/mooncakes', 'Yam mooncakes'],
        ],
        category: 'Mooncakes',
      },
      {
        title: { en: 'One tin, no leftovers', zh: '一罐不剩' },
        text: { en: 'Pastries that travel well', zh: '经得起颠簸的酥饼' },
        ground: 'amber',
        wares: [['goods/snack', 'Walnut biscuits']],
        category: 'Pastries',
      },
    ],
    goods: {
      'Mooncakes 月饼': [
        [
          'Lotus mooncakes 莲蓉月饼',
          42.8,
          'goods/mooncakes',
          {
            oldDishPrice: 48.8,
            sizes: {
              'Box of four 四枚装': 42.8,
              'Box of eight 八枚装': 79,
              'Tin with a lantern 灯笼铁盒': { dishPrice: 98, goodsStock: 6 },
            },
            dishBrief: 'Two yolks, no argument 双黄，不用抢',
            dishRichBrief:
              'Lotus seeds are peeled, boiled and stirred for three hours, always in the same direction. Nobody knows why, '
              + 'and nobody dares to try the other one. 莲子去皮、煮透、慢炒三小时，始终朝同一个方向。没人知道为什么，也没人敢反着来。',
          },
        ],
        ['Five-nut mooncakes 五仁月饼', 38.8, 'goods/mooncakes', 'Somebody has to love them 总得有人爱它'],
        [
          'Snow-skin mooncakes 冰皮月饼',
          45.8,
          'goods/mooncakes',
          { sizes: { 'Mango 芒果': 45.8, 'Durian 榴莲': 52.8, 'Black sesame 黑芝麻': 45.8 } },
        ],
        ['Yam mooncakes 香芋月饼', 39.8, 'goods/mooncakes', { goodsSpec: 'Four in a box 一盒四枚' }],
        ['Mooncakes for one 一人食月饼', 9.8, 'goods/mooncakes', { goodsSpec: 'One 一枚', goodsStock: 0 }],
      ],
      'Pastries 酥饼': [
        ['Walnut biscuits 核桃酥', 12.8, 'goods/snack', { goodsSpec: '300 g', oldDishPrice: 15.8 }],
        ['Winter melon puffs 冬瓜酥', 11.8, 'goods/snack', { goodsSpec: 'Eight 八枚' }],
        ['Osmanthus cakes 桂花糕', 9.8, 'goods/mooncakes', { goodsSpec: 'Six 六枚' }],
      ],
      'With tea 配茶': [
        ['Tea for mooncakes 解腻普洱', 16.8, 'goods/tin', { goodsSpec: '80 g' }],
        ['Chrysanthemum tea 胎菊', 12.8, 'goods/tin', { goodsSpec: '60 g' }],
      ],
      'For family in China 寄给国内家人': [
        [
          'Mooncakes to China 寄往国内的月饼',
          58,
          'goods/mooncakes',
          { deliveryArea: ['China'], goodsSpec: 'Eight 八枚' },
        ],
      ],
    },
  }),
  shop({
    shopId: mallShops.snowCupboard,
    shopName: 'Snow Cupboard 雪柜子',
    restaurantDesc: 'Winter, brought in a box. 把冬天装进箱子送来。',
    street: '215 Upper Thomson Road',
    minOrderAmount: 18,
    displayTemplate: 'template1',
    haveConsumeTax: 'N',
    deals: [['reachAmountDiscountDeliveryFee', 45, 0, 'Free delivery over $45 满$45免配送费']],
    banners: [
      {
        title: { en: 'Dinner in eight minutes', zh: '八分钟开饭' },
        text: { en: 'Put the water on now', zh: '现在就烧水吧' },
        ground: 'blue',
        wares: [
          ['goods/dumplings', 'Chive and pork dumplings'],
          ['goods/dumplings', 'Prawn wontons'],
        ],
      },
    ],
    goods: {
      'Dumplings 饺子': [
        [
          'Chive and pork dumplings 韭菜猪肉水饺',
          7.8,
          'goods/dumplings',
          {
            sizes: { 'Half a kilo 一斤': 7.8, 'A kilo 两斤': 14.2 },
            dishBrief: "Folded by people who don't hurry 慢慢包的",
          },
        ],
        ['Prawn wontons 鲜虾云吞', 8.9, 'goods/dumplings', { goodsSpec: '300 g' }],
        ['Cabbage dumplings 白菜水饺', 6.9, 'goods/dumplings', { goodsSpec: '500 g' }],
        ['Lamb dumplings 羊肉水饺', 9.8, 'goods/dumplings', { goodsSpec: '500 g', oldDishPrice: 11.8 }],
      ],
      'Buns 包子': [
        ['Custard buns 流沙包', 6.8, 'goods/dumplings', { goodsSpec: 'Six 六个' }],
        ['Pork buns 鲜肉包', 6.2, 'goods/dumplings', { goodsSpec: 'Six 六个' }],
      ],
      'Hotpot 火锅': [
        ['Beef tallow base 牛油底料', 8.8, 'goods/hotpot', { goodsSpec: '400 g' }],
        ['Tomato base 番茄底料', 6.8, 'goods/hotpot', { goodsSpec: '300 g' }],
        ['Sesame dip 芝麻酱', 5.4, 'goods/jar', { goodsSpec: '250 g' }],
      ],
    },
  }),
  shop({
    shopId: mallShops.slowCellar,
    shopName: 'Slow Cellar 慢酒窖',
    restaurantDesc: 'Bottled before your last birthday. 比您上个生日更早装瓶。',
    street: '71 Killiney Road',
    minOrderAmount: 30,
    deals: [['reachAmountDeduct', 100, 12, '$12 off $100 满$100减$12']],
    goods: {
      'Wine and spirits 酒': [
        [
          'Rice wine 三年花雕',
          28.8,
          'goods/bottle',
          { isSpiritGoods: 'Y', goodsSpec: '500 ml', dishBrief: 'For the pot, and for the cook 一半下锅，一半下肚' },
        ],
        [
          'Osmanthus wine 桂花酿',
          32.8,
          'goods/bottle',
          { isSpiritGoods: 'Y', goodsSpec: '375 ml', oldDishPrice: 38.8 },
        ],
        [
          'Sorghum spirit 高粱酒',
          58,
          'goods/bottle',
          { isSpiritGoods: 'Y', sizes: { 'A quarter 半斤': 58, 'A bottle 一斤': { dishPrice: 108, goodsStock: 9 } } },
        ],
        ['Lychee wine 荔枝酒', 26.8, 'goods/bottle', { isSpiritGoods: 'Y', goodsSpec: '500 ml' }],
      ],
      'To go with it 下酒': [
        ['Peanuts in vinegar 老醋花生', 4.8, 'goods/snack', { goodsSpec: '180 g' }],
        ['Spiced broad beans 兰花豆', 3.9, 'goods/snack', { goodsSpec: '150 g' }],
      ],
    },
  }),
  shop({
    shopId: mallShops.closed,
    shopName: 'Paper Lantern 纸灯笼',
    restaurantDesc: 'Back before the next full moon. 下个满月之前回来。',
    street: '21 Mosque Street',
    minOrderAmount: 20,
    inBusiness: 'N',
    goods: {
      'For the festival 过节': [
        ['Festival box 团圆礼盒', 68, 'goods/mooncakes', 'Everybody finds something 人人有份'],
        ['Candied lotus 糖莲子', 8.8, 'goods/snack', { goodsSpec: '200 g' }],
        ['Lucky mandarins 大吉蜜柑', 18.8, 'goods/mandarins', { goodsSpec: 'Eight 八个' }],
      ],
    },
  }),
  shop({
    shopId: mallShops.peonyExpress,
    shopName: 'Peony Express 牡丹快递',
    restaurantDesc: 'Flowers that arrive before the apology. 花比道歉先到。',
    street: '32 Holland Avenue',
    daysAhead: 0,
    minOrderAmount: 30,
    deals: [['memberDiscount', 0, 0.9, 'Members save 10% on flowers 会员鲜花九折']],
    banners: [
      {
        title: { en: 'Say it before noon', zh: '中午之前说出口' },
        text: { en: 'Peonies, cut this morning', zh: '今早剪下的牡丹' },
        ground: 'plum',
        wares: [['goods/flowers', 'Peony bouquet']],
      },
    ],
    goods: {
      'Bouquets 花束': [
        [
          'Peony bouquet 牡丹花束',
          68,
          'goods/flowers',
          {
            sizes: { 'Six stems 六枝': 68, 'Twelve stems 十二枝': { dishPrice: 118, goodsStock: 4 } },
            dishBrief: 'Opens on the second day 第二天盛开',
          },
        ],
        ['Monday flowers 周一的花', 28.8, 'goods/flowers', 'Because it is Monday 因为是周一'],
        ['Flowers for grandma 送外婆的花', 48, 'goods/flowers', { oldDishPrice: 58 }],
      ],
      'For her health 养生': [
        [
          'Red date tea 红枣茶',
          16.8,
          'goods/tin',
          { goodsSpec: '120 g', dishBrief: 'She will say it was too much 她会说破费了' },
        ],
        ['Longan honey 龙眼蜜', 22.8, 'goods/jar', { goodsSpec: '500 g', oldDishPrice: 26.8 }],
        ["Bird's nest for two 双人燕窝", 88, 'goods/jar', { goodsSpec: '2 × 70 g', goodsStock: 0 }],
      ],
      'To China 送往国内': [
        ['Roses to China 送往国内的玫瑰', 62, 'goods/flowers', { deliveryArea: ['China'] }],
        ['Carnations to China 送往国内的康乃馨', 52, 'goods/flowers', { deliveryArea: ['China'], oldDishPrice: 60 }],
      ],
      'To collect 到店自提': [['Orchid in a pot 盆栽兰花', 38, 'goods/flowers', { deliveryType: 'no_need_delivery' }]],
    },
  }),
]
