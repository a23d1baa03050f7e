/*
 * Holds eight rows, each of which departs from the defaults of restaurantOf in its own way.
 * haveConsumeTax 'N' makes the tax rate 0, supportTakeout 'N' leaves only pick-up, boxFee adds 0.3
 * for each dish's box, timing 'hours' changes how delivery times are offered, and reach 5000
 * replaces the usual 12,000 metres. A newYearMenu also turns haveAnnualDinner to 'Y', and its
 * dishes get ids from restaurantId * 1000 + 800 on. An explicit 0 counts as a value: the tea
 * shop's minOrderAmount stays 0 whatever the settings say for its city. Weekdays that hours
 * doesn't name are closed, such as Tuesday at Rain Market.
 */
import { restaurants } from '../known.ts'
import type { DishMore } from '../menu.ts'
import type { RestaurantRow } from '../restaurant.ts'
import { drinks, greens, spice, staples, sweetness } from './shared.ts'

/**
 * The sizes and options that seven drinks of the tea shop have in common. Five rows pass this very
 * object and two spread it to add a dishBrief; the spread is shallow, so sizes and options are
 * still shared, and code that changed them for one drink would change them for all seven. Those
 * rows repeat 4.6, the medium price, so a new price has to be set here and in each of them.
 * Toppings are optional, and maxNumber 3 allows one of each: a large cup with all three costs 5.6
 * + 0.8 + 1 + 0.8 = 8.2, if sugar adds nothing.
 */
const tea: DishMore = {
  sizes: { 'Medium 中杯': 4.6, 'Large 大杯': 5.6 },
  options: {
    'Sugar 甜度': sweetness,
    'Ice 冰量': ['No ice 去冰', 'Less ice 少冰', 'Ice 正常冰', 'Hot 热饮'],
    'Toppings 加料': {
      isMandatory: 'N',
      maxNumber: 3,
      of: { 'Pearls 珍珠': 0.8, 'Pudding 布丁': 1, 'Grass jelly 仙草': 0.8 },
    },
  },
}

/** Noodles, rice, dumplings, vegetables, crabs and tea, all over Singapore. */
export const everyday: RestaurantRow[] = [
  {
    restaurantId: restaurants.twentyThreeReviews,
    restaurantName: "Auntie Fern's Chicken Rice 蕨姨鸡饭",
    restaurantDesc: 'One dish since 1974, and she still tastes every pot. 一九七四年起只做一道饭，每锅亲尝。',
    cuisines: ['Rice 饭类'],
    street: '27 Craig Road',
    hours: 'Tue-Sun 10:00-15:00 16:30-20:00',
    minOrderAmount: 10,
    reviewCount: 23,
    marks: ['mustTry', 'lunch'],
    haveConsumeTax: 'N',
    deals: [['firstOrderDeduct', 0, 3, 'New user $3 off 新客立减$3']],
    menu: {
      'Chicken 鸡': [
        [
          'Hainanese chicken rice 海南鸡饭',
          5.8,
          'chicken',
          {
            dishBrief: 'Silky chicken, rice cooked in its broth 鸡肉嫩滑，鸡油煮饭',
            options: { 'Part 部位': { of: { 'Breast 鸡胸': 0, 'Thigh 鸡腿': 1.5 }, maxNumber: 1 } },
          },
        ],
        ['Roast chicken rice 烧鸡饭', 5.8, 'duck'],
        ['Half a chicken 半只鸡', 17.8, 'chicken', 'With ginger, chilli and dark soy 配姜蓉、辣椒、黑酱油'],
        ['Whole chicken 整只鸡', 33.8, 'chicken', { goodsStock: 4 }],
      ],
      'Alongside 配菜': [
        ['Bean sprouts 清炒豆芽', 4.5, 'noodles'],
        ['Braised egg 卤蛋', 1.2, 'boiledEggs'],
        ['Braised tofu 卤豆腐', 3.8, 'tofu'],
        ['Chicken soup 鸡汤', 2.5, 'broth'],
        ['Oyster sauce lettuce 蚝油生菜', 4.8, 'greens'],
      ],
      'Rice 饭': [
        ['Chicken oil rice 鸡油饭', 1.5, 'steamedRice'],
        ['Porridge 鸡粥', 4.8, 'congee'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: restaurants.deliversItself,
    restaurantName: 'Green Bamboo 青竹素食',
    restaurantDesc: 'No meat, no egg, no hurry. Our own riders bring it. 无肉无蛋，不慌不忙，自家骑手送到。',
    cuisines: ['Vegetarian 素食'],
    street: '91 Waterloo Street',
    hours: 'Mon-Sun 10:00-21:00',
    businessMode: 'SAAS',
    marks: ['lunch'],
    deals: [
      ['saas', 30, 2, '$2 off delivery over $30 满$30运费减$2'],
      ['saas', 50, 5, '$5 off delivery over $50 满$50运费减$5'],
    ],
    menu: {
      'Signature 招牌素菜': [
        ["Lion's mane satay 沙爹猴头菇", 13.8, 'skewers', 'Nobody believes that it is a mushroom 没人相信这是蘑菇'],
        ['Vegetarian Peking duck 素烤鸭', 15.8, 'duck', 'Tofu skin, crisp in twelve layers 十二层豆皮，酥香'],
        ['Mapo tofu without meat 素麻婆豆腐', 10.8, 'tofu'],
        ["Monk's vegetables 罗汉斋", 12.8, 'broth'],
        ['Sweet and sour lychees 荔枝咕噜素肉', 12.8, 'wok'],
      ],
      'Noodles and rice 饭面': [
        ['Olive fried rice 橄榄菜炒饭', 8.8, 'rice'],
        ['Vegetarian laksa 素叻沙', 9.8, 'redNoodles'],
        ['Mushroom noodle soup 菌菇汤面', 9.2, 'clearNoodles'],
      ],
      'Steamed 蒸点': [
        ['Vegetable dumplings 素蒸饺', 6.8, 'jiaozi'],
        ['Mushroom buns 香菇菜包', 5.2, 'bao'],
      ],
      'Greens 时蔬': [
        ['Kailan with ginger 姜汁芥兰', 9.8, 'greens'],
        ['Okra in soy sauce 白灼秋葵', 8.8, 'cucumber'],
        ['Spinach in broth 上汤菠菜', 10.8, 'greens'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: restaurants.pickUpOnly,
    restaurantName: 'Plum Rain Tea 梅雨茶铺',
    restaurantDesc: 'Order now, walk by, drink on. Tea is brewed every hour. 先下单，路过就取。茶汤每小时现泡。',
    cuisines: ['Milk tea 奶茶'],
    street: '150 Orchard Road',
    hours: 'Mon-Thu 10:00-22:00, Fri-Sun 10:00-23:30',
    supportTakeout: 'N',
    minOrderAmount: 0,
    marks: ['tea'],
    deals: [['inviteDiscount', 0, 0.9, 'Pick-up 10% off 自取九折']],
    menu: {
      'Milk tea 奶茶': [
        ['Pearl milk tea 珍珠奶茶', 4.6, 'tea', { ...tea, dishBrief: 'Pearls cooked in brown sugar 黑糖慢煮珍珠' }],
        ['Roasted oolong latte 焙火乌龙拿铁', 4.6, 'tea', tea],
        ['Taro milk 芋泥鲜奶', 4.6, 'milk', tea],
        ['Brown sugar milk 黑糖鲜奶', 4.6, 'milk', tea],
      ],
      'Fruit tea 果茶': [
        [
          'Plum lemon tea 梅子柠檬茶',
          4.6,
          'iced',
          { ...tea, dishBrief: 'The one that we are named after 店名由它而来' },
        ],
        ['Passion fruit green tea 百香绿茶', 4.6, 'iced', tea],
        ['Grapefruit jasmine tea 西柚茉莉', 4.6, 'iced', tea],
        ['Mango sago cup 杨枝甘露', 6.2, 'mango'],
      ],
      'Pure tea 原茶': [
        ['Osmanthus oolong 桂花乌龙', 3.6, 'cup'],
        ['Jasmine green 茉莉绿茶', 3.4, 'cup'],
        ['Aged white tea 老白茶', 4.2, 'cup'],
      ],
      'Snacks 小食': [
        ['Egg tarts 蛋挞', 2.2, 'tarts'],
        ['Castella 古早蛋糕', 4.8, 'cake'],
        ['Tea eggs 茶叶蛋', 1.5, 'boiledEggs'],
        ['Scallion crackers 葱香饼', 2.8, 'pancake'],
      ],
    },
  },
  {
    restaurantId: restaurants.boxes,
    restaurantName: 'Snow Lantern Dumplings 雪灯老东北正宗手工水饺馆惹兰勿刹总店',
    restaurantDesc: 'Dumplings by the dozen, folded while you wait. 现包现煮，论打卖的饺子。',
    cuisines: ['Northeastern 东北菜', 'Noodles 面食'],
    street: '208 Jalan Besar',
    hours: 'Mon-Sun 11:00-23:00',
    marks: ['dinner'],
    boxFee: 0.3,
    deals: [
      ['reachAmountDiscountDeliveryFee', 25, 0.5, 'Half the delivery fee over $25 满$25运费五折'],
      ['inviteDiscount', 0, 0.95, 'Pick-up 5% off 自取九五折'],
    ],
    menu: {
      'Dumplings 饺子': [
        ['Pork and cabbage dumplings 猪肉白菜水饺', 8.8, 'jiaozi', 'Twelve, with old vinegar 一打，配老陈醋'],
        ['Lamb and carrot dumplings 羊肉胡萝卜水饺', 10.8, 'jiaozi'],
        ['Egg and chive dumplings 韭菜鸡蛋水饺', 8.2, 'jiaozi'],
        ['Potstickers 招牌冰花脆底现包猪肉白菜虾仁三鲜锅贴', 9.2, 'jiaozi', 'One crisp golden sheet 一整片金黄冰花'],
      ],
      'Big plates 硬菜': [
        ['Crispy sweet and sour pork 锅包肉', 16.8, 'wok', 'Vinegar that makes you blink 醋香呛鼻才地道'],
        ['Pork with pickled cabbage 酸菜白肉', 18.8, 'broth'],
        ['Chicken with mushrooms 小鸡炖蘑菇', 19.8, 'wok'],
        ['Three treasures of the earth 地三鲜', 11.8, 'wok'],
        ['Lamb with cumin 孜然羊肉', 17.8, 'wok'],
      ],
      'Cold dishes 凉菜': [
        ['Mung bean sheets 大拉皮', 8.8, 'clearNoodles'],
        ['Smashed cucumber 拍黄瓜', 5.8, 'cucumber'],
      ],
      'Pancakes and noodles 饼面': [
        ['Noodles with soy bean sauce 炸酱面', 8.8, 'noodles'],
        ['Scallion pancake 葱油饼', 4.8, 'pancake'],
        ['Beef pie 牛肉馅饼', 6.8, 'pancake'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: restaurants.hoursAndMinutes,
    restaurantName: 'Rain Market 雨街云南米线',
    restaurantDesc: 'Rice noodles, wild mushrooms, flowers on the plate. 米线、野菌、鲜花入馔。',
    cuisines: ['Yunnan 云南菜', 'Noodles 面食'],
    street: '301 Beach Road',
    hours: 'Wed-Sun 11:30-21:30, Mon 11:30-21:30',
    timing: 'hours',
    canReserve: 1,
    marks: ['freeDelivery', 'lunch'],
    menu: {
      'Rice noodles 米线': [
        [
          'Crossing the bridge noodles 过桥米线',
          14.8,
          'clearNoodles',
          {
            dishBrief: 'The broth comes first, then the rest 一碗滚汤，依次下料',
            options: { 'Broth 汤底': ['Chicken 鸡汤', 'Mushroom 菌汤', 'Hot and sour 酸辣'] },
          },
        ],
        ['Tofu pudding noodles 豆花米线', 9.8, 'redNoodles', { options: { 'Spice 辣度': spice } }],
        ['Little pot noodles 小锅米线', 9.2, 'redNoodles'],
        ['Cold rice noodles 凉米线', 8.8, 'noodles'],
      ],
      'From the hills 山里来': [
        ['Wild mushroom pot 野菌锅', 26.8, 'broth', 'Seven kinds, flown in on Thursdays 七种野菌，每周四空运'],
        ['Steam pot chicken 汽锅鸡', 22.8, 'broth'],
        ['Grilled tilapia with herbs 香茅草烤鱼', 24.8, 'fish'],
        ['Beef with mint 薄荷牛肉', 17.8, 'wok'],
        ['Pan-fried goat cheese 煎乳饼', 11.8, 'tofu'],
      ],
      'Small plates 小吃': [
        ['Jasmine omelette 茉莉花炒蛋', 12.8, 'eggs'],
        ['Potatoes with pickles 老奶洋芋', 8.8, 'congee'],
        ['Flower cakes 鲜花饼', 5.8, 'buns'],
      ],
      'Vegetables 时蔬': greens.SG,
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: restaurants.vouchers,
    restaurantName: 'Crab Moon 蟹月楼',
    restaurantDesc: 'Crabs from the tank, bibs included. 活蟹现捞现做，围兜已备好。',
    cuisines: ['Seafood 海鲜', 'Cantonese 粤菜'],
    street: '88 East Coast Road',
    hours: 'Mon-Fri 17:00-23:00, Sat-Sun 11:30-23:00',
    minOrderAmount: 40,
    canReserve: 1,
    reserveDiscount: 8.5,
    marks: ['mustTry', 'dinner'],
    deals: [['reachAmountDeduct', 100, 15, '$15 off $100 满$100减$15']],
    vouchers: [
      ['$100 seafood voucher 百元海鲜代金券', 85, 100, 'Mon-Sun'],
      ['$50 weekday voucher 工作日五十元代金券', 39, 50, 'Mon-Thu'],
    ],
    menu: {
      'Crabs 螃蟹': [
        [
          'Chilli crab 辣椒螃蟹',
          68,
          'crab',
          {
            dishBrief: 'Order buns for the sauce 一定要点馒头蘸酱',
            sizes: { 'One crab 一只': 68, 'Two crabs 两只': { dishPrice: 128, goodsStock: 8 } },
          },
        ],
        ['Black pepper crab 黑胡椒螃蟹', 68, 'crab', 'Butter, pepper, silence 黄油、黑胡椒、满桌安静'],
        ['Salted egg crab 咸蛋螃蟹', 72, 'crab'],
        ['Crab with glass noodles 粉丝蟹煲', 58, 'crab'],
      ],
      'Fish and shellfish 鱼虾贝': [
        ['Steamed sea bass 清蒸鲈鱼', 36.8, 'fish'],
        ['Cereal prawns 麦片虾', 24.8, 'prawns', 'Sweet, crisp, gone at once 香甜酥脆，上桌即空'],
        ['Clams in chilli paste 辣炒花蛤', 18.8, 'prawns'],
        ['Garlic razor clams 蒜蓉蒸蛏', 22.8, 'prawns'],
      ],
      'For the sauce 蘸酱必点': [
        ['Fried buns 炸馒头', 4.8, 'buns', { minOrderNumber: 2 }],
        ['Steamed buns 蒸馒头', 4.2, 'bao'],
        ['Seafood fried rice 海鲜炒饭', 12.8, 'rice'],
      ],
      'Vegetables 时蔬': greens.SG,
      'Drinks 饮料': drinks.SG,
    },
    newYearMenu: {
      'Reunion sets 团圆套餐': [
        [
          'Reunion dinner 团圆宴',
          288,
          'fish',
          {
            dishBrief: 'Eight courses, with fish to spare 八道菜，年年有余',
            sizes: { 'For six 六人': 288, 'For ten 十人': 468 },
          },
        ],
        ['Prosperity salad 七彩鱼生', 58, 'noodles', 'Toss it high 捞得越高越旺'],
        ['Treasure pot 盆菜', 188, 'broth'],
      ],
      'Single dishes 单点': [
        ['Golden chilli crab 黄金辣椒蟹', 78, 'crab'],
        ['Eight treasure duck 八宝鸭', 68, 'duck'],
        ['New Year cake 年糕', 12.8, 'cake'],
      ],
    },
  },
  {
    restaurantId: restaurants.takenOff,
    restaurantName: 'Old Ferry Noodles 老渡口面馆',
    restaurantDesc: 'Noodles by the river. 河边一碗面。',
    cuisines: ['Noodles 面食'],
    street: '30 Merchant Road',
    hours: 'Mon-Sun 11:00-21:00',
    platformAllowService: 'N',
    menu: {
      'Noodles 面': [
        ['Bak chor mee 肉脞面', 6.8, 'noodles'],
        ['Fish ball noodles 鱼丸面', 6.2, 'clearNoodles'],
        ['Prawn noodles 虾面', 7.8, 'redNoodles'],
        ['Lor mee 卤面', 6.5, 'noodles'],
      ],
      'Vegetables 时蔬': greens.SG,
      'Rice and pancakes 主食': staples.SG,
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: restaurants.outOfRange,
    restaurantName: 'Runway Noodles 跑道面馆',
    restaurantDesc: 'For pilots, night shifts and plane spotters. 给机长、夜班和追飞机的人。',
    cuisines: ['Noodles 面食', 'Rice 饭类'],
    street: '1 Changi Village Road',
    hours: 'Mon-Sun 00:00-23:59',
    reach: 5000,
    deals: [['reachAmountDeduct', 30, 4, '$4 off $30 满$30减$4']],
    menu: {
      'Noodles 面': [
        ['Jet lag beef noodles 时差牛肉面', 9.8, 'clearNoodles', 'Breakfast somewhere 总有个地方正是早餐时间'],
        ['Fried Hokkien noodles 福建炒虾面', 8.8, 'noodles'],
        ['Wonton noodles 云吞面', 6.8, 'clearNoodles'],
        ['Laksa 叻沙', 7.8, 'redNoodles'],
      ],
      'Rice 饭': [
        ['Nasi lemak 椰浆饭', 6.8, 'rice'],
        ['Curry chicken rice 咖喱鸡饭', 7.8, 'wok'],
        ['Fried rice 炒饭', 7.2, 'rice'],
      ],
      'Vegetables 时蔬': greens.SG,
      'Drinks 饮料': drinks.SG,
    },
  },
]
