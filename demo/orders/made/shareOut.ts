import type { GroupOrderRecord, OrderGuest } from '@/app/orders'
import { fees } from '../../../src/app/orders/fees.ts'
import { only } from '../../server/only.ts'
import { toCents } from '../../world/money.ts'
import { update } from '../../world/update.ts'
import type { World } from '../../world/world.ts'
import type { Meal, Placed, Recorded } from '../orders.ts'

/** What groups are charged. The tax is in the prices of their dishes. */
const charged = [...fees.filter((fee) => fee !== 'consumeTax'), 'payServiceFee'] as const
/** The parts that the record of a guest names. */
const named = ['deliveryFee', 'packageFee', 'platformPackageFee', 'payServiceFee', 'serviceFee', 'tipping'] as const

const sumOf = (amounts: number[]) => toCents(amounts.reduce((sum, amount) => sum + amount, 0))

/** Splits an amount in proportion to the weights. The first part gets the cents that are left over. */
export function partsOf(amount: number, weights: number[]) {
  const all = sumOf(weights)
  const [first = 0, ...others] = weights.map((weight) => Math.floor((Math.round(amount * 100) * weight) / all) / 100)
  return [toCents(first + amount - sumOf([first, ...others])), ...others]
}

/**
 * Turns a meal into a group order. Each member gets their own dishes, an equal part of the fees, and a part of the discounts
 * in proportion to their dishes. `ownersOfDishes` has the user of each dish.
 */
export function shareOut(world: World, meal: Meal, ownersOfDishes: number[]): Placed<GroupOrderRecord> {
  const { record } = meal
  const guests = [...new Set(ownersOfDishes)].map((userId) => {
    const orderDishList = record.orderDishLists.filter((_, i) => ownersOfDishes[i] === userId)
    return {
      userId,
      orderDishList,
      dishAmount: sumOf(orderDishList.map(({ dishCount, dishPrice }) => dishCount * dishPrice)),
    }
  })
  const equally = guests.map(() => 1)
  const feeParts = charged.map((fee) => [fee, partsOf(record[fee], equally)] as const)
  const reductions = partsOf(
    sumOf(record.orderPromotionList.map(({ promotionAmount }) => promotionAmount)),
    guests.map(({ dishAmount }) => dishAmount),
  )
  const orderUserList = guests.map((guest, i): Recorded<OrderGuest> => {
    const { avatarUrl, nickName } = world.users.byId(guest.userId)!.info
    const parts = Object.fromEntries(feeParts.map(([fee, amounts]) => [fee, amounts[i]!])) as Record<
      (typeof charged)[number],
      number
    >
    return {
      ...guest,
      ...only(parts, named),
      nickName,
      userHeadImg: avatarUrl,
      payAmountOrig: sumOf([guest.dishAmount, -reductions[i]!, ...Object.values(parts)]),
    }
  })
  const shared = meal as Placed<GroupOrderRecord>
  update(shared.record, { groupOrder: 'Y', orderUserList })
  return shared
}
