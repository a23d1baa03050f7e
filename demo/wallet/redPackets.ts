import type { RedPacket } from '@/app/wallet'
import { dishes, restaurants } from '../world/catalogue/known.ts'
import { storefront } from '../world/catalogue/restaurant.ts'

/** A red packet that can be given to users. Its texts are in both languages. */
export interface Gift extends Omit<RedPacket, 'id' | 'userVoucherId' | 'status' | 'currencySign' | 'expireDate'> {
  /** The number of days until its last one. A negative number: it has expired. */
  days: number
}

export const gift = (
  name: string,
  useWay: string,
  balance: number,
  days: number,
  promotionDesc: string,
  more: Partial<Gift> = {},
): Gift => ({ name, useWay, balance, days, promotionDesc, promoter: 1000, ...more })

/** The conditions of a red packet with a minimum. */
export function over(minOrderAmount: number, currencySign = 'S$') {
  const least = currencySign + minOrderAmount.toLocaleString('en')
  return { desc: `Over ${least} 满${least}可用`, minOrderAmount }
}

/** One for every rule of red packets, the largest first. */
export const ofEveryKind: Gift[] = [
  gift('Feast 大餐红包', '2', 10, 30, 'Any restaurant 全部餐厅可用', { useConditions: over(80) }),
  gift('Dinner 晚餐红包', '2', 6, 14, 'From 5 to 9 in the evening 每晚17点至21点可用', {
    useConditions: over(30),
    periodTime: '17:00-21:00',
  }),
  gift('Chinatown morning 牛车水早点红包', '2', 5, 21, 'At Lantern Lane and Old Oven 灯笼巷、老炉烧腊可用', {
    useConditions: { ...over(25), restaurantIds: [restaurants.lanternLane, restaurants.oldOven] },
  }),
  gift('From Cloud Hill with love 云山小馆回头客红包', '2', 4, 30, 'At Cloud Hill Kitchen 云山小馆可用', {
    useConditions: { ...over(30), restaurantId: restaurants.cloudHill },
    promoter: restaurants.cloudHill,
    linkUrl: storefront(restaurants.cloudHill),
  }),
  gift('Silver member 白银会员红包', '2', 3, 60, 'A gift for your level 会员等级礼遇', {
    useConditions: over(20),
    obtainWay: 'memberVoucherForLevel2',
  }),
  gift('Free delivery nearby 附近免配送费', '12', 3, 7, 'Up to 3 km 三公里内可用'),
  gift('Delivery 配送费红包', '1', 2, 30, 'Any restaurant 全部餐厅可用', { useConditions: over(15) }),
  gift('Eat your greens 多吃青菜红包', '2', 2, 10, 'For kangkong at Cloud Hill Kitchen 购买云山小馆空心菜可用', {
    useConditions: { desc: 'One dish 指定菜品', dishIds: [String(dishes.plain)] },
    linkUrl: storefront(restaurants.cloudHill),
  }),
  gift('Welcome 新人红包', '1', 3, 30, 'Delivery anywhere on the island 全岛配送可用', {
    obtainWay: 'newUserRegister',
  }),
  gift('Foodie card 吃货卡配送红包', '13', 3, 30, 'Comes with the card every month 吃货卡每月权益', {
    obtainWay: 'deliveryFeeMonthlyCardV2',
  }),
  gift('Add-on dishes 加购红包', '3', 3, 14, 'Over S$10 of recommended dishes 推荐菜品满S$10可用', {
    useUnit: ' off 立减',
    useRestrictions: 10,
  }),
  gift('Pre-order 预约红包', '11', 5, 30, 'For pre-orders 预约单可用', { useConditions: over(30) }),
  gift('Pre-order delivery 预约配送红包', '10', 3, 30, 'For pre-orders 预约单可用'),
  gift('Tomorrow 次日达配送红包', '5', 4, 30, 'For next-day orders 次日达订单可用'),
  gift('Mall delivery 商城配送红包', '4', 5, 30, 'For Mart orders 商城订单可用'),
  gift('Lunch 午餐红包', '2', 5, -3, 'Any restaurant 全部餐厅可用', { useConditions: over(25) }),
]

export const aFew: Gift[] = [
  gift('Welcome 新人红包', '1', 3, 30, 'Delivery anywhere on the island 全岛配送可用', {
    obtainWay: 'newUserRegister',
  }),
  gift('Little treat 小食红包', '2', 2, 7, 'Any restaurant 全部餐厅可用', { useConditions: over(20) }),
]

/** What the three red packets of a new user are worth. */
export function welcomeAmounts(countryCode: string) {
  const amounts: Partial<Record<string, number[]>> = {
    MY: [5, 8, 15],
    CN: [5, 10, 15],
    VN: [15_000, 25_000, 40_000],
    KH: [1, 2, 3],
    MM: [1000, 2000, 3000],
    ID: [10_000, 20_000, 30_000],
  }
  return amounts[countryCode] ?? [3, 5, 8]
}

export const welcomeGifts = (countryCode: string) =>
  welcomeAmounts(countryCode).map((amount) =>
    gift('Welcome 新人红包', '2', amount, 30, 'Any restaurant 全部餐厅可用', { obtainWay: 'newUserRegister' }),
  )
