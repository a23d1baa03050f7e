import { Hono } from 'hono'
import type { hasMemberCard } from '@/app/memberCards'
import type { getMembershipOrder, getPurchase } from '@/app/orders'
import type { cancelPurchase, getOrderedMemberships } from '@/orders/services'
import type { getBoughtItem, getBoughtItems, getLatestBoughtItem } from '@/restaurant/flashSale/services'
import { answer, answerInLanguage, forUsersOf } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import { queryOf, userIdOf } from '../server/request.ts'
import { DAY } from '../world/clock.ts'
import type { World } from '../world/world.ts'
import { hasFlashDish, itemOf, itemsOf, statusOf, usableAt } from './flashDishes.ts'
import { cancel, reasons } from './life/cancel.ts'
import { isMembership, isPurchase } from './orders.ts'
import { ordersFor } from './shown.ts'

const unused = { en: 'There is nothing left to use', zh: '没有可使用的商品' }

/** How long a membership lasts. */
const MONTH = 31 * DAY

/** Purchases other than meals. */
export function purchaseServices(world: World) {
  const forUsers = forUsersOf(world)

  /** The kinds of memberships that a user has. */
  const cardsOf = (userId: number) => {
    const cards = world.orders.all
      .filter(isMembership)
      .filter(
        (order) =>
          order.userId === userId && Number(order.record.payStatus) === 1 && order.placedAt > world.clock.now() - MONTH,
      )
    return [...new Set(cards.map(({ record }) => record.memberCardType))]
  }

  const purchases = new Hono()
    .get(
      '/detail',
      forUsers((c, { info }) => {
        const order = world.orders.insistOwn(info.userId, queryOf<typeof getPurchase>(c).orderTransactionId, isPurchase)
        return answer<typeof getPurchase>(c, ordersFor(c, world).purchase(order))
      }),
    )
    .get(
      '/cancel',
      forUsers((c, { info }) => {
        const { orderTransactionId } = queryOf<typeof cancelPurchase>(c)
        const order = world.orders.insistOwn(info.userId, orderTransactionId, isPurchase)
        const canCancel = order.record.payStatus === 0 && order.record.orderStatus === 0
        if (canCancel) cancel(world, order, reasons.user)
        return answer<typeof cancelPurchase>(c, { success: canCancel ? 'Y' : 'N' })
      }),
    )

  return new Hono()
    .route('/divudodu/wxapi/unified/order/', purchases)
    .get(
      '/divudodu/api/memberCard/orderDetail',
      forUsers((c, { info }) => {
        const { record } = world.orders.insistOwn(
          info.userId,
          queryOf<typeof getMembershipOrder>(c).orderTransactionId,
          isMembership,
        )
        return answer<typeof getMembershipOrder>(c, { ...record, payStatus: String(record.payStatus) })
      }),
    )
    .get('/zazoverevezur/member/card/ordering/check', (c) => {
      const kinds = cardsOf(userIdOf(c, world))
      const { memberCardType } = queryOf<typeof hasMemberCard>(c)
      return answer<typeof hasMemberCard>(c, memberCardType ? kinds.includes(memberCardType) : kinds.length > 0)
    })
    .get(
      '/zazoverevezur/member/card/v2/ordering/check',
      forUsers((c, { info }) => {
        const kinds = cardsOf(info.userId)
        return answer<typeof getOrderedMemberships>(
          c,
          { memberCardType: kinds.join(), ordering: kinds.length > 0 },
          { success: true },
        )
      }),
    )
    .get(
      '/zazoverevezur/wxapi/seckill/customer/list/seckill/selectByTransId',
      forUsers((c, { info }) => {
        const order = world.orders.insistOwn(info.userId, queryOf<typeof getBoughtItem>(c).transId, isPurchase)
        insist(hasFlashDish(order) && statusOf(world, order) !== 2, unused)
        return answerInLanguage<typeof getBoughtItem>(c, itemOf(world, order))
      }),
    )
    .get(
      '/zazoverevezur/wxapi/seckill/customer/list/seckill/listUserSeckillProductByCondition',
      forUsers((c, { info }) => answerInLanguage<typeof getBoughtItems>(c, itemsOf(world, info.userId))),
    )
    .get(
      '/zazoverevezur/wxapi/seckill/customer/list/seckill/getLatestSeckillProduct',
      forUsers((c, { info }) => {
        const [latest, ...others] = usableAt(world, info.userId, Number(queryOf<typeof getLatestBoughtItem>(c).shopId))
        return answerInLanguage<typeof getLatestBoughtItem>(
          c,
          latest
            ? {
                data: itemOf(world, latest),
                multipleFlag: others.length ? 'Y' : 'N',
              }
            : {},
        )
      }),
    )
}
