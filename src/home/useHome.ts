import { ref, watch } from 'vue'
import { launch } from '@/app/launch'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { useOnline } from '@/kit/device/online'
import { usePage } from '@/kit/pages'
import { aWhile } from '@/kit/timing'
import { locale } from '@/locale'
import { provideCity, readCityData } from './city'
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
  watch(() => place.city, (city) => { if (!city) void search() })
  onShow(async ({ first }) => {
    await search()
    // What couldn't be had before may be there by now.
    if (!first && !readCityData('sections')) void ask()
  })

  /** What the answers depend on. */
  const question = () =>
    [place.countryCode, place.city, place.latitude, place.longitude, session.userId, locale.value].join()
  let asked = ''
  let wasOffline = false
  async function ask() {
    if (!place.countryCode) return
    asked = question()
    wasOffline = !online.value
    const all = askCity()
    void Promise.race([all, aWhile()]).then(() => { stands.value = true })
    await all
  }
  const askIfNew = async () => { if (question() !== asked) await ask() }
  watch([isSearching, question], () => { if (!isSearching.value) void askIfNew() })

  /** Begins anew, as the app does at its start. */
  async function restart() {
    asked = ''
    void launch()
    await search()
    await askIfNew()
  }
  watch(online, (now) => { if (now && (wasOffline || !place.countryCode)) void restart() })

  const refresh = () => (session.accessToken ? ask() : restart())
  onRefresh(() => Promise.race([refresh(), aWhile()]))

  return { place, online, isSearching, stands, refresh, restart }
}
