/*
 * Holds three restaurants as plain data, ready to be spread into the full list. Each menu maps a
 * category to dish tuples of name, price and picture, with an optional fourth item: a string when
 * there is only a brief to add, or an object when the dish needs options, sizes, stock or a
 * minimum order. Three of the congees point to one shared options object, and each menu ends with
 * the same drinks.SG. The area import is renamed so that the first row can set areaId by
 * shorthand; the other two rows set no area.
 */
import { chinatownArea as areaId, restaurants } from '../known.ts'
import type { DishMore } from '../menu.ts'
import type { RestaurantRow } from '../restaurant.ts'
import { drinks } from './shared.ts'

/**
 * Each key is the label of a topping and its value the price, in the same currency as the dishes.
 * Keys must stay unique, as an object holds one price per label. Kept apart from the option group
 * below, so that prices can change without touching the rules for choosing.
 */
const toppings = { 'Century egg 皮蛋': 1.5, 'Fried dough 油条': 1.2, 'Egg 鸡蛋': 0.8, 'Peanuts 花生': 0.5 }
/**
 * Toppings may be left out, and at most four can be chosen. That limit is written by hand and
 * equals the number of toppings now; a fifth topping would not raise it. The century egg, sliced
 * fish and boat congees all refer to this same object, so an edit here reaches all three, while
 * the pumpkin and plain congees offer no toppings. The type annotation checks the group where it
 * is written; without it, 'N' would be inferred as a plain string.
 */
const extras: DishMore['options'] = { 'More toppings 加料': { isMandatory: 'N', maxNumber: 4, of: toppings } }

/** Congee, breakfast, buns and soups. */
export const morning: RestaurantRow[] = [
  {
    restaurantId: restaurants.littleHarbour,
    restaurantName: 'Little Harbour Congee 小港粥铺',
    restaurantDesc: 'Rice, water and four patient hours. 一把米，一锅水，四小时的耐心。',
    cuisines: ['Congee 粥品', 'Cantonese 粤菜'],
    street: '133 New Bridge Road',
    hours: 'Mon-Fri 06:30-10:30 17:00-21:00, Sat-Sun 06:30-13:00',
    areaId,
    minOrderAmount: 8,
    reviewCount: 10,
    marks: ['breakfast'],
    deals: [['sixYuanWholeIsland', 30, 0, 'S$6 islandwide over S$30 满S$30六元送全岛']],
    menu: {
      'Congee 粥': [
        [
          'Century egg and pork congee 皮蛋瘦肉粥',
          5.8,
          'congee',
          {
            dishBrief: 'The one that everybody orders 人人必点',
            options: extras,
          },
        ],
        [
          'Sliced fish congee 生滚鱼片粥',
          6.8,
          'congee',
          {
            dishBrief: 'Fish cooked by the heat of the bowl 滚粥烫熟鱼片',
            options: extras,
          },
        ],
        ['Boat congee 艇仔粥', 6.8, 'congee', { options: extras }],
        ['Pumpkin and millet congee 南瓜小米粥', 4.8, 'congee'],
        ['Plain congee 白粥', 2.8, 'congee'],
      ],
      'Crisp and warm 现炸现烙': [
        ['Fried dough sticks 油条', 2.2, 'dough', 'Best torn into the bowl 撕进粥里最好吃'],
        [
          'Egg pancake 煎饼果子',
          5.8,
          'pancake',
          { options: { 'Sauce 酱料': ['Sweet 甜酱', 'Chilli 辣酱', 'Both 都要'] } },
        ],
        ['Chive pockets 韭菜盒子', 4.2, 'pancake'],
        ['Fried vermicelli 炒米粉', 4.5, 'noodles'],
      ],
      'Small dishes 小菜': [
        ['Salted duck egg 咸鸭蛋', 1.8, 'boiledEggs'],
        ['Pickled cucumber 酱黄瓜', 2.2, 'cucumber'],
        ['Braised peanuts 卤花生', 2.5, 'wok'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: restaurants.noReviews,
    restaurantName: 'Wheat & Cloud 麦云饼屋',
    restaurantDesc: 'Just opened: soft bread, light cakes, early hours. 新店开张：松软面包，轻盈蛋糕，早早开门。',
    cuisines: ['Bakery 烘焙'],
    street: '112 Joo Chiat Road',
    hours: 'Tue-Sun 08:00-19:00',
    timing: 'nextDay',
    reviewCount: 0,
    rating: undefined,
    monthSaleNumber: 0,
    provideTableware: 'N',
    minOrderAmount: 10,
    marks: ['new', 'breakfast', 'tea'],
    menu: {
      'Buns 面包': [
        ['Pineapple buns 黄梨包', 2.8, 'buns', 'Sugar crust, cold butter 糖皮酥，夹冰黄油'],
        ['Sesame buns 芝麻餐包', 2.4, 'buns'],
        ['Floss buns 肉松面包', 3.2, 'buns'],
        ['Red bean buns 红豆包', 2.8, 'buns'],
      ],
      'Cakes 蛋糕': [
        ['Strawberry cream roll 草莓奶油卷', 7.8, 'cake', 'Rolled at ten, gone by noon 十点卷好，中午卖光'],
        ['Swiss roll 瑞士卷', 6.8, 'cake'],
        [
          'Birthday cake 生日蛋糕',
          48,
          'cake',
          {
            sizes: { 'Six people 六人份': 48, 'Ten people 十人份': 68 },
            options: { 'Candles 蜡烛': { isMandatory: 'N', of: ['Plain 普通蜡烛', 'Numbers 数字蜡烛'] } },
          },
        ],
      ],
      'Tarts and pastries 蛋挞酥点': [
        ['Egg tarts 葡式蛋挞', 2.2, 'tarts', { minOrderNumber: 2 }],
        ['Coconut tarts 椰挞', 2.2, 'tarts'],
        ['Wife cakes 老婆饼', 2.6, 'buns'],
        ['Mooncakes 苏式月饼', 3.8, 'buns', { goodsStock: 0 }],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: restaurants.timeUnchosen,
    restaurantName: 'Slow Fire Soups 慢火炖汤',
    restaurantDesc: 'Herbal soups in clay, as grandmother insisted. 瓦盅炖汤，外婆的讲究。',
    cuisines: ['Herbal soups 炖汤', 'Cantonese 粤菜'],
    street: '340 Balestier Road',
    hours: 'Mon-Sun 11:00-21:00',
    timing: 'unchosen',
    marks: ['dinner'],
    deals: [
      ['reachAmountDeductDeliveryFee', 25, 2, '$2 off delivery over $25 满$25减$2运费'],
      ['reachAmountDeductDeliveryFee', 40, 4, '$4 off delivery over $40 满$40减$4运费'],
    ],
    menu: {
      'Double-boiled 炖盅': [
        ['Black chicken with ginseng 人参炖乌鸡', 12.8, 'broth', 'Six hours for a clear head 六小时，提神补气'],
        ['Pork ribs with lotus root 莲藕排骨汤', 8.8, 'broth', 'Sweet, earthy, good for rainy days 清甜粉糯，雨天最宜'],
        ['Old cucumber and pork 老黄瓜瘦肉汤', 7.8, 'broth'],
        ['Watercress and date soup 西洋菜红枣汤', 7.8, 'broth'],
        ['Papaya and fish soup 木瓜鱼汤', 9.8, 'broth'],
      ],
      'Steamed 蒸菜': [
        ['Steamed egg with minced pork 肉饼蒸蛋', 7.8, 'eggs'],
        ['Steamed chicken with mushrooms 香菇蒸鸡', 9.8, 'chicken'],
        ['Steamed fish fillet 清蒸鱼柳', 12.8, 'fish'],
      ],
      'Sweet soups 糖水': [
        ['Sesame paste 黑芝麻糊', 4.2, 'sweet'],
        ['Snow fungus with pear 雪梨炖银耳', 5.2, 'cup', 'Cool for the throat 润喉去燥'],
        ['Mango sago 芒果西米露', 5.2, 'mango'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
]
