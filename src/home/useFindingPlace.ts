import { ref, watch } from 'vue'
import { findPlace } from '@/app/findPlace'
import { usePlace } from '@/app/place'
import { usePage } from '@/kit/pages'

/** Looks for the place whenever the page comes to the front, and when there is none any more. */
export function useFindingPlace() {
  const place = usePlace()
  const isSearching = ref(true)

  async function search() {
    isSearching.value = true
    await findPlace()
    isSearching.value = false
  }
  usePage().onShow(search)
  watch(() => place.city, (city) => { if (!city) void search() })

  return { isSearching, search }
}
