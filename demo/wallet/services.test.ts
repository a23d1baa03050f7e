// @vitest-environment node
import { expect, test } from 'vitest'
import { createDemo } from '../createDemo.ts'
import { phoneOn } from '../phone.ts'
import { atLunch } from '../world/catalogue/known.ts'

const linMei = { mobile: '91234567' }

const served = () => {
  const demo = createDemo({ now: atLunch })
  const of = async (options: Parameters<typeof phoneOn>[1]) => {
    const phone = phoneOn(demo, options)
    const { data: { walletBalanceAmount } } = await phone.get('qorwallet/wxapi/wallet/user/summary/couponcard')
    const { data: packets } = await phone.get('zazoverevezur/wxapi/onlinevoucher/list')
    return { balance: walletBalanceAmount, packets }
  }
  return { demo, of, wallet: demo.world.wallets.of(demo.world.users.byMobile(linMei.mobile)!.info.userId) }
}

test('What is paid and used is gone, and a wallet never pays more than it has', async () => {
  const { of, wallet } = served()
  const { balance, packets } = await of(linMei)

  wallet.pay(2.1)
  wallet.use(packets[0].userVoucherId)
  expect(await of(linMei)).toEqual({ balance: balance - 2.1, packets: packets.slice(1) })
  expect(() => wallet.pay(balance)).toThrow(RangeError)
})

test('A red packet for the evening waits for it, and ends with its last day', async () => {
  const { demo, of } = served()
  const evening = async () => {
    const { packets } = await of(linMei)
    return packets.find(({ periodTime }: { periodTime?: string }) => periodTime)
  }
  expect(await evening()).toMatchObject({ status: 'A', periodStatus: 'I' })
  demo.world.clock.set('2025-03-19T20:59+08:00')
  expect(await evening()).toMatchObject({ status: 'A', periodStatus: 'A' })
  demo.world.clock.set('2025-03-20T18:00+08:00')
  expect(await evening()).toMatchObject({ status: 'E' })
})

test('Money of one country pays nothing in another', async () => {
  const { of } = served()
  expect(await of({ ...linMei, at: '37 Jalan Alor' })).toEqual({ balance: 0, packets: [] })
})
