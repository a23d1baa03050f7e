import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { closeRequest } from '#demo/orders/afterSale/outcomes'
import { isMeal } from '#demo/orders/orders'
import { HOUR } from '#demo/world/clock'
import type { OrderRecord } from '@/app/orders'
import { changeAnswer } from '../../../tests/changeAnswer'
import { photo } from '../../../tests/photo'
import { startApp } from '../../../tests/startApp'
import type { Problem } from './services'

const linMei = 10_001

const dish = { dishPrice: 5, dishSpecs: [], dishItems: [], dishExtra: '' }
const order = {
  orderTransactionId: '7',
  orderSn: '2503057',
  orderType: 'takeout_food',
  userId: linMei,
  orderStatus: 9,
  orderStatusDesc: 'Delivered',
  payStatus: 1,
  orderRestaurantList: [],
  orderPromotionList: [],
  mobile: '+6591234567',
  orderDishLists: [
    { ...dish, orderDishId: 1, dishName: 'Soup', dishCount: 2 },
    { ...dish, orderDishId: 2, dishName: 'Noodles', dishCount: 3 },
  ],
  deliveryType: 'DELIVERY_TO_HOME',
  currencySign: 'S$',
  totalAmount: 25,
} as unknown as OrderRecord

const time = { year: 2021, monthValue: 3, dayOfMonth: 5, hour: 9, minute: 7, second: 5 }

/** Opens the request form for an order that has just arrived. */
async function startRequest() {
  const demo = createDemo()
  // The services may write the ids of appeals as numbers.
  changeAnswer<Problem[]>(demo, 'listAftersaleProblem', (problems) =>
    problems.map((problem) => ({
      ...problem,
      appealVOS: problem.appealVOS.map((appeal) => ({ ...appeal, id: Number(appeal.id) })),
    })),
  )
  demo.world.orders.place({ userId: linMei, record: structuredClone(order), endedAt: demo.world.clock.now() })
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { requestAfterSalePage } = await import('../routes')
  const openForm = async () => {
    void app.open(requestAfterSalePage, { orderId: '7' })
    await app.button('Submit request')
  }
  await openForm()
  const chooseAppeal = async (appeal: string) => {
    await app.press(/^Your choice(?!.*balance)/)
    await app.press(appeal)
  }
  const describeProblem = async () => {
    await app.type(/Your email address/, 'mei@example.com')
    await app.user.type(app.screen.getByLabelText(/What happened/), 'It was cold')
  }
  return { ...app, openForm, requests: demo.world.afterSale.all, chooseAppeal, describeProblem }
}

it('a claim is sent once, and its draft survives leaving the page', async () => {
  const { back, button, demo, openForm, press, requests, screen, topPage, type, user, chooseAppeal, describeProblem } =
    await startRequest()
  await chooseAppeal('Money back for the dishes')
  await user.click(screen.getByLabelText('Noodles'))
  await press('One less: Noodles')
  await user.click(screen.getByLabelText('Soup'))
  await describeProblem()
  await press('Submit request')
  await screen.findByText(/upload food image/)
  demo.faults.set('file/img/upload', { kind: 'drop', times: 1 })
  await user.upload(screen.getByLabelText('Add Photo'), photo())
  await button('Try again')
  await press('Submit request')
  await screen.findByText(/^Photo 1 couldn't be uploaded/)
  await press('Try again')
  await type(/^Contact number/, '91112222')
  await user.upload(screen.getByLabelText('Add Photo'), photo('noodles.png'))
  await back()
  await openForm()
  await vi.waitFor(() => expect(screen.queryByLabelText('Uploading')).toBeNull())
  await user.dblClick(await button('Submit request'))
  await vi.waitFor(() => expect(topPage.value?.path).toBe('child/pages/afterSale/detail'))
  const [sent] = demo.calls.filter(({ path }) => path.endsWith('customerSubmitAftersale'))
  const stored = [...demo.world.uploads.keys()].map((path) => expect.stringContaining(path))
  expect(stored).toHaveLength(2)
  expect(sent!.body).toMatchObject({ phone: '91112222', photoUrlList: expect.arrayContaining(stored) })
  expect(requests).toMatchObject([
    {
      email: 'mei@example.com',
      items: [
        { orderItemId: '1', quantity: 2 },
        { orderItemId: '2', quantity: 2 },
      ],
      record: { additionalDescription: 'It was cold' },
    },
  ])
})

it('fields of another appeal are neither sent nor required', async () => {
  const { demo, press, requests, screen, user, chooseAppeal, describeProblem } = await startRequest()
  await chooseAppeal('Money back for the dishes')
  await user.click(screen.getByLabelText('Soup'))
  await describeProblem()
  await user.upload(screen.getByLabelText('Add Photo'), photo())
  await vi.waitFor(() => expect(screen.queryByLabelText('Uploading')).toBeNull())
  await user.click(screen.getByLabelText('It went to the wrong address'))
  await chooseAppeal('Correct the address')
  await press('Submit request')
  await screen.findByText("This can't be empty")
  await press('Please select the correct address')
  await press(/Granite Tower/)
  await screen.findByText(/Correct address: .*Granite Tower/)
  await press('Submit request')
  await vi.waitFor(() =>
    expect(requests).toMatchObject([
      {
        items: [],
        record: { additionalDescription: expect.stringMatching(/^Correct address: .*Granite Tower/) },
      },
    ]),
  )
  expect(demo.calls.find(({ path }) => path.endsWith('customerSubmitAftersale'))?.body).toMatchObject({
    photoUrlList: [],
  })
})

it('dishes that were refunded meanwhile leave the form, and so does an order whose deadline has passed', async () => {
  const { demo, press, screen, user, chooseAppeal, describeProblem } = await startRequest()
  await chooseAppeal('Money back for the dishes')
  await user.click(screen.getByLabelText('All items'))
  await describeProblem()
  await user.upload(screen.getByLabelText('Add Photo'), photo())
  await vi.waitFor(() => expect(screen.queryByLabelText('Uploading')).toBeNull())
  const [soup] = demo.world.orders.insistOwn(linMei, '7', isMeal).record.orderDishLists
  soup!.orderDishRefundInfo = { dishRefundAmount: 5, dishRefundCount: 1, dishRefundMethod: 1 }
  await press('Submit request')
  await screen.findByText("There weren't as many of these dishes")
  expect(screen.getByRole('group', { name: 'Choose the items' }).textContent).toMatch(/Soup1Noodles3/)

  vi.setSystemTime(Date.now() + 25 * HOUR)
  await press('Submit request')
  await screen.findByText(/Please contact customer service/)
  expect(demo.world.afterSale.all).toEqual([])
})

it('an order without a deadline leads to customer service', async () => {
  const { back, demo, open, press, screen } = await startRequest()
  await back()
  changeAnswer(demo, 'getAftersaleDeadline', () => null)
  const { requestAfterSalePage } = await import('../routes')
  void open(requestAfterSalePage, { orderId: '7' })
  await screen.findByText(/Please contact customer service/)
  await press('Contact Us')
})

it('an order whose deadline nobody can tell has the form all the same', async () => {
  const { back, button, demo, open } = await startRequest()
  await back()
  demo.faults.set('getAftersaleDeadline', { kind: 'refuse' })
  const { requestAfterSalePage } = await import('../routes')
  void open(requestAfterSalePage, { orderId: '7' })
  await button('Submit request')
})

it("a request whose answer got lost isn't sent again, but shown with its progress", async () => {
  const { demo, press, requests, screen, topPage, chooseAppeal, describeProblem } = await startRequest()
  await chooseAppeal('A coupon as compensation')
  await describeProblem()
  demo.faults.set('customerSubmitAftersale', { kind: 'lose' })
  await press('Submit request')
  await screen.findByRole('heading', { name: 'Processing' })
  expect(topPage.value?.query).toEqual({ orderId: '7', aftersaleOrderId: '30001' })
  expect(requests).toHaveLength(1)

  demo.faults.set('customerCancelAftersaleOrder', { kind: 'drop', times: 1 })
  await press('Cancel request')
  await press('Withdraw request')
  await screen.findByText("Your request couldn't be withdrawn")
  closeRequest(demo.world, requests[0]!, 'refund')
  await press('Cancel request')
  await press('Withdraw request')
  await screen.findByText('This request is settled already')
  await screen.findByText('S$25 - Refund to balance')
  await press('Re-submit')
  await screen.findByRole('heading', { name: 'How may we assist you?' })
})

it.each<[shown: RegExp, notShown: RegExp, record: object]>([
  [/Refund DetailsNo refund.*Refund methodsNo refund/, /Refund Completed/, { refundMethod: 0, refundStatus: 0 }],
  [
    /Refund Completed.*S\$5 - Refund to balance/,
    /Refund methods/,
    { refundMethod: '1', refundStatus: 2, refundAmount: 5 },
  ],
  [
    /S\$3 Sorry \* 2 Revoked/,
    /Refund Details/,
    {
      couponVOList: [{ couponName: 'Sorry', nominalValue: 3, quantity: 2, issueStatus: 2 }],
    },
  ],
  [
    /Cancelled.*Submission time5 Mar 2021 09:07Cancellation time5 Mar 2021 09:07/,
    /Processing/,
    {
      aftersaleStatus: 5,
      submitTime: time,
      lastUpdateTime: time,
    },
  ],
  [/Completed.*Cold soup/, /Submission time/, { submitTime: time }],
])('a request shows %s and not %s', async (shown, notShown, record) => {
  const { demo, open, requests, screen } = await startRequest()
  requests.push({
    id: 1,
    order: demo.world.orders.insistOwn(linMei, '7', isMeal),
    appealId: '2',
    email: '',
    items: [],
    record: {
      aftersaleStatus: 3,
      problem: 'Cold soup',
      appeal: '',
      additionalDescription: '',
      refundMethod: 1,
      refundAmount: 0,
      refundStatus: 1,
      auditorResponse: '',
      ...record,
    },
  })
  const { afterSaleDetailPage } = await import('../routes')
  void open(afterSaleDetailPage, { orderId: '7', aftersaleOrderId: 1 })
  const text = (await screen.findByText('Cold soup')).closest('main')!.textContent
  expect(text).toMatch(shown)
  expect(text).not.toMatch(notShown)
})

it('signing out deletes the drafts', async () => {
  const { back, openForm, screen, signIn, describeProblem } = await startRequest()
  await describeProblem()
  await back()
  const { signOut } = await import('@/app/session')
  await signOut()
  await signIn('91234567')
  await openForm()
  expect(screen.getByLabelText<HTMLInputElement>(/Your email address/).value).toBe('')
})
