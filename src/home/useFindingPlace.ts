import { ref, watch } from 'vue'
import { usePlace } from '@/app/place'
import { findPlace } from '@/app/place/findPlace'
import { useSession } from '@/app/session'
import { usePage } from '@/kit/pages'

/** Looks for the place whenever the page comes to the front, and, while there is none, whenever a session begins. */
export function useFindingPlace() {
  const place = usePlace()
  const session = useSession()
  const isSearching = ref(true)

  async function search() {
    isSearching.value = true
    await findPlace()
    isSearching.value = false
  }
  usePage().onShow(search)
  watch(() => [place.city, session.accessToken], ([city]) => { if (!city) void search() })

  return { isSearching, search }
}
