import { harbourArea, restaurants } from '../known.ts'
import type { RestaurantRow } from '../restaurant.ts'
import { drinks, sweetness } from './shared.ts'

/** Toast, tea, cakes and sweet soups. */
export const teaTime: RestaurantRow[] = [
  {
    restaurantId: 120,
    restaurantName: 'First Kettle 头壶咖椰吐司',
    restaurantDesc: 'Charcoal toast and coffee pulled from up high. 炭烤吐司，手拉咖啡。',
    cuisines: ['Bakery 烘焙'],
    street: '21 Mosque Street',
    hours: 'Mon-Sun 07:00-17:30',
    minOrderAmount: 8,
    marks: ['breakfast'],
    deals: [['manualPromotionDesc', 12, 0, 'Free egg over $12 满$12送半熟蛋']],
    menu: {
      'Toast 吐司': [
        [
          'Kaya toast set 咖椰吐司套餐',
          6.2,
          'pancake',
          {
            dishBrief: 'Two eggs, cold butter, hot coffee 半熟蛋、冷黄油、热咖啡',
            options: { 'Drink 饮品': ['Coffee 咖啡', 'Milk coffee 奶咖', 'Tea 红茶', 'Milk tea 奶茶'] },
          },
        ],
        ['Peanut butter toast 花生酱吐司', 3.2, 'pancake'],
        ['French toast with kaya 咖椰法式吐司', 4.8, 'buns', 'Fried in butter, eaten with a fork 黄油慢煎，刀叉伺候'],
      ],
      'Eggs and noodles 蛋与面': [
        ['Soft-boiled eggs 半熟蛋', 2.4, 'boiledEggs'],
        ['Fried vermicelli 炒米粉', 4.2, 'noodles'],
        ['Curry chicken with bread 咖喱鸡配面包', 8.8, 'wok'],
      ],
      'Coffee and tea 咖啡红茶': [
        ['Pulled milk tea 拉茶', 2.2, 'tea', { options: { 'Sugar 甜度': sweetness } }],
        ['Iced coffee 冰咖啡', 2.8, 'iced'],
        ['Butter coffee 黄油咖啡', 2.6, 'tea'],
      ],
    },
    recommended: {
      'Something to drink 来杯喝的': [
        ['Iced coffee 冰咖啡', 2.2, 'iced', { oldDishPrice: 2.8, dishBrief: 'Condensed milk, much ice 炼乳加满冰' }],
        ['Pulled milk tea 拉茶', 1.8, 'tea', { oldDishPrice: 2.2 }],
        ['Sour plum and lime 酸柑梅子', 2.4, 'plum', { oldDishPrice: 3.2, pictureLabel: 'New 新品' }],
      ],
      'Fruit 鲜果': [
        ['Mango cup 鲜切芒果杯', 3.8, 'mango', { oldDishPrice: 5.2, dishBrief: 'Cut when you order 下单现切' }],
        ['Cucumber and pineapple with chilli salt 椒盐黄瓜黄梨', 3.2, 'cucumber', { oldDishPrice: 4.2 }],
      ],
      'From the charcoal 炭火刚烤好': [
        [
          'Kaya toast for two 双人咖椰吐司',
          4.2,
          'pancake',
          {
            oldDishPrice: 6.4,
            pictureLabel: 'Warm 热乎',
            dishBrief: 'Thick kaya, cold butter 厚厚咖椰，冰冰黄油',
          },
        ],
        [
          'Egg tarts, a box of four 蛋挞四个装',
          6.8,
          'tarts',
          {
            oldDishPrice: 9.2,
            dishBrief: 'Flaky to the last crumb 酥到掉渣',
          },
        ],
        ['Coconut buns 椰丝面包', 2.8, 'buns'],
      ],
    },
  },
  {
    restaurantId: restaurants.deal,
    restaurantName: 'Two Moons 双月糖水铺',
    restaurantDesc: 'One moon in the sky, one in your bowl. 一轮在天上，一轮在碗里。',
    cuisines: ['Desserts 甜品'],
    street: '360 Orchard Road',
    hours: 'Mon-Sun 12:00-00:30',
    minOrderAmount: 10,
    marks: ['tea'],
    deals: [
      ['sixYuanWholeIsland', 25, 0, 'S$6 islandwide over S$25 满S$25六元送全岛'],
      ['reachAmountDiscount', 20, 0.88, '12% off over $20 满$20八八折'],
    ],
    vouchers: [['$10 sweet soup voucher 十元糖水代金券', 6.5, 10, 'Mon-Sun']],
    menu: {
      'Cold 冰品': [
        [
          'Mango pomelo sago 杨枝甘露',
          6.8,
          'mango',
          {
            dishBrief: 'A whole mango in every bowl 一碗一整颗芒果',
            sizes: { 'Bowl 一碗': 6.8, 'Family jar 家庭装': 18.8 },
          },
        ],
        ['Durian sago 榴莲西米露', 8.8, 'mango', 'The lid is there for a reason 盖子盖紧了再送'],
        [
          'Grass jelly with taro balls 芋圆烧仙草',
          6.2,
          'sweet',
          { options: { 'Serve it 温度': ['Cold 冰', 'Warm 热'] } },
        ],
        ['Snow ice with red beans 红豆雪花冰', 6.8, 'sweet'],
      ],
      'Warm 热糖水': [
        ['Rice balls in ginger soup 姜汤汤圆', 5.8, 'sweet', 'Black sesame runs out of them 黑芝麻流心'],
        ['Almond milk with egg white 蛋白杏仁茶', 5.8, 'milk'],
        ['Steamed milk pudding 双皮奶', 5.2, 'milk'],
        ['Sesame paste 芝麻糊', 4.8, 'sweet'],
      ],
      'To share 分享装': [
        [
          'Sweet soups for a full moon 团圆糖水盒',
          22.8,
          'sweet',
          {
            isKelmoGoods: 'Y',
            oldDishPrice: 28.8,
            dishBrief: 'Every bowl another soup, spoons included 每碗一味，附赠小勺',
            sizes: { 'Four bowls 四碗': 22.8, 'Eight bowls 八碗': 42.8 },
          },
        ],
      ],
    },
    recommended: {
      'For afterwards 饭后来一碗': [
        [
          'Mango pomelo sago 杨枝甘露',
          5.2,
          'mango',
          {
            oldDishPrice: 6.8,
            dishBrief: 'Half a mango in a small cup 小杯也有半颗芒果',
          },
        ],
        ['Almond jelly with lychees 荔枝杏仁豆腐', 3.8, 'milk', { oldDishPrice: 5.2 }],
        ['Rice balls in ginger soup 姜汤汤圆', 4.2, 'sweet', { oldDishPrice: 5.8, pictureLabel: 'Warm 热乎' }],
        ['Red bean soup 陈皮红豆沙', 3.5, 'sweet'],
      ],
    },
  },
  {
    restaurantId: 127,
    restaurantName: 'Salt Cloud 盐云茶饮',
    restaurantDesc: 'Tea below, sea salt foam above. 下面是茶，上面是海盐奶盖。',
    cuisines: ['Milk tea 奶茶'],
    street: '68 Shenton Way',
    hours: 'Mon-Fri 09:30-21:00, Sat-Sun 11:00-21:00',
    areaId: harbourArea,
    minOrderAmount: 12,
    marks: ['freeDelivery', 'tea'],
    deals: [['reachAmountDeduct', 18, 3, '$3 off $18 满$18减$3']],
    menu: {
      'Under the cloud 奶盖茶': [
        [
          'Sea salt jasmine 海盐奶盖茉莉',
          5.2,
          'milk',
          {
            dishBrief: 'Do not stir, tilt the cup 别搅拌，倾杯喝',
            options: { 'Sugar 甜度': sweetness },
          },
        ],
        ['Cheese foam oolong 芝士奶盖乌龙', 5.4, 'milk', { options: { 'Sugar 甜度': sweetness } }],
        [
          'Roasted rice milk tea 炒米奶茶',
          4.8,
          'tea',
          {
            sizes: { 'Medium 中杯': 4.8, 'Large 大杯': 5.8 },
            options: { 'Sugar 甜度': sweetness },
          },
        ],
      ],
      'Fruit 鲜果茶': [
        ['Fresh grape tea 多肉葡萄', 6.2, 'plum', 'Peeled by hand, one by one 葡萄颗颗手剥'],
        ['Lychee rose 荔枝玫瑰', 5.8, 'iced'],
        ['Sour plum soda 话梅气泡水', 4.6, 'plum'],
      ],
      'Alongside 茶点': [
        ['Egg tarts 蛋挞', 2.4, 'tarts'],
        ['Taro cake 芋泥蛋糕', 5.8, 'cake'],
        ['Mochi 雪媚娘', 3.8, 'bao'],
      ],
    },
  },
  {
    restaurantId: 121,
    restaurantName: 'Soy Dawn 晨豆坊',
    restaurantDesc: 'Beans soaked at dusk, ground at four. 傍晚泡豆，凌晨四点现磨。',
    cuisines: ['Congee 粥品', 'Dim sum 点心'],
    street: '63 Pagoda Street',
    hours: 'Mon-Sun 05:00-13:30',
    minOrderAmount: 6,
    marks: ['new', 'breakfast'],
    deals: [['firstOrderDeduct', 0, 2, 'New user $2 off 新客立减$2']],
    menu: {
      'Bean curd and milk 豆浆豆花': [
        ['Savoury soy milk 咸豆浆', 3.8, 'milk', 'With dried shrimp and chilli oil 虾皮、榨菜、红油'],
        ['Silky bean curd 豆花', 3.2, 'tofu', { options: { 'Taste 口味': ['Sweet 甜', 'Savoury 咸'] } }],
        ['Fresh soy milk 现磨豆浆', 2, 'milk'],
      ],
      'To go with it 搭着吃': [
        ['Rice roll with dough stick 粢饭团', 4.8, 'rolls', 'A whole breakfast in one hand 一手拿住一顿早餐'],
        ['Fried dough sticks 油条', 1.8, 'dough'],
        ['Sesame flatbread with egg 烧饼夹蛋', 4.2, 'pancake'],
        ['Pan-fried buns 生煎包', 5.8, 'bao', 'Crisp below, soup inside 底脆汁多'],
        ['Turnip cake 萝卜糕', 3.8, 'pancake'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
]
