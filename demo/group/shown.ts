import type { Context } from 'hono'
import type { GroupMember, GroupOrderInfo, GroupRestaurant } from '@/group/services'
import { nameForOthers } from '../account/nameForOthers.ts'
import { journeyOf } from '../checkout/journey.ts'
import { type SentLine, sumOf } from '../checkout/lines.ts'
import { deliveryFee } from '../checkout/price/deliveryFee.ts'
import { partsOf } from '../orders/made/shareOut.ts'
import { recordFor } from '../restaurant/services.ts'
import { inLanguage } from '../server/language.ts'
import { languageOf, markersOf, textFor } from '../server/request.ts'
import type { CatalogueRestaurant } from '../world/catalogue/restaurant.ts'
import type { World } from '../world/world.ts'
import { finishedOf, type Group, type Member } from './groups.ts'

const together = { en: 'One delivery for all of you', zh: '全组一单配送' }

/** A group order as its members see it. */
export function groupFor(c: Context, world: World, group: Group): GroupOrderInfo {
  const { areaId: combineOrderAreaId, fees, leader, members, orderTransactionId, restaurants, status } = group
  const { catalogue, clock, users } = world
  const finished = finishedOf(world, group)
  const equalParts = (fee = 0) =>
    partsOf(
      fee,
      finished.map(() => 1),
    )
  const deliveryFees = equalParts(fees.deliveryfee)
  const packingFees = equalParts(fees.platformPackageFee)

  const recordOf = (restaurant: CatalogueRestaurant) => ({
    ...recordFor(c, restaurant, clock.now()),
    // The food goes to the leader, however far away the other members are.
    beyondDistance: 'N' as const,
    combineOrderAreaId,
  })

  function listed(restaurant: CatalogueRestaurant): GroupRestaurant {
    const { restaurantId } = restaurant.record
    const journey = journeyOf(world, { ...markersOf(c), lines: [{ restaurantId } as SentLine] })
    // For members who are far away, their own distance says nothing about the fee.
    return {
      ...recordOf(restaurant),
      deliveryFee: journey.isTooFar ? undefined : deliveryFee(journey, [], '').deliveryfee,
    }
  }

  /** What a member has submitted. Names are those of the catalogue, which has them in both languages. */
  function choiceOf({ choice, userId }: Member): Partial<GroupMember> {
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
      orderRestaurantList: restaurants.map(recordOf),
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

  const record: GroupOrderInfo = {
    orderTransactionId,
    status,
    inviteUserId: leader,
    orderUserList: members.map((member): GroupMember => {
      const { info } = users.byId(member.userId)!
      return {
        userId: member.userId,
        nickName: nameForOthers(info),
        userHeadImg: info.avatarUrl,
        ...choiceOf(member),
      }
    }),
    restaurantList: restaurants.map(listed),
    countryCode: restaurants[0]!.record.countryCode,
  }
  return {
    ...inLanguage(record, languageOf(c), ['driverRemark', 'nickName', 'orderRemark']),
    orderRemark: textFor(c, together),
  }
}
