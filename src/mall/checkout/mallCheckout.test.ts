import { expect, it, vi } from 'vitest'
import { pastPurchase } from '#demo/orders/made/buy'
import { fromFlashSale } from '#demo/orders/seed/wares'
import { goods, mallShops, people } from '#demo/world/catalogue/known'
import type { OrderRecord } from '@/app/orders'
import { changeAnswer } from '../../../tests/changeAnswer'
import { startMall } from '../../../tests/startMall'

const { chilliPost, morningCrate, snackSatellite, teaLadder, thirdDrawer } = mallShops
const hotpotBase = 100_002_001
const mandarins = 100_007_000
const cornerGranary = { id: 100_005, cooker: 100_005_000 }

type Mall = Awaited<ReturnType<typeof startMall>>

async function enterChinaContact({ press, screen, type, user }: Mall) {
  await press('Submit')
  await type(/^Name/, '王芳')
  await type(/^Tel/, '13800138000')
  await user.type(await screen.findByLabelText(/^Address/, { selector: 'textarea' }), '上海市南京西路1号')
  await press('Save')
}

const payFromWallet = ({ screen }: Mall) => screen.getByRole('switch').click()

it.each<[string, number, Record<number, number>, (mall: Mall) => unknown, Partial<OrderRecord>]>([
  ['to the door', chilliPost, { [goods.plain]: 6 }, () => undefined, { deliveryType: 'DELIVERY_TO_HOME' }],
  ['on the same day', morningCrate, { [mandarins]: 2 }, () => undefined, { deliveryType: 'takeout_food' }],
  [
    'as a ticket',
    teaLadder,
    { [goods.ticket]: 1 },
    async (mall) => {
      await mall.type('Email', 'mei@example.com')
      payFromWallet(mall)
    },
    { deliveryType: 'send_msg', receiveEmail: 'mei@example.com', payType: 'WALLET_PAY' },
  ],
  [
    'to collect',
    thirdDrawer,
    { [goods.collected]: 1 },
    () => undefined,
    { deliveryType: 'no_need_delivery', pickupAddress: '360 Orchard Road, Singapore 238869' },
  ],
  [
    'to China',
    teaLadder,
    { [goods.toChina]: 1 },
    async (mall) => {
      await enterChinaContact(mall)
      payFromWallet(mall)
    },
    {
      deliveryType: 'no_need_delivery',
      deliveryAddress: '上海市南京西路1号',
      consignee: '王芳',
      mobile: '13800138000',
      deliveryTime: expect.stringContaining('2025-03-11'),
    },
  ],
  ['in Malaysia', cornerGranary.id, { [cornerGranary.cooker]: 1 }, () => undefined, { currencySign: 'RM' }],
])('sells goods %s', async (_, shopId, ordered, fillIn, record) => {
  const mall = await startMall(shopId, ordered)
  mall.demo.world.wallets.of(people.linMei).receive(200)
  mall.checkOut()
  await mall.button('Submit')
  await fillIn(mall)
  await mall.order()
  await mall.screen.findByText('Order Summary')
  expect(mall.sent()).toMatchObject([{ deliveryType: record.deliveryType ?? 'DELIVERY_TO_HOME', tipping: 0 }])
  // Prices are asked as for a delivery, whatever the way.
  const priced = mall.demo.calls.findLast(({ path }) => path.endsWith('order/shop/deliveryfee/V2'))
  expect(priced?.body).toMatchObject({ deliveryAddress: expect.any(String), deliveryTime: expect.any(String) })
  expect(mall.demo.world.orders.current(people.linMei)[0]).toMatchObject({ record: { orderType: 'shop', ...record } })
  expect(mall.cart.lines.value).toEqual([])
})

it('remembers where a ticket is sent while its buyer adds more', async () => {
  const { back, checkOut, field, type } = await startMall(teaLadder, { [goods.ticket]: 1 })
  checkOut()
  await type('Email', 'mei@example.com')
  await back()
  checkOut()
  expect(await field('Email')).toHaveProperty('value', 'mei@example.com')
})

it('sells alcohol to adults', async () => {
  const { checkOut, order, press, screen, sent, user, whenReady } = await startMall(snackSatellite, {
    [goods.alcohol]: 1,
  })
  checkOut()
  await screen.findByRole('dialog', { name: /alcohol/ })
  await press('Close')
  await whenReady()
  await press('Submit')
  await user.click(await screen.findByText('I am NOT above 18 years old'))
  expect(screen.getByRole('button', { name: 'Confirm' })).toHaveProperty('disabled', true)
  await user.click(screen.getByText('I am above 18 years old'))
  await press('Confirm')
  await order()
  await screen.findByText('Order Summary')
  expect(sent()).toHaveLength(1)
})

it('asks for the age also where the alcohol is offered at the checkout', async () => {
  const { checkOut, demo, press, screen } = await startMall(chilliPost, { [goods.plain]: 4 })
  changeAnswer<{ dishList: object[] }>(demo, 'active/activity', ({ dishList, ...activity }) => ({
    ...activity,
    dishList: dishList.map((offered) => ({ ...offered, isSpiritGoods: 'Y' })),
  }))
  checkOut()
  await press(/^One more: Little chilli crisp/)
  await screen.findByRole('dialog', { name: /alcohol/ })
})

it('orders no more of what was bought in a flash sale than another phone has left', async () => {
  const { back, button, cart, checkOut, demo, press, screen, shop, whenReady } = await startMall(chilliPost, {
    [goods.plain]: 1,
  })
  const { world } = demo
  const item = fromFlashSale(world, chilliPost, goods.plain, 9, 3)
  const { flashDish, record } = pastPurchase(world, people.linMei, item, world.clock.now())
  const [line] = cart.lines.value
  cart.clear()
  const seckillOrderId = Number(record.orderTransactionId)
  cart.redeem([{ ...line!, type: 'goodsSeckillProduct', seckillOrderId, dishCount: 3 }], shop)
  flashDish!.goodsStock = 1
  // The mall itself doesn't sell them any more.
  changeAnswer<{ goodsList: object[] }>(demo, 'order/update/goodsStock', ({ goodsList }) => ({
    goodsList: goodsList.map((line) => ({ ...line, isOnSale: 'N' })),
  }))
  checkOut()
  await screen.findByText('Only 1 left')
  await press('Got it')
  expect(await button(/^One more: Crunchy chilli oil/)).toHaveProperty('className', '')
  await press(/^One more: Crunchy chilli oil/)
  await screen.findByText('Limited to one purchase')
  expect(cart.lines.value).toMatchObject([{ dishCount: 1 }])

  await back()
  checkOut()
  await whenReady()
  expect(screen.queryByText('Only 1 left')).toBeNull()
})

it('offers goods that lower the delivery fee', async () => {
  const { cart, checkOut, order, press, screen, sent, whenReady } = await startMall(chilliPost, { [goods.plain]: 2 })
  checkOut()
  await press(/^One more: Sesame paste/)
  expect(screen.queryByRole('button', { name: /^One more: Sesame paste/ })).toHaveProperty('className', '')
  expect(cart.lines.value).toMatchObject([
    {},
    { type: 'goods', dishPrice: 3.9, dishExtra: '150 g', deliveryArea: 'SG' },
  ])
  await whenReady()
  expect(screen.getByText('Delivery Fee').closest('.row')?.textContent).toMatch(/^Delivery FeeS\$4\.90\s+S\$3\.90$/)
  await order()
  await screen.findByText('Order Summary')
  expect(sent()[0]).toMatchObject({ deliveryFee: 3.9 })
})

it('sends the offered goods along to China', async () => {
  const { cart, checkOut, press } = await startMall(chilliPost, { [goods.plain]: 2 }, { deliveryArea: 'CN' })
  checkOut()
  await press(/^One more: Sesame paste/)
  expect(cart.lines.value).toMatchObject([{ dishId: goods.plain }, { dishPrice: 3.9, deliveryArea: 'CN' }])
})

it('has no price without the fee of the platform', async () => {
  const { button, checkOut, demo, press, whenReady } = await startMall(chilliPost, { [goods.plain]: 2 })
  demo.faults.set('getPlatformServiceFee', { kind: 'drop' })
  checkOut()
  await button('Refresh')
  demo.faults.clear()
  await press('Refresh')
  await whenReady()
})

it('charges less when a friend has cut the fee right before', async () => {
  const { checkOut, demo, order, screen, sent, whenReady } = await startMall(chilliPost, { [goods.plain]: 2 })
  checkOut()
  await whenReady()
  const [bargain] = demo.world.bargains.open()
  demo.world.bargains.cut(bargain!)
  await order()
  await screen.findByText('Order Summary')
  expect(sent()).toMatchObject([{ deliveryFee: 4.4 }])
  await vi.waitFor(() =>
    expect(demo.world.reports.events).toContainEqual(
      expect.objectContaining({ event: 'SubmitOrder', data: expect.objectContaining({ bargin_discount: 0.5 }) }),
    ),
  )
})

it("doesn't order at a price that has risen right before", async () => {
  const { checkOut, demo, order, screen, sent, whenReady } = await startMall(chilliPost, { [goods.plain]: 2 })
  checkOut()
  await whenReady()
  changeAnswer(demo, 'order/deliveryfee/cut/amount', () => ({ cutAmount: 0.5 }))
  type Taxed = { consumeTax: number }
  const rise = vi.fn<(quote: Taxed) => Taxed>((quote) => ({ ...quote, consumeTax: quote.consumeTax + 3 }))
  changeAnswer(demo, 'order/shop/deliveryfee/V2', rise)
  await order()
  await screen.findByText(/^The order has just changed/)
  expect(rise).toHaveBeenCalled()
  expect(sent()).toEqual([])
})

it('takes off what a friend has cut, also if quotes leave that out', async () => {
  const { checkOut, demo, order, sent, whenReady } = await startMall(chilliPost, { [goods.plain]: 2 })
  changeAnswer<object>(demo, 'order/shop/deliveryfee/V2', (quote) => ({ ...quote, deliveryfee: 4.9 }))
  checkOut()
  await whenReady()
  demo.world.bargains.cut(demo.world.bargains.open()[0]!)
  await order()
  await vi.waitFor(() => expect(sent()[0]).toMatchObject({ deliveryFee: 4.4 }))
})

it("says that goods are sold out which the services don't know any more", async () => {
  const { cart, checkOut, demo, screen } = await startMall(chilliPost, { [goods.plain]: 2, [hotpotBase]: 1 })
  changeAnswer<{ goodsList: object[] }>(demo, 'order/update/goodsStock', ({ goodsList }) => ({
    goodsList: goodsList.slice(1),
  }))
  checkOut()
  await screen.findByText('Sold Out')
  expect(cart.lines.value).toHaveLength(1)
})

it('comes in another way when the goods that decided it are taken out', async () => {
  const { cart, checkOut, press, screen } = await startMall(teaLadder, { [goods.ticket]: 1, [goods.toChina]: 1 })
  checkOut()
  await screen.findByLabelText('Email')
  await press(/^One less: Gift card/)
  await screen.findByText('Please add China shipping address')
  expect(cart.lines.value).toHaveLength(1)
})

it("doesn't lead back from the goods of Mother's Day to their shop, and ends with an invitation to share", async () => {
  const ofCampaign = { mothersday: true, area: 'CN' } as const
  const mall = await startMall(teaLadder, { [goods.toChina]: 1 }, ofCampaign)
  mall.demo.world.wallets.of(people.linMei).receive(200)
  mall.checkOut(JSON.stringify({ underActive: true, area: 'CN' }))
  await enterChinaContact(mall)
  payFromWallet(mall)
  expect(mall.screen.queryByRole('button', { name: 'Add more' })).toBeNull()
  await mall.order()
  await mall.screen.findByText('Order Summary')
  expect(location.hash).toContain('type=mothersday')
})
