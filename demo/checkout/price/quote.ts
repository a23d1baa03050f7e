import type { DeliveryFeeQuote, ShopPromotion } from '@/checkout/price/services'
import type { User } from '../../account/users.ts'
import type { Deal } from '../../world/catalogue/deals.ts'
import { dayOf, timeIn } from '../../world/catalogue/hours.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import type { World } from '../../world/world.ts'
import { feeIn, rounded, toCents } from '../money.ts'
import { type Line, sumOf } from '../order/lines.ts'
import type { Journey } from '../time/timetable.ts'
import { deliveryFee, NEAR } from './deliveryFee.ts'
import { bestDeal } from './discounts.ts'

/** An order below this amount costs a part of what is missing. */
const SMALL_ORDER = 15
const SMALL_ORDER_FEE = 0.65

/** For a bag that keeps things warm. */
const PACKING = 0.5

export interface Priced {
  journey: Journey
  lines: Line[]
  user: User
  /** Day and time, with a blank between. */
  time: string
  now: number
}

/** Whether somebody never ordered: orders earn points. */
const isFirstOrder = ({ orders }: World, { info, points }: User) => !points.earned && !orders.of(info.userId).length

/** What a shop takes off by itself, but not beside something from a flash sale. */
function shopDeal(world: World, restaurant: CatalogueRestaurant, lines: Line[], user: User) {
  if (lines.some(({ sent }) => sent.type === 'seckillProduct')) return
  const kinds: Deal[0][] = ['reachAmountDeduct', 'reachAmountDiscount']
  return bestDeal(restaurant, isFirstOrder(world, user) ? [...kinds, 'firstOrderDeduct'] : kinds, sumOf(lines))
}

const offOf = (...deals: ({ off: number } | undefined)[]) => toCents(deals.reduce((sum, deal) => sum + (deal?.off ?? 0), 0))

type Quote = Omit<DeliveryFeeQuote, 'transactionId' | 'payTypeMap' | 'canCashPay'>

/** What an order costs beside its dishes, and what comes off. */
export function quoteOf(world: World, { journey, lines, user, time, now }: Priced): Quote {
  const { restaurants, way, distance } = journey
  // What is recommended beside them may come from another one.
  const [restaurant] = restaurants as [CatalogueRestaurant]
  const { countryCode, businessMode } = restaurant.record
  const [day = '', hours = ''] = time.split(' ')
  const isDelivered = way === 'DELIVERY_TO_HOME'
  const byOperator = isDelivered && businessMode !== 'SAAS'
  const dishes = sumOf(lines)

  const byRestaurant = restaurants.map((each) => {
    const own = lines.filter(({ dish }) => dish.restaurantId === each.record.restaurantId)
    const isMain = each === restaurant
    const pickup = isMain && !isDelivered ? bestDeal(each, ['inviteDiscount'], sumOf(own)) : undefined
    const member = isMain && user.isMember ? bestDeal(each, ['memberDiscount'], sumOf(own)) : undefined
    const shop = shopDeal(world, each, own, user)
    const left = Math.max(0, sumOf(own) - offOf(pickup, member, shop))
    return { record: each.record, own, pickup, member, shop, tax: left * each.taxRate }
  })
  const [{ own, pickup, member }] = byRestaurant as [(typeof byRestaurant)[0]]
  const promotions = byRestaurant.flatMap(({ record: { restaurantName, restaurantNameEn }, shop }): ShopPromotion[] =>
    (shop ? [{ promotionName: shop.name, dishPromotionAmount: shop.off, restaurantName, restaurantNameEn }] : []))

  return {
    ...isDelivered ? deliveryFee(journey, dishes, hours) : { deliveryfee: 0 },
    distance,
    deliveryPlatform: businessMode === 'SAAS' ? 'restaurant' : 'operator',
    lalamoveDrivingType: lines.length > 20 ? 'CAR' : 'MOTORCYCLE',
    packageFee: toCents(own.reduce((sum, { sent }) => sum + restaurant.boxFee * sent.dishCount, 0)),
    platformPackageFee: byOperator && distance > NEAR ? feeIn(countryCode, PACKING) : 0,
    consumeTax: rounded(byRestaurant.reduce((sum, { tax }) => sum + tax, 0), countryCode),
    smallOrderAmountExtraCharge: byOperator
      ? rounded(Math.max(0, SMALL_ORDER - dishes) * SMALL_ORDER_FEE, countryCode)
      : 0,
    memberPromotionAmount: member?.off ?? 0,
    dishPromotion: promotions[0] && { ...promotions[0], dishPromotionAmount: offOf(...byRestaurant.map(({ shop }) => shop)) },
    dishPromotionList: promotions,
    selfPickupPromotion: pickup && { promotionName: pickup.name, dishPromotionAmount: pickup.off },
    isPreOrder: day > dayOf(timeIn(countryCode, now)) ? 'Y' : 'N',
    beyondDistance: journey.isTooFar ? 'Y' : 'N',
    isSaasOrder: businessMode === 'SAAS' ? 'Y' : 'N',
    canUse3FreeDeliveryFeeVoucher: byOperator && distance <= NEAR,
    canUseDeliveryFeeVoucherV2: byOperator,
  }
}
