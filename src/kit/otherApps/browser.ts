import { showModal } from '@/kit/dialogs'
import { text } from '@/kit/texts'

/** Opens an address in the browser, outside the app. Answers whether the browser did it: it may refuse unless just tapped. */
export function openWindow(address: string) {
  if (new URL(address).protocol === 'javascript:' || navigator.userActivation?.isActive === false) return false
  // With "noopener", the browser wouldn't tell whether it has opened the window.
  const opened = window.open(address, '_blank')
  if (opened) opened.opener = null
  return Boolean(opened)
}

/** Opens an address in the browser, outside the app. If the browser refuses, the user gets a link to tap. */
export function openInBrowser(address: string) {
  const { hostname, protocol } = new URL(address)
  if (protocol === 'javascript:' || openWindow(address)) return
  void showModal({ content: hostname, link: address, confirmText: text('app.openInBrowser'), showCancel: true })
}
