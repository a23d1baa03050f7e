import { randomInt } from 'node:crypto'
import type { GroupOrderRecord, MembershipOrder, OrderEntry, OrderRecord, Purchase } from '@/app/orders'
import type { OrderComment } from '@/orders/rating/services'
import { pageOf } from '../server/pageOf.ts'
import { insist } from '../server/refusal.ts'
import { writtenTime } from '../world/calendar.ts'
import { DAY, HOUR } from '../world/clock.ts'
import type { World } from '../world/world.ts'

/** A dish that somebody bought in a flash sale. */
export interface FlashDish {
  dishId: number
  /** Of one. */
  price: number
  /** How many of it can still be ordered. */
  goodsStock: number
}

/** Something that somebody orders, of whatever kind. */
interface NewOrder<Entry extends OrderEntry> {
  userId: number
  /** Its texts hold both languages, but for the user's own. */
  record: Entry
  /** Now, unless told otherwise. */
  placedAt?: number
  /** Where it is paid: at home, unless told otherwise. */
  countryCode?: string
  /** When it arrived, or was cancelled. Tables are booked until then. */
  endedAt?: number
  /** What was bought with it, where that can be ordered. */
  flashDish?: FlashDish
  /** Gives back what it took beside money. */
  release?: () => void
}

export interface Placed<Entry extends OrderEntry = OrderEntry> extends NewOrder<Entry> {
  placedAt: number
  countryCode: string
  /** When it should be there, where that isn't as soon as possible. */
  due?: number
  /** Which of its stages it is in, since and until when. */
  stage?: { index: number; since: number; until: number }
  /** What its user said of the rider. */
  riderComment?: OrderComment
  /** Its user doesn't want to see it in his history. */
  isForgotten?: boolean
}

export type Meal = Placed<OrderRecord>
export type Bought = Placed<Purchase>

/** A meal that somebody prepares or brings. */
export type UnderWay = Meal & Required<Pick<Meal, 'stage'>>

export const isPurchase = (order: Placed): order is Bought => 'orderItemList' in order.record
export const isMembership = (order: Placed): order is Placed<MembershipOrder> => 'memberCardType' in order.record
const isReservation = ({ record }: Placed) => 'dinnerTime' in record
export const isMeal = (order: Placed): order is Meal =>
  !isPurchase(order) && !isMembership(order) && !isReservation(order)
export const isUnderWay = (order: Meal): order is UnderWay => order.stage !== undefined && order.endedAt === undefined
export const isGroup = (order: Placed): order is Placed<GroupOrderRecord> => 'orderUserList' in order.record

export const noSuchOrder = { en: 'There is no such order', zh: '订单不存在' }

const THREE_MONTHS = 92 * DAY
const PAGE = 10

/** What everybody ordered. */
export function createOrders({ clock, users }: World) {
  /** The newest first. */
  const all: Placed[] = []
  /** What somebody without any orders has, as soon as he looks: so it is under way whenever that is. */
  const atFirstLook = new Map<number, () => void>()
  const lastIds = { now: 600_000, past: 500_000 }
  const everyOf = (userId: number) => all.filter((order) => order.userId === userId)
  const isOver = ({ endedAt = Infinity, record }: Placed) =>
    endedAt <= clock.now() || ('orderStatus' in record && record.orderStatus >= 9)

  const find = (id?: string) =>
    all.find(({ record }) => 'orderTransactionId' in record && record.orderTransactionId === id)

  /** An order for its owner alone, of one kind where that matters. */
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
    /** What the next order is called. Who knows its id doesn't know its number, with which it is picked up. */
    nextNames(countryCode: string, at?: number) {
      const orderTime = writtenTime(countryCode, at ?? clock.now())
      return {
        orderTransactionId: String(++lastIds[at === undefined ? 'now' : 'past']),
        orderSn: orderTime.slice(2, 10).replaceAll('-', '') + String(randomInt(1e6)).padStart(6, '0'),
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
    /** The meals that a user ever ordered. */
    of: (userId: number) => everyOf(userId).filter(isMeal),
    /** What is under way, and what was until an hour ago. */
    current(userId: number) {
      if (!everyOf(userId).length) atFirstLook.get(userId)?.()
      return everyOf(userId).filter(({ endedAt = Infinity }) => endedAt > clock.now() - HOUR)
    },
    /** What is over, of the last three months, page by page from 0. */
    past: (userId: number, page: number) =>
      pageOf(
        everyOf(userId).filter(
          (order) => isOver(order) && !order.isForgotten && order.placedAt > clock.now() - THREE_MONTHS,
        ),
        page,
        PAGE,
      ),
  }
}
