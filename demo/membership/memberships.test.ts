// @vitest-environment node
import { expect, test } from 'vitest'
import type { CardOrderPayload } from '@/membership/services'
import { line, orderingOn } from '../checkout/orderingOn.ts'
import { createDemo } from '../createDemo.ts'
import { pastMembership } from '../orders/made/buy.ts'
import { isMembership } from '../orders/orders.ts'
import { phoneOn } from '../phone.ts'
import { dishes, people } from '../world/catalogue/known.ts'
import { DAY, MINUTE } from '../world/clock.ts'

const orders = 'divudodu/order/unifiedOrder/memberCard'
const cards = 'divudodu/api/memberCard'

/**
 * Orders as the app sends them, with prices as text. `subscription` has no price, since each test
 * picks the first price or another one.
 */
const month = { billCycle: 'oneTimeForMonth', price: '7.99', payType: 'PAY_NOW' } as const
const year = { billCycle: 'oneTimeForYear', price: '59.90', payType: 'PAY_NOW' } as const
const subscription = { billCycle: 'monthly', agreeSubscribe: true, payType: 'CREDITCARD_PAY' } as const

/** Arjun, who never had a card, or Lin Mei, who had one. */
function served(mobile = '82345678') {
  const demo = createDemo()
  const { bank, clock, debts, wallets } = demo.world
  const phone = phoneOn(demo, { mobile })
  // Has to agree with the number that the phone uses, or the wallet and orders looked at below
  // would be somebody else's.
  const userId = mobile === '82345678' ? people.arjun : people.linMei
  // Fills in what an order without extras or a code contains; `body` comes last, so a test can
  // replace any of it.
  const order = (body: Partial<CardOrderPayload>) =>
    phone.post(`${orders}/commit`, {
      cardType: 'memberCard',
      promotionCode: '',
      unionCardIdList: [],
      agreeSubscribe: false,
      ...body,
    })
  return {
    demo,
    phone,
    order,
    // Pays as the bank would, by the transaction number from the answer. This also works for an
    // order that has been replaced, which the test of late money relies on.
    pay: ({ data }: { data: { orderTransactionId: string } }, payType: string) =>
      bank.pay(bank.collect(debts.all.get(data.orderTransactionId)!, payType)),
    pass: (days: number) => clock.moveOn((days * DAY) / MINUTE),
    held: async (memberCardType = 'memberCard') => (await phone.get(`${cards}/v2/getInfo`, { memberCardType })).data,
    // Vouchers of past months no longer have status `A`, so the number stays at 8 instead of
    // growing by 8 each month.
    vouchers: () =>
      wallets.of(userId).redPackets.filter(({ obtainWay, status }) => obtainWay === 'memberCard' && status === 'A'),
    // Paid membership orders only, the latest first.
    charged: () =>
      demo.world.orders.all
        .filter(isMembership)
        .filter(({ record, userId: buyer }) => buyer === userId && record.payStatus === '1')
        .map(({ record }) => record.payAmount),
  }
}

test('A subscription begins cheaper, is renewed every month, and ends when the user wants', async () => {
  const { charged, held, order, pass, pay, phone, vouchers } = served()
  const ordered = await order({ ...subscription, price: '0.99' })
  // A card begins with the payment, not with the order.
  expect(await held()).toBeNull()
  pay(ordered, 'CREDITCARD_PAY')
  expect(await held()).toMatchObject({ nextPayTime: '2025-04-05', price: 5.99, firstMonthPrice: 0.99 })
  expect(vouchers()).toHaveLength(8)

  // 32 days after 5 March it is 6 April, so one renewal has happened. It counts from the old end,
  // which makes the next date 5 May rather than 6 May.
  pass(32)
  expect(await held()).toMatchObject({ nextPayTime: '2025-05-05' })
  // The renewal costs the full monthly price, as `renew` takes it from `cardPrices`; 0.99 is for
  // the first month only.
  expect(charged()).toEqual([5.99, 0.99])
  expect(vouchers()).toHaveLength(8)

  expect(await phone.post(`${orders}/cancelSubscribe`)).toMatchObject({ success: true })
  // Cancelling only marks the card. It is held until the paid month is over.
  expect(await held()).toMatchObject({ cancelSubscribed: true })
  // That makes 92 days, well past 5 May. At that end the membership isn't renewed, so there is no
  // third payment and no new vouchers.
  pass(60)
  expect(await held()).toBeNull()
  expect(charged()).toHaveLength(2)
  expect(vouchers()).toEqual([])
})

test('A year gives its vouchers month by month, and then ends', async () => {
  const { held, order, pass, pay, vouchers } = served()
  pay(await order(year), 'PAY_NOW')
  // Day 200 is 21 September, within the seventh month. Only the vouchers given on 5 September
  // still count, so there are 8 and not 56.
  pass(200)
  expect(vouchers()).toHaveLength(8)
  expect(await held()).toMatchObject({ nextPayTime: '2026-03-05' })
  // 370 days in all, just past the end on 5 March 2026. An order for a year is no subscription, so
  // nothing renews it.
  pass(170)
  expect(await held()).toBeNull()
})

// Each row has a name, the order, a part of the expected message and, if it isn't Arjun who
// orders, a number. Where that is left out, `undefined` makes `served` use its default.
test.each<[string, Partial<CardOrderPayload>, string, mobile?: string]>([
  ['a price that was made up', { ...year, price: '0.10' }, 'Please look at the price again'],
  ['the first price, for somebody who had a card', { ...subscription, price: '0.99' }, 'Please look', '91234567'],
  ['the first price without a subscription', { ...month, price: '0.99' }, 'Please look at the price again'],
  ['no price and no code', { ...month, price: '0.00' }, 'Please look at the price again'],
  ['a code that nobody knows', { ...month, price: '0.00', promotionCode: 'SOUP' }, "doesn't exist"],
  ['a code for another plan', { ...year, price: '0.00', promotionCode: 'WONTON' }, 'another plan'],
  ['a subscription that no card pays', { ...subscription, payType: 'PAY_NOW', price: '0.99' }, 'Only a card'],
  ['a redeemed month without a code', { ...month, cardType: 'exchangeUnionCard', price: 0 }, 'Please enter'],
  ['a month of the shared card', { ...month, cardType: 'redazavUnionCard' }, 'not on sale'],
])('An order with %s is refused', async (_, body, message, mobile) => {
  const { charged, order } = served(mobile)
  // Lin Mei has had a card before, so her list may hold payments already. Comparing before and
  // after fits both users.
  const before = charged()
  expect(await order(body)).toMatchObject({ code: '0', message: expect.stringContaining(message) })
  expect(charged()).toEqual(before)
})

test('An invitation code pays for one card, once', async () => {
  const { demo, held, order } = served()
  // Written in small letters on purpose: the code is found all the same, and is later checked as
  // `WONTON`. It covers the whole price, so the card is held without a call of `pay`.
  const redeem = { ...month, price: '0.00', promotionCode: 'wonton' }
  expect(await order(redeem)).toMatchObject({ code: '1' })
  expect(await held()).toMatchObject({ payType: 'PROMO_CODE' })
  const other = phoneOn(demo, { mobile: '91234567' })
  expect(await other.get(`${cards}/promotionCode/WONTON/verify`)).toMatchObject({
    message: expect.stringMatching(/used/),
  })
})

test('An invitation code moves on to the order that replaces an unpaid one', async () => {
  const { order, pay, phone } = served()
  // The code pays for the month, but the extra card still costs 3.30. So the order waits for
  // money, and the code can be watched in the meantime.
  const withTea = { ...month, price: '3.30', promotionCode: 'WONTON', unionCardIdList: [1] }
  const check = () => phone.get(`${cards}/promotionCode/WONTON/verify`)
  await order(withTea)
  // An unpaid order doesn't spend the code, so it still passes the check and the next order can
  // use it.
  expect(await check()).toMatchObject({ code: '1' })
  const second = await order(withTea)
  pay(second, 'PAY_NOW')
  expect(await check()).toMatchObject({ message: expect.stringMatching(/used/) })
})

// Both orders are placed before either is paid, so the year has been replaced by the time its
// money arrives.
test('Nobody pays for two cards: a new order replaces an unpaid one, and late money goes back', async () => {
  const { charged, demo, order, pay, phone } = served()
  const first = await order(year)
  const second = await order(month)
  expect((await phone.get(`${cards}/v2/didNotPay`)).data).toEqual({ billCycle: 'oneTimeForMonth', price: 7.99 })
  pay(second, 'PAY_NOW')
  const { balance } = demo.world.wallets.of(people.arjun)
  // The 59.9 lands in the wallet instead of beginning a second card, and the order for the year
  // never counts as paid.
  pay(first, 'PAY_NOW')
  expect(demo.world.wallets.of(people.arjun).balance).toBeCloseTo(balance + 59.9)
  expect(charged()).toEqual([7.99])
  expect(await order(month)).toMatchObject({ message: 'You have this card already' })
})

test('Vouchers of a card from abroad are in the money of the wallet', async () => {
  const { demo, held, vouchers } = served()
  // 59,000 is an amount for Vietnam, but `giveVouchers` goes by the country of the user, not of
  // the order. So the vouchers are worth S$3.
  const abroad = { countryCode: 'VN', payAmount: 59_000, payStatus: '1' }
  pastMembership(demo.world, people.arjun, abroad, demo.world.clock.now())
  expect(vouchers()[0]).toMatchObject({ balance: 3, currencySign: 'S$' })
  expect((await held()).activityRuleEnList[0]).toContain('S$3')
})

test('Members pay member prices from the next quote on, until their card ends', async () => {
  const { demo, order, pass, pay } = served()
  // Asks for a new quote at each call, since a card only affects quotes made after it began.
  // Without a member discount the amount can be missing, which counts as 0.
  const discount = async () => {
    const { quote } = orderingOn(demo, [line(dishes.plain, 8.8, { dishCount: 4 })], { mobile: '82345678' })
    return (await quote()).memberPromotionAmount ?? 0
  }
  expect(await discount()).toBe(0)
  pay(await order(month), 'PAY_NOW')
  expect(await discount()).toBeGreaterThan(0)
  // 35 days are longer than any month, and a single month isn't renewed.
  pass(35)
  expect(await discount()).toBe(0)
})
