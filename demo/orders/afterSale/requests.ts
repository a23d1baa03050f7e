/*
 * Keeps the after-sales requests of all users and guards what may happen to them. submit checks a
 * request against the order, the list of problems and the uploaded photos, and only then stores
 * it. Later steps find it with lastOf or insistOwn, and go through change, which stamps the time
 * and notifies the user. An order can have several requests one after another, but just one under
 * way.
 */
import type { AfterSale, AfterSaleRequest } from '@/orders/afterSale/services'
import { CANCELLED } from '../../../src/app/orders/records.ts'
import type { Text, WithTexts } from '../../server/language.ts'
import { insist } from '../../server/refusal.ts'
import { timeIn } from '../../world/calendar.ts'
import { DAY } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'
import { insistEmail } from '../emails.ts'
import type { Meal } from '../orders.ts'
import { MONEY_BACK, problems } from './problems.ts'

const texts = {
  unclear: { en: 'Please say what is wrong and what you wish for', zh: '请选择问题及希望的处理结果' },
  dishes: { en: "There weren't as many of these dishes", zh: '售后数量超过可申请数量' },
  noDish: { en: 'Please choose at least one dish', zh: '请至少选择一件商品' },
  photo: { en: 'Please add a photo of the food', zh: '请上传菜品图片用以审核' },
  open: { en: 'There is a request for this order already', zh: '该订单已有售后申请' },
  tooLate: { en: "There can't be a request for this order now", zh: '该订单目前无法申请售后' },
  unknown: { en: 'There is no such request', zh: '售后申请不存在' },
  closed: { en: 'This request is settled already', zh: '该申请已处理完成' },
}

/** What staff says is in both languages. */
export type AfterSaleRecord = WithTexts<
  AfterSale,
  'appeal' | 'auditorResponse' | 'couponName' | 'problem',
  string | Text
>

/** A user's after-sales request. */
export interface Request extends Pick<AfterSaleRequest, 'appealId' | 'email' | 'items'> {
  id: number
  order: Meal
  record: AfterSaleRecord
}

/**
 * A new request has 1. Settled (3), refused (4) and withdrawn (5) ones are over, so they can't be
 * changed again and a new request may follow.
 */
export const isUnderWay = ({ record }: Request) => record.aftersaleStatus < 3

/** Until when a request about an order can be sent. */
export const deadlineOf = ({ endedAt, record }: Meal) =>
  record.orderStatus !== CANCELLED && endedAt ? endedAt + DAY : undefined

/** Refuses dishes that weren't ordered or were refunded before. */
function insistOnDishes({ record }: Meal, items: AfterSaleRequest['items']) {
  const left = new Map(
    record.orderDishLists.map(({ dishCount, orderDishId, orderDishRefundInfo }) => [
      String(orderDishId),
      dishCount - (orderDishRefundInfo?.dishRefundCount ?? 0),
    ]),
  )
  for (const { orderId, orderItemId, quantity } of items) {
    // An id that isn't in the order counts as 0 left, so it fails for every quantity above 0.
    const rest = (left.get(orderItemId) ?? 0) - quantity
    const isThere = Number.isInteger(quantity) && quantity > 0 && rest >= 0
    insist(orderId === record.orderTransactionId && isThere, texts.dishes)
    // Counting down makes lines for the same dish add up: of 2 portions, a line of 2 leaves 0, and
    // a further line of 1 comes to -1 and is refused.
    left.set(orderItemId, rest)
  }
}

/** The requests of all users. */
export function createRequests({ clock, sockets, uploads }: World) {
  /** The newest first. */
  const all: Request[] = []
  // This is the newest one, as submit puts requests at the front.
  const lastOf = (order: Meal) => all.find((request) => request.order === order)

  function change({ order, record }: Request, now: Partial<AfterSaleRecord>) {
    const time = timeIn(order.countryCode, clock.now())
    const lastUpdateTime = {
      year: time.getUTCFullYear(),
      monthValue: time.getUTCMonth() + 1,
      dayOfMonth: time.getUTCDate(),
      hour: time.getUTCHours(),
      minute: time.getUTCMinutes(),
      second: time.getUTCSeconds(),
    }
    // The order of the spreads matters. The first change sets submitTime, and later ones keep it
    // because the record's own value overrides the new one, while lastUpdateTime comes last and is
    // renewed each time. The record is changed in place, so whoever holds it sees the new state.
    Object.assign(record, { submitTime: lastUpdateTime, ...record, ...now, lastUpdateTime })
    sockets.push(order.userId)
  }

  return {
    all,
    lastOf,
    change,
    // The first check that fails decides the message. Nothing is stored before all of them pass,
    // so a refused request leaves no trace.
    submit(order: Meal, sent: AfterSaleRequest): Request {
      const { additionalDescription, appealId, email, items, photoUrlList, problemId } = sent
      const last = lastOf(order)
      insist(!last || !isUnderWay(last), texts.open)
      // An order without a deadline, cancelled or not ended yet, counts as 0 here and is too late
      // as well.
      insist(clock.now() <= (deadlineOf(order) ?? 0), texts.tooLate)
      insistEmail(email)
      const problem = problems.find(({ id }) => id === problemId)
      // Searches only the solutions of the chosen problem: 1 exists for problem 14, but is refused
      // with problem 12.
      const appeal = problem?.appealVOS.find(({ id }) => id === appealId)
      insist(problem && appeal && additionalDescription.trim(), texts.unclear)
      insist(appealId !== MONEY_BACK || items.length, texts.noDish)
      insistOnDishes(order, items)
      // Looks up the part after /images/, so a URL that ends in /images/uploads/1 needs an upload
      // named uploads/1.
      const isStored = (url: string) => uploads.has(url.split('/images/')[1] ?? '')
      // Photos are required only where dishes are named. Those that are sent must be stored in
      // either case.
      insist(photoUrlList.every(isStored) && (!items.length || photoUrlList.length), texts.photo)

      // The id is taken before the request joins the list: the first gets 30001, the next 30002.
      const request: Request = {
        id: 30_001 + all.length,
        order,
        appealId,
        email,
        items,
        record: {
          aftersaleStatus: 1,
          problem: problem.problem,
          appeal: appeal.appeal,
          additionalDescription,
          refundMethod: 1,
          refundAmount: 0,
          refundStatus: 1,
          auditorResponse: '',
        },
      }
      all.unshift(request)
      // An empty change still sets both times and notifies the user.
      change(request, {})
      return request
    },
    /** A request of this user. Others are refused. */
    insistOwn(userId: number, id?: string) {
      // A missing id, an unknown one and one of another user all end in the same refusal, so the
      // answer doesn't tell whether the request exists.
      const request = all.find((one) => String(one.id) === id)
      insist(request?.order.userId === userId, texts.unknown)
      return request
    },
    insistUnderWay: (request: Request) => insist(isUnderWay(request), texts.closed),
  }
}
