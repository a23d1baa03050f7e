import { toString } from 'qrcode'
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { atLunch, people, restaurants, vouchersOnSale } from '#demo/world/catalogue/known'
import { startApp } from '../../../../tests/startApp'

/** Lin Mei has three vouchers, which cost $85 each, and has used one of them. */
async function start({ now = atLunch } = {}) {
  vi.setSystemTime(now)
  const demo = createDemo()
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const order = demo.world.vouchers.everyOf(people.linMei).find(({ codes }) => codes.length === 3)!
  const { voucherCodesPage } = await import('../../routes')
  return {
    ...app,
    order,
    money: demo.world.wallets.of(people.linMei),
    texts: order.codes.map(({ vouchersCodeId: id }) => `${id.slice(0, 4)}-${id.slice(4)}`),
    show: () => void app.open(voucherCodesPage, { orderTransactionId: order.orderTransactionId }),
  }
}

it('the first unused code is shown, and the next one as soon as the restaurant has scanned it', async () => {
  const { demo, order, screen, show, texts } = await start()
  show()
  const shows = async (code: number) => {
    const text = `zuvh://?v=1.0&vid=${order.codes[code]!.vouchersCodeId}&rid=${restaurants.vouchers}`
    const drawing = await toString(text, { type: 'svg', margin: 1 })
    await vi.waitFor(() =>
      expect(decodeURIComponent(screen.getByAltText<HTMLImageElement>('Show QR Code').src)).toBe(
        `data:image/svg+xml,${drawing}`,
      ),
    )
  }
  await shows(1)
  screen.getByText('2 available')
  demo.world.vouchers.use(order, [order.codes[1]!])
  await screen.findByText(`${texts[1]} has been used`)
  await shows(2)
  demo.world.vouchers.use(order, [order.codes[2]!])
  await screen.findByText('None available')
  expect(screen.queryByAltText('Show QR Code')).toBeNull()
  expect(screen.queryByRole('button', { name: 'Refund' })).toBeNull()
})

it('a refund shows its result for each code', async () => {
  const { money, order, press, screen, show, texts, user } = await start()
  const { balance } = money
  show()
  await press('Refund')
  await press('Request refund')
  await screen.findByText('Please choose the codes to refund')
  for (const text of texts.slice(1)) await user.click(await screen.findByRole('checkbox', { name: new RegExp(text) }))
  await screen.findByText('S$170.00')
  // The restaurant takes it at the same moment.
  order.codes[1]!.isUsed = 'Y'
  await press('Request refund')
  await press('Confirm')
  const rows = () => screen.getAllByRole('listitem').filter((row) => !row.closest('[inert]'))
  await vi.waitFor(() =>
    expect(rows().map(({ textContent }) => textContent)).toEqual([
      `Code 1${texts[1]}This voucher can't be refunded`,
      `Code 2${texts[2]}Refunded`,
    ]),
  )
  expect(money.balance).toBeCloseTo(balance + 85)
})

it('a refund is recognised even if its answer gets lost', async () => {
  const { demo, money, press, screen, show, texts, user } = await start()
  const { balance } = money
  show()
  await press('Refund')
  await user.click(await screen.findByRole('checkbox', { name: new RegExp(texts[1]!) }))
  await screen.findByText('S$85.00')
  demo.faults.set('order/vouchers/refund', { kind: 'drop', times: 1 })
  await press('Request refund')
  await press('Confirm')
  await screen.findByText("The refund didn't work. Please try again.")
  demo.faults.set('order/vouchers/refund', { kind: 'lose', times: 1 })
  await press('Request refund')
  await press('Confirm')
  await screen.findByText('1 available')
  expect(money.balance).toBeCloseTo(balance + 85)
})

it.each([
  ['ahead', '2025-05-23T23:30+08:00', '2025-05-22T23:30+08:00', '2 available'],
  ['behind', '2025-05-22T00:30+08:00', '2025-05-23T00:30+08:00', 'None available'],
])(
  'codes can be used until the end of their last day, even if the clock of the phone is a day %s',
  async (_, phone, now, left) => {
    const { demo, order, screen, show } = await start({ now: phone })
    expect(order.deadline).toBe('2025-05-22 23:59:59')
    demo.world.clock.set(now)
    show()
    await screen.findByText(left)
  },
)

it("codes expire even if the services don't answer the status of the order", async () => {
  const { demo, screen, show } = await start()
  demo.world.clock.set('2025-05-23T00:30+08:00')
  demo.faults.set('getRestCouponOrderSum', { kind: 'fail' })
  show()
  await screen.findByText('None available')
  expect(screen.queryByAltText('Show QR Code')).toBeNull()
})

it('if the services refuse to show an order, the user reads their reason', async () => {
  const { demo, screen, show } = await start()
  demo.faults.set('getRestCouponOrderDetail', { kind: 'refuse', message: 'Vouchers are closed tonight' })
  show()
  await screen.findByText('Vouchers are closed tonight')
})

it('an unpaid order shows no code', async () => {
  const { demo, open, screen } = await start()
  const { vouchers } = demo.world
  const { orderTransactionId } = vouchers.buy({
    userId: people.linMei,
    voucher: vouchers.find(vouchersOnSale.seafood),
    count: 1,
    payType: 'PAY_NOW',
  })
  const { voucherCodesPage } = await import('../../routes')
  void open(voucherCodesPage, { orderTransactionId })
  await screen.findByText('To Pay')
})

it('the codes of a voucher show even if nothing is said about refunds', async () => {
  const { demo, open, screen } = await start()
  const { vouchers } = demo.world
  const voucher = vouchers.find(vouchersOnSale.weekday)
  const order = vouchers.addPaid(
    { userId: people.linMei, voucher, count: 1, payType: 'PAY_NOW' },
    demo.world.clock.now(),
  )
  const { voucherCodesPage } = await import('../../routes')
  void open(voucherCodesPage, { orderTransactionId: order.orderTransactionId })
  await screen.findByText('1 available')
})

it("a refunded voucher isn't called used", async () => {
  const { demo, open, screen } = await start()
  const { vouchers } = demo.world
  const { orderTransactionId } = vouchers.everyOf(people.linMei).find((one) => vouchers.statusOf(one) === 'REFUND')!
  const { voucherCodesPage } = await import('../../routes')
  void open(voucherCodesPage, { orderTransactionId })
  await screen.findByText('None available')
  expect(screen.queryByText('Used')).toBeNull()
})
