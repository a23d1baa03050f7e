import { expect, it, onTestFinished, vi } from 'vitest'
import { pause } from '@/kit/timing'
import { startApp } from '../../tests/startApp'
import { noodles, startLunch, tofu } from '../../tests/startLunch'

const LIN_MEI = { userId: 10_001, mobile: '91234567' }
const ARJUN = '82345678'

/** Lin Mei with lunch in her cart. */
async function start() {
  const app = await startLunch(tofu, noodles)
  const { demo, screen } = app
  return {
    ...app,
    endSession: () => demo.world.sessions.end(LIN_MEI.userId),
    questions: () => screen.queryAllByRole('heading', { name: "You've been signed out" }),
    money: demo.world.wallets.of(LIN_MEI.userId),
  }
}
type App = Awaited<ReturnType<typeof start>>

/** What Lin Mei is about to do when her session ends, the last step, and what shows that it worked. */
interface Deed {
  name: string
  begin?: (app: App) => Promise<unknown>
  act: (app: App) => unknown
  succeeds: (app: App) => unknown
}
const deeds: Deed[] = [
  {
    name: 'opens the orders tab',
    act: async ({ open }) => void open((await import('@/orders/routes')).ordersPage),
    succeeds: ({ screen }) => screen.findByText('No orders in progress'),
  },
  {
    name: 'opens the order history',
    act: async ({ open }) => void open((await import('@/orders/routes')).orderHistoryPage),
    succeeds: ({ screen }) => screen.findAllByRole('article'),
  },
  {
    name: 'tops up the wallet',
    async begin({ field, open, press, type, user }) {
      void open((await import('@/wallet/routes')).topUpPage)
      await press(/^Payment Type/)
      await press(/^WeChat Pay/)
      await type(/^Top-Up Amount/, '20')
      await user.click(await field('Agree with'))
    },
    act: ({ press }) => press('Next'),
    succeeds: ({ button }) => button('Pay (test)'),
  },
  {
    name: 'rates an order',
    async begin({ demo, open, screen, user }) {
      const { record } = demo.world.orders.all.find(
        ({ userId, record }) => userId === LIN_MEI.userId && 'orderStatus' in record && record.orderStatus === 9,
      )!
      const { rateOrderPage } = await import('@/orders/routes')
      void open(rateOrderPage, { orderTransactionId: record.orderTransactionId! })
      const stars = await screen.findByRole('radiogroup', { name: 'Overall' })
      await user.click(stars.querySelectorAll('input')[4]!)
    },
    act: ({ press }) => press('Done'),
    succeeds: ({ screen }) => screen.findByText('Submitted'),
  },
  {
    name: 'orders',
    async begin({ checkOut, press, whenReady }) {
      checkOut()
      await whenReady()
      await press('Submit')
    },
    act: ({ press }) => press('Confirm'),
    succeeds: ({ screen }) => screen.findByText('Order Summary'),
  },
]

it.each(deeds)('a user whose session has ended $name: they sign in again, and it goes on', async (deed) => {
  const app = await start()
  await deed.begin?.(app)
  app.endSession()
  await deed.act(app)
  await app.press('Sign In')
  await app.fillInSignIn(LIN_MEI.mobile)
  await deed.succeeds(app)
  expect(app.questions()).toEqual([])
})

it('a phone without any room lets its user sign in again, too', async () => {
  const { endSession, fillInSignIn, open, press, screen } = await start()
  endSession()
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('No room', 'QuotaExceededError')
  })
  onTestFinished(() => full.mockRestore())
  void open((await import('@/wallet/routes')).walletPage)
  await press('Sign In')
  await fillInSignIn(LIN_MEI.mobile)
  await screen.findByRole('main', { name: 'Balance' })
})

it('while the user is asked to sign in again, the services refuse nothing but a wrong sign-in', async () => {
  const { endSession, screen } = await start()
  const { getUserInfo, loginByPassword } = await import('@/app/session/services')
  endSession()
  void getUserInfo(LIN_MEI)
  await screen.findByText("You've been signed out")
  expect(await getUserInfo(LIN_MEI)).toMatchObject({ ok: false, reason: 'failed' })
  expect(await loginByPassword({ ...LIN_MEI, password: 'rice' })).toMatchObject({ ok: false, reason: 'refused' })
})

it('another user who signs in instead finds home, and nothing of the former one', async () => {
  const { cart, checkOut, demo, endSession, fillInSignIn, order, press, sent, whenReady } = await start()
  checkOut()
  await whenReady()
  endSession()
  await order()
  await press('Sign In')
  demo.calls.length = 0
  await fillInSignIn(ARJUN)
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
  expect(cart.lines.value).toEqual([])
  expect(JSON.stringify({ ...localStorage })).not.toContain('Sago')
  await pause(50)
  expect(sent()).toEqual([])
})

it('a user who prefers not to sign in again is a visitor from then on, and only the cart can be seen', async () => {
  const { cart, demo, endSession, open, press, questions, screen } = await start()
  const { useDefaultAddress, usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'SG', city: 'Singapore', address: '18 Sago Street', isPicked: true })
  await useDefaultAddress().load()
  void open((await import('@/wallet/routes')).walletPage)
  await screen.findByRole('main', { name: 'Balance' })
  endSession()
  document.dispatchEvent(new Event('visibilitychange'))
  await press('Not now')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
  await press(/Singapore/)
  await screen.findByText(/^No address/)
  expect(document.body.textContent).not.toMatch(/Sago|Balance/)
  expect(useDefaultAddress().address).toBeUndefined()
  expect(JSON.parse(localStorage.getItem('loginInfo')!)).toMatchObject({ userId: LIN_MEI.userId, accessToken: '' })
  expect(cart.lines.value).toHaveLength(2)

  const again = await startApp({ demo })
  await pause(50)
  expect(questions()).toEqual([])
  await again.signIn(LIN_MEI.mobile)
  const { useCart } = await import('@/app/carts')
  const { useCheckoutMemory } = await import('@/app/checkoutMemory')
  expect(useCart('r101').lines.value).toHaveLength(2)
  expect(useCheckoutMemory().payType).toBe('CASH_PAY')
})

it('a session that ended while the app was closed is renewed at the start', async () => {
  const { demo, endSession } = await start()
  endSession()
  const { fillInSignIn, open, press, screen } = await startApp({ demo })
  void open((await import('@/orders/routes')).orderHistoryPage)
  await press('Sign In')
  await fillInSignIn(LIN_MEI.mobile)
  await screen.findAllByRole('article')
  const { useCart } = await import('@/app/carts')
  expect(useCart('r101').lines.value).toHaveLength(2)
})

it('a link to an order shows it as soon as its user has signed in again', async () => {
  const { demo, endSession } = await start()
  const { record } = demo.world.orders.all.find(({ userId }) => userId === LIN_MEI.userId)!
  endSession()
  const { fillInSignIn, press, screen } = await startApp({
    demo,
    at: `child/pages/afterSale/index?orderId=${record.orderTransactionId}`,
  })
  await screen.findByText('Sign in to see your orders')
  await press('Sign In')
  await fillInSignIn(LIN_MEI.mobile)
  await screen.findByText('How may we assist you?')
})
