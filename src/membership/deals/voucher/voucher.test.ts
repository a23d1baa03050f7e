/*
 * Takes a voucher from its page to the counter, with lost answers, reloads, a second window and
 * ended sessions on the way. `startMember` makes Lin Mei a member, signs her in and opens voucher
 * 1040. What the services have recorded is read from `uses`, and what the member is told from the
 * screen. The two are checked apart, because an answer can get lost after the use was recorded.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { levers } from '#demo/membership/levers'
import { people } from '#demo/world/catalogue/known'
import { changeAnswer } from '../../../../tests/changeAnswer'
import { reloadApp, startApp } from '../../../../tests/startApp'

/**
 * The id 1040 occurs once, so tests can replace it to reach another voucher. `isUsed=false` leaves
 * the button available, as the page takes nothing but "true" for a used voucher.
 */
const voucher = 'user/pages/vip/useCoupon?voucherId=1040&memberCardType=memberCard&couponType=MEMBER_CARD&isUsed=false'
/**
 * The end of the path that `applyVoucher` asks, with 1040 as its `:voucherId`.
 */
const SERVICE = '1040/verify'

async function startMember(demo = createDemo()) {
  // Comes before signing in, so that the page finds a member on its first load.
  levers.pull['give-membership']!(demo.world, { userId: people.linMei } as never)
  const app = await startApp({ demo })
  await app.signIn('91234567')
  void app.openAddress(voucher)
  return { ...app, demo, uses: demo.world.deals.uses }
}

it('a member uses a voucher, shows the order at the counter, and comes back to the deals', async () => {
  const { demo, press, screen, uses } = await startMember()
  await screen.findByLabelText(demo.world.deals.codeOf(demo.world.deals.insistVoucher(1040), people.linMei))
  await press('Confirm to use')
  await press('Cancel')
  // The first tap merely asks the member. Nothing is sent before the second confirmation.
  expect(uses).toEqual([])

  await press('Confirm to use')
  await press('Confirm')
  await screen.findByText('Applied Successfully')
  screen.getByLabelText(uses[0]!.orderTransactionId)
  screen.getByText('Wed, 5 Mar 12:30')
  await press('Close')
  await vi.waitFor(() => expect(location.hash).toBe('#/test/blank'))
})

it('a voucher is used once although the answer is lost and the app is reloaded', async () => {
  const { demo, press, screen, uses } = await startMember()
  demo.faults.set(SERVICE, { kind: 'lose' })
  await press('Confirm to use')
  await press('Confirm')
  await screen.findByText(/^No answer yet/)

  // The network has to work before the reload, because the page sends the kept request again as
  // soon as it is set up.
  demo.faults.clear()
  const reloaded = await reloadApp(demo)
  await reloaded.screen.findByText('Applied Successfully')
  // The repeated request carries the id it had before the reload, by which the services recognise
  // it and answer with the same order.
  expect(uses).toHaveLength(1)
  reloaded.screen.getByLabelText(uses[0]!.orderTransactionId)
})

it('a voucher that could not be used is not used later, when the member has left the counter', async () => {
  const { demo, press, screen, uses } = await startMember()
  demo.faults.set(SERVICE, { kind: 'drop' })
  await press('Confirm to use')
  await press('Confirm')
  await screen.findByText(/^No answer yet/)
  // An unanswered request is kept for 10 minutes. After 11 it is dropped when the page looks for
  // one to send again, so the member has to decide anew.
  vi.setSystemTime(Date.now() + 11 * 60_000)
  const later = await reloadApp(demo)
  demo.faults.clear()
  // The button is back, so no old request is being sent. Cancelling then leaves `uses` empty.
  await later.press('Confirm to use')
  await later.press('Cancel')
  expect(uses).toEqual([])
})

it('asks no more about a voucher that was used in another window', async () => {
  const { button, press, screen } = await startMember()
  await press('Confirm to use')
  await button('Confirm')
  // Has the shape that the store keeps: receipts by voucher id, with a time above 0, without which
  // the kept state wouldn't count as sound.
  const receipts = { 1040: { at: Date.now(), orderId: '77' } }
  localStorage.setItem('voucherUses', JSON.stringify({ requests: {}, receipts }))
  // Browsers send this event to the other windows and not to the one that writes, so the test has
  // to dispatch it itself.
  dispatchEvent(new StorageEvent('storage', { key: 'voucherUses' }))
  await screen.findByText('Applied Successfully')
  await vi.waitFor(() => expect(screen.queryByRole('button', { name: 'Confirm' })).toBeNull())
})

it('a voucher that was used on another phone is refused', async () => {
  const { demo, press, screen, uses } = await startMember()
  await screen.findByText('Confirm to use')
  // The page has loaded by now and still takes the voucher for unused, so the refusal has to come
  // from the services.
  demo.world.deals.use(people.linMei, 1040, 'memberCard')
  await press('Confirm to use')
  await press('Confirm')
  await screen.findByText('You have used this voucher already')
  // This is the use on the other phone. The refused request added none.
  expect(uses).toHaveLength(1)
})

it('a voucher hides its code when the membership ends at the counter', async () => {
  const { demo, press, screen, uses } = await startMember()
  await press('Confirm to use')
  // Emptied while the dialog is open. The refusal that follows makes the page load again, and then
  // it learns that the user is no member.
  demo.world.memberships.all.length = 0
  await press('Confirm')
  await screen.findByText('Only members can use this deal')
  await vi.waitFor(() => expect(screen.queryByText('Voucher Details')).toBeNull())
  expect(screen.queryByText('Confirm to use')).toBeNull()
  expect(uses).toEqual([])
})

it('a member whose session has ended signs in again to show the voucher', async () => {
  const { demo, openAddress, press, screen } = await startMember()
  await screen.findByText('Voucher Details')
  // Ends the session in the services alone. The app still holds its token and notices when it
  // opens the next voucher.
  demo.world.sessions.end(people.linMei)
  void openAddress(voucher.replace('1040', '1041'))
  await press('Sign In')
})

it('a member whom the services take for a stranger because the session has ended signs in again, too', async () => {
  const { demo, openAddress, press, screen } = await startMember()
  await screen.findByText('Voucher Details')
  demo.world.sessions.end(people.linMei)
  // Denies the membership once in an answer that is otherwise fine. In that case the page asks for
  // the user's details, and the refusal of that call reveals the ended session.
  changeAnswer(demo, 'card/ordering/check', () => false, 1)
  void openAddress(voucher.replace('1040', '1041'))
  await press('Sign In')
})

it('a voucher that has expired since it was opened can no longer be shown or used', async () => {
  const { demo, press, screen } = await startMember()
  await press('Confirm to use')
  const refusal = { kind: 'refuse', message: 'This voucher has expired' } as const
  // Both calls have to be refused: the use, and the details that the page loads again because of
  // it.
  demo.faults.set(SERVICE, refusal).set('getDineInDiscountCardDetail', refusal)
  await press('Confirm')
  await vi.waitFor(() => expect(screen.queryByText('Voucher Details')).toBeNull())
  // The same message also comes as a toast, so the selector makes sure that the page itself shows
  // it.
  await screen.findByText('This voucher has expired', { selector: '.notice *' })
  expect(screen.queryByText('Confirm to use')).toBeNull()
})

it('others see what a voucher grants, but neither its code nor a way to use it', async () => {
  const { screen } = await startApp({ at: voucher })
  // Waits for the voucher first. On a page that is still empty, the checks below would pass
  // without proving anything.
  await screen.findByText('Second hotpot set on the house')
  for (const text of ['Voucher Details', 'Contact Merchant', 'Confirm to use']) {
    expect(screen.queryByText(text)).toBeNull()
  }
})

it("a stranger's link to no real voucher doesn't say that it was used", async () => {
  const { openAddress, screen } = await startMember()
  // Every plain object inherits something called "constructor", so looking up a receipt by this id
  // finds a function. It has no `at`, and therefore doesn't count as a receipt.
  void openAddress(voucher.replace('1040', 'constructor'))
  await screen.findByText('This deal is no longer offered')
  expect(screen.queryByText('Applied Successfully')).toBeNull()
})

it("a partner's deal is locked once it is redeemed", async () => {
  const { openAddress, press, screen, uses } = await startMember()
  void openAddress('user/pages/vip/zavozid?resId=125&resName=Salt%20%26%20Moon&memberCardType=memberCard')
  await screen.findByRole('heading', { name: 'Salt & Moon' })
  await press(/^Mango pomelo for two/)
  await screen.findByText('Estimated savings with 1-for-1:')
  await press('Redeem deal')
  await press('Confirm')
  await screen.findByText('Applied Successfully')
  await press('Close')
  await screen.findByRole('button', { name: /^Mango pomelo for two ?Used/ })
  // The lists must be equally long to match, so this also proves that there was a single use.
  expect(uses).toMatchObject([{ voucherId: 1250 }])
})

it('a restaurant that has no deals any more says so', async () => {
  const { openAddress, screen } = await startMember()
  void openAddress('user/pages/vip/zavozid?resId=999')
  await screen.findByText('No deals found')
})

it("what a partner's deal saves is in the restaurant's money, wherever its reader is", async () => {
  const { press, screen } = await startApp({ at: 'user/pages/vip/zavozid?resId=125', demo: createDemo() })
  const { usePlace } = await import('@/app/place')
  // The reader moves to Malaysia, yet the amount below stays in S$.
  usePlace().set({ countryCode: 'MY', city: 'Kuala Lumpur', isPicked: true })
  await press(/^Mango pomelo for two ?Save ~S\$7\.80/)
  await screen.findByText('S$')
})
