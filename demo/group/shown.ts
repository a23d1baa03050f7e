import type { Context } from 'hono'
import type { GroupMember, GroupRestaurant } from '@/group/records'
import { nameForOthers } from '../account/nameForOthers.ts'
import { journeyOf } from '../checkout/journey.ts'
import { type SentLine, sumOf } from '../checkout/lines.ts'
import { deliveryFee } from '../checkout/price/deliveryFee.ts'
import { partsOf } from '../orders/made/shareOut.ts'
import { recordFor } from '../restaurant/services.ts'
import type { Bilingual } from '../server/language.ts'
import { markersOf } from '../server/request.ts'
import type { CatalogueRestaurant } from '../world/catalogue/restaurant.ts'
import type { World } from '../world/world.ts'
import { finishedOf, type Group, type Member } from './groups.ts'

const together = { en: 'One delivery for all of you', zh: '全组一单配送' }

/** The services write some ids as texts. */
export const idAsText = (id: number) => String(id) as unknown as number

const recordOf = (c: Context, { clock }: World, { areaId }: Group, restaurant: CatalogueRestaurant) => ({
  ...recordFor(c, restaurant, clock.now()),
  // The food goes to the leader, however far away the other members are.
  beyondDistance: 'N' as const,
  combineOrderAreaId: areaId,
})

/** What somebody is told who starts or joins a group: where it can order. */
export function termsFor(c: Context, world: World, group: Group) {
  function listed(restaurant: CatalogueRestaurant): Bilingual<GroupRestaurant> {
    const { restaurantId } = restaurant.record
    const journey = journeyOf(world, { ...markersOf(c), lines: [{ restaurantId } as SentLine] })
    return {
      ...recordOf(c, world, group, restaurant),
      restaurantId: idAsText(restaurantId),
      // For members who are far away, their own distance says nothing about the fee.
      deliveryFee: journey.isTooFar ? undefined : deliveryFee(journey, [], '').deliveryfee,
    }
  }
  return {
    orderTransactionId: idAsText(group.orderTransactionId),
    restaurantList: group.restaurants.map(listed),
    orderRemark: together,
  }
}

/** How far a group is, and what its members have chosen. */
export function progressFor(c: Context, world: World, group: Group) {
  const { fees, members, status } = group
  const { catalogue, users } = world
  const finished = finishedOf(world, group)
  const equalParts = (fee = 0) =>
    partsOf(
      fee,
      finished.map(() => 1),
    )
  const deliveryFees = equalParts(fees.deliveryfee)
  const packingFees = equalParts(fees.platformPackageFee)

  /** What a member has submitted. Everybody reads the names of dishes and restaurants in their own language. */
  function choiceOf({ choice, userId }: Member): Partial<Bilingual<GroupMember>> {
    if (!choice) return {}
    const { lines, ...remarks } = choice
    const restaurants = [...new Set(lines.map(({ restaurantId }) => restaurantId))].map((id) => catalogue.byId(id)!)
    const place = finished.findIndex((one) => one.userId === userId)
    return {
      ...remarks,
      orderDishList: lines.map((line) => ({
        ...line,
        dishName: catalogue.dish(line.restaurantId, line.dishId)?.dishName ?? line.dishName,
        restaurantName: catalogue.byId(line.restaurantId)!.record.restaurantName,
      })),
      orderRestaurantList: restaurants.map((restaurant) => recordOf(c, world, group, restaurant)),
      ...(place >= 0 && {
        status: 'finished',
        totalAmount: sumOf(finished[place]!.lines),
        consumeTax: 0,
        packageFee: 0,
        platformPackageFee: packingFees[place],
        deliveryFee: deliveryFees[place],
      }),
    }
  }

  const orderUserList = members.map((member): Bilingual<GroupMember> => {
    const { info } = users.byId(member.userId)!
    return {
      userId: idAsText(member.userId),
      nickName: nameForOthers(info),
      userHeadImg: info.avatarUrl,
      ...choiceOf(member),
    }
  })
  return { status, orderUserList, orderRemark: together }
}
