/*
 * Holds the deals as plain data: the offers of each restaurant, words to search for and the rules
 * of all vouchers. deals.ts looks up a row for each restaurant of the catalogue and makes vouchers
 * of its offers. Fields that an offer leaves out get their defaults only where they are read: once
 * for times, every day for days, and 00:00 to 23:59 for hours.
 */
import type { Text } from '../../server/language.ts'
import type { FoodKind } from '../../world/pictures/dish.ts'

/** What members get when they eat at a restaurant. */
export interface Offer {
  /** Short, for a corner of the picture. It also filters the list. */
  label: Text
  /**
   * A search by name looks through this as well as the restaurant's name. The details of a voucher
   * show it twice, as its name and as its description.
   */
  name: Text
  /** About how much it saves, in the restaurant's currency. */
  saves: number
  /** How often a member can use it. Once unless given, and 0 is as often as they like. */
  times?: number
  /**
   * Words to show, in both languages. Without them the details say "Every day".
   */
  days?: Text
  /** From when until when. All day unless given. */
  hours?: [from: string, until: string]
  /** It can be used for so many days after the membership was bought. Without it, until the end of the year. */
  validDays?: number
}

/**
 * The source of one deal. Branches need no rows of their own, since they share the row of the
 * first restaurant with their name. The dish replaces a folder in the path of the restaurant's top
 * picture, so the deal shows that food in the same kind of picture.
 */
interface DealRow {
  /**
   * Has to be the restaurant that comes first in the catalogue among its branches, as a row for a
   * later branch is never looked up. Of two rows with the same id, only the first is found.
   */
  restaurantId: number
  /** Shown on the picture. */
  dish: FoodKind
  /** The deals are the partner's. */
  isPartners?: true
  /**
   * The position of an offer becomes the last digit of its voucher's id, so putting a new one in
   * front changes the ids of those behind it. Ten offers are the most that fit: an eleventh at
   * restaurant 104 would get 104 * 10 + 10 = 1050, which is the id of the first offer at 105.
   */
  offers: Offer[]
}

/**
 * Offers share these objects on purpose. labelsOf drops duplicates with a Set, which compares
 * objects by identity, so the same words written out again in an offer would count as another
 * label. The English text "1-for-1" is also compared in the deal services to set redazavExchange,
 * so it has to change in both places. A filter may name a label in either language.
 */
const label = {
  twoForOne: { en: '1-for-1', zh: '买一送一' },
  free: { en: 'Free dish', zh: '送菜' },
  dessert: { en: 'Free dessert', zh: '送甜品' },
  off: { en: '20% off', zh: '八折' },
  set: { en: 'Set meals', zh: '套餐' },
}

/**
 * The order of the rows doesn't matter: deals follow the catalogue, and the lists sort them by
 * sales. A row whose restaurant isn't in the catalogue is never read. The amounts are in different
 * currencies, so 45,000 at restaurant 303 can't be compared with 38 at 104. Hours may pass
 * midnight, as from 22:00 to 04:00 at restaurant 123, so an end before the start is valid.
 */
export const dealRows: DealRow[] = [
  {
    restaurantId: 104,
    dish: 'hotpot',
    offers: [
      {
        label: label.twoForOne,
        name: { en: 'Second hotpot set on the house', zh: '火锅套餐第二份免费' },
        saves: 38,
        days: { en: 'Mon-Thu', zh: '周一至周四' },
      },
      {
        label: label.free,
        name: { en: 'Marbled beef for four friends', zh: '四人同行送雪花肥牛' },
        saves: 15.8,
        validDays: 30,
      },
      {
        label: label.dessert,
        name: { en: 'Ice jelly to put the fire out', zh: '冰粉一碗，给舌头灭火' },
        saves: 4.8,
        times: 0,
      },
    ],
  },
  {
    restaurantId: 117,
    dish: 'duck',
    offers: [
      {
        label: label.free,
        name: { en: 'Half a duck with every banquet', zh: '每桌宴席送半只烤鸭' },
        saves: 32,
        hours: ['18:00', '22:00'],
      },
    ],
  },
  {
    restaurantId: 115,
    dish: 'crab',
    offers: [
      { label: label.off, name: { en: 'All crabs from the tank', zh: '鲜活螃蟹全场八折' }, saves: 24, times: 0 },
    ],
  },
  {
    restaurantId: 125,
    dish: 'mango',
    isPartners: true,
    offers: [
      { label: label.twoForOne, name: { en: 'Mango pomelo for two', zh: '杨枝甘露买一送一' }, saves: 7.8 },
      { label: label.twoForOne, name: { en: 'Black sesame soup for two', zh: '芝麻糊买一送一' }, saves: 6.2 },
      { label: label.dessert, name: { en: 'Egg tart with any hot soup', zh: '点热糖水送蛋挞' }, saves: 2.8 },
    ],
  },
  {
    restaurantId: 101,
    dish: 'redNoodles',
    offers: [
      { label: label.free, name: { en: 'Dandan noodles to begin with', zh: '先送一碗担担面' }, saves: 8.8 },
      { label: label.off, name: { en: 'The whole table on rainy days', zh: '下雨天全桌八折' }, saves: 18, times: 4 },
    ],
  },
  {
    restaurantId: 102,
    dish: 'hargow',
    offers: [
      {
        label: label.twoForOne,
        name: { en: 'Second basket of dumplings free', zh: '虾饺第二笼免费' },
        saves: 6.8,
        hours: ['08:00', '11:00'],
      },
    ],
  },
  {
    restaurantId: 103,
    dish: 'pork',
    offers: [
      { label: label.free, name: { en: 'Crackling for the impatient', zh: '等位先送一碟脆皮烧肉' }, saves: 9.8 },
    ],
  },
  {
    restaurantId: 123,
    dish: 'congee',
    offers: [
      {
        label: label.set,
        name: { en: 'Porridge with eight little dishes', zh: '白粥配八小碟套餐' },
        saves: 12,
        hours: ['22:00', '04:00'],
      },
    ],
  },
  {
    restaurantId: 112,
    dish: 'skewers',
    offers: [
      { label: label.twoForOne, name: { en: 'Six lamb skewers, and six more', zh: '羊肉串点六送六' }, saves: 9.8 },
    ],
  },
  {
    restaurantId: 130,
    dish: 'fish',
    offers: [
      {
        label: label.off,
        name: { en: 'Whatever the boat brought in', zh: '阿公捞到什么都八折' },
        saves: 16,
        times: 0,
      },
    ],
  },
  {
    restaurantId: 108,
    dish: 'tea',
    isPartners: true,
    offers: [
      { label: label.twoForOne, name: { en: 'Tea for you and your umbrella', zh: '你一杯，撑伞的人一杯' }, saves: 5.6 },
      { label: label.dessert, name: { en: 'Pearls in every cup', zh: '珍珠免费加' }, saves: 1.2 },
    ],
  },
  {
    restaurantId: 109,
    dish: 'jiaozi',
    offers: [
      {
        label: label.free,
        name: { en: 'Birthday dumplings, all twelve', zh: '生日送十二只饺子' },
        saves: 8.8,
        validDays: 365,
      },
    ],
  },
  {
    restaurantId: 110,
    dish: 'clearNoodles',
    offers: [{ label: label.set, name: { en: 'Rice noodles with everything', zh: '过桥米线全家福套餐' }, saves: 7 }],
  },
  {
    restaurantId: 124,
    dish: 'prawns',
    offers: [
      {
        label: label.off,
        name: { en: 'Crayfish by the bucket', zh: '小龙虾论桶八折' },
        saves: 14,
        hours: ['17:00', '21:00'],
      },
    ],
  },
  {
    restaurantId: 129,
    dish: 'wok',
    offers: [
      {
        label: label.set,
        name: { en: 'A Nyonya lunch for two', zh: '双人娘惹午餐' },
        saves: 11,
        hours: ['11:30', '14:30'],
      },
    ],
  },
  {
    restaurantId: 106,
    dish: 'chicken',
    isPartners: true,
    offers: [
      { label: label.twoForOne, name: { en: 'Chicken rice for two', zh: '鸡饭买一送一，邻居有份' }, saves: 6.5 },
    ],
  },
  {
    restaurantId: 107,
    dish: 'tofu',
    offers: [{ label: label.free, name: { en: 'Tofu of the day', zh: '每日豆腐一份' }, saves: 6.8 }],
  },
  {
    restaurantId: 114,
    dish: 'broth',
    offers: [{ label: label.free, name: { en: 'The soup that took nine hours', zh: '九小时老火汤一盅' }, saves: 11.8 }],
  },
  {
    restaurantId: 120,
    dish: 'pancake',
    offers: [
      { label: label.set, name: { en: 'Toast, two eggs, first kettle', zh: '吐司、双蛋、头壶咖啡' }, saves: 3.2 },
    ],
  },
  {
    restaurantId: 137,
    dish: 'duck',
    offers: [{ label: label.off, name: { en: 'Duck, by post or at the table', zh: '鸭子八折，不必等邮差' }, saves: 8 }],
  },
  {
    restaurantId: 201,
    dish: 'hargow',
    offers: [
      {
        label: label.twoForOne,
        name: { en: 'Two baskets for one before ten', zh: '十点前点心买一送一' },
        saves: 9,
        hours: ['07:00', '10:00'],
      },
    ],
  },
  {
    restaurantId: 203,
    dish: 'broth',
    offers: [
      { label: label.free, name: { en: 'Fried dough for the last spoon', zh: '送油条，蘸到最后一口汤' }, saves: 4 },
    ],
  },
  {
    restaurantId: 206,
    dish: 'soup',
    offers: [{ label: label.off, name: { en: 'The spicier, the cheaper', zh: '越辣越便宜，八折起' }, saves: 18 }],
  },
  {
    restaurantId: 210,
    dish: 'sweet',
    isPartners: true,
    offers: [
      { label: label.twoForOne, name: { en: 'Banana and moon, one of each', zh: '一蕉一月，买一送一' }, saves: 8 },
    ],
  },
  {
    restaurantId: 303,
    dish: 'hotpot',
    offers: [{ label: label.free, name: { en: 'Herbs by the armful', zh: '香草任拿一大把' }, saves: 45_000 }],
  },
]

/** What many members look for. */
export const keywords = [
  { en: 'Peking duck', zh: '烤鸭' },
  { en: 'Hotpot', zh: '火锅' },
  { en: 'Crab', zh: '螃蟹' },
  { en: 'Dumplings', zh: '饺子' },
]

/**
 * Goes with the details of every voucher, whatever the restaurant. Each language is one text with
 * line breaks, not a list. The lines say the same in the same order, so change both together.
 */
export const rules = {
  en: 'Tell the restaurant before you order.\nOne voucher for each table.\nNot together with other offers of the restaurant.',
  zh: '请在点餐前告知店员。\n每桌限用一张。\n不与商家其他优惠同享。',
}
