import type { OrderGuest } from '@/app/orders'
import type { OrderSubmitPayload } from '@/checkout/order/services'
import type { User } from '../account/users.ts'
import type { SentLine } from '../checkout/lines.ts'
import { placeOrder } from '../checkout/order/placeOrder.ts'
import { shareOut } from '../orders/made/shareOut.ts'
import { isMeal } from '../orders/orders.ts'
import { insist } from '../server/refusal.ts'
import type { World } from '../world/world.ts'

/** A group's order. Each member has their own dishes. */
export interface GroupOrder extends Omit<OrderSubmitPayload, 'orderDishLists'> {
  orderUserList: (Pick<OrderGuest, 'userId'> & { orderDishList: SentLine[] })[]
}

const noSuchUser = { en: 'Somebody in this group has no account', zh: '组内有未注册的用户' }

/** Places the order that the leader sends for all members who have chosen. */
export function placeGroupOrder(world: World, leader: User, { orderUserList, ...body }: GroupOrder) {
  insist(
    orderUserList.every(({ userId }) => world.users.byId(userId)),
    noSuchUser,
  )
  const orderDishLists = orderUserList.flatMap(({ orderDishList }) => orderDishList)
  const owners = orderUserList.flatMap(({ orderDishList, userId }) => orderDishList.map(() => userId))
  const reply = placeOrder(world, leader, { ...body, orderDishLists }, { isGroup: true })
  shareOut(world, world.orders.insistOwn(leader.info.userId, reply.orderTransactionId, isMeal), owners)
  return reply
}
