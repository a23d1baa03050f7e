import { ref, watch } from 'vue'
import { mapReply } from '@/app/services/http'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { useLoaded } from '@/components/list/useLoaded'
import { getAreas } from './services'

/** The food streets of the city with their restaurants: all, or those of one cuisine. */
export function useAreas() {
  const cuisine = ref('')
  const {
    data: areas,
    state,
    lastTry,
    load,
  } = useLoaded(
    async () =>
      mapReply(
        await getAreas({ cuisine: cuisine.value, ...localeAndPlatform() }),
        (answer) => answer?.combineOrderAreaList ?? [],
      ),
    { after: 'place' },
  )
  watch(cuisine, load)
  return { areas, cuisine, state, lastTry }
}
