import { watch } from 'vue'
import { launch } from '@/app/launch'
import { usePlace } from '@/app/place'
import { findPlaceAnew } from '@/app/place/findPlace'
import { useSession } from '@/app/session'
import { renewWhenOld } from '@/components/list/renewWhenOld'
import { useOnline } from '@/kit/device/online'
import { usePage } from '@/kit/pages'
import { provideHomeParts } from './city'
import { useFindingPlace } from './useFindingPlace'
import { useFirstScreen } from './useFirstScreen'

/** The state of the home tab. It loads again if the network or the session was missing. */
export function useHome() {
  const place = usePlace()
  const session = useSession()
  const online = useOnline()
  const { isSearching, search } = useFindingPlace()
  const { isLoading, loadAll } = provideHomeParts()

  /** Does all that the app does when it is opened. */
  function restart() {
    void launch()
    return Promise.all([search(), loadAll()])
  }
  const refresh = () => (session.accessToken ? loadAll() : restart())
  usePage().onRefresh(refresh)
  renewWhenOld(() => {
    findPlaceAnew()
    void loadAll()
  })

  /** Everything has loaded while there was a network. */
  let isComplete = false
  watch(isLoading, (isLoading) => {
    isComplete = !isLoading && online.value
  })
  watch(online, (isOnline) => {
    if (isOnline && !(isComplete && place.countryCode)) void restart()
  })

  return { place, online, isSearching, firstScreenIsDrawn: useFirstScreen(isLoading), refresh, restart }
}
