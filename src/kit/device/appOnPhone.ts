/**
 * The `qor://` link that started the app. The page that opens the app writes it into the address. It is removed from
 * there, so that a reload doesn't open it again.
 */
export function takeLaunchLink() {
  const address = new URL(location.href)
  const link = address.searchParams.get('launch')
  if (!link) return ''
  address.searchParams.delete('launch')
  history.replaceState(history.state, '', address)
  return link
}

/** Runs whenever the app comes back to the front. */
export function onFront(run: () => void) {
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden) run()
  })
}

/** The app was started from the phone's home screen, not in a browser. */
export const isInstalled = () => matchMedia('(display-mode: standalone)').matches

/** Removes the number of news from the app's icon. */
export const clearBadge = () => void navigator.clearAppBadge?.().catch(() => undefined)
