import { watch } from 'vue'
import { launch } from '@/app/launch'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { useOnline } from '@/kit/device/online'
import { usePage } from '@/kit/pages'
import { provideCity } from './city'
import { useFindingPlace } from './useFindingPlace'
import { useFirstScreen } from './useFirstScreen'

/** The home tab: a place, what its city shows, and a new beginning for both when there was no network or session. */
export function useHome() {
  const place = usePlace()
  const session = useSession()
  const online = useOnline()
  const { isSearching, search } = useFindingPlace()
  const { isLoading, loadAll } = provideCity()

  /** Begins anew, as the app does at its start. */
  function restart() {
    void launch()
    return Promise.all([search(), loadAll()])
  }
  const refresh = () => (session.accessToken ? loadAll() : restart())
  usePage().onRefresh(refresh)

  /** Nothing was missed for want of a network. */
  let isComplete = false
  watch(isLoading, (now) => {
    isComplete = !now && online.value
  })
  watch(online, (now) => {
    if (now && !(isComplete && place.countryCode)) void restart()
  })

  return { place, online, isSearching, firstScreenIsDrawn: useFirstScreen(isLoading), refresh, restart }
}
