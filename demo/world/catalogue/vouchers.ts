/*
 * Turns the short voucher rows of the catalogue into full vouchers for one restaurant. The row
 * gives the name, amounts and days; the id, discount and sales figure are worked out from them,
 * and the remaining texts are the same for every voucher.
 */
import type { VoucherDetails } from '@/wallet/vouchers/services'
import type { WithTexts } from '../../server/language.ts'
import { randomFrom } from '../pictures/random.ts'
import { weekdaysOf } from './hours.ts'
import { textOf } from './textOf.ts'

/** A voucher in the catalogue's data: its name, price, value and days. */
export type VoucherRow = [name: string, saleAmount: number, replaceAmount: number, days: string]

/** A voucher on sale. */
export type Voucher = WithTexts<
  VoucherDetails,
  | 'agreement'
  | 'expireDate'
  | 'needOrder'
  | 'refundType'
  | 'useDays'
  | 'useMultiply'
  | 'useRules'
  | 'useTime'
  | 'useType'
  | 'vouchersName'
>

/** For how many days after the purchase it can be used. */
export const DAYS_TO_USE = 90

/**
 * Both languages hold the same rules in the same order. They are joined with "::" later, so a rule
 * can't contain that itself.
 */
const rules = {
  en: [
    'Show the code before you ask for the bill.',
    'Not together with other offers of the restaurant.',
    'No change is given, and you pay there for what is above its value.',
  ],
  zh: ['请在结账前出示券码。', '不与商家其他优惠同享。', '不找零，超出部分请到店补差价。'],
}

const agreement = {
  en:
    'This voucher is sold by the restaurant through this app. It can be used there until its last day. Until then '
    + 'you can also give it back: the money goes to your balance.',
  zh: '本代金券由商家通过本平台销售，可在有效期内到店使用；有效期内未使用的券可申请退款，款项退回平台余额。',
}

/**
 * Ids come from the place in the list: the vouchers of restaurant 303 are 3030, 3031 and so on. An
 * eleventh would get 3040, the first id of restaurant 304. Reordering rows changes their ids, and
 * also which voucher carries the refund texts and agreement, as only the first does.
 */
export function vouchersOf(
  rows: VoucherRow[],
  restaurant: Pick<VoucherDetails, 'restaurantId' | 'restaurantBrand' | 'currencySign'>,
) {
  // The discount is the share paid, in tenths with one decimal: 165,000 for 200,000 is 82.5%,
  // rounded to 83, so 8.3.
  return rows.map(([name, saleAmount, replaceAmount, days], i): Voucher => ({
    ...restaurant,
    couponId: restaurant.restaurantId * 10 + i,
    vouchersName: textOf(name),
    vouchersNameEn: textOf(name).en,
    saleAmount,
    replaceAmount,
    discount: Math.round((saleAmount / replaceAmount) * 100) / 10,
    fakeSales: 40 + Math.floor(randomFrom(name).next() * 900),
    useDays: weekdaysOf(days),
    useMultiply: { en: 'Several at once', zh: '可叠加使用' },
    needOrder: { en: 'No booking needed', zh: '无需预约' },
    expireDate: { en: `${DAYS_TO_USE} days from the day you buy it`, zh: `购买后${DAYS_TO_USE}天内有效` },
    useTime: { en: 'Whenever the restaurant is open', zh: '营业时间内可用' },
    useType: { en: 'Dine-in, all dishes', zh: '堂食全场通用' },
    useRules: { en: rules.en.join('::'), zh: rules.zh.join('::') },
    maxBuy: 5,
    // Restaurants needn't say more about a voucher.
    ...(!i && {
      refundType: [
        { en: 'Refundable until used', zh: '未使用可退' },
        { en: 'Not after its last day', zh: '过期不退' },
      ],
      agreement,
    }),
  }))
}
