/*
 * Rates an order the way a user does, from the summary page through the form and back, and checks
 * what reaches the services. `openRating` prepares the order and gives each test helpers for stars
 * and for the requests sent. The first test covers a complete rating; the others cover refused,
 * dropped and lost requests, an order that was rated meanwhile, and photos that aren't ready.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import type { OrderRecord } from '@/app/orders'
import { photo } from '../../../tests/photo'
import { startApp } from '../../../tests/startApp'

/**
 * Four minutes after the order's `reachTimeStr`.
 */
const now = '2025-03-05T12:45+08:00'

/**
 * The same dish stands here twice on purpose: the form has to offer it once. The three dishes, 8 +
 * 8 + 9, make up the total of 25.
 */
const order = {
  orderTransactionId: '7',
  orderSn: '2503057',
  orderType: 'takeout_food',
  orderStatus: 9,
  orderStatusDesc: 'Delivered',
  payStatus: 1,
  payType: 'PAY_NOW',
  inBusiness: 'Y',
  deliveryType: 'DELIVERY_TO_HOME',
  deliveryTime: '2025-03-05 12:30-13:00',
  reachTimeStr: '2025-03-05 12:41:10',
  orderRestaurantList: [
    { restaurantName: 'Old Oven', restaurantId: 103, imgBrand: 'logo/1' },
    { restaurantName: 'Cloud Hill Kitchen', restaurantId: 101, imgBrand: 'logo/2' },
  ],
  orderDishLists: [
    { dishId: 1, dishName: 'Duck rice', restaurantId: 103, dishPrice: 8, dishCount: 1 },
    { dishId: 1, dishName: 'Duck rice', restaurantId: 103, dishPrice: 8, dishCount: 1 },
    { dishId: 2, dishName: 'Mapo tofu', restaurantId: 101, dishPrice: 9, dishCount: 1 },
  ],
  totalAmount: 25,
  walletPayAmount: 0,
  payAmountOrig: 25,
} as unknown as OrderRecord

/** Lin Mei opens the rating page from the summary of her order. */
async function openRating({ deliveryType }: { deliveryType?: string } = {}) {
  // The date of the app and the clock of the demo world start at the same moment.
  vi.setSystemTime(now)
  const demo = createDemo({ now })
  // The order is cloned because rating changes the status of the placed record, which would
  // otherwise carry over into the next test.
  const { record } = demo.world.orders.place({
    userId: 10_001,
    record: structuredClone(order),
    endedAt: demo.world.clock.now(),
  })
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { orderSummaryPage, rateOrderPage } = await import('../routes')
  const query = { orderTransactionId: '7' }
  // The summary is opened first so that it lies under the rating page and is what the user returns
  // to after sending.
  void app.open(orderSummaryPage, query)
  await app.button('Review & Share')
  // Without a `deliveryType`, the form asks for no rider's stars, so most tests only need to rate
  // the two restaurants.
  void app.open(rateOrderPage, { ...query, deliveryType })
  await app.screen.findByRole('heading', { name: 'Old Oven' })

  // Both restaurants have groups with the same names, so the index picks the restaurant in the
  // order's sequence.
  const group = (name: string, restaurant = 0) => app.screen.getAllByRole('radiogroup', { name })[restaurant]!
  return {
    ...app,
    record,
    async give(stars: number, name: string, restaurant?: number) {
      await app.user.click(group(name, restaurant).querySelectorAll('input')[stars - 1]!)
    },
    // When no star is checked, `findIndex` gives -1 and the result is 0, the same value that
    // stands for no score.
    starsOf: (name: string, restaurant?: number) =>
      [...group(name, restaurant).querySelectorAll('input')].findIndex(({ checked }) => checked) + 1,
    // Includes requests that a fault refused or dropped, so its length counts attempts rather than
    // successes.
    sent: () => demo.calls.filter(({ path }) => path.endsWith('order/comment')).map(({ body }) => body),
  }
}

it('the rating of rider, restaurants and dishes is sent once, and the restaurant shows it', async () => {
  const { demo, give, press, record, screen, sent, starsOf, user } = await openRating({
    deliveryType: 'DELIVERY_TO_HOME',
  })
  await screen.findByText(/^Recommend something to earn \d+ coins/)
  // Nothing is rated yet, and the rider is the first thing that is asked for.
  await press('Done')
  await screen.findByText('Please rate your rider')
  await give(2, 'How was your rider?')
  await user.type(screen.getAllByRole('textbox')[0]!, 'Cold soup')
  // With more stars the rider's text box goes away and only those of the two restaurants remain.
  // The text typed before is still sent, as the request below shows.
  await give(4, 'How was your rider?')
  expect(screen.getAllByRole('textbox')).toHaveLength(2)

  // Five stars as the first overall score fill in packaging and taste as well.
  await give(5, 'Overall')
  expect(['Packaging', 'Taste'].map((name) => starsOf(name))).toEqual([5, 5])
  // Here the overall score is 3 before it becomes 5, so nothing is filled in and the form has to
  // ask for the second restaurant's packaging, with the focus moved there.
  await give(3, 'Overall', 1)
  await give(5, 'Overall', 1)
  await press('Mapo tofu')
  await press('Done')
  await screen.findByText('Please rate the packaging')
  expect(document.activeElement?.getAttribute('aria-label')).toBe('Packaging')
  await give(1, 'Packaging', 1)
  await give(4, 'Taste', 1)
  await press('Duck rice')
  // In `user.type` a doubled brace types a single one, hence the one brace in the expected text.
  await user.type(screen.getAllByRole('textbox')[0]!, 'Crisp skin {{')
  await user.upload(screen.getAllByLabelText('Add Photo')[0]!, photo())
  await press('Done')
  await screen.findByText('Submitted')

  const [path] = demo.world.uploads.keys()
  // The list has exactly one entry, so the attempts that were stopped for missing stars sent
  // nothing. The rider's entry carries the id of the first restaurant, and each restaurant gets
  // only its own recommended dish.
  expect(sent()).toEqual([
    expect.objectContaining({
      orderTransactionId: '7',
      nickName: 'L***',
      commentList: [
        expect.objectContaining({ commentType: 'rider', commentScore: 4, commentText: 'Cold soup', restaurantId: 103 }),
        expect.objectContaining({
          commentType: 'restaurant',
          restaurantId: 103,
          commentScore: 5,
          packagingScore: 5,
          tasteScore: 5,
          commentText: 'Crisp skin {',
          commPicList: [path],
          commentDishs: [{ dishId: 1, dishName: 'Duck rice', restaurantId: 103, praised: 1 }],
        }),
        expect.objectContaining({
          restaurantId: 101,
          commentScore: 5,
          packagingScore: 1,
          tasteScore: 4,
          commPicList: [],
          commentDishs: [{ dishId: 2, dishName: 'Mapo tofu', restaurantId: 101, praised: 1 }],
        }),
      ],
    }),
  ])
  await screen.findByText('Thank you for your review')
  await vi.waitFor(() => expect(screen.queryByRole('button', { name: 'Review & Share' })).toBeNull())
  // 11 is the status of a rated order.
  expect(record.orderStatus).toBe(11)

  const { getReviews } = await import('@/restaurant/services')
  const reviews = await getReviews({ restaurantId: 103, locale: 'en', pageNo: 1, pageSize: 10 })
  // The new review comes first. Arrays have to match in length here, so the nine empty objects
  // stand for any other reviews that fill the page of ten.
  expect(reviews).toMatchObject({
    data: {
      commentList: [
        {
          nickName: 'L***',
          commentText: 'Crisp skin {',
          commPicList: [path],
          commentDishs: [{ dishName: 'Duck rice' }],
        },
        ...Array.from({ length: 9 }, () => ({})),
      ],
    },
  })
})

// A refusal shows the services' own message, a dropped request the general one. In both cases the
// order isn't rated afterwards, so the form stays open with its stars.
it.each([
  ['refuse', 'Refused by a lever'],
  ['drop', 'Not submitted, please try again'],
] as const)('when the services %s a review, it can be sent again', async (kind, message) => {
  const { button, demo, give, press, screen, sent, starsOf, user } = await openRating()
  for (const restaurant of [0, 1]) await give(5, 'Overall', restaurant)
  demo.faults.set('order/comment', { kind, times: 1 })
  await press('Done')
  await screen.findByText(message)
  expect(starsOf('Overall')).toBe(5)
  // The double click must lead to one request only: together with the failed attempt that makes
  // two.
  await user.dblClick(await button('Done'))
  await screen.findByText('Submitted')
  expect(sent()).toHaveLength(2)
  // The rider's entry is sent with a score of 0 even though no rider was rated.
  expect(sent()[1]).toMatchObject({ commentList: [{ commentType: 'rider', commentScore: 0 }, {}, {}] })
})

it('a review counts as sent when only its answer got lost', async () => {
  const { demo, give, press, screen } = await openRating()
  for (const restaurant of [0, 1]) await give(5, 'Overall', restaurant)
  // The rating is stored but its answer is lost, so `submit` learns from the order's status that
  // it worked.
  demo.faults.set('order/comment', { kind: 'lose' })
  await press('Done')
  await screen.findByText('Submitted')
  await screen.findByText('Thank you for your review')
})

it("a second review of the same order isn't reported as sent", async () => {
  const { give, press, record, screen } = await openRating()
  for (const restaurant of [0, 1]) await give(5, 'Overall', restaurant)
  // The record changes behind the open form, as if the order had been rated in another window. The
  // refusal's text is shown instead of a success, and the page still closes.
  Object.assign(record, { orderStatus: 11, orderTips: 'Thank you for your review' })
  await press('Done')
  await screen.findByText('You have rated this order. Thank you!')
  await screen.findByText('Thank you for your review')
})

it('nothing can be sent while a photo uploads, or without one that failed', async () => {
  const { button, demo, give, press, screen, user } = await openRating()
  for (const restaurant of [0, 1]) await give(5, 'Overall', restaurant)
  // This upload never ends, so the button stays disabled until the photo is removed.
  demo.faults.set('comment/img/upload', { kind: 'never' })
  await user.upload(screen.getAllByLabelText('Add Photo')[0]!, photo())
  expect((await button('Uploading…')).matches(':disabled')).toBe(true)
  await press('Remove photo 1')
  // The failed photo belongs to the second restaurant. It blocks sending with a message until the
  // user removes it.
  demo.faults.set('comment/img/upload', { kind: 'drop' })
  await user.upload(screen.getAllByLabelText('Add Photo')[1]!, photo())
  await press('Done')
  await screen.findByText(/^Photo 1 couldn't be uploaded/)
  await press('Remove photo 1')
  await press('Done')
  await screen.findByText('Submitted')
})

it('a rated order shows thanks instead of the form', async () => {
  const { open, record, screen } = await openRating()
  // The status changes after the first form was opened, so the page is opened again to read it.
  record.orderStatus = 11
  const { rateOrderPage } = await import('../routes')
  void open(rateOrderPage, { orderTransactionId: '7' })
  await screen.findByText('You have rated this order. Thank you!')
})
