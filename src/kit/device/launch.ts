/**
 * The link that started the app, handed over once. The page that opens the app for a `qor://` link puts it into the
 * address, where it would start the same thing again after a reload, so it is taken out there.
 */
export function takeLaunchLink() {
  const address = new URL(location.href)
  const link = address.searchParams.get('launch')
  if (!link) return ''
  address.searchParams.delete('launch')
  history.replaceState(history.state, '', address)
  return link
}

/** Tells whenever the app comes back to the front. */
export function onFront(run: () => void) {
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden) run()
  })
}

/** Whether the app was started from the phone's home screen, not in a browser. */
export const isInstalled = () => matchMedia('(display-mode: standalone)').matches
