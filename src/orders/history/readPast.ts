import { keyOf, classify, type OrderEntry, type PastEntry, type PastOrder } from '@/app/orders'

const isOrder = (entry: PastEntry): entry is PastOrder => 'orderRestaurantList' in entry

/** An entry of the history as other lists have it. */
function readEntry(entry: PastEntry): OrderEntry {
  if (!isOrder(entry)) return entry
  const { orderRestaurantList, payAmount } = entry
  return {
    ...entry,
    totalAmount: payAmount,
    orderDishLists: orderRestaurantList.flatMap(({ orderDishLists, restaurantId, restaurantName }) =>
      orderDishLists.map((dish) => ({ ...dish, restaurantId, restaurantName })),
    ),
  }
}

/** What there is to show of the history, each once: what moves on while pages are asked for comes twice. */
export function readPast(entries: PastEntry[]) {
  const known = entries.map(readEntry).filter(classify)
  return [...new Map(known.map((entry) => [keyOf(entry), entry])).values()]
}
