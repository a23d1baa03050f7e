import type { AdBanner } from '@/app/ads'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import type { ListedRestaurant } from '@/app/shops'
import { locale } from '@/locale'
import { acceptedList, listIn, readCityData, useCityData } from '../city'
import {
  getCuisines, getFreeDelivery, getHotGoods, getLabels, getSections, listRestaurants,
  type CuisineEntry, type RestaurantSearch,
} from '../services'

/** Which sections the city has, in their order. */
export const useSectionList = () => useCityData('sections', async () => acceptedList(await getSections()))

type Search = Omit<RestaurantSearch, 'userId' | 'countryCode' | 'pageNum' | 'locale'>

const search = async (wanted: Search) => listIn(await listRestaurants({
  ...wanted, userId: useSession().userId, countryCode: usePlace().countryCode, pageNum: 0, locale: locale.value,
}))

export const useRestaurants = (code: string, wanted: Search) => useCityData(code, () => search(wanted))

/** The restaurants for this time of day. The first one tells its label, which stays until another one comes. */
export const useRestaurantsOfNow = (code: string) => useCityData(code, async () => {
  const list = await search({ pageSize: 4, restaurantLabel: 'Y' })
  const [before] = readCityData<ListedRestaurant[]>(code) ?? []
  return list?.map((restaurant, index) => (index || restaurant.labelImages
    ? restaurant
    : { ...restaurant, labelImages: before?.labelImages, labelName: before?.labelName }))
})

export const useFreeDelivery = (code: string) => useCityData<ListedRestaurant[]>(code, async () => {
  const reply = await getFreeDelivery()
  return listIn(reply.ok ? { ...reply, data: reply.data?.restaurantList } : reply)
})

export const useHotGoods = () => useCityData('topgoods', async () =>
  acceptedList(await getHotGoods({ userId: useSession().userId, locale: locale.value })))

/** The kinds of food and then the labels of restaurants, each with its ads: only all of them together. */
async function askForCuisines(): Promise<{ entries: CuisineEntry[]; ads: AdBanner[][] } | undefined> {
  const [cuisines, labels] = await Promise.all([
    getCuisines({ queryCategoryAd: true }), getLabels({ queryLabelAd: true }),
  ])
  if (!cuisines.ok || !labels.ok || !cuisines.data || !labels.data) return
  return {
    entries: [
      ...cuisines.data.map(({ cuisine }) => cuisine),
      ...labels.data.map(({ labelName, labelNameEn, cuisineImage }) =>
        ({ name: labelName, nameEn: labelNameEn, image: cuisineImage, restaurantLabel: 'Y' as const })),
    ],
    ads: [...cuisines.data, ...labels.data].map(({ adList }) => adList),
  }
}

/** The list of all restaurants finds a cuisine, and its ads, by the place in what is stored here. */
export function useCuisines() {
  let asked: ReturnType<typeof askForCuisines>
  const cuisines = useCityData('cuisine', async () => {
    asked = askForCuisines()
    return (await asked)?.entries
  })
  useCityData('adList', async () => (await asked)?.ads)
  return cuisines
}
