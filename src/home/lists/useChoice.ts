/*
 * Turns the link to a list page into a sort, a promotion and a cuisine that the user can change,
 * and derives from them the criteria for the services. The link picks the theme, the theme
 * supplies fixed criteria and the promotions to choose from, and the computed values follow each
 * change of the choice.
 */
import { computed, reactive, toRefs } from 'vue'
import { keepForReload, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { allRestaurantsPage, type RestaurantFilter, type ThemeQuery } from '../routes'
import { useCuisines } from '../sections/lists'
import type { CuisineEntry, Wanted } from '../services'
import type { PromotionType } from './promotions'
import { sortedBy, sorts, type Sort } from './sorts'
import { allRestaurants, themeOf } from './themes'

/**
 * Entries marked `Y` are asked for by name, others by id. Without an entry the id is undefined.
 */
const ofCuisine = ({ restaurantLabel, name, cuisineId }: Partial<CuisineEntry> = {}): Wanted =>
  restaurantLabel === 'Y' ? { restaurantLabel, cuisines: name } : { cuisineId }

interface Choice {
  sort: Sort
  promotion: PromotionType | null
  /** The index of a cuisine in their strip; -1 for any. */
  cuisine: number
}

/** Which restaurants the user wants to see: at first those that the link to the page names. */
export function useChoice() {
  const { path, query, title } = usePage<RestaurantFilter & ThemeQuery>()
  const theme = path === allRestaurantsPage.path ? allRestaurants : themeOf(query)
  title.value = theme.title ? t(theme.title) : (query.icon ?? t('rest.page.all'))

  // A missing `activityIndex` becomes NaN, which finds no promotion, hence null. The index counts
  // within the theme's own list: 1 is `reachAmountDeduct` among all restaurants, but
  // `firstOrderDeduct` in a list that begins with `all`.
  const choice = reactive<Choice>({
    sort: query.near ? 'nearestDistance' : 'generalConditions',
    promotion: theme.promotion ?? theme.promotions[Number(query.activityIndex)] ?? null,
    cuisine: query.filter ? Number(query.filter) : -1,
  })
  // A choice with an unknown sort is rejected, because `sortedBy` would turn every condition off
  // for it.
  keepForReload(choice, ({ sort }) => sort in sorts)
  const { sort, promotion, cuisine } = toRefs(choice)
  const strip = theme.hasCuisines ? useCuisines() : undefined
  const cuisines = computed(() => strip?.data.value)
  const awaitsCuisines = computed(() => strip?.state.value === 'loading')

  // Until the cuisines have loaded, `wanted` lacks the cuisine that a link names, so it should
  // only be used once `isKnown` is true.
  return {
    theme,
    sort,
    promotion,
    cuisines,
    awaitsCuisines,
    cuisine,
    /** Of the chosen cuisine. */
    banners: computed(() => strip?.ads.value?.[cuisine.value] ?? []),
    wanted: computed((): Wanted => ({
      ...theme.always,
      sortCondition: sortedBy(sort.value),
      ...ofCuisine(cuisines.value?.[cuisine.value]),
      ...(promotion.value && { promotionType: promotion.value }),
    })),
    /** Whether it is known by now which cuisine that is. */
    isKnown: computed(() => cuisine.value < 0 || !awaitsCuisines.value),
    isChosen: computed(() => cuisine.value >= 0 || promotion.value !== null),
    // The sort stays as it is.
    clear: () => Object.assign(choice, { cuisine: -1, promotion: null }),
  }
}
