import type {
  GroupOrderRecord,
  MembershipOrderDetail,
  OrderDish,
  OrderEntry,
  OrderRecord,
  Purchase,
  Reservation,
} from '@/app/orders'
import type { OrderComment } from '@/orders/rating/services'
import type { Text, WithTexts } from '../server/language.ts'
import { pageOf } from '../server/pageOf.ts'
import { insist } from '../server/refusal.ts'
import { writtenTime } from '../world/calendar.ts'
import { DAY, HOUR } from '../world/clock.ts'
import type { World } from '../world/world.ts'

/** A dish that somebody bought in a flash sale. */
export interface FlashDish {
  dishId: number
  offerId?: number
  /** The price of one. */
  price: number
  /** How many can still be used. */
  goodsStock: number
  /** When it expires. */
  until: number
  /** The last one was used at the counter, not in an order. */
  wasAtCounter?: boolean
}

/** An order, or a part of one, with its texts in both languages. Some of them came from the app, in the user's language. */
export type Recorded<Entry> = WithTexts<
  Entry,
  | 'categoryName'
  | 'deliveryTimeRange'
  | 'dishExtra'
  | 'dishName'
  | 'itemName'
  | 'itemType'
  | 'name'
  | 'orderStatusDesc'
  | 'orderTips'
  | 'payTypeDesc'
  | 'promotionName'
  | 'restaurantName'
  | 'setName'
  | 'shopName'
  | 'specName',
  string | Text
>

export type OrderedDish = Recorded<OrderDish>

/** An order of any kind. */
interface NewOrder<Entry extends OrderEntry> {
  userId: number
  record: Recorded<Entry>
  /** The default is now. */
  placedAt?: number
  /** Where it is paid. The default is the user's country. */
  countryCode?: string
  /** When it arrived or was cancelled, or when the table is booked for. */
  endedAt?: number
  /** The dish that was bought in a flash sale and can be ordered. */
  flashDish?: FlashDish
  /** Gives back stock, red packet and code when the order is cancelled. */
  release?: () => void
}

export interface Placed<Entry extends OrderEntry = OrderEntry> extends NewOrder<Entry> {
  placedAt: number
  countryCode: string
  /** When it should arrive. Without this it is as soon as possible. */
  due?: number
  /** The index of its current stage, and when the stage started and ends. */
  stage?: { index: number; since: number; until: number }
  /** The user's rating of the rider. */
  riderComment?: OrderComment
  /** The users who removed it from their history. */
  forgottenBy?: number[]
}

export type Meal = Placed<OrderRecord>
export type Bought = Placed<Purchase>

/** A meal that is being prepared or delivered. */
export type UnderWay = Meal & Required<Pick<Meal, 'stage'>>

export const isPurchase = (order: Placed): order is Bought => 'orderItemList' in order.record
export const isMembership = (order: Placed): order is Placed<MembershipOrderDetail> => 'memberCardType' in order.record
export const isReservation = (order: Placed): order is Placed<Reservation> => 'dinnerTime' in order.record
export const isMeal = (order: Placed): order is Meal =>
  !isPurchase(order) && !isMembership(order) && !isReservation(order)
export const isUnderWay = (order: Meal): order is UnderWay => order.stage !== undefined && order.endedAt === undefined
export const isGroup = (order: Placed): order is Placed<GroupOrderRecord> => 'orderUserList' in order.record

/** Everybody who gets something of an order, first the user who placed it. */
export const eatersOf = (order: Placed) => [
  ...new Set([order.userId, ...(isGroup(order) ? order.record.orderUserList.map(({ userId }) => userId) : [])]),
]

export const noSuchOrder = { en: 'There is no such order', zh: '订单不存在' }

const THREE_MONTHS = 92 * DAY
const PAGE = 10

/** The orders of all users. */
export function createOrders({ clock, random, users }: World) {
  /** The newest first. */
  const all: Placed[] = []
  /** Makes sample orders when a user without orders looks for the first time, so that they are under way then. */
  const atFirstLook = new Map<number, () => void>()
  const lastIds = { now: 600_000, past: 500_000 }
  const everyOf = (userId: number) => all.filter((order) => order.userId === userId)
  /** The orders of a user, with those of the groups that they were in. */
  const shownTo = (userId: number) =>
    all.filter((order) => eatersOf(order).includes(userId) && !order.forgottenBy?.includes(userId))
  const isOver = ({ endedAt = Infinity, record }: Placed) =>
    endedAt <= clock.now() || ('orderStatus' in record && record.orderStatus >= 9)

  const find = (id?: string) =>
    all.find(({ record }) => 'orderTransactionId' in record && record.orderTransactionId === id)

  /** An order of this user, perhaps of a certain kind. Others are refused. */
  function insistOwn<Order extends Placed = Placed>(
    userId: number,
    id?: string,
    is?: (order: Placed) => order is Order,
  ) {
    const order = find(id)
    insist(order?.userId === userId && (is?.(order) ?? true), noSuchOrder)
    return order as Order
  }

  return {
    all,
    atFirstLook,
    get meals() {
      return all.filter(isMeal)
    },
    /**
     * Id, number and time of the next order. The number is random, since it is shown when the order is picked up. So are the
     * steps between new ids: whoever has one can join a group or open a red packet, and shouldn't find others by counting.
     */
    nextNames(countryCode: string, at?: number) {
      const orderTime = writtenTime(countryCode, at ?? clock.now())
      const id = at === undefined ? (lastIds.now += random(1, 1e6)) : ++lastIds.past
      return {
        orderTransactionId: String(id),
        orderSn: orderTime.slice(2, 10).replaceAll('-', '') + String(random(0, 1e6)).padStart(6, '0'),
        orderTime,
      }
    },
    place<Entry extends OrderEntry>(order: NewOrder<Entry>): Placed<Entry> {
      const { placedAt = clock.now(), countryCode = users.byId(order.userId)?.info.countryCode ?? '' } = order
      const placed = { ...order, placedAt, countryCode }
      all.unshift(placed)
      all.sort((one, other) => other.placedAt - one.placedAt)
      return placed
    },
    find,
    insistOwn,
    /** All meals of a user. */
    of: (userId: number) => everyOf(userId).filter(isMeal),
    /** The orders that are under way or ended within the last hour. */
    current(userId: number) {
      if (!everyOf(userId).length) atFirstLook.get(userId)?.()
      return shownTo(userId).filter(({ endedAt = Infinity }) => endedAt > clock.now() - HOUR)
    },
    /** The ended orders of the last three months, by page. The first page is 0. */
    past: (userId: number, page: number) =>
      pageOf(
        shownTo(userId).filter((order) => isOver(order) && order.placedAt > clock.now() - THREE_MONTHS),
        page,
        PAGE,
      ),
    /** Removes an order from the lists of one user. */
    forget(userId: number, id?: string) {
      const order = find(id)
      insist(order && eatersOf(order).includes(userId), noSuchOrder)
      order.forgottenBy = [...(order.forgottenBy ?? []), userId]
    },
  }
}
