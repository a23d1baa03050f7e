import { beforeAll, expect, test } from 'vitest'
import type { CartItem, CartRecord } from '@/app/carts'
import type { RedPacket } from '@/app/wallet'
import { allTexts } from '@/locale'
import type { Order } from '../profile'
import { feeRows } from './feeRows'
import { priceOf, type WalletAndRate, type PriceChoices } from './price'
import { readQuote } from './quote'
import { buffetPrice, foodStreetPrice, groupPrice, mallPrice, restaurantPrice, type PriceRules } from './rules'
import type { DeliveryFeeQuote } from './services'

beforeAll(allTexts)

const line = (payAmount: number, more: Partial<CartItem> = {}) =>
  ({ dishId: 1, restaurantId: 101, dishCount: 1, payAmount, ...more }) as CartItem

/** A quote with all that there can be. */
const quote: DeliveryFeeQuote = {
  transactionId: 'q',
  deliveryfee: 4,
  deliveryFeeForCustomerOrig: 6,
  consumeTax: 3.6,
  packageFee: 0.5,
  platformPackageFee: 0.3,
  smallOrderAmountExtraCharge: 1,
  memberPromotionAmount: 2,
  dishPromotion: { promotionName: '', dishPromotionAmount: 5 },
  selfPickupPromotion: { promotionName: '', dishPromotionAmount: 1 },
}
const packet = (more: Partial<RedPacket>): RedPacket => ({
  id: 1,
  userVoucherId: 1,
  name: 'Lunch',
  status: 'A',
  useWay: 2,
  balance: 3,
  currencySign: '$',
  ...more,
})
const code = { code: 'NOODLES', promotionAmount: 8 }

const checkouts: Record<string, PriceRules> = {
  restaurant: restaurantPrice,
  foodStreet: foodStreetPrice,
  group: groupPrice,
  mall: mallPrice,
  buffet: buffetPrice,
}

/** Dishes of 40, a service fee of 0.2, a tip of 2. */
const price = (
  checkout: string,
  choices: Partial<PriceChoices> = {},
  funds: WalletAndRate = {},
  { lines = [line(40)], answer = {} }: { lines?: CartItem[]; answer?: Partial<DeliveryFeeQuote> } = {},
) =>
  priceOf(
    lines,
    readQuote({ ...quote, ...answer }, 0.2, false),
    { way: 'delivery', tip: 2, ...choices },
    funds,
    checkouts[checkout]!,
  )

test.each<[string, number, Partial<PriceChoices>?, WalletAndRate?]>([
  // 40 - 1 - 2 - 5, and 4 + 3.6 + 0.5 + 0.3 + 1 + 0.2 + 2
  ['restaurant', 43.6],
  ['restaurant', 38.6, { code }],
  ['restaurant', 37.6, { way: 'pickup' }],
  ['restaurant', 40.6, {}, { redPackets: [packet({})] }],
  ['restaurant', 38.6, { code }, { redPackets: [packet({})] }],
  ['restaurant', 39.6, {}, { redPackets: [packet({ useWay: 1, balance: 9 })] }],
  ['restaurant', 37.6, { way: 'pickup', tip: 8 }, { redPackets: [packet({ useWay: 1 })] }],
  // Red packets for the mall don't count here.
  ['restaurant', 43.6, {}, { redPackets: [packet({ useWay: 4 })] }],
  ['foodStreet', 46.1],
  ['foodStreet', 38.1, { code }],
  ['group', 40.5],
  ['group', 34.5, { code }],
  ['mall', 43.1],
  ['mall', 37.1, { code }],
  ['mall', 41.1, {}, { redPackets: [packet({ useWay: 4, balance: 2 })] }],
  ['buffet', 47.6],
  ['buffet', 44.6, {}, { redPackets: [packet({})] }],
])('a %s order costs %d with %o and %o', (checkout, toPay, choices, funds) => {
  const { rows, ...sums } = price(checkout, choices, funds)
  expect(sums.toPay).toBe(toPay)
  expect(rows.reduce((sum, { amount }) => sum + amount, 0)).toBeCloseTo(sums.toPay + sums.wallet - sums.paymentFee)
})

test.each<[string, number, number, number, WalletAndRate]>([
  ['part of it', 43.6, 10, 34.27, { balance: 10, paymentRate: 2 }],
  ['all of it', 43.6, 43.6, 0, { balance: 100, paymentRate: 2 }],
  ['nothing', 43.6, 0, 44.47, { balance: 0, paymentRate: 2 }],
])('a wallet pays %s', (_, order, wallet, toPay, funds) => {
  expect(price('restaurant', { usesWallet: true }, funds)).toMatchObject({ order, wallet, toPay })
})

test('flash-sale items are paid already, but the fee of the pay type counts them', () => {
  const lines = [line(30), line(10, { type: 'seckillProduct', dishCount: 2 })]
  expect(price('restaurant', {}, { paymentRate: 1 }, { lines })).toMatchObject({
    order: 43.6,
    paymentFee: 0.44,
    toPay: 34.04,
  })
  expect(price('foodStreet', {}, {}, { lines }).toPay).toBe(36.1)
})

test.each<[string, number, Partial<DeliveryFeeQuote>, number]>([
  // It needs nothing of the monthly card.
  ['nearby orders', 12, { canUse3FreeDeliveryFeeVoucher: true, feeCanDeduct: 2.5 }, 41.1],
  ['preorders', 11, { isPreOrder: 'Y' }, 40.6],
  ['preorders', 11, {}, 43.6],
])('a red packet for %s (%i) counts for an order with %o: it costs %d', (_, useWay, answer, toPay) => {
  expect(price('restaurant', {}, { redPackets: [packet({ useWay })] }, { answer }).toPay).toBe(toPay)
})

test('discounts never take off more than there is', () => {
  const answer = { dishPromotion: { promotionName: '', dishPromotionAmount: 90 } }
  const { rows } = price('restaurant', { code }, { redPackets: [packet({})] }, { answer })
  expect(rows.filter(({ amount }) => amount < 0)).toEqual([
    { kind: 'shopDiscount', amount: -32 },
    { kind: 'codeDiscount', amount: -8 },
  ])
})

const shop = (promotionName: string, dishPromotionAmount: number) => ({ promotionName, dishPromotionAmount })

test.each<[string, Partial<DeliveryFeeQuote>, promotionAmount: number, discounts: number[]]>([
  ['one shop', {}, 8, [-5]],
  ['one shop that gives more than is left', {}, 37, [-3]],
  ['two shops', { dishPromotionList: [shop('Soup', 2), shop('Rice', 3)] }, 8, [-2, -3]],
  ['two shops that give more than is left', { dishPromotionList: [shop('Soup', 4), shop('Rice', 1)] }, 37, [-3]],
])('the bill of %s adds up', (_, answer, promotionAmount, discounts) => {
  const total = price('restaurant', { code: { code: 'FEAST', promotionAmount } }, {}, { answer })
  const shops = [{}, {}] as CartRecord[]
  const order = { price: total, quote: readQuote({ ...quote, ...answer }, 0.2, false), shops, currency: 'S$' } as Order
  const rows = feeRows(order)
  const ofShops = rows.filter(({ amount }) => amount < 0 && amount !== -promotionAmount)
  expect(ofShops.map(({ amount }) => amount)).toEqual(discounts)
  expect(rows.reduce((sum, { amount }) => sum + amount, 0)).toBeCloseTo(total.toPay)
})

test('a reduction of the delivery fee has a minus in its explanation', () => {
  const item = { itemNameEn: '', showToCustomer: 'Y' } as const
  const deliveryFeeItemList: DeliveryFeeQuote['deliveryFeeItemList'] = [
    { ...item, itemName: 'Basic fee', fee: 5, isPromotion: 'N' },
    { ...item, itemName: 'For members', fee: 1, isPromotion: 'Y' },
  ]
  const shown = readQuote({ ...quote, deliveryFeeItemList }, 0, false)
  const rows = feeRows({ price: price('restaurant'), quote: shown, shops: [{}], currency: 'S$' } as Order)
  const delivery = rows.find(({ explained }) => explained?.rows[0]?.name === 'Basic fee')
  expect(delivery!.explained!.rows.map(({ value }) => value)).toEqual(['S$5.00', '−S$1.00'])
})
