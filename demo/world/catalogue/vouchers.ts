import type { VoucherDetails } from '@/wallet/vouchers/services'
import { englishOf } from '../../server/language.ts'
import { randomFrom } from '../pictures/random.ts'
import { weekdaysOf } from './hours.ts'

/** A voucher in the catalogue's data: its name, price, value and days. */
export type VoucherRow = [name: string, saleAmount: number, replaceAmount: number, days: string]

/** For how many days after the purchase it can be used. */
export const DAYS_TO_USE = 90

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

const both = ({ en, zh }: { en: string; zh: string }) => `${en} ${zh}`

export function vouchersOf(
  rows: VoucherRow[],
  restaurant: Pick<VoucherDetails, 'restaurantId' | 'restaurantBrand' | 'currencySign'>,
) {
  return rows.map(([vouchersName, saleAmount, replaceAmount, days], i): VoucherDetails => ({
    ...restaurant,
    couponId: restaurant.restaurantId * 10 + i,
    vouchersName,
    vouchersNameEn: englishOf(vouchersName),
    saleAmount,
    replaceAmount,
    discount: Math.round((saleAmount / replaceAmount) * 100) / 10,
    fakeSales: 40 + Math.floor(randomFrom(vouchersName).next() * 900),
    useDays: weekdaysOf(days),
    useMultiply: 'Several at once 可叠加使用',
    needOrder: 'No booking needed 无需预约',
    expireDate: `${DAYS_TO_USE} days from the day you buy it 购买后${DAYS_TO_USE}天内有效`,
    useTime: 'Whenever the restaurant is open 营业时间内可用',
    useType: 'Dine-in, all dishes 堂食全场通用',
    useRules: both({ en: rules.en.join('::'), zh: rules.zh.join('::') }),
    maxBuy: 5,
    // Restaurants needn't say more about a voucher.
    ...(!i && {
      refundType: ['Refundable until used 未使用可退', 'Not after its last day 过期不退'],
      agreement: both(agreement),
    }),
  }))
}
