import { ref, watch } from 'vue'
import { launch } from '@/app/launch'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { useOnline } from '@/kit/online'
import { usePage } from '@/kit/pages'
import { aWhile } from '@/kit/timing'
import { provideCity } from './city'
import { findPlace } from './findPlace'

/**
 * The way to a city's home: the session, then the place, then all that the city shows. What is known from the last visit
 * stands on the screen meanwhile.
 */
export function useHome() {
  const place = usePlace()
  const session = useSession()
  const online = useOnline()
  const askCity = provideCity()
  const { onRefresh, onShow } = usePage()

  /** What is on the first screen is there: now the rest may come. */
  const stands = ref(false)
  const isSearching = ref(true)
  async function search() {
    isSearching.value = true
    await findPlace()
    isSearching.value = false
  }
  onShow(search)
  watch(() => place.city, (city) => { if (!city) void search() })

  /** What the answers depend on. */
  const question = () => [place.countryCode, place.city, place.latitude, place.longitude, session.userId].join()
  let asked = ''
  async function ask() {
    if (!place.countryCode) return
    asked = question()
    const all = askCity()
    void Promise.race([all, aWhile()]).then(() => { stands.value = true })
    await all
  }
  watch([isSearching, question], () => { if (!isSearching.value && question() !== asked) void ask() })
  onRefresh(ask)

  /** Begins anew, as the app does at its start. */
  async function restart() {
    void launch()
    await search()
    await ask()
  }
  watch(online, (now) => { if (now) void restart() })

  return { place, online, isSearching, stands, restart }
}
