// @vitest-environment node
import { expect, test } from 'vitest'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { people, restaurants } from '../../world/catalogue/known.ts'
import { pastMeal } from '../made/orderMeal.ts'

const path = 'qoraftersale/api/aftersale'

/** Lin Mei had two portions of duck rice and a tea an hour ago. */
function served() {
  // Each test gets a world of its own, so clock, wallet and requests start afresh.
  const demo = createDemo()
  const { clock, uploads } = demo.world
  const { record } = pastMeal(
    demo.world,
    people.linMei,
    [
      [restaurants.oldOven, 'Duck rice', 2],
      [restaurants.oldOven, 'Iced lemon tea'],
    ],
    clock.now() - 3_600_000,
  )
  // Puts the photo straight into the world's uploads, under the name that the URL in the request
  // has after /images/.
  uploads.set('uploads/1', { bytes: new Uint8Array(), type: 'image/png' })
  const {
    orderDishLists: [rice],
    orderTransactionId: orderId,
  } = record
  const item = { orderId, orderItemId: String(rice!.orderDishId), quantity: 1 }
  // This request is valid as it stands. Tests replace single fields through submit, so a refusal
  // can be traced to the field they changed.
  const request = {
    orderId,
    problemId: 12,
    appealId: '2',
    email: 'mei@example.com',
    additionalDescription: 'Cold',
    items: [item],
    photoUrlList: ['http://localhost/images/uploads/1'],
  }
  const owner = phoneOn(demo, { mobile: '91234567' })
  const wallet = demo.world.wallets.of(people.linMei)
  return {
    demo,
    item,
    orderId,
    owner,
    request,
    rice: rice!,
    wallet,
    stranger: phoneOn(demo, { mobile: '82345678' }),
    submit: (more: object = {}) => owner.post(`${path}/customerSubmitAftersale`, { ...request, ...more }),
    // The submit service answers without an id, so the id of the newest request is read from the
    // deadline service.
    last: async () => (await owner.get(`${path}/getAftersaleDeadline`, { orderId })).data.aftersaleId as number,
  }
}

test('An impossible request is refused with the reason', async () => {
  const { demo, item, submit } = served()
  const whyNot = async (more: object) => (await submit(more)).message
  expect(await whyNot({ items: [{ ...item, quantity: 3 }] })).toMatch(/as many/)
  // Each line would pass alone, but together they ask for 3 of 2 portions.
  expect(await whyNot({ items: [{ ...item, quantity: 2 }, item] })).toMatch(/as many/)
  expect(await whyNot({ items: [{ ...item, quantity: 0.5 }] })).toMatch(/as many/)
  expect(await whyNot({ items: [] })).toMatch(/choose at least one/)
  expect(await whyNot({ photoUrlList: [] })).toMatch(/photo/)
  // Only uploads/1 was stored, so this photo isn't found.
  expect(await whyNot({ photoUrlList: ['https://example.com/images/uploads/2'] })).toMatch(/photo/)
  expect(await whyNot({ email: 'mei' })).toMatch(/e-mail/)
  // Solution 1 exists, but isn't offered for problem 12.
  expect(await whyNot({ appealId: '1' })).toMatch(/what you wish for/)
  // moveOn counts minutes, so this is a full day. The meal was an hour old already, which puts it
  // past its deadline.
  demo.world.clock.moveOn(24 * 60)
  expect(await whyNot({})).toMatch(/now/)
  // None of the refused requests may have been stored.
  expect(demo.world.afterSale.all).toEqual([])
})

test('An order has one open request, which only its user sees, and staff refunds it once', async () => {
  const { demo, item, last, orderId, owner, rice, stranger, submit, wallet } = served()
  expect(await submit()).toMatchObject({ success: true })
  // The first request is still under way, which blocks a second one for the same order.
  expect(await submit()).toMatchObject({ success: false, message: expect.stringMatching(/already/) })
  const first = await last()
  // Both services look requests up by id, so a stranger who knows the id must be refused by the
  // check of the owner.
  for (const service of ['customerGetAftersaleOrderDetail', 'customerCancelAftersaleOrder']) {
    expect(await stranger.get(`${path}/${service}`, { aftersaleOrderId: first })).toMatchObject({ success: false })
  }
  expect(await stranger.get(`${path}/getAftersaleDeadline`, { orderId })).toMatchObject({ success: false })
  const withdraw = () => owner.get(`${path}/customerCancelAftersaleOrder`, { aftersaleOrderId: first })
  expect(await withdraw()).toMatchObject({ success: true })
  // The second try finds status 5, which is no longer under way.
  expect(await withdraw()).toMatchObject({ success: false })

  // Taken after the withdrawal and before the new request, so that the comparison below shows just
  // one refund.
  const { balance } = wallet
  await submit()
  // Five minutes exceed the three that staff takes, so the timers of both requests run out. The
  // withdrawn one is skipped, and the price of one portion arrives once.
  demo.world.clock.moveOn(5)
  expect(wallet.balance).toBeCloseTo(balance + rice.dishPrice)
  expect(await owner.get(`${path}/customerGetAftersaleOrderDetail`, { aftersaleOrderId: await last() })).toMatchObject({
    data: { aftersaleStatus: 3, refundAmount: rice.dishPrice, refundMethod: 1, additionalDescription: 'Cold' },
  })
  // The last request is settled, so a new one is allowed in principle, but only 1 of the 2
  // portions is left to claim.
  expect(await submit({ items: [{ ...item, quantity: 2 }] })).toMatchObject({
    message: expect.stringMatching(/as many/),
  })
})

test('A request for anything but money is answered with a red packet', async () => {
  const { demo, submit, wallet } = served()
  const { length } = wallet.redPackets
  // Without dishes there is no need for photos, and only money back demands a dish.
  await submit({ appealId: '3', items: [], photoUrlList: [] })
  demo.world.clock.moveOn(5)
  expect(wallet.redPackets).toHaveLength(length + 1)
  // The newest e-mail stands first in the outbox.
  expect(demo.world.outbox[0]).toMatchObject({ to: 'mei@example.com' })
})
