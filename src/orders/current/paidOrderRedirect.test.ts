/*
 * Checks which page the orders tab opens after a payment, and when it opens none. The helper pay
 * leaves a note about order 7 in handOver; the tab takes it as soon as it is shown and a user is
 * signed in, and the kind in the note decides the page. Memberships and Mother's Day orders ask
 * the services first, so those cases prepare the demo world before the app starts.
 */
import { expect, it, test, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { orderMembership, pastMembership } from '#demo/orders/made/buy'
import type { OrderRecord } from '@/app/orders'
import type { PaidKind } from '@/app/orders/handOver'
import { pause } from '@/kit/timing'
import { startApp } from '../../../tests/startApp'

const ordersTab = 'pages/order/index'
const LIN_MEI = 10_001

/**
 * The userId is that of the payer. The tab compares it with the signed-in user and opens nothing
 * when they differ.
 */
const pay = async (userId: number, kind?: PaidKind) =>
  (await import('@/app/orders/handOver')).handOver.put('paidOrder', { orderTransactionId: 7, userId, kind })

it('a paid order opens once, after the sign-in', async () => {
  const { back, screen, signIn, switchTab } = await startApp({ at: ordersTab })
  await pay(LIN_MEI)
  await screen.findByText('Sign in to see your orders')
  await signIn('91234567')
  // Without a kind the order opens on its summary page, and the address carries no type.
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/order-detail/to-index?orderTransactionId=7'))

  await back()
  expect(location.hash).toBe(`#/${ordersTab}`)
  const { homePage } = await import('@/home/routes')
  const { ordersPage } = await import('../routes')
  // The note is gone once it has been taken, so leaving the tab and returning must not open the
  // order a second time.
  await switchTab(homePage)
  await switchTab(ordersPage)
  await screen.findByText('No orders in progress')
  expect(location.hash).toBe(`#/${ordersTab}`)
})

test.each<[string, number, PaidKind | undefined, string]>([
  ["a group's order", LIN_MEI, 'group', 'pages/order-detail/to-index?orderTransactionId=7&type=group'],
  ['vouchers', LIN_MEI, 'voucher', 'child/pages/coupon/couponOrderDetail?orderTransactionId=7'],
  ['an addition', LIN_MEI, 'addOnOrders', ordersTab],
  ["a membership that the user doesn't have", LIN_MEI, 'memberCard', ordersTab],
  ['an order that another user paid', 10_002, undefined, ordersTab],
])('after the payment of %s the right page opens', async (_, userId, kind, address) => {
  const { screen, signIn, switchTab } = await startApp()
  await signIn('91234567')
  // The note is put before the tab is shown, so it is the switch below that sets off the redirect.
  await pay(userId, kind)
  const { ordersPage } = await import('../routes')
  await switchTab(ordersPage)
  await screen.findByText('No orders in progress')
  await vi.waitFor(() => expect(location.hash).toBe(`#/${address}`))
})

// Sharing needs both a payType that starts with CREDITCARD and the payStatus 1. The second row
// fails on the status, the third on the type, and both fall back to the summary.
it.each([
  ['CREDITCARD_PAY', 1, 'pages/order-detail/index?orderTransactionId=7&mothersday=true'],
  ['CREDITCARD_PAY', 0, 'pages/order-detail/to-index?orderTransactionId=7&type=mothersday'],
  ['WALLET_PAY', 1, 'pages/order-detail/to-index?orderTransactionId=7&type=mothersday'],
])("a Mother's Day order by %s with the payment status %s opens its page", async (payType, payStatus, address) => {
  const demo = createDemo()
  const record = {
    orderTransactionId: '7',
    orderStatus: 2,
    payStatus,
    payType,
    orderRestaurantList: [],
    orderDishLists: [],
  } as unknown as OrderRecord
  demo.world.orders.place({ userId: LIN_MEI, record })
  const { signIn, switchTab } = await startApp({ demo })
  await signIn('91234567')
  await pay(LIN_MEI, 'mothersday')
  const { ordersPage } = await import('../routes')
  await switchTab(ordersPage)
  await vi.waitFor(() => expect(location.hash).toBe(`#/${address}`))
})

it.each(['memberCard', 'redazavUnionCard', 'exchangeUnionCard'] as const)(
  'a paid %s leads to its page, which welcomes the member',
  async (memberCardType) => {
    const demo = createDemo()
    // For exchangeUnionCard the redirect asks about 'memberCard' instead, so all three kinds end
    // on the same page.
    orderMembership(demo.world, LIN_MEI, { payAmount: 12 }).record.memberCardType = memberCardType
    const { button, press, screen, signIn } = await startApp({ at: ordersTab, demo })
    await signIn('91234567')
    await press('Pay Order')
    await press(/^Wallet/)
    await press('Pay')
    await press('See my orders')
    await button(/^Expires On/)
    await screen.findByText('Activated!')
    // The redirect passes showSuccessDialog, but by now the address is expected without it.
    expect(location.hash).toBe('#/user/pages/vip/index')
  },
)

it('a membership payment that the user broke off opens nothing, even with an older membership', async () => {
  const demo = createDemo()
  // With this earlier membership, owning a card proves nothing about order 7; isPaid has to hold
  // the page back.
  pastMembership(demo.world, LIN_MEI, { payAmount: 12, payStatus: '1' }, demo.world.clock.now())
  const { signIn, switchTab } = await startApp({ demo })
  await signIn('91234567')
  await pay(LIN_MEI, 'memberCard')
  const { ordersPage } = await import('../routes')
  await switchTab(ordersPage)
  await vi.waitFor(() => expect(demo.calls.some(({ path }) => path.endsWith('v2/ordering/check'))).toBe(true))
  // That nothing opens would be true at once, so the test waits for the check to go out and then
  // gives its answer time to take effect.
  await pause(100)
  expect(location.hash).toBe(`#/${ordersTab}`)
})
