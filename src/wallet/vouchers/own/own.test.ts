/*
 * Runs the app against a demo world and checks what users see when they use, refund or count their
 * vouchers. Each test begins with `start`, which signs in and waits until both vouchers are on the
 * page. After that, the tests press buttons, disturb requests or change the demo world behind the
 * page's back, and compare the page with the calls and balances of the demo. A fault has to be set
 * before the step that sends its request.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import type { Fault } from '#demo/server/faults'
import { people, vouchersOnSale } from '#demo/world/catalogue/known'
import { pause } from '@/kit/timing'
import { startApp } from '../../../../tests/startApp'

/** Lin Mei has two vouchers of one kind, which cost $85 each. */
async function start() {
  const demo = createDemo()
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { redPacketsPage } = await import('../../routes')
  void app.open(redPacketsPage, { bar: 2 })
  await app.screen.findByText('×2')
  // Compares the end of the path, so that calls of `useVouchersHistory` don't count as
  // `useVouchers`.
  const callsOf = (path: string) => demo.calls.filter((call) => call.path.endsWith(path)).length
  return { ...app, callsOf, money: demo.world.wallets.of(people.linMei) }
}

it('vouchers are used and refunded once, also after a double tap, and the history shows both', async () => {
  const { callsOf, demo, money, press, screen, user } = await start()
  // Keeps the number itself, since `money.balance` changes with the refund.
  const { balance } = money
  // The delay keeps the first request under way while the second click of the double tap arrives.
  demo.faults.set('useVouchers', { kind: 'delay', milliseconds: 50 })
  await press('Use')
  await press('Use 1')
  const confirm = await screen.findByRole('button', { name: 'Confirm' })
  await user.dblClick(confirm)
  await screen.findByText('Used successfully')
  await screen.findByText('×1')
  expect(callsOf('useVouchers')).toBe(1)

  await press('Refund')
  // Several buttons have this name by now. The last one is the button that sends the refund.
  await user.click((await screen.findAllByRole('button', { name: 'Refund' })).at(-1)!)
  await press('Confirm')
  await screen.findByText('No voucher')
  expect(money.balance).toBeCloseTo(balance + 85)
  const { useWallet } = await import('@/app/wallet')
  // The app loads its wallet again after a refund, so both sides show the same balance.
  expect(useWallet().balance).toBe(money.balance)

  await press('Voucher History')
  // The latest entry comes first: the refund, although the use happened before it.
  const [refund, use] = await screen.findAllByText('Wed, 5 Mar', { exact: false })
  expect(refund!.parentElement!.textContent).toMatch(/seafood.*Refund.*1/)
  expect(use!.parentElement!.textContent).toMatch(/seafood.*Use.*1/)
})

it('vouchers of one kind are counted together, with the day on which the first of them expire', async () => {
  const { demo, screen } = await start()
  const { vouchers } = demo.world
  const voucher = vouchers.find(vouchersOnSale.seafood)
  vouchers.addPaid({ userId: people.linMei, voucher, count: 2, payType: 'PAY_NOW' }, demo.world.clock.now())
  // The page learns of the new order by this push, loads again and adds up both orders: 2 + 2 = 4.
  demo.sockets.push(people.linMei)
  await screen.findByText('×4')
  // The card shows the value of one voucher, S$100, and not the S$85 that it cost.
  expect(screen.getByText('×4').closest('article')!.textContent).toContain('S$100')
  screen.getByText('22 May 2025')

  // Nobody knows how many are left of one order.
  demo.faults.set('getRestCouponOrderDetail', { kind: 'drop', times: 1 })
  // With one order unreadable, the count of its kind is unknown. As there is no other kind, the
  // whole load fails and the page keeps its ×4, where counting only the readable order would give
  // ×2.
  demo.sockets.push(people.linMei)
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  // Nothing on the page changes that the test could wait for, so it gives a wrong number time to
  // appear.
  await pause(50)
  screen.getByText('×4')
})

it('vouchers can be used while nobody knows how many are left of another kind', async () => {
  const { demo, press, screen } = await start()
  const { clock, vouchers } = demo.world
  const other = { userId: people.linMei, voucher: vouchers.find(vouchersOnSale.hotpot), count: 3, payType: 'PAY_NOW' }
  const { orderTransactionId } = vouchers.addPaid(other, clock.now())
  // Taken out before it is replaced, so that the other requests still reach the demo.
  const { fetch } = demo
  demo.fetch = async (input, init) =>
    /getRestCouponOrderDetail/.test(String(input)) && String(input).includes(orderTransactionId)
      ? new Response('', { status: 500 })
      : fetch(input, init)
  demo.sockets.push(people.linMei)
  // The hotpot order is unreadable, but seafood is fully counted. So the load succeeds, and the
  // page reports the gap instead of showing ×3.
  await screen.findByText('Loading failed')
  expect(screen.queryByText('×3')).toBeNull()
  await press('Use')
  await press('Use 1')
  await press('Confirm')
  await screen.findByText('Used successfully')
  screen.getByText('×1')
})

it.each([
  ['0', 'Please choose how many to use'],
  ['3', "You don't have that many vouchers"],
])("%s vouchers can't be used", async (count, why) => {
  const { callsOf, press, screen, type } = await start()
  await press('Use')
  // The field drops the letter: "3e" leads to the button "Use 3".
  await type('Other', `${count}e`)
  await press(`Use ${count}`)
  await screen.findByText(why)
  expect(callsOf('useVouchers')).toBe(0)
})

// The columns are the case, the faults by path, the words and the number left. With two vouchers
// and one used, the page takes a lost answer for a success if at most 2 - 1 = 1 is left. In the
// second row 2 are left, so it failed; in the third 1 is left, so it worked. In the last row the
// orders can't be loaded either, so the page keeps ×2 and asks the user to check.
it.each<[string, Record<string, Fault['kind']>, string | RegExp, string]>([
  ['is refused', { useVouchers: 'refuse' }, 'Refused by a lever', '×2'],
  ["doesn't arrive", { useVouchers: 'drop' }, "That didn't work. Please try again.", '×2'],
  ['arrives, but not its answer', { useVouchers: 'lose' }, 'Used successfully', '×1'],
  ['may have arrived', { useVouchers: 'lose', getRestCouponOrderList: 'drop' }, /check how many are left/, '×2'],
])('the user learns the result of a use that %s', async (_, faults, words, left) => {
  const { demo, press, screen } = await start()
  for (const [path, kind] of Object.entries(faults)) demo.faults.set(path, { kind })
  await press('Use')
  await press('Use 1')
  await press('Confirm')
  await screen.findByText(words)
  // No waiting is needed, as the words only appear after the vouchers were loaded again.
  screen.getByText(left)
})

it("vouchers that were used elsewhere meanwhile can't be used again", async () => {
  const { demo, press, screen } = await start()
  const order = demo.world.vouchers.everyOf(people.linMei).find((one) => demo.world.vouchers.usableCodesOf(one).length)!
  await press('Use')
  await press('2')
  // The news of it gets lost.
  vi.spyOn(demo.sockets, 'push').mockReturnValue(0)
  // One voucher is left now, but the page still counts two and lets "Use 2" pass its own check.
  demo.world.vouchers.use(order, demo.world.vouchers.usableCodesOf(order).slice(0, 1))
  await press('Use 2')
  await press('Confirm')
  await screen.findByText("You don't have that many")
  // A refusal is followed by a new load as well, which corrects the number.
  screen.getByText('×1')
})
