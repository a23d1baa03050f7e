import { expect, it, vi } from 'vitest'
import { people, restaurants } from '#demo/world/catalogue/known'
import type { CartItem } from '@/app/carts'
import { pause } from '@/kit/timing'
import { withResolvers } from '@/kit/withResolvers'
import { asTexts } from '../../tests/asTexts'
import { changeAnswer } from '../../tests/changeAnswer'
import { dishLine, recordOf } from '../../tests/dishLine'
import { reloadApp, startApp } from '../../tests/startApp'
import { greens, noodles, startLunch, tofu } from '../../tests/startLunch'

/** The amount at the end of a row. */
const amountIn = (text: string) =>
  Number(
    text
      .match(/−?S\$[\d.]+$/)![0]
      .replace('S$', '')
      .replace('−', '-'),
  )

it('sends an order once, however often the buttons are tapped', async () => {
  const { button, cart, checkOut, demo, screen, sent, user } = await startLunch(tofu, noodles)
  Object.assign(demo.world.addresses.of(people.linMei).saved[0]!, { standbyMobile: '61234567' })
  const { useCheckoutMemory } = await import('@/app/checkoutMemory')
  const memory = useCheckoutMemory()
  memory.remarks.order = 'No chilli'
  checkOut()
  const submit = await button('Submit')
  await vi.waitFor(() => expect(submit).toHaveProperty('disabled', false))
  demo.faults.set('order/submit', { kind: 'delay', milliseconds: 50 })
  for (let tap = 0; tap < 5; tap++) await user.click(submit)
  const confirm = await button('Confirm')
  for (let tap = 0; tap < 5; tap++) await user.click(confirm)

  await screen.findByText('Order Summary')
  expect(cart.lines.value).toEqual([])
  expect(sent()).toMatchObject([
    {
      mobile: '+6591234567',
      standbyMobile: '+6561234567',
      orderRemark: 'No chilli',
      dishPickUpTime: expect.stringMatching(/^2025-03-05 1\d:/),
    },
  ])
  expect(memory.remarks.order).toBe('')
})

it('names dishes and restaurant in the language that the user has chosen since', async () => {
  const { checkOut, screen } = await startLunch(tofu)
  const { setLocale } = await import('@/locale')
  await setLocale('zh-CN')
  checkOut()
  await screen.findByRole('heading', { name: '云山小馆' })
  await screen.findByText('麻婆豆腐')
})

it('leaves a user who has gone back where they are, and opens the order on the orders tab', async () => {
  const { back, checkOut, demo, order, screen, sent, switchTab } = await startLunch(tofu, noodles)
  checkOut()
  demo.faults.set('order/submit', { kind: 'delay', milliseconds: 100 })
  await order()
  await back()
  const before = location.hash
  await screen.findByText('Order placed')
  expect(location.hash).toBe(before)
  expect(sent()).toHaveLength(1)
  const { ordersPage } = await import('@/orders/routes')
  await switchTab(ordersPage)
  await screen.findByText('Order Summary')
})

it('opens the new order for a user who has left the checkout and come back', async () => {
  const { back, checkOut, demo, order, screen, sent } = await startLunch(tofu, noodles)
  checkOut()
  demo.faults.set('order/submit', { kind: 'delay', milliseconds: 300 })
  await order()
  await back()
  checkOut()
  await screen.findByText('Order Summary')
  expect(sent()).toHaveLength(1)
})

it('shows an order that is still being sent to a user who comes back', async () => {
  const { back, checkOut, demo, order, screen } = await startLunch(tofu, noodles)
  checkOut()
  demo.faults.set('order/submit', { kind: 'never' })
  await order()
  await back()
  checkOut()
  await vi.waitFor(() => expect(screen.getByRole('dialog').textContent).toContain('Today'))
})

it('leads to the new order when a user comes back who has opened another page meanwhile', async () => {
  const { back, checkOut, demo, openAddress, order, pagesAtRest, screen } = await startLunch(tofu, noodles)
  checkOut()
  demo.faults.set('order/submit', { kind: 'delay', milliseconds: 300 })
  await order()
  const elsewhere = 'pages/address/index'
  void openAddress(elsewhere)
  await screen.findByText('Order placed')
  await pagesAtRest()
  expect(location.hash).toBe(`#/${elsewhere}`)
  await back()
  await screen.findByText('Order Summary')
})

it('opens no payment when the user has signed out', async () => {
  const { checkOut, demo, goHome, order, screen } = await startLunch(tofu, noodles)
  checkOut()
  demo.faults.set('order/submit', { kind: 'delay', milliseconds: 100 })
  await order()
  const { signOut } = await import('@/app/session')
  void signOut()
  await goHome()
  await vi.waitFor(() => expect(demo.calls.find(({ path }) => path.endsWith('order/submit'))?.status).toBe(200))
  await pause(50)
  expect(screen.queryByText('Order Summary')).toBeNull()
  expect(localStorage.getItem('handOver-paidOrder')).toBeNull()
})

it('shows rows whose sum is the total', async () => {
  const { button, checkOut, press, screen } = await startLunch(tofu, noodles)
  checkOut()
  await press('S$2')
  const rows = (await screen.findByText('Sub Total')).closest('section')!
  const total = screen.getByText('Total').parentElement!
  const sum = () => [...rows.querySelectorAll('.row')].reduce((sum, { textContent }) => sum + amountIn(textContent), 0)
  await vi.waitFor(() => expect(rows.textContent).toContain('Tip'))
  expect(total.querySelector('b')!.textContent).toBe(`S$${sum().toFixed(2)}`)

  await press(/^Delivery Fee/)
  await screen.findByText('Basic fee')
  await press('Got It')
  screen.getByRole('switch').click()
  await vi.waitFor(() => expect(total.querySelector('b')!.textContent).toBe('S$0.00'))
  expect(sum()).toBeCloseTo(0)
  expect(screen.queryByText('Payment Type')).toBeNull()
  await button('Submit')
  screen.getByRole('switch').click()
  await button(/^Payment Type.*Cash/)
})

it('adds up amounts that the services write as texts', async () => {
  const { checkOut, demo, order, screen, whenReady } = await startLunch(tofu, noodles)
  changeAnswer(demo, 'order/deliveryfee/V2', asTexts)
  checkOut()
  await whenReady()
  await order()
  await screen.findByText('Order Summary')
})

it('says which dishes are sold out, how many are left of others, and which have another price', async () => {
  const { cart, checkOut, demo, press, screen } = await startLunch(tofu, noodles, noodles, noodles, greens)
  const [first, second, third] = cart.lines.value.map(({ dishId }) =>
    demo.world.catalogue.dish(restaurants.cloudHill, dishId)!,
  )
  changeAnswer<{ goodsList: CartItem[] }>(demo, 'order/update/dishStock', ({ goodsList }) => ({
    goodsList: goodsList.map((line) => ({ ...line, isAvailable: line.dishId === first!.dishId ? 'N' : 'Y' })),
  }))
  second!.goodsStock = 2
  third!.dishPrice = 9.8
  checkOut()
  await screen.findByText('Only 2 left')
  await screen.findByText(/^Was S\$.*, now S\$9.80$/)
  await press('Got it')
  expect(cart.lines.value).toMatchObject([
    { dishName: noodles, dishCount: 2 },
    { dishName: greens, dishPrice: 9.8 },
  ])
})

it.each([
  [1, 'Your cart has changed'],
  [0, 'We removed items that are no longer available'],
])('if %i are left of three, it says "%s"', async (left, title) => {
  const { cart, checkOut, demo, screen } = await startLunch(noodles, noodles, noodles, greens)
  demo.world.catalogue.dish(restaurants.cloudHill, cart.lines.value[0]!.dishId)!.goodsStock = left
  checkOut()
  await screen.findByRole('dialog', { name: title })
})

it("shows no price while the fees of the ways to pay aren't known", async () => {
  const { checkOut, demo, press, screen, whenReady } = await startLunch(tofu, noodles)
  demo.faults.set('getPaymentServiceRate', { kind: 'drop' })
  checkOut()
  await screen.findByText('Request delivery fee failed')
  demo.faults.clear()
  await press('Refresh')
  await whenReady()
})

it.each(['refuse', 'fail'] as const)('goes on without fees whose services %s', async (kind) => {
  const { checkOut, demo, order, screen, whenReady } = await startLunch(tofu, noodles)
  demo.faults.set('getPlatformServiceFee', { kind })
  demo.faults.set('getPaymentServiceRate', { kind })
  checkOut()
  await whenReady()
  demo.faults.clear()
  // The order costs more than the user has seen.
  await order()
  await screen.findByText(/The price has changed/)
  await whenReady()
  await order()
  await screen.findByText('Order Summary')
})

it('loads a price again that failed, together with its red packets', async () => {
  const { checkOut, demo, press, screen, whenReady } = await startLunch(tofu, noodles)
  demo.faults.set('deliveryfee/V2', { kind: 'drop', times: 1 })
  demo.faults.set('onlinevoucher/list', { kind: 'drop', times: 2 })
  checkOut()
  await press('Refresh')
  await whenReady()
  expect(screen.getByText('Coupon/Promotion')).toBeTruthy()
  expect(screen.queryByText('Request delivery fee failed')).toBeNull()
})

it.each([
  ['times without data', 'order/deliverytime', null, 'Request delivery time failed'],
  ['times that make no sense', 'order/deliverytime', { deliveryDateRange: 'soon' }, 'Request delivery time failed'],
  ['a price without data', 'deliveryfee/V2', null, 'Request delivery fee failed'],
])('can be asked again after %s', async (_, path, data, failure) => {
  const { checkOut, demo, press, screen, whenReady } = await startLunch(tofu, noodles)
  const { fetch } = demo
  let isBroken = true
  demo.fetch = async (input, init) =>
    isBroken && String(input).includes(path) ? Response.json({ code: '1', data }) : fetch(input, init)
  checkOut()
  await screen.findByText(failure)
  isBroken = false
  await press('Refresh')
  await whenReady()
})

it("doesn't call the wallet empty while nobody knows what is in it", async () => {
  const { checkOut, demo, screen, whenReady } = await startLunch(tofu, noodles)
  const { useWallet } = await import('@/app/wallet')
  useWallet().$reset()
  for (const path of ['summary/couponcard', 'onlinevoucher/list']) demo.faults.set(path, { kind: 'drop' })
  checkOut()
  await whenReady()
  expect(screen.queryByText('Not enough balance. Please top up.')).toBeNull()
  expect(screen.getByRole('button', { name: 'Balance Deduction —' })).toHaveProperty('disabled', true)
  screen.getByRole('button', { name: 'Coupons —' })
})

it('moves to the field that is missing', async () => {
  const { checkOut, field, press, screen, user } = await startLunch(tofu, noodles)
  checkOut({ isgoPick: true })
  const name = await field('Name')
  await user.clear(name)
  await press('Please enter your contact details')
  expect(document.activeElement).toBe(name)
  name.blur()
  await press('Submit')
  expect(document.activeElement).toBe(name)
  screen.getByRole('radio', { name: 'Delivery', checked: false })
})

it('closes the confirmation when another window changes the cart', async () => {
  const { cart, checkOut, press, screen, whenReady } = await startLunch(tofu, noodles)
  checkOut()
  await whenReady()
  await press('Submit')
  await screen.findByRole('dialog', { name: /confirm/i })
  cart.raise(cart.lines.value[0]!)
  await vi.waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  await whenReady()
  expect(screen.queryByRole('dialog')).toBeNull()
})

it('says nothing about the order when another window signs the user out', async () => {
  const { checkOut, press, screen, whenReady } = await startLunch(tofu, noodles)
  checkOut()
  await whenReady()
  await press('Submit')
  await screen.findByRole('dialog', { name: /confirm/i })
  const { signOut } = await import('@/app/session')
  void signOut()
  await vi.waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  expect(screen.queryByText(/^The order has just changed/)).toBeNull()
})

it('tells of a price that has risen, and then orders at the new one', async () => {
  const { cart, checkOut, demo, order, press, screen, whenReady } = await startLunch(tofu, noodles)
  checkOut()
  await whenReady()
  demo.world.catalogue.dish(restaurants.cloudHill, cart.lines.value[0]!.dishId)!.dishPrice = 13.8
  await order()
  await screen.findByText(/now costs/)
  const failure = expect.objectContaining({ event: 'order_faild' })
  await vi.waitFor(() => expect(demo.world.reports.events).toContainEqual(failure))
  await screen.findByText('Was S$12.80, now S$13.80')
  expect(cart.lines.value[0]!.dishPrice).toBe(13.8)
  await press('Got it')
  await order()
  await screen.findByText('Order Summary')
})

it('removes a promotion code that was used elsewhere', async () => {
  const { button, checkOut, demo, order, press, screen, type, whenReady } = await startLunch(tofu, noodles)
  checkOut()
  await whenReady()
  await press('Promo Code')
  await press('Confirm')
  await type('Promo Code', 'TENTH')
  await press('Confirm')
  await press('Close')
  await button(/^Promo Code TENTH/)
  demo.world.promotionCodes.use('TENTH', 10_001)
  await order()
  await screen.findByText('You have already used this code')
  await button('Promo Code')
  await order()
  await screen.findByText('Order Summary')
})

it('keeps a promotion code when the cart changes, even without network, at what it is worth now', async () => {
  const { button, cart, checkOut, demo, press, screen, sent, type, whenReady } = await startLunch(tofu)
  checkOut()
  await whenReady()
  await press('Promo Code')
  await press('Confirm')
  await type('Promo Code', 'TENTH')
  await press('Confirm')
  await press('Close')
  await button('Promo Code TENTH −S$1.28')
  demo.faults.set('order/promotion/code', { kind: 'drop', times: 1 })
  cart.raise(cart.lines.value[0]!)
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  cart.raise(cart.lines.value[0]!)
  await button('Promo Code TENTH −S$3.84')
  const total = screen.getByText('Total').parentElement!.querySelector('b')!.textContent
  await press('Submit')
  expect((await screen.findByRole('dialog')).textContent).toContain(`Total${total}`)
  await press('Confirm')
  await screen.findByText('Order Summary')
  expect(sent()).toMatchObject([{ promotionCodeInfo: { promotionAmount: 3.84 } }])
})

it('promises money back only as long as the order is large enough', async () => {
  const { cart, checkOut, screen } = await startLunch(tofu, tofu, tofu, tofu)
  checkOut()
  await screen.findByText(/^Back when you pay/)
  cart.lower(cart.lines.value[0]!)
  await vi.waitFor(() => expect(screen.queryByText(/^Back when you pay/)).toBeNull())
})

it('gives up a promotion code for a red packet, also while the code is being checked', async () => {
  const { button, cart, checkOut, demo, field, press, type, user, whenReady } = await startLunch(tofu)
  checkOut()
  await whenReady()
  await press('Promo Code')
  await press('Confirm')
  await type('Promo Code', 'TENTH')
  await press('Confirm')
  await press('Close')
  await button(/^Promo Code TENTH/)
  demo.faults.set('order/promotion/code', { kind: 'delay', milliseconds: 1000, times: 1 })
  cart.raise(cart.lines.value[0]!)
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  await press(/^Coupons \d Available/)
  await press('Confirm')
  await user.click(await field(/Silver member/))
  await press('Confirm')
  await whenReady()
  await button('Promo Code')
})

it('leads back to the other New Year dinners if a restaurant takes no more orders', async () => {
  const { demo, open, press } = await startLunch()
  demo.world.clock.set('2025-01-20T12:30+08:00')
  demo.world.closures.newYearDinners = true
  const { useCart } = await import('@/app/carts')
  const { checkoutPage } = await import('./routes')
  const {
    newYearMenu: [entry],
  } = demo.world.catalogue.byId(restaurants.newYearMenu)!
  useCart('newYearr115').add(
    dishLine(demo, restaurants.newYearMenu, entry!.dishList[1]!.dishId),
    recordOf(demo, restaurants.newYearMenu),
  )
  void open({ path: 'pages/restaurant/index' }, { id: restaurants.newYearMenu })
  void open(checkoutPage, { restaurant: 'newYearr115', selfOnly: 'Y' })
  await press('See New Year dinners')
  await vi.waitFor(() => expect(location.hash).toBe('#/test/blank'))
})

it('keeps an unpaid order in the list, and says that it waits for its payment', async () => {
  const { cart, checkOut, order, press, screen } = await startLunch(tofu, noodles)
  checkOut()
  await press(/^Payment Type/)
  await press('WeChat Pay')
  await order()
  await screen.findByText(/^WeChat Pay · S/)
  expect(cart.lines.value).toEqual([])
  await press('Cancel')
  await screen.findByText('Order placed, waiting for payment')
  await screen.findByText('Waiting for your payment')
})

it('opens the order when a reload has interrupted its payment', async () => {
  const { checkOut, demo, order, press, screen } = await startLunch(tofu, noodles)
  checkOut()
  await press(/^Payment Type/)
  await press(/^WeChat Pay/)
  await order()
  await screen.findByText('Pay (test)')

  const again = await reloadApp(demo)
  await again.screen.findByText('Order Summary')
  await again.button('Pay Order')
})

it('asks visitors to sign in, even if they were writing a remark when their session began', async () => {
  const { demo } = await startApp()
  const { usePlace } = await import('@/app/place')
  const { useCart } = await import('@/app/carts')
  usePlace().set({ countryCode: 'SG', city: 'Singapore', isPicked: true })
  useCart('r101').add(dishLine(demo, restaurants.cloudHill, tofu), recordOf(demo, restaurants.cloudHill))
  const { promise: network, resolve: connect } = withResolvers()
  const { fetch } = demo
  demo.fetch = async (...request) => {
    await network
    return fetch(...request)
  }
  const app = await startApp({ demo, at: 'pages/shopcart/index?restaurant=r101' })
  await app.press(/^Remark/)
  await app.pagesAtRest()
  const { waitFor } = await import('@/app/waitFor')
  connect()
  await waitFor('signIn', app.pageBelow.value)
  await app.back()
  await app.button('Request OTP')
})

it('asks which of several cards to pay with, and remembers it', async () => {
  const { button, cart, checkOut, order, press, screen, sent } = await startLunch(tofu, noodles)
  const [[dish], [shop]] = [cart.lines.value, cart.shops.value]
  checkOut()
  await press(/^Payment Type/)
  await press(/^Credit or debit card/)
  await press(/5100/)
  await order()
  await screen.findByText('The restaurant has your order')
  expect(sent()[0]).toMatchObject({ userToStripeId: 'card-lin-mei-2' })

  cart.add(dish!, shop!)
  checkOut()
  await button(/^Card.*5100$/)
})
