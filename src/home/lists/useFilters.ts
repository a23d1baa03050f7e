import { computed, reactive, toRefs } from 'vue'
import { eachHas } from '@/kit/device/storage'
import { keepForReload, usePage } from '@/kit/pages'
import { localized, t } from '@/locale'
import { readCityData } from '../city'
import { allRestaurantsPage, type RestaurantFilter, type ThemeQuery } from '../routes'
import { useCuisines } from '../sections/lists'
import type { CuisineEntry, HomeCategoryIcon, RestaurantCriteria } from '../services'
import type { PromotionType } from './promotions'
import { sortedBy, sorts, type Sort } from './sorts'
import { allRestaurants, themeOf } from './themes'

const ofCuisine = ({ restaurantLabel, name, cuisineId }: Partial<CuisineEntry> = {}): RestaurantCriteria =>
  restaurantLabel === 'Y' ? { restaurantLabel, cuisines: name } : { cuisineId }

/** The name of a tapped icon in the reader's language. Links have its Chinese one. */
function titleFor(name = '') {
  const icons = ['icons', 'twoicons'].flatMap((row) => readCityData(row, eachHas<HomeCategoryIcon>('name')) ?? [])
  const [icon] = icons.filter((each) => each.name === name)
  return icon ? localized(icon, 'name') : name
}

interface Filters {
  sort: Sort
  promotion: PromotionType | null
  /** The index of a cuisine in the strip; -1 for all. */
  cuisine: number
}

/** The filters of a list of restaurants. They start with what the link to the page names. */
export function useFilters() {
  const { path, query, title } = usePage<RestaurantFilter & ThemeQuery>()
  const theme = path === allRestaurantsPage.path ? allRestaurants : themeOf(query)
  title.value = theme.title ? t(theme.title) : titleFor(query.icon) || t('rest.page.all')

  const filters = reactive<Filters>({
    sort: query.near ? 'nearestDistance' : 'generalConditions',
    promotion: theme.promotion ?? theme.promotions[Number(query.activityIndex)] ?? null,
    cuisine: query.filter ? Number(query.filter) : -1,
  })
  keepForReload(filters, ({ sort }) => sort in sorts)
  const { sort, promotion, cuisine } = toRefs(filters)
  const strip = theme.hasCuisines ? useCuisines() : undefined
  const cuisines = computed(() => strip?.data.value)
  const isLoadingCuisines = computed(() => strip?.state.value === 'loading')

  return {
    theme,
    sort,
    promotion,
    cuisine,
    cuisines,
    isLoadingCuisines,
    /** The banners of the chosen cuisine. */
    banners: computed(() => strip?.ads.value?.[cuisine.value] ?? []),
    criteria: computed((): RestaurantCriteria => ({
      ...theme.always,
      sortCondition: sortedBy(sort.value),
      ...ofCuisine(cuisines.value?.[cuisine.value]),
      ...(promotion.value && { promotionType: promotion.value }),
    })),
    /** A cuisine that a link names is only known once the cuisines have loaded. */
    hasCriteria: computed(() => cuisine.value < 0 || !isLoadingCuisines.value),
    isFiltered: computed(() => cuisine.value >= 0 || promotion.value !== null),
    clear: () => Object.assign(filters, { cuisine: -1, promotion: null }),
  }
}
