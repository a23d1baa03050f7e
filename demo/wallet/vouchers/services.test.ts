// @vitest-environment node
import { expect, test } from 'vitest'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { atLunch, people, vouchersOnSale } from '../../world/catalogue/known.ts'

const path = 'divudodu/wxapi/order/restaurant/vip'
const { seafood } = vouchersOnSale

const served = () => {
  const demo = createDemo({ now: atLunch })
  const phone = phoneOn(demo, { mobile: '91234567' })
  const wallet = demo.world.wallets.of(people.linMei)
  const buy = async (vouchersCount: number, walletPayAmount: number, payAmount: number) => {
    const { data: vouchersInfo } = await phone.get(`${path}/getVouchersDetails`, { id: seafood })
    return phone.post(`${path}/saveVouchersOrder`, {
      vouchersInfo,
      vouchersCount,
      walletPayAmount,
      payAmount,
      payType: 'PAY_NOW',
    })
  }
  const standing = async (orderTransactionId: string) =>
    (await phone.get(`${path}/getRestCouponOrderSum`, { orderTransactionId })).data.couponStatus
  return { demo, phone, wallet, buy, standing }
}

test("Vouchers half from the wallet wait for the rest, and give it back if that doesn't come", async () => {
  const { buy, demo, standing, wallet } = served()
  const { balance } = wallet
  const {
    data: { orderTransactionId, qrCodeInBase64 },
  } = await buy(1, 40, 45)
  expect(qrCodeInBase64).toBeTruthy()
  expect(wallet.balance).toBeCloseTo(balance - 40)
  expect(await standing(orderTransactionId)).toBe('TOPAY')
  demo.world.clock.moveOn(16)
  expect(await standing(orderTransactionId)).toBe('CANCELLED')
  expect(wallet.balance).toBe(balance)
})

test('What a browser sends twice, since the answer got lost, is bought once', async () => {
  const { buy, demo, wallet } = served()
  const { balance } = wallet
  const [first, again] = [await buy(1, 40, 45), await buy(1, 40, 45)]
  expect(again).toEqual(first)
  expect(wallet.balance).toBeCloseTo(balance - 40)
  demo.world.clock.moveOn(1)
  expect(await buy(1, 40, 45)).toMatchObject({ code: '0' })
})

test.each([
  ['more than one may have', 3, 0, 255],
  ["a price of one's own", 1, 0, 8.5],
  ["money that isn't there", 1, 85, 0],
])('Nobody buys them for %s', async (_, count, byWallet, rest) => {
  const { buy, demo } = served()
  const before = demo.world.vouchers.all.length
  expect(await buy(count, byWallet, rest)).toMatchObject({ code: '0' })
  expect(demo.world.vouchers.all).toHaveLength(before)
})

test("What is given back comes to the wallet, once for each code that wasn't used", async () => {
  const { demo, phone, wallet } = served()
  const { balance } = wallet
  const order = demo.world.vouchers.everyOf(people.linMei).find(({ voucher }) => voucher.couponId === seafood)!
  const vouchersCodeIdList = order.codes.map(({ vouchersCodeId }) => vouchersCodeId)
  const refund = () => phone.post('divudodu/wxapi/order/vouchers/refund', { vouchersCodeIdList })
  const results = ({ data }: { data: { success: string }[] }) => data.map(({ success }) => success)
  expect(results(await refund())).toEqual(['false', 'true', 'true'])
  expect(results(await refund())).toEqual(['false', 'false', 'false'])
  expect(wallet.balance).toBe(balance + 170)
})
