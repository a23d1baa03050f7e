import { type Context, Hono } from 'hono'
import type { getCurrentOrders, OrderRecord } from '@/app/orders'
import { answer, forUsersOf } from '../server/answer.ts'
import { inLanguage } from '../server/language.ts'
import { languageOf } from '../server/request.ts'
import type { World } from '../world/world.ts'

/** The user's own words stay as they are. */
function shownOrder(c: Context, record: OrderRecord): OrderRecord {
  const { orderStatusDesc, orderPromotionList, orderRestaurantList } = record
  const language = languageOf(c)
  return {
    ...record,
    ...inLanguage({ orderStatusDesc, orderPromotionList, orderRestaurantList }, language),
    orderDishLists: record.orderDishLists.map((line) => ({ ...line, ...inLanguage({ dishName: line.dishName }, language) })),
  }
}

export const services = (world: World) =>
  new Hono().get('/divudodu/wxapi/order/incomplete', forUsersOf(world)((c, { info }) =>
    answer<typeof getCurrentOrders>(c, world.orders.underWay(info.userId).map(({ record }) => shownOrder(c, record)))))
