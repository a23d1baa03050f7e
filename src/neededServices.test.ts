/*
 * Walks through seven purchases and bookings in the demo while only a short list of services
 * answers. `start` signs a user in with everything available, then `answerOnly` cuts the services
 * down, and the walk has to reach its last screen. A journey that comes to depend on one more
 * service fails here. The lists are shown to be enough, not to be minimal: an entry that is no
 * longer needed goes unnoticed.
 */
import { within } from '@testing-library/dom'
import { it } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { choiceOf } from '#demo/group/colleagues'
import { refusal } from '#demo/server/answer'
import { mallShops, people, restaurants, vouchersOnSale } from '#demo/world/catalogue/known'
import { atCheckout } from '../tests/atCheckout'
import { payInCash } from '../tests/payInCash'
import { startApp } from '../tests/startApp'

/** Lin Mei at lunch. She leads a group in which everybody has chosen, and she pays in cash where that is possible. */
async function start() {
  const demo = createDemo()
  const { world } = demo
  world.flashSales.rush = 0
  const group = world.groups.start(people.linMei, { restaurants: [world.catalogue.byId(restaurants.cloudHill)!] })
  world.groups.join(people.arjun, group.orderTransactionId)
  for (const member of [people.linMei, people.arjun]) world.groups.choose(member, group, choiceOf(world, group, member))
  const app = await startApp({ demo })
  // Sign-in and the choice of cash come before `answerOnly`, so what they ask for needn't be in
  // the lists.
  await app.signIn('91234567')
  await payInCash()

  const { press, screen } = app
  return {
    ...app,
    async order() {
      await atCheckout(app).order()
      await screen.findByText('Order Summary')
    },
    async orderByPayNow() {
      await press(/^Payment Type/)
      await press(/^PayNow/)
      await press('Submit')
      // The walk stops at the QR code, before any payment.
      await screen.findByAltText('QR code to pay with')
    },
    /** From now on, the services refuse everything else. */
    answerOnly(needed: string[]) {
      // The present fetch is taken out first. If the replacement called `demo.fetch`, it would
      // call itself without end.
      const { fetch } = demo
      demo.fetch = async (input, init) => {
        const { pathname } = new URL(String(input), location.href)
        // An entry matches from a slash on, anywhere in the path, and its end is open:
        // "order/submit" also lets "/order/submit/group" through, while "order/deliveryfee/V2"
        // doesn't match "/order/shop/deliveryfee/V2". What is refused still gets a normal HTTP
        // response, with a refusal in its body, so this tests refusals and not a broken
        // connection.
        return needed.some((path) => pathname.includes(`/${path}`)) ? fetch(input, init) : Response.json(refusal(''))
      }
    },
  }
}

/** Whoever is refused something asks this, to learn whether the session has ended. */
const session = 'user/info/get'

/** The demo charges these fees even if the app couldn't learn them, and then refuses the order for its price. */
const fees = ['getPlatformServiceFee', 'getPaymentServiceRate']
/**
 * Shared by the two restaurant journeys. The mall has other paths for time and fee, and so lists
 * its own.
 */
const toOrder = ['order/deliveryaddress/cache/get', 'order/deliverytime', 'order/deliveryfee/V2', ...fees]

// Each row has a name, the pieces of paths that may answer, and the walk, which gets the app with
// the helpers of `start`.
it.each<[string, string[], (app: Awaited<ReturnType<typeof start>>) => Promise<unknown>]>([
  [
    'lunch',
    ['restaurant/vip/info/v2', 'order/restaurant/dishs', ...toOrder, 'order/submit'],
    async ({ openAddress, order, press }) => {
      void openAddress(`pages/restaurant/index?id=${restaurants.cloudHill}`)
      for (const button of [/^One more.*Mapo tofu/, /^One more.*Mapo tofu/, 'Check out']) await press(button)
      await order()
    },
  ],
  [
    'the order of a group',
    ['in/group/order', 'group/shopcart/info', ...toOrder, 'order/submit/group'],
    async ({ open, order, press }) => {
      void open((await import('@/group/routes')).groupCheckoutPage)
      await press(/^Payment Type/)
      await press(/^Cash/)
      await order()
    },
  ],
  [
    'an order in the mall',
    [
      'shop/info',
      'goods/category/list',
      'order/deliveryaddress/cache/get',
      'order/shop/deliverytime',
      'order/shop/deliveryfee/V2',
      ...fees,
      'order/submit',
    ],
    async ({ openAddress, order, press }) => {
      void openAddress(`child/pages/shop/shop?id=${mallShops.chilliPost}`)
      for (const button of [/^One more/, /^One more/, 'Check out']) await press(button)
      await order()
    },
  ],
  [
    'a purchase in a flash sale',
    [
      'user/location/locate',
      'listSeckillByTime',
      'getSeckillProductByTime',
      'productInfo',
      'unified/order/paytype/list',
      'order/submit',
    ],
    async ({ openAddress, orderByPayNow, screen, user }) => {
      // Opening isn't awaited; the search for the offer below waits for the page instead.
      void openAddress('activity2/pages/seckill/seckill')
      // The button is looked for inside the article of this offer, so that the "Buy Now" of
      // another one can't be pressed.
      const offer = (await screen.findByText(/^Duck rice/)).closest('article')!
      await user.click(within(offer).getByRole('button', { name: 'Buy Now' }))
      await orderByPayNow()
    },
  ],
  [
    'a voucher',
    ['getVouchersDetails', 'saveVouchersOrder'],
    async ({ open, orderByPayNow }) => {
      void open((await import('@/wallet/routes')).buyVoucherPage, { id: vouchersOnSale.seafood })
      await orderByPayNow()
    },
  ],
  [
    'a membership',
    ['user/location/locate', 'v2/ordering/check', 'getMemberCardPricePlan', 'memberCard/commit'],
    async ({ openAddress, press, screen, user }) => {
      void openAddress('user/pages/vip/index')
      await press('Subscribe Now')
      await user.click(await screen.findByRole('radio', { name: /Yearly/ }))
      // Leaving out the first letter makes this match both "Agree to" and "agree to".
      await user.click(await screen.findByRole('checkbox', { name: /gree to/ }))
      // The button is found by its price, which has to be that of the yearly plan chosen above.
      await press(/^\$59\.90/)
      await screen.findByText('Open in browser')
    },
  ],
  [
    'a table',
    [
      'restaurant/vip/info/v2',
      'getRestaurantReserveWeekday',
      'listRestaurantReserveLimitAndDiscount',
      'submitReservation',
    ],
    async ({ openAddress, press, screen, user }) => {
      void openAddress(`pages/restaurant/bookingV2?restaurantId=${restaurants.cloudHill}`)
      await user.click(await screen.findByRole('radio', { name: /^18:00/ }))
      await press('Confirm')
      await screen.findByRole('heading', { name: 'Reservation Successful' })
    },
  ],
])('%s needs no other services than these', async (_, needed, walk) => {
  const app = await start()
  // The session check is added to each list, because any refusal can set it off.
  app.answerOnly([session, ...needed])
  await walk(app)
})
