import { type Context, Hono } from 'hono'
import type { getCurrentOrders, getOrder, OrderRecord } from '@/app/orders'
import { answer, forUsersOf } from '../server/answer.ts'
import { inLanguage } from '../server/language.ts'
import { insist } from '../server/refusal.ts'
import { languageOf, queryOf } from '../server/request.ts'
import { earnsRedPacket } from '../wallet/claims.ts'
import type { World } from '../world/world.ts'

/** The user's own words stay as they are. */
function shownOrder(c: Context, record: OrderRecord): OrderRecord {
  const { orderStatusDesc, orderPromotionList, orderRestaurantList } = record
  const language = languageOf(c)
  return {
    ...record,
    ...inLanguage({ orderStatusDesc, orderPromotionList, orderRestaurantList }, language),
    orderDishLists: record.orderDishLists.map(({ dishName, ...line }) =>
      ({ ...line, ...inLanguage({ dishName }, language) })),
  }
}

const notYours = { en: 'There is no such order', zh: '订单不存在' }

export function services(world: World) {
  const forUsers = forUsersOf(world)
  return new Hono()
    .get('/divudodu/wxapi/order/incomplete', forUsers((c, { info }) =>
      answer<typeof getCurrentOrders>(
        c, world.orders.underWay(info.userId).map(({ record }) => shownOrder(c, record)),
      )))
    .get('/divudodu/wxapi/order/detail', forUsers((c, { info }) => {
      const { orderTransactionId } = queryOf<typeof getOrder>(c)
      const order = world.orders.of(info.userId).find(({ record }) => record.orderTransactionId === orderTransactionId)
      insist(order, notYours)
      const { record, userId } = order
      const haveRedPackage = earnsRedPacket(record) ? 'Y' : 'N'
      return answer<typeof getOrder>(c, { ...shownOrder(c, record), userId, haveRedPackage })
    }))
}
