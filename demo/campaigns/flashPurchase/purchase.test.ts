// @vitest-environment node
import { expect, test } from 'vitest'
import type { FlashOrderPayload } from '@/campaigns/flashPurchase/services'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { people } from '../../world/catalogue/known.ts'

/** Lin Mei buys one duck rice for S$3.90, or something else on sale at lunch. */
function served({ dish = 'Duck rice', balance = 42.6 } = {}) {
  const demo = createDemo()
  const { flashSales, wallets } = demo.world
  // With a rush of 0 the demand of others grows by nothing, so the stock changes only through the
  // orders of the test. The exact numbers 59 and 60 depend on this.
  flashSales.rush = 0
  // The field holds the English name followed by the Chinese one, so only its beginning is
  // compared.
  const { record: offer } = flashSales
    .current('SG')!
    .offers.find(({ record }) => record.productNameEn!.startsWith(dish))!
  const phone = phoneOn(demo, { mobile: '91234567' })
  const { activeId, productId, seckillPrice: price } = offer
  const wallet = wallets.of(people.linMei)
  // Paying the difference brings the wallet to the wanted balance, whatever it held before.
  wallet.pay(wallet.balance - balance)
  return {
    demo,
    offer,
    phone,
    wallet,
    // The wallet amount stays the price of one piece, even if `line` asks for more. Whoever raises
    // `itemCount` has to pass the matching amounts too.
    buy: (more: Partial<FlashOrderPayload> = {}, line: object = {}) =>
      phone.post('divudodu/wxapi/unified/order/submit', {
        activeId,
        orderType: 'seckillProduct',
        orderItemList: [{ productId, itemCount: 1, itemValue: [], ...line }],
        walletPayAmount: price,
        payAmount: 0,
        payType: 'WALLET_PAY',
        ...more,
      }),
    items: async () =>
      (await phone.get('zazoverevezur/wxapi/seckill/customer/list/seckill/listUserSeckillProductByCondition', {})).data,
  }
}

test('What the wallet pays can be used at once, until the day that the offer says', async () => {
  const { buy, items, offer, wallet } = served()
  const { balance } = wallet
  await buy()
  expect((await items())[0]).toMatchObject({
    status: 1,
    productId: offer.productId,
    seckillPrice: 3.9,
    useType: 'all',
    validEndTime: offer.validEndTime,
  })
  // Subtracting decimals can leave a tiny remainder, so the balance is compared approximately.
  expect(wallet.balance).toBeCloseTo(balance - 3.9)
  expect(offer).toMatchObject({ seckillStock: 59, salesCount: 1 })
})

test('An order that nobody pays blocks another one, and is undone after a while', async () => {
  const { buy, demo, offer, wallet } = served()
  const { balance } = wallet
  // The two parts add up to the price, 1 + 2.9 = 3.9, so only the missing payment keeps this order
  // open.
  const inPart = { walletPayAmount: 1, payAmount: 2.9, payType: 'PAY_NOW' }
  expect((await buy(inPart)).data.qrCodeInBase64).toBeTruthy()
  expect(await buy()).toMatchObject({ code: '0', message: expect.stringContaining('not paid yet') })
  expect(offer.seckillStock).toBe(59)
  // The clock moves in minutes. After 16 of them the unpaid order has lapsed: its piece is back in
  // stock and the wallet has its S$1 again.
  demo.world.clock.moveOn(16)
  expect(offer.seckillStock).toBe(60)
  expect(wallet.balance).toBe(balance)
  expect(await buy()).toMatchObject({ code: '1' })
})

// Each row should fail for one reason only. Three pieces are paid correctly with 3 × 3.9 = 11.7,
// so that the limit refuses them and not the price. Likewise 13.9 - 10 is the right sum, but has a
// negative part.
test.each<[string, string, Partial<FlashOrderPayload>, object?, Parameters<typeof served>[0]?]>([
  ['a price that was made up', 'Please look at the price again', { walletPayAmount: 0.1 }],
  ['the price of one for two', 'Please look at the price again', {}, { itemCount: 2 }],
  ['more than the wallet has', "There isn't enough in your wallet", {}, {}, { balance: 3 }],
  ['a negative rest', 'Please look at the price again', { walletPayAmount: 13.9, payAmount: -10 }],
  ['more than the limit', 'You can buy 2 at once', { walletPayAmount: 11.7 }, { itemCount: 3 }],
  ['an unknown way to pay', "This way to pay isn't offered", { walletPayAmount: 0, payAmount: 3.9, payType: 'SHELLS' }],
  ['nothing chosen', 'Please choose the options again', {}, {}, { dish: 'Chongqing noodles' }],
])('An order with %s is refused and costs nothing', async (_, message, body, line, from) => {
  const { buy, offer, wallet } = served(from)
  // Read after `served` has set the balance, so that its own payment isn't counted as a cost of
  // the order.
  const before = [wallet.balance, offer.seckillStock]
  expect(await buy(body, line)).toMatchObject({ code: '0', message })
  expect([wallet.balance, offer.seckillStock]).toEqual(before)
})
