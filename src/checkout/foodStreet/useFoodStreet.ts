/*
 * Combines two loads for the page: the areas with restaurants, loaded again when `cuisine`
 * changes, and the list of cuisines. `area` follows from the loaded areas and the chosen id.
 * `openRestaurant` and `orderTogether` read it without a check, so they may only be called once an
 * area is there.
 */
import { computed, ref } from 'vue'
import { findOwnGroup } from '@/app/orders/ownGroup'
import { sendBehavior } from '@/app/reports'
import { useLoaded } from '@/components/list/useLoaded'
import { groupEntryPage } from '@/group/routes'
import { open, usePage } from '@/kit/pages'
import { storefrontPage } from '@/restaurant/routes'
import { foodStreetPage } from '../routes'
import { getAreaCuisines } from './services'
import { useAreas } from './useAreas'

/** The food streets of the city, and the one whose restaurants are shown. */
export function useFoodStreet() {
  const { isOnTop, query } = usePage(foodStreetPage)
  const { areas, ...loading } = useAreas()
  const { data: ofCuisines, state: cuisinesState } = useLoaded(getAreaCuisines, { after: 'place' })

  // Without an `areaId` in the query this is NaN, which equals no id, so `area` falls back to the
  // first one.
  const chosenId = ref(Number(query.areaId))
  const area = computed(() => areas.value?.find(({ areaId }) => areaId === chosenId.value) ?? areas.value?.[0])

  return {
    ...loading,
    areas,
    area,
    /** Areas and cuisines appear together, so that nothing moves later. */
    isComing: computed(() => !areas.value || cuisinesState.value === 'loading'),
    choose(areaId: number) {
      chosenId.value = areaId
    },
    cuisines: computed(() => ofCuisines.value?.combineOrderAreaList?.[0]?.cuisinesList ?? []),
    openRestaurant(id: number) {
      const { areaId: combineId, areaName } = area.value!
      sendBehavior(id, 'combineList', 'click')
      void open(storefrontPage, { id, combineId, areaName })
    },
    async orderTogether() {
      const group = await findOwnGroup()
      // The user may have left the page during the search for a group, and then nothing must open.
      if (isOnTop()) void open(groupEntryPage, { isShare: Boolean(group), combineAreaId: area.value!.areaId }, group)
    },
  }
}
