import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { people, vouchersOnSale } from '#demo/world/catalogue/known'
import type { VoucherOrder } from '@/app/orders'
import { pause } from '@/kit/timing'
import { changeAnswer } from '../../../../tests/changeAnswer'
import { startApp } from '../../../../tests/startApp'

async function start() {
  const demo = createDemo()
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { vouchers, wallets } = demo.world
  const { voucherOrdersPage } = await import('../../routes')
  const cards = () => app.screen.queryAllByRole('article').filter((card) => !card.closest('[inert]'))
  return {
    ...app,
    money: wallets.of(people.linMei),
    /** Orders a voucher and pays a part of it from her wallet. */
    order: (walletPayAmount: number) =>
      vouchers.buy({
        userId: people.linMei,
        voucher: vouchers.find(vouchersOnSale.seafood),
        count: 1,
        payType: 'PAY_NOW',
        walletPayAmount,
      }),
    show: () => void app.open(voucherOrdersPage),
    choose: async (tab: string) => app.user.click(await app.screen.findByRole('tab', { name: tab })),
    statuses: () => cards().map((card) => card.querySelector('header span')!.textContent),
  }
}

it('every tab shows its own orders, even if those of another tab come late', async () => {
  const { choose, demo, show, statuses } = await start()
  show()
  await vi.waitFor(() => expect(statuses()).toEqual(['Available', 'Refunded', 'Used', 'Expired']))
  demo.faults.set('getRestCouponOrderList', { kind: 'delay', milliseconds: 100, times: 1 })
  await choose('Expired')
  expect(statuses()).toEqual([])
  await choose('Used')
  await vi.waitFor(() => expect(statuses()).toEqual(['Used']))
  await pause(150)
  expect(statuses()).toEqual(['Used'])
})

it('an order without a time, and with a status that the app does not know, leaves the others in the list', async () => {
  const { demo, screen, show } = await start()
  changeAnswer(demo, 'getRestCouponOrderList', ([first, ...others]: VoucherOrder[]) => [
    { ...first, couponStatus: 'FROZEN', orderTime: null },
    ...others,
  ])
  show()
  expect(await screen.findAllByRole('article')).toHaveLength(4)
  screen.getByText('Expired', { selector: 'header span' })
})

it('an unpaid order can be cancelled on its page, and stays in the list of all orders', async () => {
  const { back, button, choose, money, order, press, screen, show, statuses } = await start()
  const { balance } = money
  order(40)
  show()
  await choose('To Pay')
  await press('Crab Moon 蟹月楼 voucher')
  await screen.findByText('−S$40.00')
  await press('Cancel Order')
  await press('Cancel it')
  await screen.findByRole('heading', { name: 'Cancelled' })
  await button('Order Again')
  expect(money.balance).toBeCloseTo(balance)

  await back()
  await screen.findByText('No data')
  await choose('All')
  await vi.waitFor(() => expect(statuses()[0]).toBe('Cancelled'))
})
