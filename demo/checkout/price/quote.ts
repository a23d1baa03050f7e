import type { OrderSubmitReply } from '@/checkout/order/services'
import type { DeliveryFeeQuote, QuotedFee } from '@/checkout/price/services'
import type { User } from '../../account/users.ts'
import type { WithTexts } from '../../server/language.ts'
import { dayOf, timeIn } from '../../world/calendar.ts'
import type { Deal } from '../../world/catalogue/deals.ts'
import { feeIn, rounded, toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import type { Bargain } from '../bargain/bargains.ts'
import type { Journey } from '../journey.ts'
import { isBought, type Line, type SentOrder, sumOf } from '../lines.ts'
import { type Discount, kindOf, type OrderKind } from '../orderKinds.ts'
import { bestDeal, type Reduction } from './deals.ts'
import { deliveryFee } from './deliveryFee.ts'

/** Orders below this amount pay a fee: a part of what is missing. */
const SMALL_ORDER = 15
const SMALL_ORDER_FEE = 0.65

/** In metres. Farther away food needs a warm bag, and red packets for nearby orders don't count. */
const NEAR = 3000
const WARM_BAG = 0.5

/** What the mall packs its goods in. */
const PARCEL = 0.6

/** What an order costs beside its dishes, and what comes off. */
export type Quote = WithTexts<
  Omit<DeliveryFeeQuote, 'transactionId' | 'payTypeMap' | 'canCashPay'>,
  'deliveryFeeExtarRemark' | 'promotionName' | 'restaurantName'
>

/** The mall's quotes come without an id. A user has one for each of its shops. */
export const quoteIdOf = (
  userId: number,
  { orderDishLists, transactionId }: Pick<SentOrder, 'orderDishLists' | 'transactionId'>,
) => transactionId ?? `${userId} in ${orderDishLists[0]?.restaurantId}`

/** A quote that a user got, and its order: there can be one. */
export interface GivenQuote {
  userId: number
  kind: OrderKind
  /** The group order that it is for. */
  groupId?: number
  at: number
  lines: Line[]
  time: string
  /** What friends had cut off the delivery fee when the quote was made. */
  cut?: { bargain: Bargain; amount: number }
  order?: { sent: string; reply: OrderSubmitReply }
}

interface Order {
  kind: OrderKind
  journey: Journey
  lines: Line[]
  user: User
  /** Day and time, with a blank between. */
  time: string
  now: number
}

/** Users who have points have ordered before. */
const isFirstOrder = ({ orders }: World, { info, points }: User) => !points.earned && !orders.of(info.userId).length

/** Members are those with a level, and those who have bought a card. */
const isMember = ({ memberships }: World, { info, isMember }: User) =>
  isMember || memberships.held(info.userId).length > 0

/** Whether the user has red packets from a foodie card. */
const holdsCardPackets = ({ wallets }: World, { journey: { restaurants }, user }: Order) =>
  wallets
    .in(restaurants[0]!.record.countryCode, user.info.userId)
    ?.redPackets.some(({ useWay }) => String(useWay) === '13') ?? false

/** What is ordered from each restaurant, and the deals that count for it. */
function sharesOf(world: World, { kind, journey, lines, user }: Order) {
  const counts = (discount: Discount) => kindOf(kind).discounts.includes(discount)
  const shopDeals: Deal[0][] = ['reachAmountDeduct', 'reachAmountDiscount']
  if (isFirstOrder(world, user)) shopDeals.push('firstOrderDeduct')
  return [...new Set(lines.map(({ dish }) => dish.restaurantId))].map((id) => {
    const restaurant = world.catalogue.byId(id)!
    const ofRestaurant = lines.filter(({ dish }) => dish.restaurantId === id)
    const ordered = sumOf(ofRestaurant)
    const deals = {
      pickup:
        counts('pickup') && journey.way === 'pickup' ? bestDeal(restaurant, ['inviteDiscount'], ordered) : undefined,
      member: counts('member') && isMember(world, user) ? bestDeal(restaurant, ['memberDiscount'], ordered) : undefined,
      // Dishes from a flash sale exclude the shop's discount.
      shop: counts('shop') && !ofRestaurant.some(isBought) ? bestDeal(restaurant, shopDeals, ordered) : undefined,
    }
    return {
      ...deals,
      restaurant,
      boxes: restaurant.boxFee * ofRestaurant.reduce((sum, { sent }) => sum + sent.dishCount, 0),
      tax: restaurant.taxRate * Math.max(0, ordered - offOf(Object.values(deals))),
    }
  })
}

const offOf = (deals: (Reduction | undefined)[]) => toCents(deals.reduce((sum, deal) => sum + (deal?.off ?? 0), 0))

export function quoteOf(world: World, order: Order): Quote & Record<QuotedFee, number> {
  const {
    journey: { distance, isTooFar, restaurants, way },
    lines,
    time,
    now,
  } = order
  const { mall, record } = restaurants[0]!
  const { countryCode, businessMode } = record
  const isSent = way === 'delivery' || way === 'toChina'
  /** The operator's riders deliver it. */
  const isOfOperator = way === 'delivery' && !mall && businessMode !== 'SAAS'
  const [day = '', hours = ''] = time.split(' ')
  const isLarge = lines.length > 20

  const shares = sharesOf(world, order)
  const promotions = shares.flatMap(({ shop, restaurant: { record } }): NonNullable<Quote['dishPromotionList']> =>
    shop
      ? [
          {
            promotionName: shop.name,
            dishPromotionAmount: shop.off,
            restaurantName: record.restaurantName,
            restaurantNameEn: record.restaurantNameEn,
          },
        ]
      : [],
  )
  const pickup = shares.find(({ pickup }) => pickup)?.pickup
  const sum = (amounts: number[]) =>
    rounded(
      amounts.reduce((sum, amount) => sum + amount, 0),
      countryCode,
    )

  return {
    ...(way === 'pickup' ? { deliveryfee: 0 } : deliveryFee(order.journey, lines, hours)),
    distance,
    deliveryPlatform: businessMode === 'SAAS' ? 'restaurant' : 'operator',
    lalamoveDrivingType: isLarge ? 'CAR' : 'MOTORCYCLE',
    deliveryFeeExtarRemark: isLarge && isOfOperator ? { en: 'By car', zh: '汽车配送' } : undefined,
    packageFee: sum(shares.map(({ boxes }) => boxes)),
    platformPackageFee: feeIn(
      countryCode,
      mall ? (isSent ? PARCEL : 0) : isOfOperator && distance > NEAR ? WARM_BAG : 0,
    ),
    consumeTax: sum(shares.map(({ tax }) => tax)),
    smallOrderAmountExtraCharge: isOfOperator ? sum([Math.max(0, SMALL_ORDER - sumOf(lines)) * SMALL_ORDER_FEE]) : 0,
    memberPromotionAmount: offOf(shares.map(({ member }) => member)),
    dishPromotion: promotions[0] && { ...promotions[0], dishPromotionAmount: offOf(shares.map(({ shop }) => shop)) },
    dishPromotionList: promotions,
    selfPickupPromotion: pickup && { promotionName: pickup.name, dishPromotionAmount: pickup.off },
    isPreOrder: day > dayOf(timeIn(countryCode, now)) ? 'Y' : 'N',
    beyondDistance: isTooFar ? 'Y' : 'N',
    isSaasOrder: businessMode === 'SAAS' ? 'Y' : 'N',
    canUse3FreeDeliveryFeeVoucher: isOfOperator && distance <= NEAR,
    canUseDeliveryFeeVoucherV2: isOfOperator && holdsCardPackets(world, order),
  }
}
