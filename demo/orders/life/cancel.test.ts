// @vitest-environment node
import { expect, test } from 'vitest'
import type { OrderSubmitPayload } from '@/checkout/order/services'
import { line, orderingOn } from '../../checkout/orderingOn.ts'
import { createDemo } from '../../createDemo.ts'
import { inLanguage } from '../../server/language.ts'
import { dishes, people, restaurants } from '../../world/catalogue/known.ts'
import { orderMeal } from '../made/orderMeal.ts'
import { cancel, reasons } from './cancel.ts'

/**
 * Three ways to pay the same S$31.50. Cash adds its fee: 31.50 + 0.32 = 31.82. With the wallet
 * nothing is left to pay, so `payAmount` is 0 and the whole sum moves to `walletPayAmount`.
 */
const cash = { payServiceFee: 0.32, payAmount: 31.82 }
const byPayNow = { payType: 'PAY_NOW', payServiceFee: 0, payAmount: 31.5 }
const byWallet = { payType: 'WALLET_PAY', payServiceFee: 0, payAmount: 0, walletPayAmount: 31.5 }

/** Lin Mei orders all greens in stock, with a red packet. */
async function ordered(payment: Partial<OrderSubmitPayload>) {
  const demo = createDemo()
  const { world } = demo
  const wallet = world.wallets.of(people.linMei)
  const greens = world.catalogue.dish(restaurants.cloudHill, dishes.plain)!
  // Exactly as many as are ordered below, so the stock falls to 0 and a cancellation has to bring
  // it back from there.
  greens.goodsStock = 4
  const packet = inLanguage(wallet.redPackets, 'en').find(({ name }) => name === 'Silver member')!
  // A function, as it must read the wallet and the stock anew each time. `before` keeps the values
  // from before the order.
  const left = () => ({ money: wallet.balance, packets: wallet.redPackets.length, greens: greens.goodsStock })
  const before = left()

  const { order, phone, submit } = orderingOn(demo, [line(dishes.plain, 8.8, { dishCount: 4 })])
  const {
    data: { orderTransactionId },
  } = await submit(await order({ ...payment, usedCouponCardList: [{ ...packet, useAmount: 3 }] }))
  // Makes sure that the order really used the packet and the stock. Without this, the later
  // comparisons with `before` would also pass if nothing had ever been taken. Money is left out
  // because it depends on the payment.
  expect(left()).toMatchObject({ packets: before.packets - 1, greens: 0 })
  const ask = async (path: string) => (await phone.get(`divudodu/wxapi/order/${path}`, { orderTransactionId })).data
  return {
    demo,
    before,
    left,
    ask,
    // The payment is looked up when a test calls this, so the money can arrive before or after the
    // cancellation.
    pay: () => world.bank.pay(world.bank.payments[0]!),
    pull: (lever: string) => phone.post(`demo/${lever}`, { orderTransactionId }),
  }
}

// `back` is what the wallet holds beyond its balance before the order. It is 31.5 for PayNow, as
// that money came from outside and is refunded into the wallet. It is 0 for the wallet itself,
// which just gets its own money back.
test.each<[string, Partial<OrderSubmitPayload>, boolean, back: number]>([
  ['from the wallet', byWallet, false, 0],
  ['by PayNow', byPayNow, true, 31.5],
  ['not yet', byPayNow, false, 0],
  ['in cash', cash, false, 0],
])('A cancelled order that was paid %s gives everything back, once', async (_, payment, isPaid, back) => {
  const { ask, before, demo, left, pay, pull } = await ordered(payment)
  if (isPaid) pay()
  expect(await ask('cancel')).toEqual({ success: true, message: 'Your order is cancelled' })
  const after = { ...before, money: before.money + back }
  expect(left()).toEqual(after)
  expect(await ask('cancel')).toEqual({ success: false, message: 'This order was cancelled before' })
  await pull('give-up-order')
  await pull('refuse-order')
  // An hour lets timers from before the cancellation run out. They must neither move the order on
  // nor refund it again.
  demo.world.clock.moveOn(60)
  expect(left()).toEqual(after)
  expect(await ask('detail')).toMatchObject({
    orderStatus: 10,
    orderStatusDesc: 'You cancelled this order',
    canCancel: 'N',
  })
})

test('Money for a cancelled order goes to the wallet', async () => {
  const { ask, before, left, pay } = await ordered(byPayNow)
  await ask('cancel')
  // The money arrives after the cancellation, so `cancel` had nothing to refund yet. The late
  // payment has to be credited by itself, and `markPaidLate` changes the wording.
  pay()
  expect(left()).toEqual({ ...before, money: before.money + 31.5 })
  expect(await ask('detail')).toMatchObject({
    orderStatus: 10,
    payStatus: 1,
    orderStatusDesc: 'Cancelled, your money is back',
  })
})

test('Once the kitchen has started, only the restaurant can cancel', async () => {
  const { ask, before, demo, left, pull } = await ordered(byWallet)
  demo.world.clock.moveOn(2)
  expect(await ask('cancel')).toEqual({ success: false, message: "The kitchen has begun, so it's too late to cancel" })
  // Shows that the refused cancellation gave nothing back, so the full return below is the work of
  // the restaurant's refusal.
  expect(left().money).toBeLessThan(before.money)
  await pull('refuse-order')
  expect(left()).toEqual(before)
})

test('Abroad, where the wallet pays nothing, money goes back the way it was paid', async () => {
  const demo = createDemo()
  const wallet = demo.world.wallets.of(people.linMei)
  const { balance } = wallet
  const { inKualaLumpur } = restaurants
  const { dishId } = demo.world.catalogue.byId(inKualaLumpur)!.menu[0]!.dishList[0]!
  const order = orderMeal(demo.world, people.linMei, [[inKualaLumpur, dishId, 2]])
  cancel(demo.world, order, reasons.restaurant)
  // This country has no wallet for refunds, so the balance must stay as it was. The record is read
  // directly and not through a service, which is why `orderTips` still holds its languages.
  expect(wallet.balance).toBe(balance)
  expect(order.record).toMatchObject({
    orderStatus: 10,
    payStatus: 0,
    orderTips: { en: expect.stringContaining('the way you paid') },
  })
})
