// @vitest-environment node
import { expect, test } from 'vitest'
import type { OrderSubmitPayload } from '@/checkout/order/services'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { dishes } from '../../world/catalogue/known.ts'
import { line, orderingOn } from '../orderingOn.ts'

/** Orders lunch for Lin Mei, unless somebody else is named. The order still has to be paid. */
async function ordered(choices: Partial<OrderSubmitPayload> = {}, mobile = '91234567') {
  // Every call makes a demo of its own, so tests share no wallets, payments or clock.
  const demo = createDemo()
  const { order, phone, submit } = orderingOn(demo, [line(dishes.plain, 8.8, { dishCount: 4 })], { mobile })
  // The choices come last and replace these defaults. Whoever changes the way to pay also has to
  // send the fee and amount that belong to it.
  const body = await order({ payType: 'PAY_NOW', payServiceFee: 0, payAmount: 34.5, ...choices })
  const { data } = await submit(body)
  const { orderTransactionId } = data
  return {
    demo,
    phone,
    reply: data,
    wallet: demo.world.wallets.of(demo.world.users.byMobile(mobile)!.info.userId),
    // Asks the service afresh each time, so a test sees the order as the app would at that moment.
    order: async () => (await phone.get('divudodu/wxapi/order/detail', { orderTransactionId })).data,
    // Posts to the bank's page for the first payment of this demo, the one begun when the order
    // was submitted. Calling it again pays the same payment a second time.
    pay: () => demo.fetch(`/bank/${demo.world.bank.payments[0]!.token}`, { method: 'POST' }),
  }
}

test('An order is paid once, and a second payment goes to the wallet', async () => {
  const { demo, order, pay, reply, wallet } = await ordered()
  expect(await order()).toMatchObject({ orderStatus: 0, payStatus: 0 })
  await pay()
  expect(await order()).toMatchObject({ orderStatus: 2, payStatus: 1, payType: 'PAY_NOW' })
  const { balance } = wallet
  const [receipt] = demo.world.bank.receiptsFor(reply.orderTransactionId)
  // The same receipt has the same id, so crediting it again must change nothing.
  demo.world.debts.credit(receipt!)
  expect(wallet.balance).toBe(balance)
  // Paying again brings a new receipt. The debt is no longer open, so all 34.5 goes to the wallet.
  await pay()
  expect(wallet.balance).toBeCloseTo(balance + 34.5)
})

test('An unpaid order refunds what the wallet paid, and late money goes to the wallet', async () => {
  // The two parts make up the price of 36.42. The wallet's 3.5 is taken on ordering, which leaves
  // it empty.
  const { demo, order, pay, wallet } = await ordered({ walletPayAmount: 3.5, payAmount: 32.92 }, '82345678')
  expect(wallet.balance).toBe(0)
  // The delay is in seconds: 20 minutes, longer than the 15 that an order waits. The money is thus
  // on its way when the order is cancelled.
  demo.world.bank.delay = 20 * 60
  await pay()
  // After 16 minutes the order has expired, but the bank's money hasn't arrived.
  demo.world.clock.moveOn(16)
  expect(await order()).toMatchObject({
    orderStatus: 10,
    payStatus: 0,
    orderTips: 'What your wallet paid is back in it',
  })
  expect(wallet.balance).toBe(3.5)
  // After 32 minutes the late 32.92 has arrived too, and with the 3.5 returned before, the wallet
  // holds 36.42.
  demo.world.clock.moveOn(16)
  expect(await order()).toMatchObject({ orderStatus: 10, payStatus: 1 })
  expect(wallet.balance).toBe(36.42)
})

test("A saved card is charged along with the order, a new one on the bank's page", async () => {
  // The card's fee is 2.5 per cent: 34.5 * 0.025 is 0.8625, rounded to 0.86, which makes 35.36 in
  // all.
  const byCard = { payType: 'CREDITCARD_PAY', payServiceFee: 0.86, payAmount: 35.36 }
  const saved = await ordered({ ...byCard, userToStripeId: 'card-lin-mei-1' })
  expect(saved.reply).toMatchObject({ creditCardPaid: 'Y' })
  expect(await saved.order()).toMatchObject({ payStatus: 1 })
  // This card belongs to another user, so it isn't charged, and the buyer is sent to the bank's
  // page instead.
  const other = await ordered({ ...byCard, userToStripeId: 'card-arjun-1' })
  expect(other.reply).toMatchObject({ creditCardPaid: 'N', payUrl: expect.stringContaining('//bank.localhost/bank/') })
  expect(await other.order()).toMatchObject({ payStatus: 0 })
  expect(await (await other.demo.fetch(other.reply.payUrl)).text()).toContain('S$35.36')
})

const wxapi = 'divudodu/wxapi/order'

test('An unpaid order can be paid in any way, but only once and only by its owner', async () => {
  const {
    demo,
    order,
    phone,
    reply: { orderTransactionId },
  } = await ordered()
  const { data } = await phone.get(`${wxapi}/topayment`, { orderTransactionId })
  expect(data).toMatchObject({ payAmountOrig: 34.5, payInMinutes: 15, qrCodeInBase64: expect.any(String) })
  expect(data.payTypeList[0]).toMatchObject({ payTypeCode: 'WALLET_PAY', payTypeDesc: 'Wallet' })
  // Somebody else's order has to be refused, even with the right id.
  const arjun = phoneOn(demo, { mobile: '82345678' })
  expect(await arjun.get(`${wxapi}/dopayment`, { orderTransactionId, payType: 'WALLET_PAY' })).toMatchObject({
    code: '0',
  })

  // Choosing a card only gives the address of a page. Nothing is paid yet, so the wallet can still
  // be used afterwards.
  expect(await phone.get(`${wxapi}/dopayment`, { orderTransactionId, payType: 'CREDITCARD_PAY' })).toMatchObject({
    data: { success: true, payUrl: expect.any(String) },
  })
  expect(await phone.get(`${wxapi}/dopayment`, { orderTransactionId, payType: 'WALLET_PAY' })).toMatchObject({
    code: '1',
  })
  // The wallet paid the whole price, so nothing is left for another way to pay.
  expect(await order()).toMatchObject({ payStatus: 1, walletPayAmount: 34.5, payAmountOrig: 0 })
  expect(await phone.get(`${wxapi}/topayment`, { orderTransactionId })).toMatchObject({
    code: '0',
    message: 'This order has been paid',
  })
})

test('A confirmation only counts for a payment in the chat app', async () => {
  const byCard = await ordered({ payType: 'CREDITCARD_PAY', payServiceFee: 0.86, payAmount: 35.36 })
  const { orderTransactionId, payUrl } = byCard.reply
  // The last part of the page's address identifies the payment. The message below therefore names
  // the right order, but a payment by card.
  const prepayId = new URL(payUrl).pathname.split('/').at(-1)
  expect(await byCard.phone.post(`${wxapi}/wechatpay/aftersuccess`, { orderTransactionId, prepayId })).toMatchObject({
    code: '0',
  })
  // The bank has no receipt for this order, so the message leaves it unpaid.
  await byCard.phone.get(`${wxapi}/creditcard/aftersuccess`, { orderTransactionId })
  expect(await byCard.order()).toMatchObject({ payStatus: 0 })

  const byChat = await ordered({ payType: 'WECHAT_PAY' })
  const paid = { orderTransactionId: byChat.reply.orderTransactionId, prepayId: byChat.reply.prepayId }
  const { balance } = byChat.wallet
  // The app may send its message twice. Both must succeed, but only the first may move money; a
  // second payment would show as 34.5 more in the wallet.
  for (let time = 0; time < 2; time++) {
    expect(await byChat.phone.post(`${wxapi}/wechatpay/aftersuccess`, paid)).toMatchObject({ code: '1' })
  }
  expect(await byChat.order()).toMatchObject({ payStatus: 1 })
  expect(byChat.wallet.balance).toBe(balance)
})

test('A NETS card can be debited after it was added', async () => {
  const {
    order,
    phone,
    reply: { orderTransactionId },
  } = await ordered({ payType: 'NETS' })
  // The order costs 34.5, which is 3450 cents. That is below the limit of 50, so the word "debit"
  // is enough and no token is asked for.
  const debit = { orderTransactionId, last4Digits: '4471', specificData: 'debit 000000003450' }
  expect(await phone.post('payment/nets/payment', debit)).toMatchObject({
    code: '0',
    message: 'Please add your NETS card first',
  })
  // Only the card is added here; the same debit as before then goes through.
  await phone.post('payment/nets/register', { specificData: 'DBS 4471' })
  expect(await phone.get('payment/nets/card/list')).toMatchObject({
    code: 2001,
    data: [{ bankName: 'DBS', last4Digits: '4471' }],
  })
  expect(await phone.post('payment/nets/payment', debit)).toMatchObject({ data: { responseCode: '00' } })
  expect(await order()).toMatchObject({ payStatus: 1, payType: 'NETS' })
})

test('Levers pay an order with a delay, and let the time of another one run out', async () => {
  const {
    order,
    phone,
    reply: { orderTransactionId },
  } = await ordered({ payType: 'BANK_TRANSFER' })
  const pull = (lever: string, sent: object) => phone.post(`demo/${lever}`, sent)
  // The answer to a lever shows the state after it was pulled, so the list of unpaid orders can be
  // checked right here.
  expect((await pull('bank-delay', { seconds: 60 })).unpaid).toMatchObject([
    { nickName: 'Lin Mei', orderTransactionId },
  ])
  // Names no way to pay: the lever takes the bank transfer that the order was submitted with.
  await pull('pay-order', { orderTransactionId })
  expect(await order()).toMatchObject({ payStatus: 0 })
  // One minute is the whole delay of 60 seconds, so the money arrives and the debt leaves the
  // list.
  expect((await pull('clock', { minutes: 1 })).unpaid).toEqual([])
  expect(await order()).toMatchObject({ payStatus: 1, payType: 'BANK_TRANSFER' })

  const other = await ordered()
  // The reply to the order contains its orderTransactionId, which is what the lever looks for.
  await other.phone.post('demo/give-up-order', other.reply)
  expect(await other.order()).toMatchObject({ orderStatus: 10 })
})
