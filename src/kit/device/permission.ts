import { onScopeDispose } from 'vue'

const readStatus = async () => navigator.permissions.query({ name: 'geolocation' })

/** Whether the app may locate the phone. Some browsers don't say, and it is only known after asking for the position. */
export const locationPermission = (): Promise<PermissionState> =>
  readStatus().then(
    ({ state }) => state,
    () => 'prompt',
  )

/** Runs when the user changes this permission. */
export function onLocationPermission(run: () => void) {
  const listening = new AbortController()
  readStatus().then(
    (status) => status.addEventListener('change', run, { signal: listening.signal }),
    () => undefined,
  )
  onScopeDispose(() => listening.abort())
}
