import type { OrderRecord } from '@/app/orders'

interface PlacedOrder {
  userId: number
  /** Its texts hold both languages. */
  record: OrderRecord
}

/** A cancelled order is over as well as one that has arrived. */
const isOver = ({ record }: PlacedOrder) => record.orderStatus >= 9

/** What everybody ordered, the newest first. */
export function createOrders() {
  const all: PlacedOrder[] = []
  const of = (userId: number) => all.filter((order) => order.userId === userId)
  return {
    all,
    of,
    underWay: (userId: number) => of(userId).filter((order) => !isOver(order)),
    /** The number of the next order. */
    nextId: () => 600_001 + all.length,
    place: (order: PlacedOrder) => all.unshift(order),
  }
}
