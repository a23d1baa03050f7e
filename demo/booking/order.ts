/*
 * Turns a submitted set menu into an order. placeBuffet checks the set, time, guests and dishes
 * against the world's own sets, then bills the whole set as one line through the shared checkout.
 * Once the order is accepted, markBuffet writes the chosen dishes into its record. The reply is
 * remembered last, so an order that was refused on the way leaves none behind.
 */
import type { BuffetOrder, ChosenDish } from '@/booking/buffet/services'
import type { OrderSubmitReply } from '@/checkout/order/services'
import type { User } from '../account/users.ts'
import { journeyOf } from '../checkout/journey.ts'
import { isNamed, type Line, type SentLine } from '../checkout/lines.ts'
import { insistOnAmounts, withPayment } from '../checkout/order/checkOrder.ts'
import { acceptOrder } from '../checkout/order/placeOrder.ts'
import { isMeal, type OrderedDish } from '../orders/orders.ts'
import type { Text } from '../server/language.ts'
import { insist } from '../server/refusal.ts'
import { rounded } from '../world/money.ts'
import type { World } from '../world/world.ts'
import { areServedAt, type SetMenu } from './buffets.ts'
import { markBuffet } from './record.ts'

const texts = {
  time: { en: "This can't be delivered at that time", zh: '该时段无法配送' },
  gone: { en: 'This set is no longer offered', zh: '该套餐已下架' },
  diners: { en: "This set isn't made for so many people", zh: '用餐人数不符合套餐要求' },
  dishes: { en: 'Please choose as many dishes as the set has', zh: '请按套餐要求选择菜品' },
}

/** The chosen dishes by category. Each category needs its number of dishes. */
const chosenFrom = (
  { catalogue }: World,
  { categoryList, restaurantId, restaurantName }: SetMenu,
  chosen: ChosenDish[],
) =>
  categoryList.map(({ categoryName, dishList, orderDishCount }): [Text, OrderedDish[]] => {
    // The menu is filtered by the ids that were sent, not the other way round. A dish sent twice
    // therefore counts once: where 2 are needed, the same id twice gives a length of 1 and is
    // refused.
    const dishes = dishList.filter(({ dishId }) => chosen.some((dish) => dish.dishId === dishId))
    insist(dishes.length === orderDishCount, texts.dishes)
    return [
      categoryName,
      dishes.map(({ dishId, dishName, dishThumbs }) => ({
        orderDishId: dishId,
        dishId,
        dishName,
        dishPrice: catalogue.dish(restaurantId, dishId)!.dishPrice,
        dishCount: 1,
        dishThumbs,
        dishSpecs: [],
        dishItems: [],
        dishExtra: chosen.find((dish) => dish.dishId === dishId)!.dishExtra ?? '',
        restaurantId,
        restaurantName,
      })),
    ]
  })

/** The set as one line of the order. Its count is the number of guests. */
function lineOf({ categoryList, imgBrand, name, price, restaurantId }: SetMenu, diners: number): Line {
  // The set is no dish of the menu, so its line has the dishId 0 and borrows the category of its
  // first part.
  const { categoryId } = categoryList[0]!
  const dish = { dishId: 0, dishName: name, dishPrice: price, dishImgs: imgBrand, categoryId, restaurantId }
  const sent = { ...dish, dishCount: diners, dishSpecs: [], dishItems: [], dishExtra: '' } as unknown as SentLine
  return { sent, dish, price, stock: {} }
}

/** Takes the order of a set menu. The same order sent again, after a lost answer, gets the same answer. */
export function placeBuffet(world: World, user: User, body: BuffetOrder): OrderSubmitReply {
  const { buffets, clock, orders } = world
  // The whole body is part of the key, so a change in any field that is sent makes it a different
  // order.
  const key = `${user.info.userId} ${JSON.stringify(body)}`
  const earlier = buffets.replies.get(key)
  // Once the earlier order has ended, the same body places a new one, whose reply then takes over
  // the key.
  if (earlier && !orders.find(earlier.orderTransactionId)!.endedAt) return earlier

  const [first] = body.orderDishLists
  // A restaurant can have several sets, as Cloud Hill does, so the name has to match too. With no
  // dishes sent, first is undefined and Number gives NaN, which equals no id, so the name is never
  // read and the set counts as gone.
  const set = buffets.sets.find(
    ({ name, restaurantId }) => restaurantId === Number(first?.restaurantId) && isNamed(name, first!.setName),
  )
  insist(set, texts.gone)
  // Without a time the date parses to NaN, which is not >= FIRST_DAY, so the order is refused.
  insist(areServedAt(world, set, body.deliveryTime ?? ''), texts.time)
  const diners = Number(body.numberOfDiners)
  insist(Number.isInteger(diners) && diners >= set.minDiners && diners <= set.maxDiners, texts.diners)
  const courses = chosenFrom(world, set, body.orderDishLists)

  const lines = [lineOf(set, diners)]
  const orderFrom = body.orderFrom?.name ?? ''
  // The set's line replaces the chosen dishes, so that checkout bills price times guests, such as
  // 12.5 × 10 = 125, and not dish by dish.
  const sentOrder = { ...body, orderType: 'buffet', orderFrom, orderDishLists: lines.map(({ sent }) => sent) }
  const journey = journeyOf(world, {
    lines: sentOrder.orderDishLists,
    latitude: body.userLat,
    longitude: body.userLng,
  })
  const [restaurant] = journey.restaurants
  const taxRate = set.haveConsumeTax === 'Y' ? restaurant!.taxRate : 0
  // Delivery isn't taxed: at a rate of 9%, 12 guests at 12.5 give 150 × 0.09 = 13.5.
  const quote = {
    deliveryfee: set.deliveryFee,
    consumeTax: rounded(set.price * diners * taxRate, restaurant!.record.countryCode),
  }
  const order = withPayment(world, user, sentOrder, { kind: 'buffet', journey, lines, quote })
  // This has to come before acceptOrder, or a wrong total would leave an order behind.
  insistOnAmounts(sentOrder, order.amounts)

  const reply = acceptOrder(world, user, order, sentOrder, { moment: clock.now() })
  const { record } = orders.insistOwn(user.info.userId, reply.orderTransactionId, isMeal)
  markBuffet(record, { setName: set.name, numberOfDiners: diners, pricePerDiners: set.price, courses })
  buffets.replies.set(key, reply)
  return reply
}
