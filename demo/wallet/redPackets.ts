/*
 * Supplies the templates from which red packets are given to users. A template leaves out what
 * belongs to one packet in one wallet, such as its id, status and expiry date, and has a number of
 * days in place of the date. The fixed lists serve wallets that start with many or few packets,
 * while the gifts for new users are built on demand from the amounts for their country. The helper
 * for minimums keeps the text of a condition and the number it names in step.
 */
import type { RedPacket } from '@/app/wallet'
import type { WithTexts } from '../server/language.ts'
import { dishes, restaurants } from '../world/catalogue/known.ts'
import { storefront } from '../world/catalogue/restaurant.ts'

/** A red packet in a user's wallet. */
export type OwnPacket = WithTexts<RedPacket, 'desc' | 'name' | 'promotionDesc' | 'useUnit'>

/** One that can be given to users. */
export interface Gift extends Omit<OwnPacket, 'id' | 'userVoucherId' | 'status' | 'currencySign' | 'expireDate'> {
  /** The number of days until its last one. A negative number: it has expired. */
  days: number
}

/**
 * Many templates share this one object, so changing a text in place would change it in all of
 * them.
 */
export const anyRestaurant = { en: 'Any restaurant', zh: '全部餐厅可用' }

/** The conditions of a red packet with a minimum. */
export function over(minOrderAmount: number, currencySign = 'S$') {
  // Thousands are grouped, so 1000 reads "S$1,000". The result is a plain object that can be
  // spread to add further limits: over(25) with restaurantIds beside it holds both the minimum and
  // the restaurants.
  const least = currencySign + minOrderAmount.toLocaleString('en')
  return { desc: { en: `Over ${least}`, zh: `满${least}可用` }, minOrderAmount }
}

/**
 * Both lists below contain this same object, so an edit here shows in wallets filled from either.
 * It has no useConditions, and so no minimum.
 */
const welcome: Gift = {
  name: { en: 'Welcome', zh: '新人红包' },
  useWay: '1',
  balance: 3,
  days: 30,
  promotionDesc: { en: 'Delivery anywhere on the island', zh: '全岛配送可用' },
  obtainWay: 'newUserRegister',
}

/** One for every rule of red packets, the largest first. */
export const ofEveryKind: Gift[] = [
  {
    name: { en: 'Feast', zh: '大餐红包' },
    useWay: '2',
    balance: 10,
    days: 30,
    promotionDesc: anyRestaurant,
    useConditions: over(80),
  },
  {
    name: { en: 'Dinner', zh: '晚餐红包' },
    useWay: '2',
    balance: 6,
    days: 14,
    promotionDesc: { en: 'From 5 to 9 in the evening', zh: '每晚17点至21点可用' },
    useConditions: over(30),
    periodTime: '17:00-21:00',
  },
  {
    name: { en: 'Chinatown morning', zh: '牛车水早点红包' },
    useWay: '2',
    balance: 5,
    days: 21,
    promotionDesc: { en: 'At Lantern Lane and Old Oven', zh: '灯笼巷、老炉烧腊可用' },
    useConditions: { ...over(25), restaurantIds: [restaurants.lanternLane, restaurants.oldOven] },
  },
  {
    name: { en: 'From Cloud Hill with love', zh: '云山小馆回头客红包' },
    useWay: '2',
    balance: 4,
    days: 30,
    promotionDesc: { en: 'At Cloud Hill Kitchen', zh: '云山小馆可用' },
    useConditions: { ...over(30), restaurantId: restaurants.cloudHill },
    promoter: restaurants.cloudHill,
    linkUrl: storefront(restaurants.cloudHill),
  },
  {
    name: { en: 'Silver member', zh: '白银会员红包' },
    useWay: '2',
    balance: 3,
    days: 60,
    promotionDesc: { en: 'A gift for your level', zh: '会员等级礼遇' },
    useConditions: over(20),
    obtainWay: 'memberVoucherForLevel2',
  },
  {
    name: { en: 'Free delivery nearby', zh: '附近免配送费' },
    useWay: '12',
    balance: 3,
    days: 7,
    promotionDesc: { en: 'Up to 3 km', zh: '三公里内可用' },
  },
  {
    name: { en: 'Delivery', zh: '配送费红包' },
    useWay: '1',
    balance: 2,
    days: 30,
    promotionDesc: anyRestaurant,
    useConditions: over(15),
  },
  {
    name: { en: 'Eat your greens', zh: '多吃青菜红包' },
    useWay: '2',
    balance: 2,
    days: 10,
    promotionDesc: { en: 'For kangkong at Cloud Hill Kitchen', zh: '购买云山小馆空心菜可用' },
    useConditions: { desc: { en: 'One dish', zh: '指定菜品' }, dishIds: [String(dishes.plain)] },
    linkUrl: storefront(restaurants.cloudHill),
  },
  welcome,
  {
    name: { en: 'Foodie card', zh: '吃货卡配送红包' },
    useWay: '13',
    balance: 3,
    days: 30,
    promotionDesc: { en: 'Comes with the card every month', zh: '吃货卡每月权益' },
    obtainWay: 'deliveryFeeMonthlyCardV2',
  },
  {
    name: { en: 'Add-on dishes', zh: '加购红包' },
    useWay: '3',
    balance: 3,
    days: 14,
    promotionDesc: { en: 'Over S$10 of recommended dishes', zh: '推荐菜品满S$10可用' },
    useUnit: { en: ' off', zh: '立减' },
    useRestrictions: 10,
  },
  {
    name: { en: 'Pre-order', zh: '预约红包' },
    useWay: '11',
    balance: 5,
    days: 30,
    promotionDesc: { en: 'For pre-orders', zh: '预约单可用' },
    useConditions: over(30),
  },
  {
    name: { en: 'Pre-order delivery', zh: '预约配送红包' },
    useWay: '10',
    balance: 3,
    days: 30,
    promotionDesc: { en: 'For pre-orders', zh: '预约单可用' },
  },
  {
    name: { en: 'Tomorrow', zh: '次日达配送红包' },
    useWay: '5',
    balance: 4,
    days: 30,
    promotionDesc: { en: 'For next-day orders', zh: '次日达订单可用' },
  },
  {
    name: { en: 'Mall delivery', zh: '商城配送红包' },
    useWay: '4',
    balance: 5,
    days: 30,
    promotionDesc: { en: 'For Mart orders', zh: '商城订单可用' },
  },
  {
    name: { en: 'Lunch', zh: '午餐红包' },
    useWay: '2',
    balance: 5,
    days: -3,
    promotionDesc: anyRestaurant,
    useConditions: over(25),
  },
]

/**
 * The short counterpart of the list above: one packet without a minimum and one that needs an
 * order over S$20.
 */
export const aFew: Gift[] = [
  welcome,
  {
    name: { en: 'Little treat', zh: '小食红包' },
    useWay: '2',
    balance: 2,
    days: 7,
    promotionDesc: anyRestaurant,
    useConditions: over(20),
  },
]

/** What the three red packets of a new user are worth. */
export function welcomeAmounts(countryCode: string) {
  // Each row has three amounts in rising order, in the money of that country, which is why those
  // for VN and ID run into the thousands. The Partial type makes a lookup possibly undefined, so
  // that the compiler insists on the fallback below.
  const amounts: Partial<Record<string, number[]>> = {
    MY: [5, 8, 15],
    CN: [5, 10, 15],
    VN: [15_000, 25_000, 40_000],
    KH: [1, 2, 3],
    MM: [1000, 2000, 3000],
    ID: [10_000, 20_000, 30_000],
  }
  // Singapore has no row of its own: "SG" gets 3, 5 and 8, and so does a country code that isn't
  // listed.
  return amounts[countryCode] ?? [3, 5, 8]
}

/**
 * One gift for each amount, in the same order: "MY" gives packets of 5, 8 and 15. They differ in
 * nothing but the balance, last 30 days and have no minimum. The objects are new on each call,
 * apart from the shared promotionDesc.
 */
export const welcomeGifts = (countryCode: string) =>
  welcomeAmounts(countryCode).map((amount) => ({
    name: { en: 'Welcome', zh: '新人红包' },
    useWay: '2',
    balance: amount,
    days: 30,
    promotionDesc: anyRestaurant,
    obtainWay: 'newUserRegister',
  }))
