/*
 * Computes one restaurant's menu instead of spelling it out: each food becomes a category, and
 * each way of cooking it becomes a dish. Both food lists pass through the same helper, and their
 * categories are merged with meat and seafood first. The total rests on the list lengths: 20 × 17
 * plus 10 × 16 makes 500.
 */
import type { FoodKind } from '../../pictures/dish.ts'
import { restaurants } from '../known.ts'
import type { DishRow } from '../menu.ts'
import type { RestaurantRow } from '../restaurant.ts'
import { joined } from '../textOf.ts'

/**
 * Order matters: the position sets the surcharge, and the garden foods skip the last entry, now
 * sweet and sour.
 */
const ways = [
  'Mala 麻辣',
  'Kung pao 宫保',
  'Braised 红烧',
  'Salt and pepper 椒盐',
  'Fish-fragrant 鱼香',
  'Cumin 孜然',
  'Dry-fried 干煸',
  'Scallion 葱爆',
  'Black bean 豉汁',
  'Garlic 蒜蓉',
  'Claypot 砂锅',
  'Sizzling 铁板',
  'Three-cup 三杯',
  'Satay 沙茶',
  'Steamed 清蒸',
  'Black pepper 黑椒',
  'Sweet and sour 糖醋',
]

/**
 * Name, base price and picture. Names start in lower case because only the category title gets a
 * capital.
 */
const fromLandAndSea: [string, number, FoodKind][] = [
  ['chicken 鸡块', 12.8, 'chicken'],
  ['beef 牛肉', 16.8, 'wok'],
  ['pork 肉片', 13.8, 'pork'],
  ['lamb 羊肉', 17.8, 'wok'],
  ['duck 鸭块', 18.8, 'duck'],
  ['spare ribs 排骨', 15.8, 'pork'],
  ['pork belly 五花肉', 14.8, 'pork'],
  ['chicken wings 鸡翅', 11.8, 'skewers'],
  ['brisket 牛腩', 17.2, 'wok'],
  ['meatballs 肉丸', 12.2, 'siumai'],
  ['prawns 大虾', 19.8, 'prawns'],
  ['squid 鱿鱼', 16.2, 'prawns'],
  ['scallops 带子', 22.8, 'siumai'],
  ['clams 蛤蜊', 13.2, 'wok'],
  ['crab 螃蟹', 48.8, 'crab'],
  ['sea bass 鲈鱼', 26.8, 'fish'],
  ['pomfret 鲳鱼', 28.8, 'fish'],
  ['cod 鳕鱼', 24.8, 'fish'],
  ['frog legs 田鸡', 18.2, 'wok'],
  ['eel 鳝鱼', 21.8, 'noodles'],
]

/**
 * Cooked in 16 ways, not 17. A name repeated in either list would replace the earlier category,
 * since Object.fromEntries keeps the last value for a key.
 */
const fromTheGarden: [string, number, FoodKind][] = [
  ['tofu 豆腐', 8.8, 'tofu'],
  ['aubergine 茄子', 9.2, 'wok'],
  ['green beans 四季豆', 9.8, 'greens'],
  ['potatoes 马铃薯', 7.8, 'congee'],
  ['lotus root 莲藕', 9.4, 'cucumber'],
  ['mushrooms 蘑菇', 10.2, 'broth'],
  ['cauliflower 花菜', 8.6, 'eggs'],
  ['cabbage 包菜', 7.6, 'greens'],
  ['okra 秋葵', 8.4, 'cucumber'],
  ['pumpkin 南瓜', 8.2, 'mango'],
]

/** One category for everything that is cooked here, with all the ways of cooking it. */
const cooked = (foods: [string, number, FoodKind][], ways: string[]) =>
  foods.map(([food, price, picture]) => {
    // The surcharge climbs by 0.5 and restarts after five ways: chicken at 12.8 costs 14.8
    // fish-fragrant, then 12.8 again with cumin.
    const dishes = ways.map((way, i): DishRow => [joined(way, food), price + (i % 5) * 0.5, picture])
    return [`${food[0]!.toUpperCase()}${food.slice(1)}`, dishes] as const
  })

/** 500 dishes in 30 categories. */
export const hundredFlavours: RestaurantRow = {
  restaurantId: restaurants.fiveHundredDishes,
  restaurantName: 'Hall of a Hundred Flavours 百味堂',
  restaurantDesc: 'Thirty things to cook, every way that we know. 三十种食材，十八般做法。',
  cuisines: ['Sichuan 川菜', 'Cantonese 粤菜', 'Seafood 海鲜'],
  street: '238 Orchard Road',
  hours: 'Mon-Sun 10:00-22:30',
  marks: ['freeDelivery'],
  monthSaleNumber: 2600,
  menu: Object.fromEntries([...cooked(fromLandAndSea, ways), ...cooked(fromTheGarden, ways.slice(0, -1))]),
}
