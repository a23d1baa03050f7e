/*
 * Loads one page of the user's past orders and turns up to four delivered food orders into meals
 * with dishes and a price. Visitors get an empty success without any request.
 */
import { money } from '@/app/money'
import { getPastOrders, type PastEntry, type PastOrder } from '@/app/orders'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { locale } from '@/locale'

/**
 * Entries without an `orderType` are ruled out first, which also lets the type narrow to
 * `PastOrder`.
 */
const isDelivered = (entry: PastEntry): entry is PastOrder => 'orderType' in entry && entry.orderType === 'takeout_food'

/** The order from one restaurant, with its price. */
const mealOf = ({ orderRestaurantList: [restaurant], payAmount, currencySign }: PastOrder) =>
  restaurant ? [{ ...restaurant, dishes: restaurant.orderDishLists, price: money(payAmount, currencySign) }] : []

export type PastMeal = ReturnType<typeof mealOf>[number]

/** The last meals that were delivered to the user. Visitors have none. */
export const usePastMeals = () =>
  useLoaded(async () => {
    const { isVisitor, userId } = useSession()
    if (isVisitor) return { ok: true, data: [] }
    // The cut to four comes before `flatMap`, so an order without a restaurant uses up a place and
    // leaves three meals.
    return mapReply(await getPastOrders({ userId, pageNum: 0, locale: locale.value }), (entries) =>
      entries?.filter(isDelivered).slice(0, 4).flatMap(mealOf),
    )
  })
