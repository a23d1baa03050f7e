import { mapReply } from '@/app/http'
import { getPastOrders, type PastEntry, type PastOrder } from '@/app/orders'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { locale } from '@/locale'

const isDelivered = (entry: PastEntry): entry is PastOrder => 'orderType' in entry && entry.orderType === 'takeout_food'

/** The last meals that were brought to the user. */
export const usePastMeals = () => useLoaded(async () => mapReply(
  await getPastOrders({ userId: useSession().userId, pageNum: 0, locale: locale.value }),
  (entries) => entries?.filter(isDelivered).slice(0, 4),
))
