/*
 * Offers the after-sales requests over HTTP: listing problems, asking for the deadline, sending,
 * reading and withdrawing. Handlers other than the list of problems run through forUsers, and look
 * up the order or request as one of that user before they do anything with it. The rules
 * themselves sit in world.afterSale, whose refusals reach the client through onError. Sending a
 * request also starts the timer after which staff answers it.
 */
import { type Context, Hono } from 'hono'
import type {
  getAfterSale,
  getAfterSaleDeadline,
  getProblems,
  requestAfterSale,
  withdrawAfterSale,
} from '@/orders/afterSale/services'
import { answer, forUsersOf, refusal, refusing } from '../../server/answer.ts'
import { queryOf, type Sent, textFor } from '../../server/request.ts'
import { writtenTime } from '../../world/calendar.ts'
import type { World } from '../../world/world.ts'
import { isMeal } from '../orders.ts'
import { closeLater } from './outcomes.ts'
import { problems } from './problems.ts'
import { deadlineOf } from './requests.ts'

const submitted = { en: 'We have your request', zh: '提交成功' }
const withdrawn = { en: 'Your request is withdrawn', zh: '撤销成功' }

/** After-sales requests. These services answer `success` in place of a code. */
export function afterSaleServices(world: World) {
  const forUsers = forUsersOf(world)
  const done = (c: Context, text: typeof submitted) => ({ success: true, message: textFor(c, text) })

  return new Hono()
    .basePath('/qoraftersale/api/aftersale')
    .onError(refusing((message) => ({ ...refusal(message, 1), success: false })))
    .get('/listAftersaleProblem', (c) => answer<typeof getProblems>(c, problems, { success: true }))
    .get(
      '/getAftersaleDeadline',
      forUsers((c, { info }) => {
        const order = world.orders.insistOwn(info.userId, queryOf<typeof getAfterSaleDeadline>(c).orderId, isMeal)
        // The deadline is undefined for an order that was cancelled or hasn't ended, and is then
        // left undefined in the answer rather than written as a time.
        const deadline = deadlineOf(order)
        return answer<typeof getAfterSaleDeadline>(
          c,
          {
            aftersaleId: world.afterSale.lastOf(order)?.id,
            deadline: deadline ? writtenTime(order.countryCode, deadline) : undefined,
          },
          { success: true },
        )
      }),
    )
    .post(
      '/customerSubmitAftersale',
      forUsers(async (c, { info }) => {
        const sent = await c.req.json<Sent<typeof requestAfterSale>>()
        // Works from the inside out: the order must be the user's own meal, then submit must
        // accept the request, and only then is the timer set. A refusal at either step leaves no
        // timer behind.
        closeLater(world, world.afterSale.submit(world.orders.insistOwn(info.userId, sent.orderId, isMeal), sent))
        return answer<typeof requestAfterSale>(c, null, done(c, submitted))
      }),
    )
    .get(
      '/customerGetAftersaleOrderDetail',
      forUsers((c, { info }) => {
        const { record } = world.afterSale.insistOwn(info.userId, queryOf<typeof getAfterSale>(c).aftersaleOrderId)
        return answer<typeof getAfterSale>(c, record, { success: true })
      }),
    )
    .get(
      '/customerCancelAftersaleOrder',
      forUsers((c, { info }) => {
        const request = world.afterSale.insistOwn(info.userId, queryOf<typeof withdrawAfterSale>(c).aftersaleOrderId)
        // Without this, a request that was refunded already could be turned into a withdrawn one.
        world.afterSale.insistUnderWay(request)
        // The timer from closeLater keeps running, but finds the 5 and does nothing.
        world.afterSale.change(request, { aftersaleStatus: 5 })
        return answer<typeof withdrawAfterSale>(c, null, done(c, withdrawn))
      }),
    )
}
