import type { GroupOrderRecord, OrderDish, OrderGuest } from '@/app/orders'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import type { Meal, Placed } from '../orders.ts'

const fees = ['deliveryFee', 'packageFee', 'platformPackageFee', 'payServiceFee', 'serviceFee', 'tipping'] as const

/** An equal part of an amount. Its first one also bears the cents that can't be shared. */
function partOf(amount: number, people: number, index: number) {
  const part = Math.floor(Math.round(amount * 100) / people) / 100
  return index ? part : toCents(amount - part * (people - 1))
}

const sumOf = (amounts: number[]) => toCents(amounts.reduce((sum, amount) => sum + amount, 0))

/**
 * Makes a meal one that its user paid for several people: each has his dishes and a part of the fees. There mustn't be tax
 * or discounts.
 */
export function shareOut(world: World, meal: Meal, ownersOfDishes: number[]): Placed<GroupOrderRecord> {
  const { record, userId } = meal
  const people = [...new Set([userId, ...ownersOfDishes])]
  const orderUserList = people.map((guest, i): OrderGuest => {
    const { avatarUrl, nickName } = world.users.byId(guest)!.info
    const orderDishList = record.orderDishLists.filter((_: OrderDish, dish) => ownersOfDishes[dish] === guest)
    const dishAmount = sumOf(orderDishList.map(({ dishCount, dishPrice }) => dishCount * dishPrice))
    const shares = Object.fromEntries(fees.map((fee) => [fee, partOf(record[fee], people.length, i)])) as Record<
      (typeof fees)[number],
      number
    >
    return {
      ...shares,
      userId: guest,
      nickName,
      userHeadImg: avatarUrl,
      orderDishList,
      dishAmount,
      payAmountOrig: sumOf([dishAmount, ...Object.values(shares)]),
    }
  })
  Object.assign(record, { groupOrder: 'Y', orderUserList })
  return meal as Placed<GroupOrderRecord>
}
