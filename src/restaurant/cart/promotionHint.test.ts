/*
 * Checks the sentence that promotionHint builds for a cart's total, in three languages. The
 * builders make promotions in the shape of a restaurant's record, and each case pairs one of them
 * with a total that lies below, between or beyond its tiers. The small order fee comes first, then
 * the restaurant's promotion, then the fee for the whole island.
 */
import { describe, expect, it } from 'vitest'
import type { Promotion, PromotionTier, Restaurant } from '@/app/shops'
import { setLocale } from '@/locale'
import { promotionHint } from './promotionHint'

const tiers = (type: PromotionTier['type'], ...content: Partial<PromotionTier>[]) =>
  content.map((tier) => ({ type, ...tier }) as PromotionTier)

const offer = (type: Promotion['type'], content: PromotionTier[]) => ({ promotion: { type, desc: '', content } })

/**
 * The higher tier stands first, so these need sorting by worth: 1 - 0.9 = 0.1 goes before 1 - 0.8
 * = 0.2. One discount is a string, which has to be converted to a number.
 */
const discounts = offer(
  'reachAmountDiscount',
  tiers('reachAmountDiscount', { minTarget: 30, discount: 0.8 }, { minTarget: 20, discount: '0.9' }),
)
/**
 * Neither 1 - 0.57 nor 20 - 18.6 is exact in floating point, yet the texts must read 43% and
 * S$1.40. The promotion's type differs from that of its tier: only its ending counts.
 */
const oddDiscount = offer(
  'firstOrderReachAmountDiscount',
  tiers('reachAmountDiscount', { minTarget: 20, discount: 0.57 }),
)
/**
 * The first tier has no category, so the promotion isn't taken as one of the delivery fee and the
 * last tier is filtered out. If it stayed, a total of 16 would already have reached something.
 */
const deductions = offer('reachAmountDeduct', [
  ...tiers('reachAmountDeduct', { minTarget: 20, deductAmount: 3 }, { minTarget: 30, deductAmount: 6 }),
  ...tiers('reachAmountDeductDeliveryFee', { minTarget: 16, deductAmount: 1 }),
])
/**
 * The category of the first tier decides for the whole promotion whether its fee tiers are used
 * and whether the text names the delivery fee.
 */
const ofDeliveryFee = { category: 'deliveryfee' }
const feeDeductions = offer(
  'firstOrderReachAmountDeduct',
  tiers(
    'reachAmountDeductDeliveryFee',
    { minTarget: 20, deductAmount: 3, ...ofDeliveryFee },
    { minTarget: 30, deductAmount: 6.5, ...ofDeliveryFee },
  ),
)
const feeDiscounts = offer(
  'reachAmountDiscount',
  tiers('reachAmountDiscountDeliveryFee', { minTarget: 20, discount: 0.9, ...ofDeliveryFee }),
)
/**
 * Without an argument the tier has no amount, which counts as 0 and gives no hint.
 */
const island = (minTargetCustomer?: number) =>
  ({ promotions: [{ promotion: 'sixYuanWholeIsland', content: [{ minTargetCustomer }] }] }) as Restaurant
/**
 * The tier alone would fit, but the promotion's type ends in neither "AmountDiscount" nor
 * "AmountDeduct", so there is no hint.
 */
const nothingOfIt = offer('reachNumberDiscount', tiers('reachAmountDiscount', { minTarget: 2, discount: 0.9 }))

/**
 * Below 15 the small order fee hides any promotion: 14 with discounts lacks 1 and saves 0.65. At
 * exactly 15 that hint ends. A total equal to a tier has reached it, as 30 does with the
 * deductions. The Chinese texts name the share that is still paid, 9折 for 0.9, and the others the
 * share taken off, 10%.
 */
const cases: [total: number, Pick<Restaurant, 'promotion' | 'promotions'>, zh: string, en: string, vn: string][] = [
  [10, {}, '再买S$5可省S$3.25', 'Get S$5 more to save S$3.25', 'Mua thêm S$5 để tiết kiệm S$3.25'],
  [14, discounts, '再买S$1可省S$0.65', 'Get S$1 more to save S$0.65', 'Mua thêm S$1 để tiết kiệm S$0.65'],
  [15, {}, '', '', ''],
  [15, { promotion: {} }, '', '', ''],
  [15, nothingOfIt, '', '', ''],
  [16, discounts, '再买S$4可享满S$20 9折', 'Get S$4 more to save 10%', 'Mua thêm S$4 để giảm 10%'],
  [
    25,
    discounts,
    '已享满S$20 9折，再买S$5可享满S$30 8折',
    'You have saved 10%, get S$5 more to save 20%',
    'Đã giảm 10%, mua thêm S$5 để giảm 20%',
  ],
  [35, discounts, '已享满S$30 8折', 'You have saved 20%', 'Đã giảm 20%'],
  [18.6, oddDiscount, '再买S$1.40可享满S$20 5.7折', 'Get S$1.40 more to save 43%', 'Mua thêm S$1.40 để giảm 43%'],
  [16, deductions, '再买S$4可享满S$20减S$3', 'Get S$4 more to enjoy S$3 off', 'Mua thêm S$4 để giảm S$3'],
  [
    25,
    deductions,
    '已享满S$20减S$3，再买S$5可享满S$30减S$6',
    'You have saved S$3! Get S$5 more to enjoy S$6 off',
    'Đã giảm S$3! Mua thêm S$5 để giảm S$6',
  ],
  [30, deductions, '已享满S$30减S$6', 'You have saved S$6!', 'Đã giảm S$6!'],
  [
    16,
    feeDeductions,
    '再买S$4可享满S$20减S$3 运费',
    'Get S$4 more to enjoy S$3 delivery fee off',
    'Mua thêm S$4 để giảm S$3 phí vận chuyển',
  ],
  [
    20,
    feeDeductions,
    '已享满S$20减S$3 运费，再买S$10可享满S$30减S$6.50 运费',
    'You have saved S$3 delivery fee! Get S$10 more to enjoy S$6.50 delivery fee off',
    'Đã giảm S$3 phí vận chuyển! Mua thêm S$10 để giảm S$6.50 phí vận chuyển',
  ],
  [
    16,
    feeDiscounts,
    '再买S$4可享满S$20 9折 运费',
    'Get S$4 more to save 10% delivery fee',
    'Mua thêm S$4 để giảm 10% phí vận chuyển',
  ],
  [20, feeDiscounts, '已享满S$20 9折 运费', 'You have saved 10% delivery fee', 'Đã giảm 10% phí vận chuyển'],
  [12, island(30), '再买S$3可省S$1.95', 'Get S$3 more to save S$1.95', 'Mua thêm S$3 để tiết kiệm S$1.95'],
  [
    16,
    island(30),
    '满S$30，S$6送全岛',
    'From S$30 we deliver anywhere on the island for S$6',
    'Giao khắp đảo với S$6 cho đơn từ S$30',
  ],
  [16, island(), '', '', ''],
]

describe.each(['zh-CN', 'en', 'vn'] as const)('in %s', (language) => {
  it.each(cases)('at %d with %j', async (total, restaurant, zh, en, vn) => {
    await setLocale(language)
    expect(promotionHint(total, restaurant, 'S$')).toBe({ 'zh-CN': zh, en, vn }[language])
  })
})
