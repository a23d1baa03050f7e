// @vitest-environment node
import { expect, test } from 'vitest'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { people, vouchersOnSale } from '../../world/catalogue/known.ts'

/**
 * Sale, orders and own vouchers share this prefix. The refund of codes has a path of its own.
 */
const path = 'divudodu/wxapi/order/restaurant/vip'
const { seafood } = vouchersOnSale

/**
 * Every call creates a demo of its own, so tests don't see each other's orders or balances.
 */
const served = () => {
  const demo = createDemo()
  const phone = phoneOn(demo, { mobile: '91234567' })
  const wallet = demo.world.wallets.of(people.linMei)
  const buy = async (vouchersCount: number, walletPayAmount: number, payAmount: number) => {
    // The voucher is fetched first and sent back whole, in the way that an order expects it.
    const { data: vouchersInfo } = await phone.get(`${path}/getVouchersDetails`, { id: seafood })
    return phone.post(`${path}/saveVouchersOrder`, {
      vouchersInfo,
      vouchersCount,
      walletPayAmount,
      payAmount,
      payType: 'PAY_NOW',
    })
  }
  const statusOf = async (orderTransactionId: string) =>
    (await phone.get(`${path}/getRestCouponOrderSum`, { orderTransactionId })).data.couponStatus
  return { demo, phone, wallet, buy, statusOf }
}

test("Vouchers that the wallet paid in part wait for the rest, and are refunded if it doesn't come", async () => {
  const { buy, demo, statusOf, wallet } = served()
  // The balance is a getter, so this keeps the number from before the order while wallet.balance
  // moves on.
  const { balance } = wallet
  const {
    data: { orderTransactionId, qrCodeInBase64 },
  } = await buy(1, 40, 45)
  expect(qrCodeInBase64).toBeTruthy()
  expect(wallet.balance).toBeCloseTo(balance - 40)
  expect(await statusOf(orderTransactionId)).toBe('TOPAY')
  // Moving the clock on lets the debt expire. That cancels the order and puts the 40 back into the
  // wallet.
  demo.world.clock.moveOn(16)
  expect(await statusOf(orderTransactionId)).toBe('CANCELLED')
  expect(wallet.balance).toBe(balance)
})

test('The list says what is left to pay, and later what was paid in all', async () => {
  const { buy, demo, phone } = served()
  // The list begins with the newest order, so the first entry is the one just bought.
  const amount = async () => (await phone.get(`${path}/getRestCouponOrderList`, {})).data[0].payAmount
  await buy(1, 40, 45)
  expect(await amount()).toBe(45)
  demo.world.bank.pay(demo.world.bank.payments[0]!)
  // Once the order is paid, the 40 from the wallet and the 45 from the bank are added up.
  expect(await amount()).toBe(85)
})

// One voucher costs 85. The parts add up to the price in the first row (3 × 85 = 255) and in the
// third, so there only the count or the balance can be the reason for refusal.
test.each([
  ['too many vouchers', 3, 0, 255],
  ['a made-up price', 1, 0, 8.5],
  ['more money than the wallet has', 1, 85, 0],
])('An order with %s is refused', async (_, count, byWallet, rest) => {
  const { buy, demo } = served()
  const countBefore = demo.world.vouchers.all.length
  expect(await buy(count, byWallet, rest)).toMatchObject({ code: '0' })
  expect(demo.world.vouchers.all).toHaveLength(countBefore)
})

test('The wallet gets the money once for every unused code', async () => {
  const { demo, phone, wallet } = served()
  const { balance } = wallet
  // This is the seeded order of 3 vouchers, whose first code is used already.
  const order = demo.world.vouchers.everyOf(people.linMei).find(({ voucher }) => voucher.couponId === seafood)!
  const vouchersCodeIdList = order.codes.map(({ vouchersCodeId }) => vouchersCodeId)
  const refund = () => phone.post('divudodu/wxapi/order/vouchers/refund', { vouchersCodeIdList })
  const results = ({ data }: { data: { success: string }[] }) => data.map(({ success }) => success)
  expect(results(await refund())).toEqual(['false', 'true', 'true'])
  expect(results(await refund())).toEqual(['false', 'false', 'false'])
  // Two codes at 85 each make 170, and the second round adds nothing.
  expect(wallet.balance).toBe(balance + 170)
})

test("What the wallet paid for vouchers can't be sent on to a bank", async () => {
  const { buy, demo, phone, wallet } = served()
  const { balance } = wallet
  const { data } = await buy(1, 40, 45)
  demo.world.bank.pay(demo.world.bank.payments[0]!)
  const { orderTransactionId } = data
  const { codeList } = (await phone.get(`${path}/getRestCouponOrderDetail`, { orderTransactionId })).data
  const vouchersCodeIdList = codeList.map(({ vouchersCodeId }: { vouchersCodeId: string }) => vouchersCodeId)
  await phone.post('divudodu/wxapi/order/vouchers/refund', { vouchersCodeIdList })
  // The wallet gave 40 and got back the full 85, so it is 45 above where it began.
  expect(wallet.balance).toBeCloseTo(balance + 45)
  const toBank = () => phone.get('divudodu/wxapi/order/applicationRefund', { orderTransactionId })
  // The calls run in turn. The first sends the 45 that the bank had paid, and the second finds
  // nothing more to send.
  expect([await toBank(), await toBank()]).toMatchObject([{ code: 2000 }, { code: '0' }])
  expect(wallet.balance).toBeCloseTo(balance)
})
