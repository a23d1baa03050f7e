/*
 * Describes one Sichuan restaurant whose dishes between them cover many ways to order: sizes, free
 * and priced options, choices with a lower limit, an upper limit or an exact number, a set meal,
 * reduced dishes and a sold-out one. restaurantOf builds the catalogue entry from this row, and
 * values given here replace its own, such as rating 4.8 instead of a drawn one. Many dishes name
 * their dishId from known.ts, which ties the id to the dish and not to its place in the menu. The
 * activity dishes stay outside the menu: everyDishOf includes them, but popularDishes and the
 * restaurant's monthSaleNumber leave them out.
 */
import { dishes, restaurants } from '../known.ts'
import type { RestaurantRow } from '../restaurant.ts'
import { drinks, spice } from './shared.ts'

/**
 * Each number is what the choice adds to the price of the dish, in dollars. The water-boiled fish
 * offers these four with isMandatory 'N' and maxNumber 3, so a guest may take none but can't take
 * all of them. With fish slices, glass noodles and tofu skin, the dearest three, it comes to 22.8
 * + 6 + 2 + 2 = 32.8 before spice and deals, which is already above the $30 of the first deal.
 * Without extras, 22.8 stays below it.
 */
const extras = { 'Bean sprouts 豆芽': 1.5, 'Glass noodles 粉丝': 2, 'Tofu skin 腐竹': 2, 'Fish slices 鱼片': 6 }

/**
 * Some values must be kept in step. A dish's price repeats that of its first size, as 7.04 does
 * for the dandan noodles. In the family table, the keys of takes repeat the option names, and each
 * maxNumber is the highest count of any size: 4 mains for four people, though the set for two
 * takes 2. popularDishes drops the two isSeckillDish dishes, so the first two categories leave 3 +
 * 4 = 7, of which it keeps six; the duck with goodsStock 0 still competes and counts as the kind
 * 'sold out'. The activity dishes get ids from restaurantId * 1000 + 700 on, apart from the
 * menu's.
 */
export const cloudHill: RestaurantRow = {
  restaurantId: restaurants.cloudHill,
  restaurantName: 'Cloud Hill Kitchen 云山小馆',
  restaurantDesc: 'Sichuan home cooking. The chilli oil is pressed here every morning. 川味家常菜，每天清晨现炼红油。',
  classification: 'Sichuan home cooking 川味家常菜',
  cuisines: ['Sichuan 川菜', 'Noodles 面食'],
  street: '57 Eng Hoon Street',
  hours: 'Mon-Sun 11:00-22:00',
  rating: 4.8,
  canReserve: 1,
  reserveDiscount: 8.5,
  seckillMinOrderAmount: 20,
  marks: ['mustTry'],
  deals: [
    ['reachAmountDeduct', 30, 5, '$5 off $30 满$30减$5'],
    ['reachAmountDeduct', 60, 12, '$12 off $60 满$60减$12'],
    ['manualPromotionDesc', 40, 0, 'Free drink over $40 满$40送饮料'],
    ['firstOrderDeduct', 0, 3, 'New user $3 off 新客立减$3'],
    ['memberDiscount', 0, 0.95, 'Members 5% off 会员九五折'],
  ],
  reviewCount: 231,
  menu: {
    'Signature 招牌菜': [
      [
        'Water-boiled fish 水煮鱼',
        22.8,
        'soup',
        {
          dishId: dishes.optionalExtras,
          dishBrief: 'Tender fish in chilli oil with numbing pepper 滑嫩鱼片，红油鲜香麻辣',
          dishRichBrief:
            '<p>Poached for <b>ninety seconds</b>, then covered with chillies and sizzling oil.</p>'
            + '<img src="/pictures/table/soup/water-boiled-fish" alt=""> 鱼片只煮<b>九十秒</b>，铺满辣椒，再淋上滚油。'
            + '<img src="/pictures/table/soup/water-boiled-fish" alt="">',
          pictureLabel: 'Signature 招牌',
          keywords: 'Spicy,Numbing 辣,麻',
          options: { 'Spice 辣度': spice, 'Extras 加料': { isMandatory: 'N', maxNumber: 3, of: extras } },
        },
      ],
      ['Mapo tofu 麻婆豆腐', 12.8, 'tofu', 'Silky tofu, minced beef, broad bean paste 嫩豆腐、牛肉末、郫县豆瓣'],
      [
        'Kung pao chicken 宫保鸡丁',
        8.8,
        'wok',
        {
          dishId: dishes.hotDeal,
          isSeckillDish: 'Y',
          oldDishPrice: 14.8,
          goodsStock: 12,
          dishBrief: 'Crisp peanuts, dried chillies, a little sugar 花生酥脆，糊辣荔枝味',
        },
      ],
      [
        'Twice-cooked pork 回锅肉',
        9.8,
        'pork',
        {
          dishId: dishes.otherHotDeal,
          isSeckillDish: 'Y',
          oldDishPrice: 15.8,
          goodsStock: 5,
          dishBrief: 'Pork belly with leeks and sweet bean paste 五花肉配蒜苗，酱香浓郁',
        },
      ],
      [
        'Tea-smoked duck 樟茶鸭',
        26.8,
        'duck',
        {
          dishId: dishes.soldOut,
          goodsStock: 0,
          dishBrief: 'Smoked over camphor and tea leaves 樟木与茶叶慢熏',
        },
      ],
    ],
    'Noodles 面食': [
      [
        'Dandan noodles 担担面',
        7.04,
        'redNoodles',
        {
          dishId: dishes.sizes,
          oldDishPrice: 8.8,
          dishBrief: 'Sesame, minced pork and slow heat 芝麻酱、肉臊，越吃越香',
          sizes: { 'Regular 小份': 7.04, 'Large 大份': { dishPrice: 9.44, goodsStock: 20 } },
        },
      ],
      [
        'Chongqing noodles 重庆小面',
        8.8,
        'redNoodles',
        {
          dishId: dishes.singleChoice,
          dishBrief: 'Seventeen spices in one bowl 一碗十七味',
          options: { 'Spice 辣度': spice },
        },
      ],
      [
        'Braised beef noodles 红烧牛肉面',
        11.8,
        'noodles',
        {
          dishBrief: 'Brisket that falls apart 牛腩炖到酥烂',
          sizes: { 'Thin noodles 细面': 11.8, 'Wide noodles 宽面': 12.3 },
          options: {
            'Spice 辣度': spice,
            'Without 忌口': { isMandatory: 'N', maxNumber: 2, of: ['No coriander 不要香菜', 'No garlic 不要蒜'] },
          },
        },
      ],
      ['Sweet water noodles 甜水面', 7.8, 'noodles'],
    ],
    'Your choice 自选': [
      [
        'Mala dry pot 麻辣香锅',
        6.8,
        'wok',
        {
          dishId: dishes.atLeastThree,
          dishBrief: 'Pick three or more, we fire up the wok 任选三样起，猛火爆炒',
          options: {
            'Spice 辣度': spice,
            'Ingredients 配菜': {
              minNumber: 3,
              of: {
                'Beef slices 肥牛': 5,
                'Prawns 鲜虾': 6,
                'Luncheon meat 午餐肉': 3.5,
                'Lotus root 莲藕': 2.5,
                'Potato 马铃薯': 2,
                'Black fungus 木耳': 2.5,
                'Quail eggs 鹌鹑蛋': 3,
              },
            },
          },
        },
      ],
      [
        'Skewers in chilli oil 钵钵鸡',
        12.8,
        'skewers',
        {
          dishId: dishes.threeToEight,
          dishBrief: 'Cold skewers steeped in red oil 竹签冷串，浸满红油',
          options: {
            'Skewers 签子': {
              minNumber: 3,
              maxNumber: 8,
              of: {
                'Chicken 鸡肉': 0,
                'Gizzards 鸡胗': 0,
                'Lotus root 莲藕': 0,
                'Tofu skin 豆皮': 0,
                'Broccoli 西兰花': 0,
              },
            },
          },
        },
      ],
      [
        'Rice with two toppings 双拼饭',
        10.8,
        'rice',
        {
          dishId: dishes.exactlyTwo,
          options: {
            'Toppings 配菜': {
              mustSelectNumber: 2,
              of: {
                'Mapo tofu 麻婆豆腐': 0,
                'Fish-fragrant aubergine 鱼香茄子': 0,
                'Tomatoes and eggs 番茄炒蛋': 0,
                'Chicken with chillies 辣子鸡': 1,
                'Cumin lamb 孜然羊肉': 2,
              },
            },
          },
        },
      ],
      [
        'Family table 团圆套餐',
        39.8,
        'hotpot',
        {
          dishId: dishes.combination,
          type: 'FREE_COMBINATION',
          dishBrief: 'Dinner for everybody, at one price 一桌好菜，一个价钱',
          sizes: {
            'For two 双人餐': { dishPrice: 39.8, takes: { 'Mains 荤菜': 2, 'Vegetables 素菜': 1, 'Drinks 饮料': 2 } },
            'For four 四人餐': { dishPrice: 75.8, takes: { 'Mains 荤菜': 4, 'Vegetables 素菜': 2, 'Drinks 饮料': 4 } },
          },
          options: {
            'Mains 荤菜': {
              maxNumber: 4,
              of: [
                'Water-boiled fish 水煮鱼',
                'Mapo tofu 麻婆豆腐',
                'Twice-cooked pork 回锅肉',
                'Cumin lamb 孜然羊肉',
                'Kung pao chicken 宫保鸡丁',
              ],
            },
            'Vegetables 素菜': {
              maxNumber: 2,
              of: ['Kangkong 空心菜', 'Dry-fried beans 干煸四季豆', 'Potato shreds 酸辣马铃薯丝'],
            },
            'Drinks 饮料': {
              maxNumber: 4,
              of: ['Plum juice 酸梅汤', 'Soy milk 豆浆', 'Lemon tea 柠檬茶', 'Barley water 薏米水'],
            },
          },
        },
      ],
    ],
    'Dumplings 抄手饺子': [
      [
        'Zhong dumplings 钟水饺',
        8.8,
        'jiaozi',
        {
          dishId: dishes.atMostTwo,
          options: {
            'Sauces 蘸料': { maxNumber: 2, of: ['Red oil 红油', 'Garlic 蒜泥', 'Black vinegar 香醋', 'Sesame 麻酱'] },
          },
        },
      ],
      ['Wontons in chilli oil 红油抄手', 4.8, 'dumplings', { dishId: dishes.fromTwo, minOrderNumber: 2 }],
      ['Pork buns 鲜肉包', 5.8, 'bao'],
    ],
    'Vegetables and cold dishes 蔬菜凉菜': [
      ['Stir-fried kangkong 空心菜', 8.8, 'greens', { dishId: dishes.plain, keywords: 'Vegetarian,Light 素,清淡' }],
      [
        'Beef in chilli oil 夫妻肺片',
        13.8,
        'soup',
        {
          dishId: dishes.limitedToTwo,
          maxOrderNumber: 2,
          dishBrief: 'Cut by hand, so only a few a day 手切，每日限量',
        },
      ],
      ['Dry-fried beans 干煸四季豆', 10.8, 'greens'],
      ['Smashed cucumber 拍黄瓜', 5.8, 'cucumber'],
    ],
    'Rice 米饭': [
      ['Steamed rice 白米饭', 1.2, 'steamedRice'],
      ['Fried rice with pickled greens 芽菜炒饭', 8.8, 'rice'],
    ],
    'Drinks 饮料': drinks.SG,
  },
  activity: {
    name: 'Add a little more 加一点更满足',
    dishes: [
      ['Sour plum juice 冰镇酸梅汤', 1.8, 'plum', { oldDishPrice: 3.2 }],
      [
        'Ice jelly 红糖冰粉',
        2.9,
        'sweet',
        { oldDishPrice: 4.8, sizes: { 'Small bowl 小碗': 2.9, 'Big bowl 大碗': 3.9 } },
      ],
      [
        'Crispy pork strips 现炸小酥肉',
        5.9,
        'skewers',
        {
          oldDishPrice: 8.8,
          options: {
            'Spice 辣度': spice,
            'Dips 蘸料': {
              isMandatory: 'N',
              maxNumber: 2,
              of: { 'Chilli powder 干碟': 0, 'Garlic 蒜泥': 0.5, 'Peanut 花生酱': 0.8 },
            },
          },
        },
      ],
      ['Pickled cabbage 洗澡泡菜', 1.5, 'cucumber', { oldDishPrice: 3.8 }],
    ],
  },
}
