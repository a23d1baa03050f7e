import { ref, watch } from 'vue'
import { usePlace } from '@/app/place'
import { findPlace } from '@/app/place/findPlace'
import { useSession } from '@/app/session'
import { onLocationPermission } from '@/kit/device/permission'
import { usePage } from '@/kit/pages'

/**
 * Looks for the place whenever the page is shown or the user allows the app to locate the phone, and again when a session
 * starts while there is none.
 */
export function useFindingPlace() {
  const place = usePlace()
  const session = useSession()
  const isSearching = ref(true)

  async function search() {
    isSearching.value = true
    await findPlace()
    isSearching.value = false
  }
  const { onShow, shown } = usePage()
  onShow(search)
  onLocationPermission(() => void findPlace())
  watch(
    () => [place.city, session.accessToken],
    ([city]) => {
      if (!city && shown.value) void search()
    },
  )

  return { isSearching, search }
}
