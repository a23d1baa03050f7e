import { webPage } from '@/home/routes'
import { openInBrowser } from '@/kit/otherApps/browser'
import { open, openAddress, pageAddress, type Page } from '@/kit/pages'
import { hostConfig } from './services/hostConfig'

/** Whose pages open inside the app: the operator's, and the card-payment provider's. */
const ownDomains = [
  import.meta.env.VITE_SERVICE_DOMAIN ?? new URL(hostConfig.hostName).hostname,
  import.meta.env.VITE_WEB_DOMAIN,
  import.meta.env.VITE_MERCHANT_DOMAIN,
  import.meta.env.VITE_CARD_PAYMENT_DOMAIN,
].filter((domain) => domain !== undefined)

/** Reads a full address; there is nothing to read where it isn't one. */
export function readUrl(address: string) {
  try {
    return new URL(address)
  } catch {
    return undefined
  }
}

export function isOwn(address: string, domains = ownDomains) {
  const { hostname, protocol } = new URL(address, location.href)
  return /^https?:$/.test(protocol) && domains.some((domain) => hostname === domain || hostname.endsWith(`.${domain}`))
}

/** Opens a web address: a page of the operator's inside the app, a page of the app itself as such, others in the browser. */
export function openUrl(address: string) {
  const url = readUrl(address)
  if (!url) return
  const { origin, pathname, hash } = url
  if (hash && origin === location.origin && pathname === location.pathname) void openAddress(hash)
  else if (isOwn(address)) void open(webPage, { link: address })
  else openInBrowser(address)
}

/**
 * Opens what a record of the services points to: a web address, or a page of the app. The services also know the pages
 * by the place of an older build, under "/restaurant".
 */
export function openLink(link: string) {
  if (/^https?:/.test(link)) openUrl(link)
  else if (link) void openAddress(link.replace(/^\/restaurant(?=\/)/, ''))
}

/** The link with one more value in its query. */
export const withValue = (link: string, key: string, value: string) =>
  `${link}${link.includes('?') ? '&' : '?'}${key}=${encodeURIComponent(value)}`

/** The full address of a page, for those who don't have the app open. */
export const linkTo = <Takes extends object>({ path }: Page<Takes, unknown, unknown>, query: Takes) =>
  location.origin + location.pathname + pageAddress(path, query)
