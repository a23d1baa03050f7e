import { onScopeDispose } from 'vue'

const readStatus = async () => navigator.permissions.query({ name: 'geolocation' })

/** Whether the app may know where the phone is. Where the browser doesn't tell, only asking for the position does. */
export const locationPermission = (): Promise<PermissionState> =>
  readStatus().then(
    ({ state }) => state,
    () => 'prompt',
  )

/** Runs when the phone's user changes that while the app is in front. */
export function onLocationPermission(run: () => void) {
  const ended = new AbortController()
  readStatus().then(
    (status) => status.addEventListener('change', run, { signal: ended.signal }),
    () => undefined,
  )
  onScopeDispose(() => ended.abort())
}
