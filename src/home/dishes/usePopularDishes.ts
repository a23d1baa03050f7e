import { mapReply } from '@/app/http'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { locale } from '@/locale'
import { useCityList } from '../city'
import { getHotDishes, type HotDish } from '../services'

/** What sells best in the city, and more of it at its end. */
export function usePopularDishes() {
  /** The service says once where the dishes that can be had now end, and wants to hear it with every further page. */
  let known = { inBusinessEndPageNo: 0 }

  return useCityList<HotDish>('topdishs', async (page) => {
    if (page === 1) known = { inBusinessEndPageNo: 0 }
    const ofThisList = known
    const reply = await getHotDishes({
      ...known, userId: useSession().userId, countryCode: usePlace().countryCode, pageNum: page - 1, locale: locale.value,
    })
    if (reply.ok && reply.data?.inBusinessEndPageNo) ofThisList.inBusinessEndPageNo = reply.data.inBusinessEndPageNo
    return mapReply(reply, (data) => data?.dishList ?? [])
  })
}
