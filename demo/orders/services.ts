import { type Context, Hono } from 'hono'
import type { getCurrentOrders, getPastOrders } from '@/app/orders'
import type { getRegulars } from '@/home/ranking/services'
import type { forgetOrder, sendInvoice } from '@/orders/services'
import { answer, answerInLanguage, forUsersOf } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import { markersOf, queryOf } from '../server/request.ts'
import { type NearbyRestaurant, restaurantsAround } from '../world/catalogue/around.ts'
import { rankedOf } from '../world/catalogue/listing.ts'
import type { World } from '../world/world.ts'
import { afterSaleServices } from './afterSale/services.ts'
import { mealServices } from './mealServices.ts'
import { purchaseServices } from './purchaseServices.ts'
import { ratingServices } from './rating/services.ts'
import { ordersFor } from './shown.ts'

const noEmail = { en: 'This isn\'t an e-mail address', zh: '邮箱地址不正确' }

/** What holds for orders of all kinds. */
export function services(world: World) {
  const forUsers = forUsersOf(world)

  /** The restaurants around here where a user ordered before, the one where he did so most often first. */
  function regularsOf(c: Context, userId: number) {
    const visits = world.orders.of(userId)
      .flatMap(({ record }) => record.orderRestaurantList.map(({ restaurantId }) => Number(restaurantId)))
    const visitsTo = ({ record }: NearbyRestaurant) => visits.filter((id) => id === record.restaurantId).length
    return restaurantsAround(world.catalogue.all, markersOf(c), world.clock.now())
      .filter(visitsTo)
      .sort((one, other) => visitsTo(other) - visitsTo(one))
  }

  return new Hono()
    .get('/divudodu/wxapi/order/incomplete', forUsers((c, { info }) => answer<typeof getCurrentOrders>(
      c, world.orders.current(info.userId).map(ordersFor(c, world).entry),
    )))
    .get('/divudodu/wxapi/order/last3month', forUsers((c, { info }) => {
      const page = world.orders.past(info.userId, Number(queryOf<typeof getPastOrders>(c).pageNum ?? 0))
      return answer<typeof getPastOrders>(c, page.map(ordersFor(c, world).past))
    }))
    .get('/divudodu/wxapi/order/user/unfollow', forUsers((c, { info }) => {
      const { orderTransactionId } = queryOf<typeof forgetOrder>(c)
      world.orders.insistOwn(info.userId, orderTransactionId).isForgotten = true
      return answer<typeof forgetOrder>(c, null)
    }))
    .get('/divudodu/wxapi/order/sendMail', forUsers((c, { info }) => {
      const { billTo, emailAdd = '', orderTransactionId } = queryOf<typeof sendInvoice>(c)
      const { record } = world.orders.insistOwn(info.userId, orderTransactionId)
      insist(/^[^\s@]+@[^\s@]+\.[^\s@.]{2,}$/.test(emailAdd), noEmail)
      info.email = emailAdd
      const orderSn = 'orderSn' in record ? record.orderSn : ''
      const subject = `Invoice of order ${orderSn} for ${billTo}`
      world.outbox.unshift({ to: emailAdd, subject, at: world.clock.now() })
      return answer<typeof sendInvoice>(c, null)
    }))
    .get('/vavavuredirer/wxapi/restaurant/common/category', forUsers((c, { info }) =>
      answerInLanguage<typeof getRegulars>(c, {
        categoryId: 1, type: 'regulars', restaurantList: regularsOf(c, info.userId).map(rankedOf),
      })))
    .route('/', mealServices(world))
    .route('/', purchaseServices(world))
    .route('/', afterSaleServices(world))
    .route('/', ratingServices(world))
}
