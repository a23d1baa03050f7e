import { computed, ref } from 'vue'
import { findOwnGroup } from '@/app/ownGroup'
import { findPlace } from '@/app/place/findPlace'
import { sendBehavior } from '@/app/reports'
import { useLoaded } from '@/components/list/useLoaded'
import { groupEntryPage } from '@/group/routes'
import { open } from '@/kit/pages'
import { storefrontPage } from '@/restaurant/routes'
import { getAreaCuisines } from './services'
import { useAreas } from './useAreas'

/** The food streets of the city, and the one whose restaurants are shown. */
export function useFoodStreet() {
  const { areas, ...asked } = useAreas()
  const { data: known, state: knownState } = useLoaded(getAreaCuisines, { after: findPlace })

  const chosen = ref<number>()
  const area = computed(() => areas.value?.find(({ areaId }) => areaId === chosen.value) ?? areas.value?.[0])

  return {
    ...asked,
    areas,
    area,
    /** Nothing moves once it is there. */
    isComing: computed(() => !areas.value || knownState.value === 'loading'),
    choose(areaId: number) {
      chosen.value = areaId
    },
    cuisines: computed(() => known.value?.combineOrderAreaList[0]?.cuisinesList ?? []),
    openRestaurant(id: number) {
      const { areaId: combineId, areaName } = area.value!
      sendBehavior(id, 'combineList', 'click')
      void open(storefrontPage, { id, combineId, areaName })
    },
    async orderTogether() {
      const group = await findOwnGroup()
      void open(groupEntryPage, { isShare: Boolean(group), combineAreaId: area.value!.areaId }, group)
    },
  }
}
