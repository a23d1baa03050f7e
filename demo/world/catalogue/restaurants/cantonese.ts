/*
 * Holds the catalogue rows of three Cantonese restaurants: a dim sum house, a roast meat shop and
 * a banquet house that takes reservations but no orders. restaurantOf turns such a row into a
 * catalogue restaurant: it builds dishes, deals, vouchers and opening hours from the short forms
 * here and fills in what a row leaves out. Fields that it doesn't take apart, such as
 * minOrderAmount or canOrder, are spread over its defaults last, so a value here wins. The first
 * two rows share an areaId and thus deliver together. Drinks, greens and staples are the shared SG
 * lists, so a change to those reaches these menus too.
 */
import { chinatownArea as areaId, restaurants } from '../known.ts'
import type { RestaurantRow } from '../restaurant.ts'
import { drinks, greens, staples } from './shared.ts'

/**
 * A dish is written as name, price and picture, then a brief or an object with more if needed. The
 * first dish of the first category also lends the restaurant its picture: 'hargow' gives Lantern
 * Lane an imgTop starting with table/hargow/, so no menu may start with an empty category.
 * popularDishes reads only the first two categories: of 6 + 3 = 9 dishes there it keeps six, and
 * the egg tarts in the third can't get in. With reachAmountDiscount, 0.8 is the share still paid
 * (20% off); with reachAmountDeduct, 3 is dollars off. The labels repeat these numbers, so change
 * both together.
 */
export const cantonese: RestaurantRow[] = [
  {
    restaurantId: restaurants.lanternLane,
    restaurantName: 'Lantern Lane 灯笼巷',
    restaurantDesc: 'Dim sum from dawn on, steamed when you order. 清晨开笼，点心现点现蒸。',
    cuisines: ['Dim sum 点心', 'Cantonese 粤菜'],
    street: '5 Trengganu Street',
    hours: 'Mon-Sun 07:30-15:00',
    areaId,
    minOrderAmount: 12,
    marks: ['mustTry', 'breakfast'],
    deals: [
      ['reachAmountDiscount', 20, 0.9, '10% off over $20 满$20九折'],
      ['reachAmountDiscount', 30, 0.8, '20% off over $30 满$30八折'],
    ],
    menu: {
      'Steamed 蒸点': [
        ['Prawn dumplings 虾饺', 6.8, 'hargow', 'Three whole prawns in each, thin skins 只只鲜虾，皮薄透亮'],
        ['Pork and prawn siu mai 烧卖', 6.2, 'siumai', 'Topped with crab roe 蟹籽点睛'],
        ['Pork soup dumplings 小笼包', 7.5, 'dumplings', 'Bite, sip, then eat 先开窗，后喝汤'],
        ['Barbecue pork buns 叉烧包', 5.8, 'bao'],
        ['Molten custard buns 流沙包', 6.2, 'bao', 'Salted egg yolk that runs 咸蛋黄流心'],
        ['Black bean spare ribs 豉汁蒸排骨', 6.5, 'wok'],
      ],
      'Rice rolls 肠粉': [
        ['Prawn rice rolls 鲜虾肠粉', 6.8, 'rolls', 'Pulled by hand on cloth 布拉现做，滑如绸'],
        ['Barbecue pork rice rolls 叉烧肠粉', 6.2, 'rolls'],
        ['Crispy rice rolls 炸两', 5.8, 'rolls'],
      ],
      'Baked and fried 煎炸焗': [
        [
          'Egg tarts 蛋挞',
          4.8,
          'tarts',
          { minOrderNumber: 2, dishBrief: 'Out of the oven every half hour 半小时一炉' },
        ],
        ['Turnip cake 香煎萝卜糕', 5.8, 'pancake'],
        ['Pineapple buns 黄梨包', 4.2, 'buns'],
      ],
      'Sweet 甜品': [
        ['Mango pomelo sago 杨枝甘露', 6.8, 'mango'],
        ['Red bean soup with rice balls 红豆汤圆', 5.2, 'sweet'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: restaurants.oldOven,
    restaurantName: 'Old Oven 老炉烧腊',
    restaurantDesc: 'Ducks hang in a charcoal oven from 1968. 一九六八年的炭炉，挂着今天的烧鸭。',
    cuisines: ['Roast meats 烧腊', 'Cantonese 粤菜', 'Rice 饭类'],
    street: '335 Smith Street',
    hours: 'Mon-Sun 10:30-20:30',
    areaId,
    marks: ['mustTry', 'bargain', 'lunch'],
    deals: [
      ['reachAmountDeduct', 20, 3, '$3 off $20 满$20减$3'],
      ['reachAmountDeduct', 30, 6, '$6 off $30 满$30减$6'],
    ],
    menu: {
      'Roasts 烧味': [
        [
          'Roast duck 明炉烧鸭',
          28,
          'duck',
          {
            dishBrief: 'Crackling skin, plum sauce 皮脆肉嫩，配酸梅酱',
            sizes: { 'Half 半只': 28, 'Whole 一只': { dishPrice: 52, goodsStock: 6 } },
          },
        ],
        ['Honey barbecue pork 蜜汁叉烧', 16.8, 'pork', 'Charred edges, three glazes 三次上蜜，微焦最香'],
        ['Crispy pork belly 脆皮烧肉', 17.8, 'pork', 'You hear it before you taste it 未吃先闻脆响'],
        ['Soy sauce chicken 豉油鸡', 18.8, 'chicken'],
        [
          'Roast platter 烧味拼盘',
          32.8,
          'duck',
          {
            options: {
              'Meats 选肉': {
                mustSelectNumber: 3,
                of: ['Duck 烧鸭', 'Barbecue pork 叉烧', 'Pork belly 烧肉', 'Soy chicken 豉油鸡', 'Sausage 腊肠'],
              },
            },
          },
        ],
      ],
      'On rice or noodles 饭面': [
        ['Duck rice 烧鸭饭', 7.8, 'duck'],
        ['Barbecue pork rice 叉烧饭', 6.8, 'pork'],
        ['Two-roast rice 双拼烧味饭', 9.8, 'pork'],
        ['Barbecue pork wonton noodles 叉烧云吞面', 7.2, 'clearNoodles', 'Springy egg noodles 弹牙竹升面'],
        ['Duck leg noodle soup 鸭腿面', 9.8, 'clearNoodles'],
      ],
      'Vegetables 时蔬': greens.SG,
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: restaurants.reservationsOnly,
    restaurantName: 'Ninth Pavilion 九亭',
    restaurantDesc: 'Banquets high above the bay, by reservation. 海湾之上的宴席，敬请预订。',
    cuisines: ['Cantonese 粤菜', 'Seafood 海鲜'],
    street: '20 Raffles Place',
    hours: 'Mon-Sat 11:30-14:30 18:00-22:30',
    canOrder: 'N',
    canReserve: 1,
    reserveDiscount: 9,
    vouchers: [['$200 banquet voucher 二百元宴席代金券', 168, 200, 'Mon-Sun']],
    menu: {
      "Chef's choice 主厨推荐": [
        ['Suckling pig 脆皮乳猪', 168, 'pork', 'Order a day ahead 请提前一天预订'],
        ['Braised abalone 红烧鲍鱼', 68, 'wok'],
        ['Steamed star grouper 清蒸东星斑', 98, 'fish', 'Nine minutes, not one more 九分钟，一分不多'],
        ['Wok-fried lobster 姜葱焗龙虾', 88, 'prawns'],
        ['Peking duck 片皮鸭', 78, 'duck', 'Carved at your table 桌边现片'],
      ],
      'Soups 汤羹': [
        ['Crab meat soup 蟹肉羹', 18, 'broth'],
        ['Double-boiled chicken soup 炖鸡汤', 22, 'broth'],
        ['Winter melon soup 冬瓜盅', 48, 'broth'],
      ],
      'Vegetables 时蔬': greens.SG,
      'Rice 主食': staples.SG,
    },
  },
]
