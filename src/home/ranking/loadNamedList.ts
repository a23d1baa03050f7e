import { mapReply, type Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { locale } from '@/locale'
import { findRestaurants } from '../city'
import type { RankedRestaurant } from '../services'
import { getRegulars, listReservable } from './services'

type Page = Promise<Reply<RankedRestaurant[]>>

/** The services answer all regular restaurants on the first page, and can't search them. */
async function loadRegulars(searchKey: string, page: number): Page {
  const word = searchKey.toLowerCase()
  const reply = await getRegulars({ userId: useSession().userId, locale: locale.value })
  return mapReply(reply, (data) =>
    page > 1
      ? []
      : (data?.restaurantList ?? []).filter(({ restaurantName }) => restaurantName.toLowerCase().includes(word)),
  )
}

/** Loads a page of the user's regular restaurants (`id`), of those for the time of day (`type` "time"), or of tables. */
export async function loadNamedList(
  { id, type }: { id?: string; type?: string },
  searchKey: string,
  page: number,
): Page {
  if (id) return loadRegulars(searchKey, page)
  if (type === 'time') return findRestaurants({ restaurantLabel: 'Y', searchKey }, page)
  return mapReply(await listReservable({ pageNum: page, searchKey }), (data) => data?.restaurantList ?? [])
}
