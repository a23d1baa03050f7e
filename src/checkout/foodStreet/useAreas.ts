import { ref, watch } from 'vue'
import { asker } from '@/app/asker'
import { findPlace } from '@/app/findPlace'
import { mapReply } from '@/app/http'
import { useLoaded } from '@/components/list/useLoaded'
import { getAreas } from './services'

/** The food streets of the city, with their restaurants: those of one cuisine, or all. */
export function useAreas() {
  const cuisine = ref('')
  const { data: areas, state, lastTry, load } = useLoaded(async () => mapReply(
    await getAreas({ cuisine: cuisine.value, ...asker() }), (answer) => answer?.combineOrderAreaList ?? [],
  ), { after: findPlace })
  watch(cuisine, load)
  return { areas, cuisine, state, lastTry }
}
