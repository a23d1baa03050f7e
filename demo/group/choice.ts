/*
 * Checks what a member of a group submits and turns it into the `Choice` that the group keeps. The
 * lines are matched with the catalogue first, and the later checks and the sum rely on the dishes
 * and prices found there. Each `insist` stops at the first rule that is broken, so the order
 * decides which message the member sees.
 */
import type { GroupChoice } from '@/group/services'
import type { User } from '../account/users.ts'
import { sumOf } from '../checkout/lines.ts'
import { insistOnAmounts } from '../checkout/order/checkOrder.ts'
import { insistOnLines, texts as terms } from '../checkout/order/terms.ts'
import { insist } from '../server/refusal.ts'
import { isForGroups } from '../world/catalogue/menu.ts'
import type { World } from '../world/world.ts'
import type { Choice, Group } from './groups.ts'

const texts = {
  nothing: { en: 'Please choose something first', zh: '请先选择菜品' },
  hotDeal: { en: "Groups can't order hot deals", zh: '群点餐不可选购秒杀菜品' },
  elsewhere: { en: "This group can't order from there", zh: '该商家不在本次群点餐范围内' },
}

/** What a member submits: dishes that are there, from the group's restaurants, at their prices. */
export function readChoice(
  world: World,
  user: User,
  { restaurants }: Group,
  { driverRemark, orderDishList, orderRemark, ...amounts }: GroupChoice,
): Choice {
  const lines = insistOnLines(world, user, orderDishList)
  insist(lines.length, texts.nothing)
  // Just the restaurants that are ordered from, so the mandatory dishes of the others don't
  // matter.
  const from = restaurants.filter(({ record }) => lines.some(({ dish }) => dish.restaurantId === record.restaurantId))
  insist(
    lines.every(({ dish }) => from.some(({ record }) => record.restaurantId === dish.restaurantId)),
    texts.elsewhere,
  )
  insist(
    lines.every(({ dish }) => isForGroups(dish)),
    texts.hotDeal,
  )
  const mandatory = from.flatMap(({ record }) => record.mandatoryDishs ?? [])
  insist(!mandatory.length || lines.some(({ dish }) => mandatory.includes(dish.dishId)), terms.mandatory)
  // Groups pay neither tax nor boxes.
  insistOnAmounts(amounts, { totalAmount: sumOf(lines), consumeTax: 0, packageFee: 0 })
  // The spread comes first, so that the catalogue's image and the computed total replace any that
  // were sent. Two dishes at 4.5 give "9.00".
  return {
    // The others see what the dishes look like and cost, whatever was sent.
    lines: lines.map(({ dish, price, sent }) => ({
      ...sent,
      image: dish.dishThumbs ?? dish.dishImgs,
      totalAmount: (price * sent.dishCount).toFixed(2),
    })),
    orderRemark,
    driverRemark,
  }
}
