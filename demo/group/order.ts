import type { OrderSubmitPayload } from '@/checkout/order/services'
import type { User } from '../account/users.ts'
import type { SentLine } from '../checkout/lines.ts'
import { placeOrder } from '../checkout/order/placeOrder.ts'
import { insistOnLines } from '../checkout/order/terms.ts'
import type { Wish } from '../orders/made/lineOf.ts'
import { orderMeal } from '../orders/made/orderMeal.ts'
import { shareOut } from '../orders/made/shareOut.ts'
import { isMeal, type Meal } from '../orders/orders.ts'
import { Refusal } from '../server/refusal.ts'
import type { World } from '../world/world.ts'
import { finishedOf, type Group } from './groups.ts'
import { insistOnGroupTerms } from './terms.ts'

/** What each member gets. */
type Shares = { userId: number; orderDishList: SentLine[] }[]

/** The order of a group, as its leader sends it. */
export interface GroupOrder extends Omit<OrderSubmitPayload, 'orderDishLists'> {
  orderTransactionId: number | string
  orderUserList: Shares
}

const changed = { en: 'Somebody has changed their mind. Please look again', zh: '成员的点餐已更新，请确认后重新提交' }

/** Who gets which dishes, as a text to compare. The order in which they come makes no difference. */
const contentOf = (shares: Shares) =>
  shares
    .flatMap(({ orderDishList, userId }) =>
      orderDishList.map(({ dishCount, dishId, dishItems = [], restaurantId, specId }) => {
        const options = dishItems.map(({ itemCount, itemId }) => `${itemId} × ${itemCount}`).sort()
        return [userId, restaurantId, dishId, specId, dishCount, ...options].join()
      }),
    )
    .sort()
    .join('\n')

/** Refuses an order that isn't exactly what the members have submitted. They all see then who has to choose again. */
function insistOnChoices(world: World, group: Group, sent: Shares) {
  const finished = finishedOf(world, group)
  const chosen = finished.map(({ choice, userId }) => ({ userId, orderDishList: choice.lines }))
  if (contentOf(chosen) !== contentOf(sent)) {
    world.groups.notify(group)
    // If a dish is gone, the leader reads which one.
    for (const { choice, isChoosing, userId } of group.members)
      if (choice && !isChoosing) insistOnLines(world, world.users.byId(userId)!, choice.lines)
    throw new Refusal(changed)
  }
  insistOnGroupTerms(
    world,
    group,
    finished.flatMap(({ lines }) => lines),
  )
}

/** Places the order that the leader sends for all members who have finished, and closes the group. */
export function placeGroupOrder(
  world: World,
  leader: User,
  { orderTransactionId, orderUserList, ...body }: GroupOrder,
) {
  const { groups, orders, quotes } = world
  const { userId } = leader.info
  const groupId = Number(orderTransactionId)
  const orderDishLists = orderUserList.flatMap(({ orderDishList }) => orderDishList)
  const place = () => placeOrder(world, leader, { ...body, orderDishLists }, groupId)
  // The same order sent again gets the same answer.
  if (quotes.get(body.transactionId ?? '')?.order) return place()

  const group = groups.findLed(userId, orderTransactionId)
  insistOnChoices(world, group, orderUserList)
  const reply = place()
  closeWith(world, group, orders.insistOwn(userId, reply.orderTransactionId, isMeal), orderUserList)
  return reply
}

/** Gives each member their part of the order, and closes the group. Whoever hadn't finished gets nothing. */
function closeWith(world: World, group: Group, order: Meal, shares: Shares) {
  const owners = shares.flatMap(({ orderDishList, userId }) => orderDishList.map(() => userId))
  const { record } = shareOut(world, order, owners)
  for (const member of group.members) {
    const guest = record.orderUserList.find(({ userId }) => userId === member.userId)
    if (guest) guest.orderRemark = member.choice?.orderRemark
    else member.choice = undefined
  }
  world.groups.close(group, 'S')
}

/** Orders for a leader who has no phone in hand. The food goes to where it is cooked. */
export function orderAsLeader(world: World, group: Group) {
  const finished = finishedOf(world, group)
  const lines = finished.flatMap((member) => member.lines)
  insistOnGroupTerms(world, group, lines)
  const { latitude: userLat, longitude: userLng, record } = world.catalogue.byId(lines[0]!.dish.restaurantId)!
  const order = orderMeal(
    world,
    group.leader,
    lines.map(({ sent }): Wish => [sent.restaurantId, sent.dishId, sent.dishCount, sent]),
    { groupId: group.orderTransactionId, userLat, userLng, deliveryAddress: record.address },
  )
  closeWith(
    world,
    group,
    order,
    finished.map(({ choice, userId }) => ({ userId, orderDishList: choice.lines })),
  )
}
