import type { GroupOrderRecord, MembershipOrder, OrderEntry, OrderRecord, Purchase } from '@/app/orders'
import { insist } from '../server/refusal.ts'
import type { World } from '../world/world.ts'

/** Something that somebody orders, of whatever kind. */
interface NewOrder<Entry extends OrderEntry> {
  userId: number
  /** Its texts hold both languages, but for the user's own. */
  record: Entry
  /** Now, unless told otherwise. */
  placedAt?: number
  /** Where it is paid: at home, unless told otherwise. */
  countryCode?: string
  /** When it arrived, or was cancelled. */
  endedAt?: number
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
  /** Its user doesn't want to see it in his history. */
  isForgotten?: boolean
}

export type Meal = Placed<OrderRecord>
export type Bought = Placed<Purchase>

export const isPurchase = (order: Placed): order is Bought => 'orderItemList' in order.record
export const isMembership = (order: Placed): order is Placed<MembershipOrder> => 'memberCardType' in order.record
const isReservation = ({ record }: Placed) => 'dinnerTime' in record
export const isMeal = (order: Placed): order is Meal =>
  !isPurchase(order) && !isMembership(order) && !isReservation(order)
export const isGroup = (order: Placed): order is Placed<GroupOrderRecord> => 'orderUserList' in order.record

const none = { en: 'There is no such order', zh: '订单不存在' }

const HOUR = 3_600_000
const THREE_MONTHS = 92 * 24 * HOUR
const PAGE = 10

/** What everybody ordered. */
export function createOrders({ clock, users }: World) {
  /** The newest first. */
  const all: Placed[] = []
  let lastId = 600_000
  const everyOf = (userId: number) => all.filter((order) => order.userId === userId)
  const isOver = ({ endedAt, record }: Placed) =>
    endedAt !== undefined || ('orderStatus' in record && record.orderStatus >= 9)

  const find = (id?: string) =>
    all.find(({ record }) => 'orderTransactionId' in record && record.orderTransactionId === id)

  function insistOwn(userId: number, id?: string): Placed
  function insistOwn<Order extends Placed>(
    userId: number, id: string | undefined, is: (order: Placed) => order is Order,
  ): Order
  function insistOwn(userId: number, id?: string, is: (order: Placed) => boolean = () => true) {
    const order = find(id)
    insist(order?.userId === userId && is(order), none)
    return order
  }

  return {
    all,
    get meals() { return all.filter(isMeal) },
    /** The number of the next order. */
    nextId: () => ++lastId,
    place<Entry extends OrderEntry>(order: NewOrder<Entry>): Placed<Entry> {
      const countryCode = users.byId(order.userId)?.info.countryCode ?? ''
      const placed = { placedAt: clock.now(), countryCode, ...order }
      all.unshift(placed)
      return placed
    },
    find,
    /** An order of a kind, for its owner alone. */
    insistOwn,
    /** The meals that a user ever ordered. */
    of: (userId: number) => everyOf(userId).filter(isMeal),
    underWay: (userId: number) => everyOf(userId).filter(isMeal).filter((order) => !isOver(order)),
    /** What is under way, and what was until an hour ago. */
    current: (userId: number) => everyOf(userId).filter(({ endedAt }) => !(endedAt! <= clock.now() - HOUR)),
    /** What is over, of the last three months, page by page from 0. */
    past: (userId: number, page: number) => everyOf(userId)
      .filter((order) => isOver(order) && !order.isForgotten && order.placedAt > clock.now() - THREE_MONTHS)
      .slice(page * PAGE, (page + 1) * PAGE),
  }
}
