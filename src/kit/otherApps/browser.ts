import { showModal } from '@/kit/dialogs'
import { text } from '@/kit/texts'

/**
 * Opens an address in the browser, outside the app. Browsers allow this only for some seconds after a tap. Later, the user
 * gets a link to tap.
 */
export function openInBrowser(address: string) {
  const { protocol, hostname } = new URL(address)
  if (protocol === 'javascript:') return
  if (navigator.userActivation?.isActive !== false) window.open(address, '_blank', 'noopener')
  else void showModal({ content: hostname, link: address, confirmText: text('app.openInBrowser'), showCancel: true })
}
