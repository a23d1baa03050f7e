/*
 * Holds the rows of five shops that open `mallRows`, each built by `shop` from a literal with just
 * its own values. `shop` hands `goods` on as `menu` and gathers `daysAhead`, `displayTemplate` and
 * `banners` under `mall`; the other fields are spread last and replace the defaults. Being first
 * in `mallRows`, these shops decide the Chinese label wherever a later shop sells goods with the
 * same English name. Between them the rows cover many special cases: sold-out goods and sizes,
 * collection, vouchers by message, parcels to China, alcohol and hot deals.
 */
import { goods, mallShops } from '../known.ts'
import { shop } from './shop.ts'

/**
 * Order matters: `menuOf` numbers the rows one after another and seeds their random stock and
 * sales with id and name, so a row put in the middle changes those after it. Goods with a `dishId`
 * from `goods` keep that id wherever they stand, yet still use up a number. A category's place
 * sets its popularity, 600 for the first, 300 for the second, and a brief doubles the sales. A
 * written `goodsStock`, even 0, replaces the random one. Where there are `sizes`, the row's price
 * repeats that of the first: 16.8 for the steamer, whose large one costs 24.8.
 */
export const inSingapore = [
  shop({
    shopId: mallShops.thirdDrawer,
    shopName: 'Third Drawer 第三格抽屉',
    restaurantDesc: 'Where the good ladle was all along. 好勺子，一直都在那儿。',
    street: '360 Orchard Road',
    minOrderAmount: 15,
    deals: [['reachAmountDeduct', 80, 8, '$8 off $80 满$80减$8']],
    goods: {
      'Pots 锅具': [
        ['Little rice cooker 迷你电饭煲', 39.9, 'goods/cooker', { dishBrief: 'For one and a half 一人半食刚刚好' }],
        [
          'Hotpot with two halves 鸳鸯电火锅',
          58,
          'goods/cooker',
          { dishBrief: 'Peace at the table 吃辣不吃辣，都别吵' },
        ],
        [
          'Bamboo steamer 竹蒸笼',
          16.8,
          'goods/steamer',
          { dishId: goods.sizes, sizes: { 'Small 小号': 16.8, 'Large 大号': { dishPrice: 24.8, goodsStock: 3 } } },
        ],
      ],
      'To collect 到店自提': [
        [
          'Claypot for six 六人砂锅',
          45,
          'goods/cooker',
          {
            dishId: goods.collected,
            deliveryType: 'no_need_delivery',
            dishBrief: 'Too heavy for a rider 太重，骑手带不动',
          },
        ],
        ['Steamer tower 三层大蒸笼', 52, 'goods/steamer', { deliveryType: 'no_need_delivery' }],
      ],
    },
  }),
  shop({
    shopId: mallShops.chilliPost,
    shopName: 'Chilli Post 辣酱邮局',
    restaurantDesc: 'Sauces that write home. 会写家书的酱。',
    street: '18 Sago Street',
    minOrderAmount: 10,
    seckillMinOrderAmount: 5,
    deals: [
      ['reachAmountDeduct', 40, 5, '$5 off $40 满$40减$5'],
      ['reachAmountDiscountDeliveryFee', 60, 0, 'Free delivery over $60 满$60免配送费'],
      ['memberDiscount', 0, 0.95, 'Members 5% off 会员九五折'],
    ],
    marks: ['bargain'],
    activity: {
      name: 'There is room in the parcel 包裹还有空位',
      dishes: [
        ['Little chilli crisp 迷你油泼辣子', 2.9, 'goods/jar', { oldDishPrice: 4.5, goodsSpec: '80 g' }],
        ['Sesame paste 芝麻酱', 3.9, 'goods/jar', { oldDishPrice: 5.6, goodsSpec: '150 g' }],
      ],
      deliveryFeeOff: 1,
    },
    goods: {
      'Chilli 辣酱': [
        [
          'Crunchy chilli oil 香脆油辣子',
          6.9,
          'goods/jar',
          {
            dishId: goods.plain,
            goodsSpec: '280 g',
            oldDishPrice: 8.5,
            dishBrief: 'Still cracks on day ninety 开罐九十天，依旧酥脆',
          },
        ],
        ['Hotpot base 牛油火锅底料', 8.5, 'goods/hotpot', { goodsSpec: '500 g' }],
        ['Chopped chillies 剁椒', 4.9, 'goods/jar', { goodsSpec: '200 g' }],
        ['Sichuan pepper 大红花椒', 7.2, 'goods/spice', { dishId: goods.soldOut, goodsSpec: '60 g', goodsStock: 0 }],
      ],
      'Soy and vinegar 酱油醋': [
        ['Aged black vinegar 陈年香醋', 5.8, 'goods/bottle', { goodsSpec: '500 ml' }],
        ['First soy sauce 头道酱油', 7.8, 'goods/bottle', { goodsSpec: '500 ml' }],
      ],
      'Noodles 面条': [
        ['Knife-cut noodles 刀削面', 4.2, 'goods/noodles', { goodsSpec: 'Two of 300 g 两包，各300克' }],
        ['Sweet potato noodles 红薯粉', 3.8, 'goods/noodles', { goodsSpec: '400 g' }],
        ['Dandan sauce set 担担面套装', 9.8, 'goods/noodles', { goodsSpec: 'For four 四人份', oldDishPrice: 12.5 }],
      ],
      'Hotpot 火锅': [
        ['Clear mushroom base 菌菇清汤底料', 7.2, 'goods/hotpot', { goodsSpec: '300 g' }],
        [
          'Hotpot in the post 火锅家书',
          26.8,
          'goods/hotpot',
          {
            dishBrief: 'Two bases, three dips 两种底料，三碟蘸料',
            sizes: { 'For two 两人份': 26.8, 'For six 六人份': 62 },
          },
        ],
      ],
    },
    banners: [
      {
        title: { en: 'Some like it very hot', zh: '有人就爱这么辣' },
        text: { en: 'Two new jars', zh: '两罐新品' },
        ground: 'red',
        wares: [
          ['goods/jar', 'Crunchy chilli oil'],
          ['goods/jar', 'Chopped chillies'],
        ],
      },
      {
        title: { en: 'Hotpot without leaving home', zh: '足不出户吃火锅' },
        text: { en: 'Bring your own argument', zh: '自备话题' },
        ground: 'amber',
        wares: [['goods/hotpot', 'Hotpot base']],
      },
    ],
  }),
  shop({
    shopId: mallShops.teaLadder,
    shopName: 'Tea Ladder 茶梯',
    restaurantDesc: 'First flush, poured for you. 头春茶，为您而泡。',
    street: '5 Trengganu Street',
    minOrderAmount: 15,
    displayTemplate: 'template2',
    goods: {
      'Tea 茶叶': [
        [
          'Osmanthus oolong 桂花乌龙',
          18.8,
          'goods/tin',
          {
            oldDishPrice: 23.5,
            sizes: { 'Tin of 125 g 罐装125克': 18.8, 'Tin of 250 g 罐装250克': 34.8 },
            dishBrief: 'Roasted lightly, scented three times 轻焙火，三窨花香',
            dishRichBrief:
              'The flowers are picked before the sun is up and lie with the tea for one night. In the morning they are '
              + 'sieved out. Then again, and once more. 桂花日出前采下，与茶同眠一夜，清晨筛出，如此三回。',
          },
        ],
        ['White peony tea 白牡丹', 24.8, 'goods/tin', { goodsSpec: '100 g' }],
        ['Rose tea 玫瑰花茶', 12.8, 'goods/tin', { goodsSpec: '80 g' }],
        ['Jasmine tea 茉莉花茶', 11.8, 'goods/tin', { goodsSpec: '100 g' }],
        ['Rock tea 武夷岩茶', 36.8, 'goods/tin', { goodsSpec: '75 g', goodsStock: 0 }],
      ],
      'By e-mail 电子券': [
        ['Gift card for tea 茶礼品卡', 20, 'goods/tin', { dishId: goods.ticket, deliveryType: 'send_msg' }],
        [
          'Tea tasting for two 双人品茶券',
          48,
          'goods/tin',
          { deliveryType: 'send_msg', dishBrief: 'Any Sunday at three 每周日下午三点' },
        ],
      ],
      'For family in China 寄给国内家人': [
        [
          'Flowers for mother 送妈妈的花',
          58,
          'goods/flowers',
          {
            dishId: goods.toChina,
            deliveryArea: ['China'],
            dishBrief: 'From a florist in her city 由妈妈所在城市的花店送上门',
          },
        ],
        ['Old pu-erh 陈年普洱', 38, 'goods/tin', { deliveryArea: ['China'], goodsSpec: '357 g' }],
      ],
    },
    banners: [
      {
        title: { en: 'First flush has landed', zh: '头春茶到港' },
        text: { en: 'Picked on a foggy Tuesday', zh: '采于起雾的周二' },
        ground: 'green',
        wares: [['goods/tin', 'White peony tea']],
        category: 'Tea',
      },
      {
        title: { en: 'She will call you first', zh: '妈妈会先打给您' },
        text: { en: 'Flowers and tea to China', zh: '鲜花好茶寄回家' },
        ground: 'plum',
        wares: [['goods/flowers', 'Flowers for mother']],
        category: 'For family in China',
      },
    ],
  }),
  shop({
    shopId: mallShops.snackSatellite,
    shopName: 'Snack Satellite 零食卫星',
    restaurantDesc: 'Comes round every evening. 每晚准时绕到您身边。',
    street: '238 Orchard Road',
    minOrderAmount: 12,
    haveConsumeTax: 'N',
    deals: [['reachAmountDiscount', 30, 0.9, '10% off over $30 满$30九折']],
    goods: {
      'Snacks 零食': [
        ['Salted egg fish skin 咸蛋鱼皮', 7.9, 'goods/snack', { goodsSpec: '105 g' }],
        ['Haw rolls 山楂卷', 3.2, 'goods/snack', { goodsSpec: '100 g' }],
        ['Spicy tofu strips 香辣豆干', 4.5, 'goods/snack', { goodsSpec: '120 g', isKelmoGoods: 'Y' }],
        ['Mooncakes 蛋黄月饼', 38.8, 'goods/mooncakes', { goodsSpec: 'Four in a box 一盒四枚' }],
        ['Melon seeds 话梅瓜子', 3.6, 'goods/snack', { goodsSpec: '260 g', dishBrief: 'Try to stop 试试停下来' }],
        [
          'Moon snacks 月面薯片',
          2.9,
          'goods/snack',
          { sizes: { 'Sea salt 海盐': 2.9, 'Mala 麻辣': 2.9, 'Tomato 番茄': { dishPrice: 2.9, goodsStock: 0 } } },
        ],
      ],
      'Drinks 酒水': [
        ['Plum wine 青梅酒', 26.8, 'goods/bottle', { dishId: goods.alcohol, goodsSpec: '500 ml', isSpiritGoods: 'Y' }],
        ['Black soy milk 黑豆浆', 2.8, 'goods/milk', { goodsSpec: '1 l' }],
      ],
    },
  }),
  shop({
    shopId: mallShops.morningCrate,
    shopName: 'Morning Crate 晨筐',
    restaurantDesc: 'Picked at five, with you by noon. 五点采摘，中午到家。',
    street: '208 Jalan Besar',
    daysAhead: 0,
    minOrderAmount: 10,
    haveConsumeTax: 'N',
    deals: [['memberDiscount', 0, 0.92, 'Members save 8% on fruit 会员水果九二折']],
    goods: {
      'Fruit 水果': [
        ['Mandarins 蜜柑', 8.8, 'goods/mandarins', { goodsSpec: '1 kg', deliveryType: 'takeout_food' }],
        ['Lychees 荔枝', 12.5, 'goods/lychees', { goodsSpec: '1 kg' }],
        ['Honey mandarins 蜂蜜柑', 10.8, 'goods/mandarins', { goodsSpec: '1 kg', oldDishPrice: 12.8 }],
      ],
      'Vegetables 蔬菜': [
        ['Pak choi 小白菜', 2.4, 'goods/greens', { goodsSpec: '250 g' }],
        ['Choy sum 菜心', 2.6, 'goods/greens', { goodsSpec: '250 g' }],
        ['Morning glory 空心菜', 2.2, 'goods/greens', { goodsSpec: '300 g', dishBrief: 'Awake since four 四点就醒了' }],
      ],
      'Pantry 柴米': [
        ['Eggs from the hill 山鸡蛋', 3.9, 'goods/eggs', { goodsSpec: 'Ten 十枚' }],
        ['Northern millet 北方小米', 6.5, 'goods/rice', { sizes: { 'One kilo 一公斤': 6.5, 'Five kilos 五公斤': 28 } }],
        ['Frozen leek dumplings 速冻韭菜水饺', 6.8, 'goods/dumplings', { goodsSpec: '500 g' }],
      ],
    },
  }),
]
