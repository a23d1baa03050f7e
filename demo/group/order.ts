import type { OrderSubmitPayload } from '@/checkout/order/services'
import type { User } from '../account/users.ts'
import type { SentLine } from '../checkout/lines.ts'
import { placeOrder } from '../checkout/order/placeOrder.ts'
import { insistOnLines } from '../checkout/order/terms.ts'
import { shareOut } from '../orders/made/shareOut.ts'
import { isMeal } from '../orders/orders.ts'
import { Refusal } from '../server/refusal.ts'
import type { World } from '../world/world.ts'
import { finishedOf, type Group, memberOf } from './groups.ts'
import { insistOnGroupTerms } from './terms.ts'

/** What each member gets. */
type Shares = { userId: number; orderDishList: SentLine[] }[]

/** The order of a group, as its leader sends it. */
export interface GroupOrder extends Omit<OrderSubmitPayload, 'orderDishLists'> {
  orderTransactionId: number | string
  orderUserList: Shares
}

const changed = { en: 'Somebody has changed their mind. Please look again', zh: '成员的点餐已更新，请确认后重新提交' }

/** Everything that makes a difference, in any order. */
const essenceOf = (shares: Shares) =>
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
  if (essenceOf(chosen) !== essenceOf(sent)) {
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
  if (quotes.get(body.transactionId)?.order) return place()

  const group = groups.findLed(userId, orderTransactionId)
  insistOnChoices(world, group, orderUserList)
  const reply = place()
  const owners = orderUserList.flatMap(({ orderDishList, userId }) => orderDishList.map(() => userId))
  const { record } = shareOut(world, orders.insistOwn(userId, reply.orderTransactionId, isMeal), owners)
  for (const guest of record.orderUserList) guest.orderRemark = memberOf(group, guest.userId)?.choice?.orderRemark
  groups.close(group, 'S')
  return reply
}
