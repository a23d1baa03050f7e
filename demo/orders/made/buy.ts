import type { MembershipOrderDetail, Purchase } from '@/app/orders'
import { isFoodieCard, givePackets } from '../../membership/foodieCard/packets.ts'
import type { Text } from '../../server/language.ts'
import { writtenTime } from '../../world/calendar.ts'
import { DAY } from '../../world/clock.ts'
import { currencyIn, toCents } from '../../world/money.ts'
import { update } from '../../world/update.ts'
import type { World } from '../../world/world.ts'
import { awaitMembershipPayment, awaitPayment, markPaid } from '../life/payment.ts'
import { unpaid } from '../life/stages.ts'
import type { Bought, Recorded } from '../orders.ts'

interface Item extends Partial<Recorded<Purchase>> {
  orderType: Purchase['orderType']
  itemName: string | Text
  /** A path in the image store. */
  picture?: string
  price: number
  count?: number
  /** The dish that can be ordered with it. */
  dishId?: number
  /** When that expires. */
  until?: number
  /** The offer of a flash sale. */
  offerId?: number
  /** Where it is sold. The default is the user's country. */
  countryCode?: string
}

/** How long something from a flash sale can be used, unless its offer says so. */
const TIME_TO_USE = 30 * DAY

function place(world: World, userId: number, item: Item, at?: number) {
  const {
    count = 1,
    countryCode = world.users.byId(userId)!.info.countryCode,
    dishId,
    itemName,
    offerId,
    picture = '',
    price,
    until,
    ...more
  } = item
  const flashDish = dishId
    ? {
        offerId,
        dishId,
        price: toCents(price / count),
        goodsStock: count,
        until: until ?? (at ?? world.clock.now()) + TIME_TO_USE,
      }
    : undefined
  return world.orders.place<Purchase>({
    userId,
    placedAt: at,
    countryCode,
    flashDish,
    record: {
      ...world.orders.nextNames(countryCode, at),
      showType: 'unifiedOrder',
      ...unpaid,
      payStatus: 0,
      payTypeDesc: '',
      orderItemList: [{ itemName, itemCount: count, itemThumbs: picture }],
      currencySign: currencyIn(countryCode, world.countries),
      totalAmount: price,
      walletPayAmount: 0,
      payAmountOrig: price,
      ...more,
    },
  })
}

function complete(order: Bought, at: number) {
  const { record } = order
  update(record, { orderStatus: 9, orderStatusDesc: { en: 'Completed', zh: '已完成' } })
  if (record.orderType === 'seckillProduct') record.seckillProductStatus = 1
  order.endedAt = at
}

/** A user buys something other than a meal. It isn't paid yet. */
export function buy(world: World, userId: number, item: Item) {
  const order = place(world, userId, item)
  awaitPayment(world, order, () => {
    complete(order, world.clock.now())
    if (isFoodieCard(order)) givePackets(world, order)
  })
  return order
}

/** A purchase that was made and paid in the past. */
export function pastPurchase(world: World, userId: number, item: Item, at: number) {
  const order = place(world, userId, item, at)
  markPaid(order, 'PAY_NOW', at)
  complete(order, at)
  return order
}

interface CardOrder extends Partial<Recorded<MembershipOrderDetail>> {
  payAmount: number
  /** Where it is sold. The default is the user's country. */
  countryCode?: string
}

function placeMembership(world: World, userId: number, { countryCode, ...details }: CardOrder, at?: number) {
  const soldIn = countryCode ?? world.users.byId(userId)!.info.countryCode
  return world.orders.place<MembershipOrderDetail>({
    userId,
    placedAt: at,
    countryCode: soldIn,
    record: {
      ...world.orders.nextNames(soldIn, at),
      orderType: 'MEMBER_CARD',
      memberCardType: 'memberCard',
      billCycle: 'oneTimeForMonth',
      payStatus: '0',
      sellPrice: details.payAmount,
      enjoyFirstPromotion: 0,
      currencySign: currencyIn(soldIn, world.countries),
      payType: '',
      payTypeCode: '',
      payTypeDesc: '',
      ...details,
    },
  })
}

/** A user orders a membership. It isn't paid yet. */
export function orderMembership(world: World, userId: number, details: CardOrder) {
  const order = placeMembership(world, userId, details)
  const { until } = awaitMembershipPayment(world, order)
  if (until) order.record.autoCancelTime = writtenTime(order.countryCode, until)
  return order
}

/** A membership that was ordered in the past. If it was paid, it began then. */
export function pastMembership(world: World, userId: number, details: CardOrder, at: number) {
  const order = placeMembership(world, userId, details, at)
  order.endedAt = at
  if (order.record.payStatus === '1') world.memberships.grant(order, at)
  return order
}
