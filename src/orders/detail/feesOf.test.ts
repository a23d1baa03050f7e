/*
 * Checks the bill that feesOf makes of an order, row by row. Each case lays its own fields over a
 * base order and lists the expected names and amounts in their order on the bill. Beyond that
 * list, the test adds up the rows above the total itself, so a case whose numbers don't fit
 * together fails as well.
 */
import { beforeAll, expect, test } from 'vitest'
import type { OrderRecord } from '@/app/orders'
import { allTexts } from '@/locale'
import { feesOf } from './feesOf'

// feesOf takes the names of its rows from the texts, so these have to be loaded before the first
// case.
beforeAll(allTexts)

/**
 * The base adds up: 30 for the dishes and 4 for the delivery are the 34 paid. Fees that it leaves
 * out, such as tipping, count as 0 and get no row.
 */
const order = {
  currencySign: 'S$',
  dishAmountBeforePromotion: 30,
  deliveryFee: 4,
  payType: 'PAY_NOW',
  payAmountOrig: 34,
  walletPayAmount: 0,
  serviceFee: 0,
  payServiceFee: 0,
  orderDishLists: [{ dishPrice: 15, dishCount: 2 }],
  orderPromotionList: [],
} as unknown as OrderRecord
const promotion = (promotionName: string, promotionAmount: number, category = 'dish') => ({
  promotionName,
  promotionAmount,
  category,
})
/**
 * Both types used in the cases count as flash sale: 2 × 3 and 1 × 5.5 give the discount of 11.5.
 */
const flashSale = (dishPrice: number, dishCount: number, type = 'seckillProduct') => ({ dishPrice, dishCount, type })

// A case that changes what is due must also state payAmountOrig, since the total is
// walletPayAmount + payAmountOrig and not a sum of the rows. The flash sale discount has a limit:
// with a code of 20, only 30 − 20 + 4 = 14 is left to pay, so 14 is taken off instead of the 18
// paid earlier, and the total is 0 rather than negative.
test.each<[string, object, [string, number][]]>([
  [
    'delivered',
    {},
    [
      ['Sub Total', 30],
      ['Delivery Fee', 4],
      ['Total', 34],
    ],
  ],
  [
    'with every fee',
    {
      packageFee: 0.5,
      platformPackageFee: 0.3,
      tipping: 2,
      serviceFee: 0.5,
      payServiceFee: 0.3,
      consumeTax: 2.7,
      smallOrderAmountExtraCharge: 1,
      payAmountOrig: 41.3,
    },
    [
      ['Sub Total', 30],
      ['Box Fee', 0.5],
      ['Packing Fee', 0.3],
      ['Tip', 2],
      ['Delivery Fee', 4],
      ['Service Fee', 0.8],
      ['GST', 2.7],
      ['Small Order Fee', 1],
      ['Total', 41.3],
    ],
  ],
  [
    'of a party with a promotion code',
    { promotionCodeAmount: 5, payAmountOrig: 29 },
    [
      ['Sub Total', 30],
      ['Promo Code', -5],
      ['Delivery Fee', 4],
      ['Total', 29],
    ],
  ],
  [
    'of a group, whose dishes include the tax',
    { consumeTax: 2.48, groupOrder: 'Y' },
    [
      ['Sub Total', 30],
      ['Delivery Fee', 4],
      ['Total', 34],
      ['GST (included)', 2.48],
    ],
  ],
  [
    'with a fee for the payment alone',
    { payServiceFee: 0.3, payAmountOrig: 34.3 },
    [
      ['Sub Total', 30],
      ['Delivery Fee', 4],
      ['Service Fee', 0.3],
      ['Total', 34.3],
    ],
  ],
  [
    'with discounts on the dishes and on the delivery',
    { orderPromotionList: [promotion('Free delivery', 4, 'deliveryfee'), promotion('Lunch', 5)], payAmountOrig: 25 },
    [
      ['Sub Total', 30],
      ['Lunch', -5],
      ['Delivery Fee', 4],
      ['Free delivery', -4],
      ['Total', 25],
    ],
  ],
  [
    'with a discount that names no category',
    { orderPromotionList: [{ promotionName: 'Lunch', promotionAmount: 5 }], payAmountOrig: 29 },
    [
      ['Sub Total', 30],
      ['Lunch', -5],
      ['Delivery Fee', 4],
      ['Total', 29],
    ],
  ],
  [
    'of dishes from a flash sale',
    {
      orderDishLists: [flashSale(3, 2), flashSale(5.5, 1, 'goodsSeckillProduct'), { dishPrice: 18.5, dishCount: 1 }],
      payAmountOrig: 22.5,
    },
    [
      ['Sub Total', 30],
      ['Flash sale items discount', -11.5],
      ['Delivery Fee', 4],
      ['Total', 22.5],
    ],
  ],
  [
    'of dishes from a flash sale, with a code that is worth more than the others',
    { orderDishLists: [flashSale(18, 1)], promotionCodeAmount: 20, payAmountOrig: 0 },
    [
      ['Sub Total', 30],
      ['Flash sale items discount', -14],
      ['Promo Code', -20],
      ['Delivery Fee', 4],
      ['Total', 0],
    ],
  ],
  [
    'that the wallet paid in part',
    { walletPayAmount: 4.1, payAmountOrig: 29.9 },
    [
      ['Sub Total', 30],
      ['Delivery Fee', 4],
      ['Total', 34],
      ['Deduct from Balance', -4.1],
      ['PayNow', 29.9],
    ],
  ],
  [
    'that the wallet paid in part, the rest in an unknown way',
    { walletPayAmount: 4, payAmountOrig: 30, payType: 'MOON_PAY' },
    [
      ['Sub Total', 30],
      ['Delivery Fee', 4],
      ['Total', 34],
      ['Deduct from Balance', -4],
      ['Actually paid', 30],
    ],
  ],
  [
    'that the wallet paid',
    { walletPayAmount: 34, payAmountOrig: 0 },
    [
      ['Sub Total', 30],
      ['Delivery Fee', 4],
      ['Total', 34],
      ['Deduct from Balance', -34],
    ],
  ],
])('an order %s adds up', (_, more, rows) => {
  const fees = feesOf({ ...order, ...more })
  expect(fees.map(({ name, amount }) => [name, amount])).toEqual(rows)
  const total = fees.findIndex(({ isSum }) => isSum)
  // Rows below the total, such as the included GST or the part paid by the wallet, explain it and
  // must stay out of the sum.
  const sum = fees.slice(0, total).reduce((all, { amount }) => all + amount, 0)
  // Adding decimals such as 0.3 and 2.7 leaves tiny errors, so the sum is compared to the cent and
  // not exactly.
  expect(sum).toBeCloseTo(fees[total]!.amount)
})
