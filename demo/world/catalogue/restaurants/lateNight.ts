import { harbourArea, restaurants } from '../known.ts'
import type { RestaurantRow } from '../restaurant.ts'
import { drinks, greens, spice } from './shared.ts'

/** For those who are still awake, or already. */
export const lateNight: RestaurantRow[] = [
  {
    restaurantId: restaurants.neverCloses,
    restaurantName: 'Lamp Never Out 长明面馆',
    restaurantDesc: 'The light over the door has been on since 1991. 门口那盏灯，一九九一年亮到今天。',
    cuisines: ['Noodles 面食'],
    street: '1C Cantonment Road',
    hours: 'Mon-Sun 00:00-24:00',
    areaId: harbourArea,
    rating: 4.7,
    marks: ['breakfast'],
    deals: [['sixYuanWholeIsland', 30, 0, 'S$6 islandwide over S$30 满S$30六元送全岛']],
    menu: {
      'All night 通宵面': [
        ['Scallion oil noodles 葱油拌面', 6.8, 'noodles', 'Scallions fried until they whisper 葱段慢炸，焦香扑鼻'],
        [
          'Brisket noodle soup 清汤牛腩面',
          9.8,
          'clearNoodles',
          {
            dishBrief: 'The pot has not been empty for years 老汤从不见底',
            sizes: { 'Regular 小碗': 9.8, 'Large 大碗': 12.8 },
          },
        ],
        [
          'Hot and sour noodles 酸辣粉',
          7.8,
          'redNoodles',
          {
            dishBrief: 'Better than a second coffee 比咖啡还提神',
            options: { 'Spice 辣度': spice },
          },
        ],
        [
          'Crab roe noodles 蟹粉拌面',
          18.8,
          'noodles',
          {
            dishBrief: 'Thirty bowls a day, gone by dusk 每日三十碗，天黑前卖完',
            goodsStock: 0,
          },
        ],
        ['Tomato and egg noodles 番茄鸡蛋面', 7.2, 'eggs'],
      ],
      'Small bowls 小碗': [
        ['Wontons in clear soup 清汤小馄饨', 5.8, 'dumplings', 'Thumb-sized, twenty of them 拇指大小，一碗二十只'],
        ['Braised egg and tofu 卤蛋豆干', 3.8, 'boiledEggs'],
        ['Smashed cucumber 拍黄瓜', 5.8, 'cucumber'],
      ],
      'Drinks 饮料': drinks.SG,
    },
    activity: {
      name: 'Take one, the ride costs less 带一份，运费更省',
      deliveryFeeOff: 2,
      dishes: [
        ['Braised eggs, a pair 卤蛋一对', 1.8, 'boiledEggs', { oldDishPrice: 2.8 }],
        ['Scallion pancake 葱油饼', 2.8, 'pancake', { oldDishPrice: 4.8 }],
        ['Soy milk 热豆浆', 1.2, 'milk', { oldDishPrice: 2.4 }],
      ],
    },
  },
  {
    restaurantId: 123,
    restaurantName: 'Midnight Porridge 子夜潮州糜',
    restaurantDesc: 'Twenty small dishes around one bowl of rice. 一碗白糜，二十碟小菜。',
    cuisines: ['Teochew 潮州菜', 'Congee 粥品'],
    street: '71 Killiney Road',
    hours: 'Mon-Sun 20:00-05:00',
    rating: 4.8,
    marks: ['mustTry'],
    deals: [['reachAmountDeduct', 25, 3, '$3 off $25 满$25减$3']],
    menu: {
      'Porridge 糜': [
        [
          'Teochew porridge set 潮州糜套餐',
          8.8,
          'congee',
          {
            dishBrief: 'Porridge with three of these 白糜配三样小菜',
            options: {
              'Small dishes 小菜': {
                mustSelectNumber: 3,
                of: [
                  'Salted egg 咸蛋',
                  'Braised peanuts 卤花生',
                  'Preserved radish omelette 菜脯蛋',
                  'Mustard greens 咸菜',
                  'Tofu 卤豆腐',
                ],
              },
            },
          },
        ],
        ['Oyster porridge 蚝仔粥', 9.8, 'congee', 'Small oysters, much pepper 蚝仔鲜肥，胡椒要足'],
        ['Plain porridge 白糜', 1.5, 'congee'],
      ],
      'Braised and steamed 卤味鱼饭': [
        ['Braised duck 潮州卤鸭', 14.8, 'duck', 'Galangal is the secret 秘诀是南姜'],
        ['Cold steamed fish 潮州鱼饭', 16.8, 'fish', 'With a dab of yellow bean paste 蘸一点普宁豆酱'],
        ['Oyster omelette 蚝烙', 11.8, 'eggs'],
        ['Steamed pork with salted fish 咸鱼蒸肉饼', 9.8, 'pork'],
      ],
      'Vegetables 时蔬': greens.SG,
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: 124,
    restaurantName: 'Crayfish Radio 龙虾电台',
    restaurantDesc: 'Gloves, buckets and old songs until four. 手套、铁桶、老歌，营业到四点。',
    cuisines: ['Seafood 海鲜', 'Barbecue 烧烤'],
    street: '46 Arab Street',
    hours: 'Mon-Sun 17:30-04:00',
    minOrderAmount: 25,
    marks: ['new', 'bargain', 'supper'],
    deals: [['firstOrderDeduct', 0, 6, 'New user $6 off 新客立减$6']],
    menu: {
      'By the bucket 论桶卖': [
        [
          'Mala crayfish 麻辣小龙虾',
          32.8,
          'prawns',
          {
            dishBrief: 'You will need both hands 请空出双手',
            sizes: { 'Small bucket 小桶': 32.8, 'Big bucket 大桶': { dishPrice: 58.8, goodsStock: 15 } },
            options: { 'Spice 辣度': spice },
          },
        ],
        ['Garlic crayfish 蒜蓉小龙虾', 32.8, 'prawns', 'Forty cloves, finely chopped 四十瓣蒜，细细剁碎'],
        ['Clams in beer 啤酒花蛤', 16.8, 'wok'],
        ['Spicy snails 辣炒田螺', 14.8, 'wok'],
      ],
      'On the grill 现烤': [
        ['Oysters with garlic 蒜蓉生蚝', 13.8, 'tarts'],
        ['Pork neck 烤猪颈肉', 12.8, 'skewers', 'Honey on one side, chilli on the other 一面蜜，一面辣'],
        ['Corn with cheese 芝士烤玉米', 6.8, 'skewers'],
        ['Grilled aubergine 烤茄子', 7.8, 'wok'],
      ],
      'To fill up 主食': [
        ['Cold noodles 凉面', 5.8, 'noodles'],
        ['Fried rice with crayfish 龙虾炒饭', 12.8, 'rice'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: 138,
    restaurantName: 'Same Old Desk 同桌冒菜',
    restaurantDesc: 'Two classmates, one pot, no homework. 两个老同学，一口锅，没有作业。',
    cuisines: ['Hotpot 火锅', 'Sichuan 川菜'],
    street: '441 Clementi Avenue 3',
    hours: 'Mon-Sun 11:00-02:30',
    marks: ['new', 'supper'],
    deals: [
      ['sixYuanWholeIsland', 35, 0, 'S$6 islandwide over S$35 满S$35六元送全岛'],
      ['manualPromotionDesc', 20, 0, 'Free plum juice over $20 满$20送酸梅汤'],
    ],
    menu: {
      'Mala bowls 冒菜': [
        [
          'Mala bowl 招牌冒菜',
          8.8,
          'hotpot',
          {
            dishBrief: 'Hotpot for one, already cooked 一个人的火锅，煮好送到',
            options: {
              'Spice 辣度': spice,
              'Ingredients 配菜': {
                minNumber: 2,
                maxNumber: 8,
                of: {
                  'Beef 肥牛': 4.5,
                  'Fish balls 鱼丸': 2.5,
                  'Tofu skin 腐竹': 1.5,
                  'Potato 马铃薯': 1.2,
                  'Lettuce 生菜': 1.2,
                  'Sweet potato noodles 宽粉': 1.8,
                },
              },
            },
          },
        ],
        ['Beef tripe bowl 毛肚冒菜', 13.8, 'hotpot', 'Crunchy on purpose 就是要脆'],
        ['Vegetable bowl 素冒菜', 9.8, 'soup'],
      ],
      'Snacks 小吃': [
        ['Crispy pork strips 现炸小酥肉', 8.8, 'skewers', 'With a chilli dip that stains 蘸干碟，小心沾手'],
        ['Brown sugar rice cakes 红糖糍粑', 5.8, 'sweet'],
        ['Wolf-tooth potatoes 狼牙马铃薯', 5.2, 'wok'],
        ['Ice jelly 红糖冰粉', 4.2, 'sweet'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
]
