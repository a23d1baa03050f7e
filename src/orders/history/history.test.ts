import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import type { OrderEntry, PastEntry } from '@/app/orders'
import { endOfList } from '../../../tests/endOfList'
import { startApp } from '../../../tests/startApp'
import { readHistory } from './readHistory'

const LIN_MEI = { mobile: '91234567', userId: 10_001 }

const reachEnd = endOfList()

let lastId = 600
const meal = (name: string, more = {}) =>
  ({
    orderTransactionId: String(++lastId),
    orderSn: name,
    orderType: 'takeout_food',
    deliveryType: 'DELIVERY_TO_HOME',
    orderStatus: 9,
    orderStatusDesc: 'Completed',
    payStatus: 1,
    payType: 'PAY_NOW',
    inBusiness: 'N',
    consignee: 'Mei',
    orderTime: '2025-03-05 12:30:00',
    currencySign: 'S$',
    totalAmount: 9.5,
    orderRestaurantList: [{ restaurantName: name, restaurantId: 1, imgBrand: '' }],
    orderDishLists: [
      { dishName: 'Soup', dishCount: 2, restaurantId: 1 },
      { dishName: 'Rice', dishCount: 1, restaurantId: 1 },
    ],
    ...more,
  }) as unknown as OrderEntry

/** Opens the history of a user with these orders, the newest first. */
async function openHistory(...entries: OrderEntry[]) {
  const demo = createDemo({ now: '2025-03-05T20:00+08:00' })
  const { all, place } = demo.world.orders
  all.length = 0
  for (const record of entries.toReversed()) place({ userId: LIN_MEI.userId, record, endedAt: demo.world.clock.now() })
  const app = await startApp({ demo })
  await app.signIn(LIN_MEI.mobile)
  const { orderHistoryPage } = await import('../routes')
  void app.open(orderHistoryPage)
  const cards = () => app.screen.queryAllByRole('article')
  return { ...app, cards, names: () => cards().map((card) => card.querySelector('h2')!.textContent.trim()) }
}

it('the history loads page by page to the end, also after a failure, and leaves out vouchers', async () => {
  const orders = Array.from({ length: 20 }, (_, i) => meal(`Kitchen ${i}`))
  orders[3] = meal('Voucher', { vouchersName: '10 off' })
  const { demo, names, press, screen } = await openHistory(...orders)
  await screen.findByRole('heading', { name: 'March 2025' })
  expect(names()).toHaveLength(9)
  screen.getAllByText('Soup and 1 more')

  demo.faults.set('order/last3month', { kind: 'drop', times: 1 })
  reachEnd()
  await press('Refresh')
  await vi.waitFor(() => expect(names()).toHaveLength(19))
  expect(names()).not.toContain('Voucher')
  reachEnd()
  await screen.findByText("It's the end")
})

it.each(['N', 'Y'])(
  'an order leads to after-sales for a day, and to its request for longer, whether a group ordered or not: %s',
  async (groupOrder) => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2025-03-05T21:00+08:00'), shouldAdvanceTime: true })
    const { back, button, demo, press, topPage } = await openHistory(
      meal('Red Lake', { groupOrder, orderUserList: [], orderDishLists: [] }),
    )
    // Even if nobody knows the deadline at first.
    demo.faults.set('getAftersaleDeadline', { kind: 'drop', times: 1 })
    await press('Completed')
    await press(/^Report a problem/)
    await vi.waitFor(() => expect(topPage.value?.path).toBe('child/pages/afterSale/index'))

    const [order] = demo.world.orders.of(LIN_MEI.userId)
    demo.world.afterSale.all.push({ id: 1, order } as (typeof demo.world.afterSale.all)[number])
    vi.setSystemTime('2025-03-06T21:00+08:00')
    await back()
    await button(/^Reported problem/)
  },
)

it('reservations, memberships and purchases have their cards, too', async () => {
  const { cards, demo, names, press, type } = await openHistory(
    { id: 7, status: '2', dinnerTime: '2025-03-08 18:00', restaurantId: 101, restaurantName: 'Red Lake' },
    {
      orderTransactionId: '8',
      orderSn: '8',
      orderType: 'MEMBER_CARD',
      memberCardType: 'memberCard',
      payAmount: 9.9,
      payStatus: '1',
      orderTime: '2025-02-08 18:00:00',
      currencySign: 'S$',
    },
    {
      orderTransactionId: '9',
      orderSn: '9',
      orderType: 'seckillProduct',
      shopName: 'Tea',
      orderStatus: 9,
      payStatus: 1,
      orderItemList: [{ itemName: 'Cup', itemCount: 1, itemThumbs: '' }],
      totalAmount: 5,
      currencySign: 'S$',
    } as OrderEntry,
  )
  await vi.waitFor(() => expect(names()).toHaveLength(3))
  expect(cards().map(({ textContent }) => textContent)).toEqual([
    expect.stringContaining('Table booked'),
    expect.stringContaining('$9.90'),
    expect.stringMatching(/Cup.*S\$5\.00/),
  ])
  await press('Invoice')
  await type('Email', 'mei@example.com')
  await press('Confirm')
  await vi.waitFor(() => expect(demo.world.outbox[0]?.subject).toMatch('order 8'))
  await press('Rebook')
  expect(location.hash).toContain('pages/restaurant/index?id=101')
})

it('an order that moves to the next page while the pages load is listed once', () => {
  const table = { id: 7, orderTransactionId: 0, status: '2', dinnerTime: '2025-03-08 18:00' }
  expect(readHistory([table, table, { ...table, id: 8 }] as unknown as PastEntry[])).toHaveLength(2)
})

it('a purchase that names only its restaurant has the name and the logo of that', () => {
  const [purchase] = readHistory([
    {
      orderTransactionId: '9',
      orderType: 'seckillProduct',
      orderItemList: [],
      orderRestaurantList: [{ restaurantId: 101, restaurantName: 'Red Lake', imgBrand: 'lake.png' }],
    } as unknown as PastEntry,
  ])
  expect(purchase).toMatchObject({ shopId: 101, shopName: 'Red Lake', shopImg: 'lake.png' })
})

it('a party that is ordered again starts with its time', async () => {
  const { press, screen } = await openHistory(meal('Party', { orderType: 'buffet', inBusiness: 'Y' }))
  await press('Order Again')
  await screen.findByText('When shall we bring it?')
})

it('a removed order disappears once the services have removed it, and the next page skips none', async () => {
  const { demo, names, press, screen } = await openHistory(
    ...Array.from({ length: 12 }, (_, i) => meal(`Kitchen ${i}`)),
  )
  await vi.waitFor(() => expect(names()).toHaveLength(10))
  const remove = async () => {
    await press('Delete Order')
    await press('Confirm')
  }
  demo.faults.set('order/user/unfollow', { kind: 'refuse', times: 1, message: 'Not now' })
  await remove()
  await screen.findByText('Not now')
  expect(names()).toContain('Kitchen 0')
  await remove()
  await screen.findByText('Deleted successfully')
  await vi.waitFor(() => expect(names()).toEqual(Array.from({ length: 10 }, (_, i) => `Kitchen ${i + 1}`)))
})

it('an invoice counts as sent only when the services accept it, and its address is there the next time', async () => {
  const { demo, field, press, screen, type } = await openHistory(meal('Red Lake'))
  await press('Invoice')
  expect((await field('Bill to')).value).toBe('Mei')
  await type('Email', 'mei@home')
  await press('Confirm')
  await screen.findByText('Email address is incorrect')
  expect(demo.world.outbox).toEqual([])

  await type('Bill to', 'Red Lake Ltd')
  await type('Email', 'mei+bills@mail.my-firm.example')
  demo.faults.set('order/sendMail', { kind: 'drop', times: 1 })
  await press('Confirm')
  await screen.findByText(/^The invoice couldn't be sent/)
  await press('Confirm')
  await screen.findByText('Sent')
  const subject = expect.stringContaining('Red Lake Ltd')
  expect(demo.world.outbox).toMatchObject([{ to: 'mei+bills@mail.my-firm.example', subject }])

  await press('Invoice')
  expect((await field('Email')).value).toBe('mei+bills@mail.my-firm.example')
})

it('an invoice that is being filled in stays open when the first order of a new month arrives', async () => {
  const { demo, field, press, screen, type } = await openHistory(meal('Old'))
  await press('Invoice')
  await type('Email', 'mei@noodle.example')
  const { clock, orders } = demo.world
  const record = meal('New', { orderTime: '2025-04-01 12:30:00' })
  orders.place({ userId: LIN_MEI.userId, record, endedAt: clock.now() })
  demo.sockets.push(LIN_MEI.userId)
  await screen.findByRole('heading', { name: 'April 2025', hidden: true })
  expect((await field('Email')).value).toBe('mei@noodle.example')
})
