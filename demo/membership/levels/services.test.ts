// @vitest-environment node
import { expect, test } from 'vitest'
import type { MemberVoucher } from '@/membership/levels/services'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { people } from '../../world/catalogue/known.ts'
import { DAY, MINUTE } from '../../world/clock.ts'

const linMei = '91234567'
const arjun = '82345678'
/**
 * The amount that `svipPriceIn` converts, which is the price itself for these users with Singapore
 * dollars.
 */
const price = 8.8

/**
 * Each call creates its own demo, so no test sees the purchases, claims or clock of another.
 */
function start(mobile: string) {
  const demo = createDemo()
  const { get } = phoneOn(demo, { mobile })
  return {
    ...demo.world,
    // Most helpers unwrap `data`, while `cancel` keeps the whole answer because its test looks at
    // `code`.
    buy: async (requestId: string) => (await get('divudodu/wxapi/member/svip/buy', { requestId })).data,
    cancel: () => get('divudodu/wxapi/member/cancel/continuous/booking'),
    level: async () => (await get('divudodu/wxapi/common/user/points')).data,
    vouchers: async (): Promise<MemberVoucher[]> =>
      (await get('zazoverevezur/wxapi/activity/member/voucher')).data.redPackages,
    claim: async (voucherId: number) => (await get('zazoverevezur/wxapi/onlinevoucher/claim', { voucherId })).data,
  }
}

test('A month of SVIP is paid once, however often the request comes, and the next one follows it', async () => {
  const { buy, level, wallets } = start(linMei)
  const wallet = wallets.of(people.linMei)
  const { balance } = wallet
  // The handler of `/svip/buy` doesn't read `requestId`, so the repeat has to be caught before it.
  // Both answers are the same, but only one price leaves the wallet.
  expect([await buy('first'), await buy('first')]).toEqual([{ success: 'true' }, { success: 'true' }])
  expect(wallet.balance).toBeCloseTo(balance - price)
  expect(await level()).toMatchObject({ memberLevel: 4, expireDate: expect.stringContaining('2025-04-05') })
  // The second month starts where the first ends, as `buy` counts from `until`: 5 April becomes 5
  // May, though the clock hasn't moved.
  await buy('second')
  expect(wallet.balance).toBeCloseTo(balance - 2 * price)
  expect(await level()).toMatchObject({ expireDate: expect.stringContaining('2025-05-05') })
})

test('Users with too little money keep it, and their level', async () => {
  const { buy, level, wallets } = start(arjun)
  const { balance } = wallets.of(people.arjun)
  expect(await buy('first')).toEqual({ success: 'false', message: "There isn't enough in your wallet" })
  // `payMonth` checks the balance before it takes anything, so a refusal costs nothing.
  expect(wallets.of(people.arjun).balance).toBe(balance)
  expect(await level()).toMatchObject({ memberLevel: 1 })
})

test('SVIP that renews itself is paid every month until the user cancels that', async () => {
  const { cancel, clock, level, svip, wallets } = start(linMei)
  const wallet = wallets.of(people.linMei)
  const { balance } = wallet
  // The service for buying leaves `renews` at false, so the test turns to the store itself.
  svip.buy(people.linMei, 'SG', true)
  // `moveOn` counts in minutes. From 5 March, 32 days lead to 6 April, past one end but not the
  // next, so exactly one renewal is paid.
  clock.moveOn((32 * DAY) / MINUTE)
  expect(wallet.balance).toBeCloseTo(balance - 2 * price)
  expect(await level()).toMatchObject({ memberLevel: 4, continuousBooking: 'Y' })
  expect(await cancel()).toMatchObject({ code: '1' })
  // The first call has set `renews` to false, so there is nothing left to cancel and the request
  // is refused.
  expect(await cancel()).toMatchObject({ code: '0' })
  // Now it is 8 May, after the paid month ended on 5 May. Without a renewal Lin Mei falls back to
  // level 2.
  clock.moveOn((32 * DAY) / MINUTE)
  expect(wallet.balance).toBeCloseTo(balance - 2 * price)
  expect(await level()).toMatchObject({ memberLevel: 2, continuousBooking: 'N' })
})

test('A voucher can be claimed once a month, and only by members of its level', async () => {
  const { claim, clock, vouchers, wallets } = start(linMei)
  const { length } = wallets.of(people.linMei).redPackets
  const [first, second, ...others] = await vouchers()
  // Lin Mei's level 2 opens two offers, so `others` is empty.
  expect([first!.obtained, second!.obtained, others]).toEqual(['N', 'N', []])
  expect(await claim(first!.promotionId)).toEqual({ success: true })
  expect(await claim(first!.promotionId)).toMatchObject({ success: false })
  // 504 starts at level 4, so it is refused for the level, not as a repeat.
  expect(await claim(504)).toMatchObject({ success: false })
  expect(wallets.of(people.linMei).redPackets.length).toBe(length + 1)
  expect((await vouchers()).map(({ obtained }) => obtained)).toEqual(['Y', 'N'])
  // 31 days after 5 March it is April, and the keys of March no longer match.
  clock.moveOn((31 * DAY) / MINUTE)
  expect((await vouchers()).map(({ obtained }) => obtained)).toEqual(['N', 'N'])
})
