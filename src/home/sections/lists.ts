import { computed, shallowRef } from 'vue'
import type { AdBanner } from '@/app/ads'
import { track } from '@/app/reports'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { isOpen, type ListedRestaurant } from '@/app/shops'
import type { Outcome } from '@/components/list/outcome'
import { eachHas, isText } from '@/kit/device/storage'
import { locale, localized } from '@/locale'
import { findRestaurants, listOrNone, readCityData, useCityData } from '../city'
import {
  getCuisines,
  getFreeDelivery,
  getHotGoods,
  getLabels,
  getSections,
  type CuisineEntry,
  type RestaurantCriteria,
} from '../services'

/** Checks the fields that the cards read. */
const areRestaurants = (restaurants: ListedRestaurant[]) =>
  restaurants.every((restaurant) => {
    isOpen(restaurant, new Date())
    return restaurant.restaurantId && restaurant.restaurantName && isText(restaurant.promotion?.desc ?? '')
  })

/** The sections of the city, in their order. */
export const useSectionList = () => useCityData('sections', getSections, eachHas('code'))

export const useRestaurants = (code: string, criteria: RestaurantCriteria) =>
  useCityData(code, async () => listOrNone(await findRestaurants(criteria)), areRestaurants)

/** The restaurants for the time of day. The first one has the label of the section; without one, the last label stays. */
export const useRestaurantsOfNow = (code: string) =>
  useCityData(
    code,
    async () => {
      const found = listOrNone(await findRestaurants({ pageSize: 4, restaurantLabel: 'Y' }))
      const [first, ...others] = found.ok ? found.data : []
      if (!first || first.labelImages) return found
      const [stored] = readCityData(code, areRestaurants) ?? []
      return {
        ok: true,
        data: [{ ...first, labelImages: stored?.labelImages, labelName: stored?.labelName }, ...others],
      }
    },
    areRestaurants,
  )

export const useFreeDelivery = (code: string) =>
  useCityData(
    code,
    async () => listOrNone(mapReply(await getFreeDelivery(), (data) => data?.restaurantList ?? [])),
    areRestaurants,
  )

export const useHotGoods = () =>
  useCityData(
    'topgoods',
    () => getHotGoods({ userId: useSession().userId, locale: locale.value }),
    eachHas('goodsId', 'goodsName'),
  )

export const areCuisines = eachHas<CuisineEntry>('name')

/** The cuisines and labels that have loaded. */
const known = shallowRef<CuisineEntry[]>([])

/** The name of a label in the user's language, if a cuisine has the same name. */
export const labelInWords = (name = '') =>
  localized(
    known.value.find((cuisine) => cuisine.name === name),
    'name',
  ) || name

interface Cuisines {
  entries: CuisineEntry[]
  /** The ads of each entry. */
  ads: AdBanner[][]
}

/** Loads the cuisines followed by the labels. Links name them by index, so both lists are needed. */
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
  known.value = entries
  return { ok: true, data: { entries, ads: [...cuisines.data, ...labels.data].map(({ adList }) => adList) } }
}

export const trackCuisine = ({ name }: CuisineEntry) => track('Index Category Restaurants', { category_name: name })

/** The strip of cuisines. Links to the list of all restaurants name a cuisine by its index here. */
export function useCuisines() {
  const { data, state } = useCityData({ entries: 'cuisine', ads: 'adList' }, askForCuisines, ({ entries }) =>
    areCuisines(entries),
  )
  return { data: computed(() => data.value?.entries), ads: computed(() => data.value?.ads), state }
}
