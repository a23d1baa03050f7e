import { usePlace } from '@/app/place'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { eachHas } from '@/kit/device/storage'
import { locale } from '@/locale'
import { useCityList } from '../city'
import { getHotDishes, type HotDish } from './services'

/** The city's popular dishes, page by page. */
export function usePopularDishes() {
  /** The last page with dishes of open restaurants. The service answers it once, and needs it for all later pages. */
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
