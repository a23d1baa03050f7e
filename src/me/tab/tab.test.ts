/*
 * Tests the me tab as visitors, users and staff see it: counters, promotions, links and the
 * logout. `start` places the phone in Singapore, opens the tab and optionally signs somebody in.
 * Tests that need altered answers prepare a demo first and pass it in; others set faults later and
 * switch to Home and back, which makes the tab ask the services again. Several tests guard against
 * values of one user or country showing up for another.
 */
import { screen } from '@testing-library/dom'
import { expect, it, onTestFinished, vi } from 'vitest'
import { createDemo, type Demo } from '#demo/createDemo'
import { pastMembership } from '#demo/orders/made/buy'
import { people } from '#demo/world/catalogue/known'
import type { BoughtItem } from '@/restaurant/flashSale/services'
import { asTexts } from '../../../tests/asTexts'
import { changeAnswer } from '../../../tests/changeAnswer'
import { letTimeFly } from '../../../tests/letTimeFly'
import { meTab, phoneAt, startApp } from '../../../tests/startApp'

const LIN_MEI = '91234567'
const ARJUN = '82345678'

/** Opens the me tab in Singapore. */
async function start({ as, demo = createDemo() }: { as?: string; demo?: Demo } = {}) {
  // Set before the app starts, so that its first look at the position already finds Singapore.
  phoneAt(1.2821, 103.8441)
  const app = await startApp({ at: meTab, demo })
  if (as) await app.signIn(as)
  return app
}

/**
 * The name and the value share a parent, so its whole text is, for example, "Coupons15". The exact
 * comparison also rejects 150 or a leftover dash.
 */
const findCounter = (name: string, value: string) =>
  vi.waitFor(() => expect(screen.getByText(name).parentElement!.textContent).toBe(name + value))

it('counters keep their values when a service fails, but not for another user', async () => {
  const { demo, press, signIn } = await start({ as: LIN_MEI })
  await findCounter('Coupons', '15')
  await findCounter('Balance', 'S$42.60')
  await findCounter('Vouchers', '2')
  await findCounter('Flash Sale', '2')
  await screen.findByText(/^580 more coins to the next level/)

  // Three kinds of trouble at once: an error, no answer at all and a refusal. None of them may
  // wipe a value that is already known.
  demo.faults.set('couponcard', { kind: 'fail' })
  demo.faults.set('onlinevoucher/list', { kind: 'never' })
  demo.faults.set('getRestCouponOrderCount', { kind: 'refuse' })
  await press('Home')
  await press('Me')
  await findCounter('Coupons', '15')
  await findCounter('Balance', 'S$42.60')
  await findCounter('Vouchers', '2')

  // The faults are still set, so nothing can replace the old values. Arjun must see a dash rather
  // than Lin Mei's vouchers.
  await signIn(ARJUN)
  await press('Me')
  await screen.findByRole('heading', { name: 'Arjun' })
  await findCounter('Vouchers', '–')
  expect(screen.queryByText('15')).toBeNull()
  expect(screen.queryByText('S$42.60')).toBeNull()
})

it('usable flash sale items are counted also if the services write numbers as texts, and 0 as nothing', async () => {
  const demo = createDemo()
  changeAnswer<BoughtItem[]>(demo, 'listUserSeckillProductByCondition', (items) => {
    const [some, none] = items.filter(({ status }) => status === 1)
    // The first item has 3 − 1 = 2 left. The second has no `usedCount`, which must count as 0 and
    // leave its 1, so the counter shows 3. Joining the texts or skipping null would give another
    // number.
    return [
      { ...some, status: '1', dishCount: '3', usedCount: '1' },
      { ...none, status: '1', usedCount: null },
    ]
  })
  await start({ as: LIN_MEI, demo })
  await findCounter('Flash Sale', '3')
})

it('the coupons of a new membership are counted while the user looks on', async () => {
  const { demo } = await start({ as: LIN_MEI })
  await findCounter('Coupons', '15')
  // The purchase happens in the services only; the push after it tells the app. The tab stays
  // open, so the step from 15 to 23 can't come from another visit.
  pastMembership(demo.world, people.linMei, { payAmount: 7.99, payStatus: '1' }, demo.world.clock.now())
  demo.sockets.push(people.linMei)
  await findCounter('Coupons', '23')
})

it('trying again where several counters wait signs the user in once more, not once for each', async () => {
  const { demo } = await start({ as: LIN_MEI })
  const login = 'mobile/login/v2'
  const logins = () => demo.calls.filter(({ path }) => path.endsWith(login)).length
  // Counted after the first sign-in, so that only the logins of the second start are compared.
  const before = logins()
  demo.faults.set(login, { kind: 'never', times: 1 })
  const later = letTimeFly()
  // Starts the app again with the same demo and without `as`: the stored login has to sign the
  // user in, and this time its request hangs.
  const { press } = await start({ demo })
  await later(() => screen.getByText('This is taking longer than usual'))
  await press('Try again')
  await findCounter('Vouchers', '2')
  // One login that never answered and one for the retry. If each waiting counter signed in by
  // itself, there would be more.
  expect(logins() - before).toBe(2)
})

it('the balance of one country is never shown as that of another', async () => {
  const { demo, press } = await start({ as: LIN_MEI })
  await findCounter('Balance', 'S$42.60')
  await press('Home')
  // The fault comes before the change of country, so the balance for Malaysia can't load. The old
  // S$42.60 must give way to a dash, not stay.
  demo.faults.set('couponcard', { kind: 'fail' })
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'MY', city: 'Kuala Lumpur', isPicked: true })
  await press('Me')
  await findCounter('Balance', '–')
  demo.faults.clear()
  await press('Home')
  await press('Me')
  // Zero is now a real answer, and it differs from the dash for an unknown balance.
  await findCounter('Balance', 'RM0.00')
})

// Each row has the button to press and the path where the visitor should arrive after signing in.
it.each([
  ['Shopping Cart', 'pages/shopcart/shopcart'],
  [/^Share/, 'child/pages/vip/pullNew/pullNew'],
])('visitors see promotions, and sign in on the way to a page that needs a user: %s', async (name, page) => {
  const { press, type } = await start()
  await press('My Information')
  await screen.findByText('Please sign in first!')
  // Counters belong to a user, so a visitor sees none.
  expect(screen.queryByText('Balance')).toBeNull()

  await press(name)
  await press('Sign in with password')
  await type('Mobile', LIN_MEI)
  await type('Password', 'noodles88')
  await press('Sign In')
  // The sign-in leads on to the page that was asked for, not back to the tab.
  await vi.waitFor(() => expect(location.hash).toBe(`#/${page}`))
})

it('a row leads to the restaurants where the user orders often', async () => {
  const { press } = await start({ as: LIN_MEI })
  await press('Order Again')
  await screen.findByText(/^Lantern Lane/)
  // The absence is checked only after the other restaurant has appeared; on a page still loading
  // it would prove nothing.
  expect(screen.queryByText(/^Nine Pots/)).toBeNull()
})

it('the invitation of friends shows only while the services allow it', async () => {
  const { button, demo, press } = await start({ as: LIN_MEI })
  await button(/^Share/)
  demo.faults.set('listInviteNewUserAd', { kind: 'refuse' })
  await press('Home')
  await press('Me')
  // The button may remain until the refusal arrives, so its absence is waited for.
  await vi.waitFor(() => expect(screen.queryByRole('button', { name: /^Share/ })).toBeNull())
})

it('only staff can try out payment pages, also where the services write their type as a text', async () => {
  const demo = createDemo()
  // Turns the numbers of the answer into texts, so the type set below arrives as "3" and must
  // still be recognised.
  changeAnswer(demo, 'user/info/get', asTexts)
  const { press, topPage, user } = await start({ as: LIN_MEI, demo })
  await screen.findByText('Settings')
  expect(screen.queryByText('Test')).toBeNull()

  // Changes the account in the services while the app is running. The switch to Home and back
  // makes the app load it.
  demo.world.users.byMobile(LIN_MEI)!.info.userType = 3
  await press('Home')
  await press('Me')
  await press('Test')
  const field = await screen.findByLabelText('Which address do you want to test?', { selector: 'textarea' })
  await user.type(field, 'pay.example.com/1')
  await press('Confirm')
  await vi.waitFor(() =>
    expect(topPage.value).toMatchObject({
      path: 'pages/creditcard/test/test',
      state: { address: 'pay.example.com/1' },
    }),
  )
})

it('the banner shares a red packet from the user, so visitors sign in first', async () => {
  // The test replaces the share function of the browser, so that no dialog opens and the link can
  // be read. It is removed afterwards so that other tests don't find it.
  const share = vi.fn<typeof navigator.share>().mockResolvedValue()
  Object.assign(navigator, { share })
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'share'))
  const { back, press, signIn, topPage } = await start()
  await press('Red packets for your friends')
  await vi.waitFor(() => expect(topPage.value?.path).toBe('pages/my/login'))
  await back()
  // Going back without signing in must share nothing, as the link would have no sender.
  expect(share).not.toHaveBeenCalled()
  await signIn(LIN_MEI)
  await press('Red packets for your friends')
  // The link ends with 10001, the id of Lin Mei, who has just signed in.
  await vi.waitFor(() =>
    expect(share).toHaveBeenCalledWith(
      expect.objectContaining({
        url: expect.stringMatching(/#\/child\/pages\/discount\/vipShare\?shareId=10001$/),
      }),
    ),
  )
})

it('a banner with a full address has one picture for all languages', async () => {
  const demo = createDemo()
  const { fetch } = demo
  // `adImage` is a full address, so it must win over `adImageEn`, although the app runs in
  // English.
  const banner = { adName: 'Fans', adImage: 'https://two.example.com/fans.png', adImageEn: 'fans/en.png' }
  demo.fetch = async (url, init) =>
    String(url).includes('getBottomBannerDetail') ? Response.json({ code: 1, data: [banner] }) : fetch(url, init)
  const { button } = await start({ demo })
  expect((await button('Fans')).querySelector('img')!.src).toBe(banner.adImage)
})

it('logging out asks first and leads to the sign-in', async () => {
  const { press } = await start({ as: LIN_MEI })
  const { useSession } = await import('@/app/session')
  await press('My Information')
  await press('Logout')
  await screen.findByText('Are you sure you want to log out?')
  await press('Cancel')
  // Cancel must leave the session untouched.
  expect(useSession().userId).toBe(10_001)

  await press('Logout')
  await press('Confirm')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/my/login'))
  // An id of 0 means that nobody is signed in. The stored login must be gone too, or the next
  // start would sign the user in again.
  expect(useSession().userId).toBe(0)
  expect(localStorage.getItem('loginInfo')).toBeNull()
})
