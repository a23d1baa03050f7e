import { expect, it, vi } from 'vitest'
import { nextTick } from 'vue'
import { createDemo } from '#demo/createDemo'
import { cardPrices } from '#demo/membership/cards'
import { pastMembership } from '#demo/orders/made/buy'
import { isMembership } from '#demo/orders/orders'
import { people } from '#demo/world/catalogue/known'
import { changeAnswer } from '../../tests/changeAnswer'
import { letTimeFly } from '../../tests/letTimeFly'
import { returnToApp } from '../../tests/returnToApp'
import { startApp } from '../../tests/startApp'
import { greens, noodles, startLunch, tofu } from '../../tests/startLunch'

const page = 'user/pages/vip/index'

/** Opens the membership for Arjun, who never had a card, or for a visitor. */
async function start({ isVisitor = false, at = page } = {}) {
  const demo = createDemo()
  const app = await startApp({ demo })
  if (!isVisitor) await app.signIn('82345678')
  void app.openAddress(`/${at}`)
  const { orders } = demo.world
  /** What Arjun has ordered, the newest first. */
  const ordered = () =>
    orders.all
      .filter(isMembership)
      .filter(({ userId }) => userId === people.arjun)
      .map(({ record }) => record)
  const agree = async () => app.user.click(await app.screen.findByRole('checkbox', { name: /gree to/ }))
  return {
    ...app,
    ordered,
    async choose(plan: RegExp) {
      await app.user.click(await app.screen.findByRole('radio', { name: plan }))
    },
    choosePartner: async (name: RegExp) => app.user.click(await app.screen.findByRole('checkbox', { name })),
    agree,
    /** On the way to a plan. */
    async signInByCode() {
      await app.type('Mobile Number', '82345678')
      await app.press('Request OTP')
      await vi.waitFor(() => expect(demo.world.codes.lastTo('82345678')).toBeTruthy())
      await app.type('SMS Verification', demo.world.codes.lastTo('82345678')!)
      await agree()
      await app.press('Next')
    },
  }
}

it('a visitor signs in on the way to the plans, and buys a year by PayNow', async () => {
  const fly = letTimeFly()
  const { agree, button, choose, demo, ordered, press, screen, signInByCode, user } = await start({ isVisitor: true })
  await press('Subscribe Now')
  await signInByCode()

  await choose(/Yearly/)
  await agree()
  await press(/^Payment Method/)
  expect(screen.queryByRole('button', { name: /^NETS/ })).toBeNull()
  await press(/^PayNow/)
  await press(/^\$59\.90/)
  await screen.findByAltText('QR code to pay with')
  expect(ordered()[0]).toMatchObject({ billCycle: 'oneTimeForYear', payAmount: 59.9, payStatus: '0' })

  const { bank, debts } = demo.world
  bank.pay(bank.collect(debts.all.get(ordered()[0]!.orderTransactionId)!, 'PAY_NOW'))
  await fly(() => screen.getByText('Activated!'))
  await user.click(await button('Close'))
  await button('Expires On 5 Mar 2026')
  expect(location.hash).toBe(`#/${page}`)
})

it('a visitor who turns out to have a card buys no second one', async () => {
  const { button, demo, press, screen, signInByCode } = await start({ isVisitor: true })
  const year = { payAmount: 59.9, payStatus: '1', billCycle: 'oneTimeForYear' } as const
  pastMembership(demo.world, people.arjun, year, demo.world.clock.now())
  await press('Subscribe Now')
  await signInByCode()
  await button('Expires On 5 Mar 2026')
  expect(screen.queryByText('Select Plan')).toBeNull()
})

it('an invitation code counts only as it was checked', async () => {
  const { agree, button, choose, demo, field, ordered, press, screen, type, user } = await start()
  await press('Subscribe Now')
  await choose(/^Single Purchase/)
  await type('Invitation Code', 'WONTON')
  await button(/^\$0\.00/)
  await choose(/Yearly/)
  await button(/^\$59\.90/)
  await choose(/^Single Purchase/)
  await button(/^\$0\.00/)

  await user.type(await field('Invitation Code'), 'S')
  await button(/^\$7\.99/)
  await agree()
  // The first tap only checks the code.
  await press(/^\$7\.99/)
  await screen.findByText("This invitation code doesn't exist")
  expect(ordered()[0]).toMatchObject({ payStatus: '0', payAmount: 5.99 })

  // If an order is refused, somebody else may have used the code.
  demo.faults.set('memberCard/commit', { kind: 'refuse', times: 1 })
  await type('Invitation Code', 'wonton')
  await press(/^\$0\.00/)
  await press(/^\$7\.99/)
  await press(/^\$0\.00/)
  await screen.findByText('Activated!')
  expect(ordered()[0]).toMatchObject({ payStatus: '1', payAmount: 0, billCycle: 'oneTimeForMonth' })
  await button('Expires On 5 Apr 2025')
})

it('whoever has a wrong invitation code can buy at the full price', async () => {
  const { agree, choose, ordered, press, screen, type } = await start()
  await press('Subscribe Now')
  await choose(/^Single Purchase/)
  await agree()
  await type('Invitation Code', 'NOODLE')
  await screen.findByText("This invitation code doesn't exist")
  await press(/^\$7\.99/)
  await vi.waitFor(() => expect(ordered()[0]).toMatchObject({ payAmount: 7.99 }))
})

it('a subscription is paid by its card, and ends where the card is shown', async () => {
  const { agree, back, button, choose, demo, ordered, press, screen, type } = await start()
  await press('Subscribe Now')
  // Codes are for other plans.
  await choose(/^Single Purchase/)
  await type('Invitation Code', 'DUMPLING')
  await agree()
  await choose(/^Monthly/)
  await screen.findByText(/Starting from the next month/)
  // It has terms of its own.
  await press(/^\$0\.99/)
  await screen.findByText('Please confirm the terms first')
  await agree()
  await press(/^\$0\.99/)
  await vi.waitFor(() => expect(location.hash).toMatch(/pages.creditcard.creditcard.*BY_SUBSCRIBE/))
  expect(ordered()[0]).toMatchObject({ billCycle: 'monthly', payAmount: 0.99, isSubscribed: true })

  const { bank, clock, debts, memberships } = demo.world
  bank.pay(bank.collect(debts.all.get(ordered()[0]!.orderTransactionId)!, 'CREDITCARD_PAY'))
  await back()
  await press('Close')
  await press('Expires On 5 Apr 2025')
  await press('Cancel Subscription')
  await press('Cancel Subscription')
  await screen.findByText(/^Your subscription has been cancelled/)
  expect(memberships.held(people.arjun)).toMatchObject([{ isCancelled: true }])
  await press('Confirm')

  clock.moveOn(40 * 24 * 60)
  returnToApp()
  await button('Subscribe Now')
  expect(screen.queryByText(/^Expires On/)).toBeNull()
})

it('a subscription has ended although the answer got lost', async () => {
  const { demo, press, screen, signIn, openAddress } = await start({ isVisitor: true, at: 'test/blank' })
  const { clock, memberships } = demo.world
  const subscribed = { payAmount: 5.99, payStatus: '1', billCycle: 'monthly', isSubscribed: true } as const
  pastMembership(demo.world, people.arjun, { ...subscribed, payTypeCode: 'CREDITCARD_PAY' }, clock.now())
  await signIn('82345678')
  void openAddress(`/${page}`)
  await press('Expires On 5 Apr 2025')
  await press('Cancel Subscription')
  demo.faults.set('cancelSubscribe', { kind: 'lose', times: 1 })
  await press('Cancel Subscription')
  await screen.findByText(/^Your subscription has been cancelled/)
  expect(screen.queryByText('Failed to Cancel')).toBeNull()
  expect(memberships.held(people.arjun)).toMatchObject([{ isCancelled: true }])
})

it('a card that another window has bought cannot be bought again', async () => {
  const { button, demo, press, screen } = await start()
  await press('Subscribe Now')
  await screen.findByRole('radio', { name: /Yearly/ })
  const year = { payAmount: 59.9, payStatus: '1', billCycle: 'oneTimeForYear' } as const
  pastMembership(demo.world, people.arjun, year, demo.world.clock.now())
  returnToApp()
  await screen.findByText('Activated!')
  expect(screen.queryByText('Select Plan')).toBeNull()
  await press('Close')
  await button('Expires On 5 Mar 2026')
})

it('a price that has changed meanwhile is shown before anybody pays it', async () => {
  const { agree, button, choose, demo, ordered, press } = await start()
  await press('Subscribe Now')
  await choose(/^Single Purchase/)
  await agree()
  const { oneTimeForMonth } = cardPrices.SG!
  const { price } = oneTimeForMonth
  oneTimeForMonth.price = 8.5
  try {
    await press(/^\$7\.99/)
    await button(/^\$8\.50/)
  } finally {
    oneTimeForMonth.price = price
  }
  expect(ordered()).toHaveLength(1)
  expect(demo.world.memberships.held(people.arjun)).toEqual([])
})

it('prices keep their own money when the user travels, and the deals are those of the country', async () => {
  const { screen } = await start()
  await screen.findByText('$0.99')
  await screen.findByText(/^Cloud Hill Kitchen/)
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'MY', city: 'Kuala Lumpur', isPicked: true })
  await nextTick()
  screen.getByText('$0.99')
  await screen.findByText('RM1')
  await screen.findByText(/^Old Root/)
  expect(screen.queryByText(/^Cloud Hill Kitchen/)).toBeNull()
})

it('an unpaid membership keeps its money when the user travels', async () => {
  const { agree, button, choose, openAddress, press, screen } = await start()
  await press('Subscribe Now')
  await choose(/Yearly/)
  await agree()
  await press(/^Payment Method/)
  await press(/^PayNow/)
  await press(/^\$59\.90/)
  await screen.findByAltText('QR code to pay with')
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'MY', city: 'Kuala Lumpur', isPicked: true })
  void openAddress('/pages/order/index')
  await button('Pay Order')
  screen.getByText('S$59.90')
})

it('what a card says closes when the card ends, and stays closed when the user buys another', async () => {
  const { button, demo, press, screen } = await start()
  const buyMonth = () => {
    const month = { payAmount: 7.99, payStatus: '1', billCycle: 'oneTimeForMonth', payTypeCode: 'ALIPAY' } as const
    pastMembership(demo.world, people.arjun, month, demo.world.clock.now())
    returnToApp()
  }
  await button('Subscribe Now')
  buyMonth()
  await press('Expires On 5 Apr 2025')
  await screen.findByText('$7.99/month')
  screen.getByText('Alipay')

  demo.world.memberships.all.length = 0
  returnToApp()
  await button('Subscribe Now')
  buyMonth()
  await button('Expires On 5 Apr 2025')
  expect(screen.queryByText('$7.99/month')).toBeNull()
})

it('a price is shown only when the ways to pay are known, as some plans depend on them', async () => {
  const demo = createDemo()
  demo.faults.set('unified/order/paytype/list', { kind: 'drop', times: 1 })
  const { press, screen } = await startApp({ at: page, demo })
  await press('Refresh')
  await screen.findByText('$0.99')
  expect(screen.queryByText('$7.99')).toBeNull()
})

it.each(['refuse', 'fail'] as const)('a card pays if the services %s to tell the ways to pay', async (kind) => {
  const demo = createDemo()
  demo.faults.set('unified/order/paytype/list', { kind })
  const { screen } = await startApp({ at: page, demo })
  await screen.findByText('$0.99')
})

it('cards are sold although small services are ill', async () => {
  const demo = createDemo()
  for (const path of ['v2/ordering/check', 'v2/getMemberCardDetail', 'v2/didNotPay'])
    demo.faults.set(path, { kind: 'fail' })
  const { press, screen, signIn, openAddress } = await startApp({ demo })
  await signIn('82345678')
  void openAddress(page)
  await press('Subscribe Now')
  await screen.findByRole('radio', { name: /Yearly/ })
  void openAddress('user/pages/vip/confirm')
  await screen.findByText('$5.99', { selector: 'b' })
})

it('the page sells cards as soon as it is known where the user is', async () => {
  const demo = createDemo()
  demo.faults.set('user/location/locate', { kind: 'fail' })
  const { press, screen } = await startApp({ at: page, demo })
  await press('Refresh')
  expect(screen.queryByText('No deals found')).toBeNull()
  demo.faults.clear()
  await press('Refresh')
  await press('Subscribe Now')
  await screen.findByText(/^Cloud Hill Kitchen/)
})

it('whoever has paid before the services give the card finds the order', async () => {
  const { agree, choose, demo, press, type } = await start()
  await press('Subscribe Now')
  await choose(/^Single Purchase/)
  await type('Invitation Code', 'WONTON')
  await agree()
  changeAnswer(demo, 'v2/ordering/check', () => null)
  changeAnswer(demo, 'card/ordering/check', () => false)
  await press(/^\$0\.00/)
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/order/index'))
})

it('plans of unknown or equal periods can be chosen, and a first price of 0 is none', async () => {
  const { agree, choose, demo, press, screen } = await start({ at: 'test/blank' })
  const plans = [
    { billCycle: 'oneTimeForQuarter', price: 20 },
    { billCycle: 'monthly', price: 5.99, firstlyPrice: 0 },
    { billCycle: 'oneTimeForYear', price: 59.9 },
    { billCycle: 'oneTimeForYear', price: 49.9 },
  ]
  changeAnswer(demo, 'getMemberCardPricePlan', () => plans)
  const { membershipPage } = await import('./routes')
  const { open } = await import('@/kit/pages')
  void open(membershipPage)
  await press('Subscribe Now')
  await screen.findByRole('radio', { name: /^Monthly Subscription ?\$5\.99 ?\/M$/ })
  screen.getByRole('radio', { name: /^Yearly ?\$20 ?\/Y$/ })
  await choose(/49\.90/)
  expect(screen.getAllByRole<HTMLInputElement>('radio').map(({ checked }) => checked)).toEqual([
    false,
    false,
    false,
    true,
  ])
  await agree()
  await press(/^\$49\.90/)
  await vi.waitFor(() =>
    expect(demo.calls.find(({ path }) => path.endsWith('memberCard/commit'))?.body).toMatchObject({ price: '49.90' }),
  )
})

it('a month for a code is a month of the membership, and another code makes it longer', async () => {
  const { agree, button, demo, ordered, press, screen, signIn, type } = await start({
    isVisitor: true,
    at: 'test/blank',
  })
  const month = { payAmount: 0, payStatus: '1', memberCardType: 'exchangeUnionCard' } as const
  pastMembership(demo.world, people.arjun, month, demo.world.clock.now())
  await signIn('82345678')
  const { membershipPage } = await import('./routes')
  const { open } = await import('@/kit/pages')
  void open(membershipPage)
  await button('Expires On 5 Apr 2025')
  await press('Redeem Now')
  await type('Invitation Code', 'WONTON')
  await screen.findByText('The invitation code is valid')
  await agree()
  await press('Redeem Now')
  await button('Expires On 5 May 2025')
  expect(ordered()[0]).toMatchObject({ memberCardType: 'exchangeUnionCard', payStatus: '1' })
})

it("who has a month for a code beside the partner's card is offered no second membership", async () => {
  const { button, demo, open, screen, signIn } = await start({ isVisitor: true, at: 'test/blank' })
  for (const memberCardType of ['exchangeUnionCard', 'redazavUnionCard'] as const)
    pastMembership(demo.world, people.arjun, { payAmount: 0, payStatus: '1', memberCardType }, demo.world.clock.now())
  await signIn('82345678')
  const { twoCardMembershipPage } = await import('./routes')
  void open(twoCardMembershipPage, { memberCardType: 'memberCard' })
  await button('Expires On 5 Apr 2025')
  expect(screen.queryByRole('button', { name: 'Subscribe Now' })).toBeNull()
})

it("who has the partner's card can buy the membership beside it", async () => {
  const { button, demo, screen, signIn } = await start({ isVisitor: true, at: 'test/blank' })
  const bought = { payAmount: 59.9, payStatus: '1', billCycle: 'oneTimeForYear' } as const
  pastMembership(demo.world, people.arjun, { ...bought, memberCardType: 'redazavUnionCard' }, demo.world.clock.now())
  await signIn('82345678')
  const { membershipPage } = await import('./routes')
  const { open } = await import('@/kit/pages')
  void open(membershipPage)
  await button('Expires On 5 Mar 2026')
  const [partners, own] = screen.getAllByAltText('Beyond Vorlo Member').map((card) => card.closest('section')!)
  const strip = partners!.parentElement!
  vi.spyOn(partners!, 'offsetWidth', 'get').mockReturnValue(300)
  strip.scrollLeft = 300
  strip.dispatchEvent(new Event('scroll'))
  await vi.waitFor(() => expect(own!.querySelector('button')).toBeTruthy())
  await button('Subscribe Now')
})

it('the cards of a user who signs out are not those of the next one, even if they come late', async () => {
  const { demo, signIn } = await start({ isVisitor: true, at: 'test/blank' })
  const month = { payAmount: 7.99, payStatus: '1' }
  pastMembership(demo.world, people.arjun, month, demo.world.clock.now())
  await signIn('82345678')
  const { useHeldCards } = await import('./heldCards')
  const { signOut } = await import('@/app/session')
  demo.faults.set('v2/ordering/check', { kind: 'delay', milliseconds: 50, times: 1 })
  const loaded = useHeldCards().load()
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  await signOut()
  await loaded
  expect(useHeldCards().isMember).toBe(false)
})

it('the page opens although the services say nothing of the cards that the user has', async () => {
  const demo = createDemo()
  changeAnswer(demo, 'v2/ordering/check', () => null)
  const { button, signIn, openAddress } = await startApp({ demo })
  await signIn('82345678')
  void openAddress(page)
  await button('Subscribe Now')
})

it('an older page has the deals of each card', async () => {
  const { screen } = await startApp({ at: 'user/pages/vip/cardDetail' })
  await screen.findByText('Second hotpot set on the house')
  expect(screen.getAllByText('1-for-1').length).toBeGreaterThan(0)
})

it('who gets no code to sign in with, or has a wrong one, reads so', async () => {
  const { agree, demo, press, screen, type } = await start({ isVisitor: true, at: 'user/pages/vip/login' })
  demo.faults.set('sms/sentotpcode', { kind: 'refuse', message: 'Too many codes today' })
  await type('Mobile Number', '82345678')
  await press('Request OTP')
  await screen.findByText('Too many codes today')

  await type('SMS Verification', '12345')
  await press('Next')
  await screen.findByText('Please confirm the terms first')
  await agree()
  await press('Next')
  await screen.findByText('The code is wrong or out of date')
})

it.each([`${page}?showSuccessDialog=true`, 'user/pages/vip/pay-success'])(
  '%s welcomes nobody without a card',
  async (at) => {
    const { button, screen } = await start({ at })
    await button('Subscribe Now')
    expect(screen.queryByText('Activated!')).toBeNull()
  },
)

it('the welcome says if nobody knows yet whether the user has a card, and asks again', async () => {
  const { button, demo, openAddress, press } = await start({ at: 'test/blank' })
  demo.faults.set('v2/ordering/check', { kind: 'drop' })
  void openAddress('user/pages/vip/pay-success')
  await button('Refresh')
  demo.faults.clear()
  await press('Refresh')
  await press('Subscribe Now')
})

it('the older page sells cards of partners, too, and a cheaper first month to those who let it be renewed', async () => {
  const { choosePartner, demo, ordered, press, screen, user } = await start({
    at: 'user/pages/vip/confirm?userEmail=stranger@example.com',
  })
  await screen.findByText('$5.99', { selector: 'b' })
  screen.getByText('Total (Included GST)')
  await choosePartner(/^Bubble Row/)
  await choosePartner(/^Midnight Noodles/)
  await screen.findByText('$13.79', { selector: 'b' })
  await user.click(screen.getByRole('switch'))
  await screen.findByText('$8.79', { selector: 'b' })
  await press('Submit')
  await vi.waitFor(() => expect(location.hash).toContain('pages/creditcard/creditcard'))
  expect(ordered()[0]).toMatchObject({ billCycle: 'monthly', payAmount: 8.79, isSubscribed: true })
  expect(ordered()[0]!.unionCardList).toHaveLength(2)
  expect(JSON.stringify(demo.calls.map(({ body }) => body))).not.toContain('stranger')
})

it('the older page sells a single month, too, as only cards renew it', async () => {
  const { button, ordered, press, screen, user } = await start({ at: 'user/pages/vip/confirm' })
  await user.click(await screen.findByRole('switch'))
  await press(/^Payment Type/)
  await press(/^PayNow/)
  await button(/^Payment Type ?PayNow/)
  await press('Submit')
  await screen.findByAltText('QR code to pay with')
  expect(ordered()[0]).toMatchObject({ billCycle: 'oneTimeForMonth', isSubscribed: false, payAmount: 5.99 })
})

it('the older page says how and what later months are paid, even if a code pays for the first one', async () => {
  const { button, screen, type, user } = await start({ at: 'user/pages/vip/confirm' })
  await user.click(await screen.findByRole('switch'))
  await type('Please enter Invitation Code', 'HOTPOT')
  await screen.findByText('$0.00', { selector: 'b' })
  expect(screen.getByText(/^Starting from the next month/).textContent).toContain('$5.99/month')
  await button(/^Payment Type/)
})

it('both cards of a member are beside each other, each with its own end', async () => {
  const { button, demo, screen, signIn, open } = await start({ isVisitor: true, at: 'test/blank' })
  const { clock } = demo.world
  const bought = { payAmount: 59.9, payStatus: '1', billCycle: 'oneTimeForYear' } as const
  pastMembership(demo.world, people.arjun, { ...bought, memberCardType: 'redazavUnionCard' }, clock.now())
  await signIn('82345678')
  const { twoCardMembershipPage } = await import('./routes')
  void open(twoCardMembershipPage)
  await button('Expires On 5 Mar 2026')
  expect(screen.getAllByAltText('Beyond Vorlo Member')).toHaveLength(2)
  expect(screen.queryByRole('button', { name: 'Subscribe Now' })).toBeNull()
})

it('a visitor who signs in on an older page still sees the plans of the card in front', async () => {
  const { press, screen, signInByCode } = await start({
    isVisitor: true,
    at: 'user/pages/vip/newIndex?memberCardType=redazavUnionCard',
  })
  await screen.findByText('Yearly')
  await press('Subscribe Now')
  await signInByCode()
  await screen.findByRole('radio', { name: /Yearly/ })
  expect(screen.getAllByRole('radio')).toHaveLength(1)
  expect(location.hash).toContain(`#/${page}`)
})

it('the checkout follows the membership: the price falls when it is bought, and rises when it ends', async () => {
  const { checkOut, demo, screen } = await startLunch(tofu, noodles, greens, greens)
  const { clock, memberships, users } = demo.world
  users.byId(people.linMei)!.isMember = false
  checkOut()
  await screen.findByText('Sub Total')
  expect(screen.queryByText('Member Discount')).toBeNull()

  const month = { payAmount: 7.99, payStatus: '1' }
  pastMembership(demo.world, people.linMei, month, clock.now())
  returnToApp()
  await screen.findByText('Member Discount')

  memberships.all.length = 0
  returnToApp()
  await vi.waitFor(() => expect(screen.queryByText('Member Discount')).toBeNull())
})
