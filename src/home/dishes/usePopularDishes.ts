import { usePlace } from '@/app/place'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { eachHas } from '@/kit/device/storage'
import { locale } from '@/locale'
import { useCityList } from '../city'
import { getHotDishes, type HotDish } from './services'

/** What sells best in the city, and more of it at its end. */
export function usePopularDishes() {
  /** What the service says once, and wants to hear with every further page: where the dishes that can be had now end. */
  let end = { inBusinessEndPageNo: 0 }

  return useCityList<HotDish>(
    'topdishs',
    async (page) => {
      if (page === 1) end = { inBusinessEndPageNo: 0 }
      const endOfThisList = end
      const reply = await getHotDishes({
        ...end,
        userId: useSession().userId,
        countryCode: usePlace().countryCode,
        pageNum: page - 1,
        locale: locale.value,
      })
      if (reply.ok && reply.data?.inBusinessEndPageNo)
        endOfThisList.inBusinessEndPageNo = reply.data.inBusinessEndPageNo
      return mapReply(reply, (data) => data?.dishList ?? [])
    },
    eachHas('dishId', 'dishName', 'restaurantId'),
  )
}
