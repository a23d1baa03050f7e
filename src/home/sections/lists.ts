import { computed } from 'vue'
import type { AdBanner } from '@/app/ads'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { isOpen, type ListedRestaurant } from '@/app/shops'
import type { Outcome } from '@/components/list/useAsking'
import { eachHas, isText } from '@/kit/device/storage'
import { locale } from '@/locale'
import { findRestaurants, listIn, listOrNone, readCityData, useCityData } from '../city'
import {
  getCuisines,
  getFreeDelivery,
  getHotGoods,
  getLabels,
  getSections,
  type CuisineEntry,
  type Wanted,
} from '../services'

/** As much of them as their cards read. */
const areListed = (restaurants: ListedRestaurant[]) =>
  restaurants.every((restaurant) => {
    isOpen(restaurant, new Date())
    return restaurant.restaurantId && restaurant.restaurantName && isText(restaurant.promotion?.desc ?? '')
  })

/** Which sections the city has, in their order. */
export const useSectionList = () => useCityData('sections', async () => listIn(await getSections()), eachHas('code'))

export const useRestaurants = (code: string, wanted: Wanted) =>
  useCityData(code, async () => listOrNone(await findRestaurants(wanted)), areListed)

/** The restaurants for this time of day. The first one tells its label, which stays until another one comes. */
export const useRestaurantsOfNow = (code: string) =>
  useCityData(
    code,
    async () => {
      const found = listOrNone(await findRestaurants({ pageSize: 4, restaurantLabel: 'Y' }))
      const [first, ...others] = found.ok ? found.data : []
      if (!first || first.labelImages) return found
      const [before] = readCityData(code, areListed) ?? []
      return {
        ok: true,
        data: [{ ...first, labelImages: before?.labelImages, labelName: before?.labelName }, ...others],
      }
    },
    areListed,
  )

export const useFreeDelivery = (code: string) =>
  useCityData(
    code,
    async () => listOrNone(mapReply(await getFreeDelivery(), (data) => data?.restaurantList)),
    areListed,
  )

export const useHotGoods = () =>
  useCityData(
    'topgoods',
    async () => listIn(await getHotGoods({ userId: useSession().userId, locale: locale.value })),
    eachHas('goodsId', 'goodsName'),
  )

export const areCuisines = eachHas<CuisineEntry>('name')

interface Cuisines {
  entries: CuisineEntry[]
  /** Of each entry. */
  ads: AdBanner[][]
}

/** The kinds of food and then the labels of restaurants: only all of them together. */
async function askForCuisines(): Promise<Outcome<Cuisines>> {
  const [cuisines, labels] = await Promise.all([
    getCuisines({ queryCategoryAd: true }),
    getLabels({ queryLabelAd: true }),
  ])
  if (!cuisines.ok || !labels.ok || !cuisines.data || !labels.data) return { ok: false }
  const entries = [
    ...cuisines.data.map(({ cuisine }) => cuisine),
    ...labels.data.map(({ labelName, labelNameEn, cuisineImage }) => ({
      name: labelName,
      nameEn: labelNameEn,
      image: cuisineImage,
      restaurantLabel: 'Y' as const,
    })),
  ]
  return { ok: true, data: { entries, ads: [...cuisines.data, ...labels.data].map(({ adList }) => adList) } }
}

/** The list of all restaurants finds a cuisine, and its ads, by the index in what is stored here. */
export function useCuisines() {
  const { data, state } = useCityData({ entries: 'cuisine', ads: 'adList' }, askForCuisines, ({ entries }) =>
    areCuisines(entries),
  )
  return { data: computed(() => data.value?.entries), ads: computed(() => data.value?.ads), state }
}
