import type { OrderSubmitPayload, OrderSubmitReply } from '@/checkout/order/services'
import type { User } from '../../account/users.ts'
import type { Text } from '../../server/language.ts'
import type { World } from '../../world/world.ts'
import { platformFee } from '../price/charges.ts'
import { quoteOf } from '../price/quote.ts'
import { journeyOf } from './journey.ts'
import { type Line, readLine } from './lines.ts'
import { recordOf } from './record.ts'
import { totalOf } from './total.ts'

/** Takes an order, or says why not. */
export function placeOrder(world: World, user: User, body: OrderSubmitPayload): OrderSubmitReply | Text {
  const { userId } = user.info
  const given = world.quotes.get(body.transactionId)
  if (given?.userId !== userId) return { en: 'Please look at the price again', zh: '请重新确认价格' }
  const lines = body.orderDishLists.map((line) => readLine(world, line)).filter((line): line is Line => Boolean(line))
  const journey = journeyOf(world, {
    ...body, latitude: body.userLat, longitude: body.userLng,
    restaurants: [...new Set(lines.map(({ dish }) => dish.restaurantId))],
  })
  if (!journey) return { en: 'Something of it is gone', zh: '部分菜品已下架' }
  const quote = quoteOf(world, { journey, lines, user, time: body.deliveryTime, now: given.at })
  const serviceFee = platformFee(journey.restaurants[0]!.record.countryCode, 0)
  const bill = totalOf({ lines, quote, isNextDay: false, serviceFee, tip: body.tipping ?? 0 })
  const record = recordOf(world, { body, journey, lines, quote, total: bill.total })
  world.orders.place({ userId, record })
  return { orderTransactionId: record.orderTransactionId, orderSn: record.orderSn, payAmountOrig: body.payAmount }
}
