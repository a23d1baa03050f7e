import { usePlace } from '@/app/place'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { usePagedList } from '@/components/list/usePagedList'
import { eachHas } from '@/kit/device/storage'
import { locale } from '@/locale'
import { joinHomeParts } from '../city'
import { cityStorageKey } from '../names'
import { getHotDishes, type HotDish } from './services'

/** The city's popular dishes, page by page. */
export function usePopularDishes() {
  const place = usePlace()
  /** The last page with dishes of open restaurants. The service answers it once, and needs it for all later pages. */
  let end = { inBusinessEndPageNo: 0 }

  const list = usePagedList<HotDish>(
    async (page) => {
      if (page === 1) end = { inBusinessEndPageNo: 0 }
      const endOfThisList = end
      const reply = await getHotDishes({
        ...end,
        userId: useSession().userId,
        countryCode: place.countryCode,
        pageNum: page - 1,
        locale: locale.value,
      })
      if (reply.ok && reply.data?.inBusinessEndPageNo)
        endOfThisList.inBusinessEndPageNo = reply.data.inBusinessEndPageNo
      return mapReply(reply, (data) => data?.dishList ?? [])
    },
    {
      after: 'place',
      kept: {
        as: () => cityStorageKey('topdishs', place.cityKey),
        isSound: eachHas('dishId', 'dishName', 'restaurantId'),
      },
    },
  )
  joinHomeParts({ lastTry: list.state, load: list.load })
  return list
}
