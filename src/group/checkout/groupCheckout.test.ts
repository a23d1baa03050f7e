/*
 * Takes a group through its checkout page, mostly as the leader, against the demo services.
 * `startGroup` puts three people into one group and signs in the owner of the given number.
 * `choose`, `chooseAgain` and `ordered` work on the demo's own records, while `press` and `screen`
 * work on the page, so a test can let the two drift apart. The usual path is to submit dishes,
 * `show` the page, wait with `whenReady` and then `order`; faults are set just before the step
 * that they are to hit.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { lineOf, type Wish } from '#demo/orders/made/lineOf'
import { dishes, people, restaurants } from '#demo/world/catalogue/known'
import { toCents } from '#demo/world/money'
import { addressOf, placeAt } from '#demo/world/places'
import type { GroupOrderRecord, OrderGuest } from '@/app/orders'
import { fees, type Fee } from '@/app/orders/fees'
import { allTexts } from '@/locale'
import { atCheckout } from '../../../tests/atCheckout'
import { payInCash } from '../../../tests/payInCash'
import { reloadApp, startApp } from '../../../tests/startApp'
import type { GroupFields, GroupMemberShare } from '../services'
import { feesOfShare } from './feesOfShare'

const { arjun, linMei, thao } = people
type Where = [restaurantId: number, street: string]
const { cloudHill, inKualaLumpur } = restaurants
const inSingapore: Where = [cloudHill, '18 Sago Street']
const inMalaysia: Where = [inKualaLumpur, '37 Jalan Alor']

/** Lin Mei leads a group with Arjun and Thảo. The phone belongs to one of them. */
async function startGroup(mobile = '91234567', [restaurantId, street] = inSingapore, now?: string) {
  const demo = createDemo({ now })
  const { world } = demo
  const group = world.groups.start(linMei, { restaurants: [world.catalogue.byId(restaurantId)!] })
  const { orderTransactionId } = group
  // The leader is a member from the start. The others follow in the order of joining, so Arjun is
  // the second member and Thảo the third.
  for (const userId of [arjun, thao]) world.groups.join(userId, orderTransactionId)

  const app = await startApp({ demo })
  const { usePlace } = await import('@/app/place')
  const home = addressOf(placeAt(street))
  usePlace().set({ ...home, isPicked: true })
  await app.signIn(mobile)
  await payInCash()
  // The address is saved for the leader, even if the phone is signed in as somebody else.
  const address = world.addresses
    .of(linMei)
    .add({ ...home, userName: 'Lin Mei', mobile: '91234567', countryArea: '+65' })
  // Sets the place again, now together with the saved address, which didn't exist before.
  usePlace().set({ ...home, addressInfo: address, isPicked: true })
  const { groupCheckoutPage } = await import('../routes')
  const { order, whenReady } = atCheckout(app)
  /** The leader chooses cash for everybody, even if she paid so the last time. */
  async function choosePayment() {
    await app.press(/^Payment Type/)
    await app.press(/^Cash/)
    await whenReady()
  }
  return {
    ...app,
    group,
    // Opening is left to the test, which can first submit dishes or change the place. It isn't
    // awaited: tests wait for what the page shows.
    show: () => void app.open(groupCheckoutPage),
    /** Submits what somebody has chosen. */
    choose(userId: number, ...wishes: [dish: number | string, count?: number][]) {
      const lines = wishes.map((wish) => {
        const { price: dishPrice, sent } = lineOf(world, userId, [restaurantId, ...wish] as Wish)
        // Rounding takes away what binary fractions add: 3 × 1.1 would otherwise be
        // 3.3000000000000003.
        const payAmount = toCents(dishPrice * sent.dishCount)
        return { ...sent, dishPrice, payAmount, totalAmount: payAmount.toFixed(2) }
      })
      world.groups.choose(userId, group, { lines, orderRemark: '', driverRemark: '' })
    },
    // Changes the demo's record. The page hears of it by a push over the sockets, or at its next
    // refresh.
    chooseAgain: (userId: number) => world.groups.chooseAgain(userId, orderTransactionId),
    /** The order of the group, if there is one. */
    ordered: () => world.orders.find(String(orderTransactionId))?.record as GroupOrderRecord | undefined,
    whenReady,
    choosePayment,
    // Picks the payment each time, so a test can call this again after an order that failed. The
    // `order` called inside is the one from `atCheckout`, not this method.
    async order() {
      await choosePayment()
      await order()
    },
  }
}

type Started = Awaited<ReturnType<typeof startGroup>>

/** The amounts at the end of these elements' texts. */
const amountsIn = (selector: string) =>
  [...document.querySelectorAll(selector)].map(({ textContent }) => Number(textContent.match(/[\d.]+$/)?.[0]))
/**
 * Rounds once, after adding, so that the noise of 0.1 + 0.2 doesn't make equal sums differ.
 */
const sum = (amounts: number[]) => toCents(amounts.reduce((sum, amount) => sum + amount, 0))

// Each case names the country, which also decides the currency and one of the dishes, and a last
// step that changes the price before the shares are read.
it.each<[string, Where, (app: Started) => unknown]>([
  ['with a tip and a red packet', inSingapore, ({ press }) => press('S$1')],
  [
    'with a promotion code',
    inSingapore,
    async ({ button, press, type }) => {
      await press('Promo Code')
      await press('Confirm')
      await type('Promo Code', 'TENTH')
      await press('Confirm')
      await press('Close')
      // The row has to show the code first; otherwise the shares might be read without its
      // discount.
      await button(/^Promo Code TENTH/)
    },
  ],
  ['partly from the wallet', inSingapore, ({ screen }) => screen.getByRole('switch').click()],
  ['in Malaysia', inMalaysia, ({ press }) => press('RM2')],
])('members see to the cent what they pay: %s', async (_, where, decide) => {
  const app = await startGroup(undefined, where)
  const { choose, choosePayment, demo, order, ordered, screen, show, whenReady } = app
  // The members' sums differ, so a discount or fee that is given to the wrong member shows up in
  // the comparison.
  choose(linMei, ['Sour plum juice'], ['Steamed rice', 3])
  choose(arjun, ['Soy milk', 2], [where === inMalaysia ? 'Fried flat noodles' : 'Mapo tofu', 3])
  choose(thao, ['Iced lemon tea'])
  show()
  await whenReady()
  await decide(app)
  await choosePayment()
  // The shares must be read now, since the order leads away from this page.
  const shares = amountsIn('summary')
  await order()
  await screen.findByText('Order Summary')
  const { orderUserList, payAmountOrig = 0, walletPayAmount = 0 } = ordered()!
  // Compares without rounding and in order, so the page has to list the members as the order does.
  expect(shares).toEqual(orderUserList.map((guest) => guest.payAmountOrig))
  const sent = demo.calls.find(({ path }) => path.endsWith('submit/group'))!.body as GroupFields
  // `Number` makes amounts comparable whether they are text or numbers. A fee that only one side
  // has becomes NaN there and fails the comparison.
  const feesOf = (guest: GroupMemberShare | OrderGuest) =>
    [guest.payServiceFee, guest.serviceFee, guest.tipping, guest.deliveryFee, guest.platformPackageFee].map(Number)
  expect(sent.orderUserList.map(feesOf)).toEqual(orderUserList.map(feesOf))
  // The shares cover the whole price, so the part from the wallet has to be added to the rest that
  // is paid otherwise.
  expect(sum(shares)).toBe(toCents(walletPayAmount + payAmountOrig))
})

it('the fees of a member add up to what they pay', async () => {
  // No app is started here, so the texts that `t` needs are loaded by hand.
  await allTexts()
  const ofFees = Object.fromEntries(fees.map((fee) => [fee, 0.5])) as Record<Fee, number>
  // 10 for dishes, less 1 of discounts, plus 0.2 for the payment make 9.2, and each fee adds 0.5.
  // The tax of 0.9 doesn't count, being part of the 10.
  const total = toCents(9.2 + 0.5 * fees.length)
  const share = { ...ofFees, dishes: 10, discounts: -1, payment: 0.2, includedTax: 0.9, total }
  // The member has no `packageFee`, so the row for boxes drops out and the tax alone is the last
  // row, which the sum leaves out.
  const rows = feesOfShare(share, { userId: linMei, nickName: '' }, false)
  // The last one is included in the others.
  expect(sum(rows.slice(0, -1).map(({ amount }) => amount))).toBe(share.total)
})

it('whoever is still choosing is named, and is not in the order', async () => {
  const { button, choose, choosePayment, ordered, press, screen, show, whenReady } = await startGroup()
  choose(linMei, ['Mapo tofu', 2])
  show()
  await whenReady()
  // Cash was the last payment, yet the row must not name it until the leader has picked it for
  // this group.
  expect((await button(/^Payment Type/)).textContent).not.toContain('Cash')
  await choosePayment()
  await press('Submit')
  await screen.findByText('Only you are ready, 2 still choosing. Submit the order?')
  screen.getByText('Not in this order: Arjun, Thảo')
  await press('Confirm')
  await screen.findByText('Order placed')
  await screen.findByText('Order Summary')
  // The array has to match in length too, so this also proves that nobody else is in the order.
  expect(ordered()!.orderUserList).toMatchObject([{ userId: linMei }])
})

it('the leader can order as soon as somebody has finished, also if an older order is still to be paid', async () => {
  const { choose, choosePayment, press, screen, show } = await startGroup()
  const { useGroup } = await import('../useGroup')
  await useGroup().refresh()
  const { notifyOrdersTab } = await import('@/checkout/pay/endings')
  // Announces an unpaid order of another group, with the id 1 and the cart `g1`. It must not keep
  // this group from ordering.
  notifyOrdersTab({ orderTransactionId: '1', pagefrom: 'group' }, 'g1')
  show()
  await screen.findByText('You can order as soon as somebody has finished choosing')
  choose(arjun, ['Mapo tofu', 2])
  await press('Refresh')
  await screen.findByText('Up to date')
  await choosePayment()
  await press('Submit')
  // The one who is ready is Arjun and not the leader, so the question differs from "Only you are
  // ready".
  await screen.findByText(/^1 ready, 2 still choosing. Please check/)
})

it('the leader chooses the hour where nothing comes today any more', async () => {
  const late: Where = [restaurants.hoursAndMinutes, '18 Sago Street']
  // At 23:30 nothing is delivered any more that day, so the page offers tomorrow and wants an
  // hour.
  const { button, choose, press, screen, show, whenReady } = await startGroup(undefined, late, '2025-03-05T23:30+08:00')
  choose(linMei, ['Crossing the bridge noodles', 2])
  show()
  await press(/^Tomorrow, Please Select/)
  // The hour comes first and then the time within it.
  await press('PM 6')
  await press('PM 6:30')
  await button(/^Tomorrow, PM 6:30/)
  await whenReady()
  expect(screen.queryByText('Please Select Delivery Time')).toBeNull()
})

it('a refresh also renews the times and the price', async () => {
  const { choose, demo, press, screen, show, whenReady } = await startGroup()
  choose(linMei, ['Mapo tofu', 2])
  show()
  await whenReady()
  // Counts both services together. A refresh asks each once, hence 2 more than before.
  const asked = () => demo.calls.filter(({ path }) => /order\/(deliverytime|deliveryfee\/V2)$/.test(path)).length
  const before = asked()
  await press('Refresh')
  await screen.findByText('Up to date')
  expect(asked()).toBe(before + 2)
  // The fault holds for nine requests, so that a repeated one fails as well and the page has to
  // report it.
  demo.faults.set('order/deliverytime', { kind: 'drop', times: 9 })
  await press('Refresh')
  await screen.findByText('Request Failed')
})

it('nothing is ordered for a member who chooses again meanwhile', async () => {
  const { choose, chooseAgain, demo, order, ordered, screen, show, whenReady } = await startGroup()
  choose(linMei, ['Mapo tofu', 2])
  choose(arjun, ['Mapo tofu', 3])
  show()
  await whenReady()
  // The news of it gets lost.
  vi.spyOn(demo.sockets, 'push').mockReturnValue(0)
  // Without the push the page still takes Arjun for ready, and sends an order with his dishes.
  chooseAgain(arjun)
  await order()
  await screen.findByText(/Please look again/)
  expect(ordered()).toBeUndefined()
  // The failed order has made the page look at the group again. The next try then goes through
  // with the leader's dishes alone.
  await screen.findByText('1 of 3 ready')
  await whenReady()
  await order()
  await screen.findByText('Order Summary')
  expect(ordered()!.orderUserList).toMatchObject([{ userId: linMei }])
})

it('a leader keeps the remark that they write while the only dishes are taken back', async () => {
  const { choose, chooseAgain, press, screen, show, whenReady } = await startGroup()
  const { useGroup } = await import('../useGroup')
  choose(arjun, ['Mapo tofu', 2])
  show()
  await whenReady()
  await press(/^Remark/)
  // The remark is picked but not confirmed yet when the dishes go.
  await press('Non Spicy')
  chooseAgain(arjun)
  // Waits until the app knows that nobody is ready any more. Confirming earlier would test nothing
  // new.
  await vi.waitFor(() => expect(useGroup().finished).toBe(0))
  await press('Confirm')
  await screen.findByText(/^You can order as soon as/)
  choose(arjun, ['Mapo tofu', 2])
  // The remark has to outlast the time in which there was nothing to order.
  await screen.findByText('Non Spicy')
})

it('the last question closes with the reason when a member changes something', async () => {
  const { choose, choosePayment, press, screen, show } = await startGroup()
  choose(linMei, ['Mapo tofu', 2])
  show()
  await choosePayment()
  await press('Submit')
  await screen.findByRole('dialog')
  choose(arjun, ['Mapo tofu', 3])
  const { useGroup } = await import('../useGroup')
  // Refreshes by hand, so that the test doesn't depend on when the push arrives.
  await useGroup().refresh()
  await screen.findByText(/^The order has just changed/)
  expect(screen.queryByRole('dialog')).toBeNull()
})

// On a page outside the group the leader is told and stays there; on a page of the group the order
// opens.
it.each([
  ['a restaurant', `pages/restaurant/index?id=${cloudHill}`, 'Order placed'],
  ['another page of the group', 'child/pages/groupbuy/index', 'Order Summary'],
])('a slow answer reaches a leader who looks at %s', async (_, page, told) => {
  const { choose, demo, openAddress, order, screen, show } = await startGroup()
  choose(linMei, ['Mapo tofu', 2])
  show()
  demo.faults.set('order/submit/group', { kind: 'delay', milliseconds: 300 })
  await order()
  // The leader leaves within the 300 ms before the answer, which therefore finds another page on
  // top.
  void openAddress(page)
  await screen.findByText(told)
  expect(location.hash.includes('restaurant')).toBe(told !== 'Order Summary')
})

it('a leader who looks at another country orders from an area as before', async () => {
  const { choose, group, order, screen, show, whenReady } = await startGroup()
  // The group gets its area before the page opens. The leader's place is then in Kuala Lumpur,
  // while the group's restaurant stays in Singapore.
  group.areaId = 1000
  choose(linMei, ['Mapo tofu', 2])
  const { usePlace } = await import('@/app/place')
  usePlace().set(addressOf(placeAt('37 Jalan Alor')))
  show()
  await whenReady()
  await order()
  await screen.findByText('Order Summary')
})

it('a lost answer leads to the order, not to a second one', async () => {
  const { choose, demo, order, ordered, screen, show, whenReady } = await startGroup()
  const { useCheckoutMemory } = await import('@/app/checkoutMemory')
  const remarks = { order: 'No chilli', rider: 'Ring twice' }
  useCheckoutMemory().$patch({ remarks, tableware: 5 })
  choose(linMei, ['Mapo tofu', 2])
  show()
  await whenReady()
  // The demo makes the order and only the answer is lost, so the app has to find the order that
  // exists.
  demo.faults.set('submit/group', { kind: 'lose', times: 1 })
  await order()
  await screen.findByText('Order Summary')
  const chosen = {
    orderRemark: remarks.order,
    driverRemark: remarks.rider,
    dishwareNumber: expect.stringContaining('5'),
  }
  // The remarks and the tableware must have gone out with the one request that arrived.
  expect(ordered()).toMatchObject(chosen)
  expect(screen.queryByRole('dialog')).toBeNull()
})

it('a reload while the order is being paid leads to it', async () => {
  const { choose, demo, order, screen, show, whenReady } = await startGroup()
  choose(linMei, ['Mapo tofu', 2])
  show()
  await whenReady()
  await order()
  await screen.findByText('Order placed')
  // The demo is the same as before, so its orders outlive the reload and only the app begins anew.
  const again = await reloadApp(demo)
  await again.screen.findByText('Order Summary')
})

it.each(['dishes', 'no dishes'])(
  'a reload before the answer to the order leads a leader with %s to it, too',
  async (has) => {
    const { choose, demo, order, ordered, show, whenReady } = await startGroup()
    // If only Arjun has dishes, the leader is not among the guests of her own order, but must be
    // led to it all the same.
    choose(has === 'dishes' ? linMei : arjun, ['Mapo tofu', 2])
    show()
    await whenReady()
    const { useCheckoutMemory } = await import('@/app/checkoutMemory')
    useCheckoutMemory().remarks = { order: 'No chilli', rider: '' }
    // Without `times` a fault lasts until it is cleared. As `order/incomplete` fails too, the app
    // can't learn of the order before the reload.
    demo.faults.set('submit/group', { kind: 'lose' })
    demo.faults.set('order/incomplete', { kind: 'drop' })
    await order()
    // The order has to exist before the faults end and the app reloads, or there would be nothing
    // to lead to.
    await vi.waitFor(() => expect(ordered()).toBeDefined())
    demo.faults.clear()
    const { screen } = await reloadApp(demo)
    await screen.findByText('Order Summary')
    // What is kept on the phone for the reload must hold neither dishes nor remarks.
    expect(JSON.stringify({ ...localStorage })).not.toMatch(/Mapo tofu|No chilli/)
  },
)

it('a member reads what is known so far', async () => {
  // This number signs in Arjun, who sees the page of a member.
  const { choose, demo, group, press, screen, show } = await startGroup('82345678')
  choose(linMei, ['Mapo tofu'])
  choose(arjun, ['Soy milk', 2])
  // The fees of 3.60 are split between the two who have chosen, 1.80 each. Arjun pays 2 × 2.40 +
  // 1.80 = 6.60 and comes first, as the user's own share. Thảo has no share yet.
  demo.world.groups.setFees(group, { deliveryfee: 3, platformPackageFee: 0.6 })
  show()
  await screen.findByText('Waiting for leader to submit order')
  expect(amountsIn('summary')).toEqual([6.6, 14.6])
  screen.getByText('Total for 2 people')
  expect(screen.getByText('× 2').parentElement!.textContent).toMatch(/^S\$2\.40\s+× 2$/)

  await press('Edit')
  await screen.findByText('Order together')
  // Empty objects match any member; they stand for the other two and keep the length at three.
  expect(group.members).toMatchObject([{}, { userId: arjun, isChoosing: true }, {}])
})

it('whose dish is sold out finds the way back to the menu', async () => {
  const { choose, demo, press, screen, show } = await startGroup('82345678')
  choose(arjun, [dishes.plain, 2])
  show()
  await screen.findByText('Waiting for leader to submit order')
  // The dish sells out after it was submitted, so only a refresh can tell the page.
  demo.world.catalogue.dish(cloudHill, dishes.plain)!.goodsStock = 0
  const { useGroup } = await import('../useGroup')
  await useGroup().refresh()
  await screen.findByText(/may have sold out/)
  // He has taken it out in another window.
  const { useCart } = await import('@/app/carts')
  const cart = useCart(useGroup().cartKey)
  cart.clear()
  await press('Edit')
  await screen.findByText('Order together')
  await screen.findByText('Cloud Hill Kitchen')
  // The sold-out dish must not come back into the cart from what he had submitted.
  expect(cart.lines.value).toEqual([])
})
