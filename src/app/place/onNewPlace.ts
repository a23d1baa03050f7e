import { watch } from 'vue'
import { usePlace } from './store'

/** Runs when the app's place changes: the user has picked another one, or the phone says late where it is. */
export function onNewPlace(run: () => unknown) {
  const place = usePlace()
  watch([() => place.countryCode, () => place.city, () => place.latitude, () => place.longitude], run)
}
