import { open, openAddress } from '@/kit/pages'
import { webPage } from '@/home/routes'
import { hostConfig } from './hostConfig'

/** Whose pages open inside the app: the operator's, and the card-payment provider's. */
const trusted = [
  import.meta.env.VITE_SERVICE_DOMAIN,
  import.meta.env.VITE_WEB_DOMAIN,
  import.meta.env.VITE_CARD_PAYMENT_DOMAIN,
].filter(Boolean)

export function isTrusted(address: string) {
  const url = URL.parse(address)
  if (!url) return false
  return url.origin === new URL(hostConfig.hostName).origin
    || trusted.some((domain) => url.hostname === domain || url.hostname.endsWith(`.${domain}`))
}

/** Opens a web page: inside the app when it is one of the operator's, else in the browser. */
export function openUrl(address: string) {
  if (!address) return
  if (isTrusted(address)) void open(webPage, { link: address })
  else window.open(address, '_blank', 'noopener')
}

/** Opens what a banner or a record of the services points to: a web address, or a page of the app. */
export function openLink(link: string) {
  if (/^https?:/.test(link)) openUrl(link)
  else if (link) void openAddress(link)
}
