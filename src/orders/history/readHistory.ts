import {
  classify,
  isMeal,
  keyOf,
  type OrderEntry,
  type PastEntry,
  type PastOrder,
  type PastPurchase,
  type Purchase,
} from '@/app/orders'

const isPastMeal = (entry: PastEntry): entry is PastOrder => isMeal(entry as OrderEntry)

/** Some purchases name only their restaurant. */
function readPurchase({ orderRestaurantList: [restaurant] = [], ...purchase }: PastPurchase): Purchase {
  return {
    totalAmount: purchase.payAmount,
    shopId: restaurant?.restaurantId,
    shopName: restaurant?.restaurantName,
    shopImg: restaurant?.imgBrand,
    ...purchase,
  }
}

/** Gives an entry of the history the form that it has in all other lists. */
function readEntry(entry: PastEntry): OrderEntry {
  if ('orderItemList' in entry) return readPurchase(entry)
  if (!isPastMeal(entry)) return entry
  const { orderRestaurantList, payAmount } = entry
  return {
    ...entry,
    totalAmount: payAmount,
    orderDishLists: orderRestaurantList.flatMap(({ orderDishLists, restaurantId, restaurantName }) =>
      orderDishLists.map((dish) => ({ ...dish, restaurantId, restaurantName })),
    ),
  }
}

/** The entries that the history shows, each once. An entry that moves to the next page while pages load arrives twice. */
export function readHistory(entries: PastEntry[]) {
  const shown = entries.map(readEntry).filter(classify)
  return [...new Map(shown.map((entry) => [keyOf(entry), entry])).values()]
}
