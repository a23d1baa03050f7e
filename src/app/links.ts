import { webPage } from '@/home/routes'
import { openInBrowser } from '@/kit/otherApps/browser'
import { open, openAddress, pageAddress, readAddress, type Page } from '@/kit/pages'
import { hostConfig } from './services/hostConfig'

/** Parses a full address. Answers nothing for any other text. */
export function readUrl(address: string) {
  try {
    return new URL(address)
  } catch {
    return undefined
  }
}

/** The domains of the operator and of the provider of card payments. Their pages open inside the app. */
const ownDomains = [
  import.meta.env.VITE_SERVICE_DOMAIN ?? new URL(hostConfig.hostName).hostname,
  import.meta.env.VITE_WEB_DOMAIN,
  import.meta.env.VITE_MERCHANT_DOMAIN,
  import.meta.env.VITE_CARD_PAYMENT_DOMAIN,
  readUrl(import.meta.env.VITE_PRIVACY_POLICY ?? '')?.hostname,
].filter((domain) => domain !== undefined)

export function isOwn(address: string, domains = ownDomains) {
  const { hostname, pathname, protocol } = new URL(address, location.href)
  // The operator's visit service leads on to any page that its link names.
  if (!/^https?:$/.test(protocol) || /guideVisit/i.test(readAddress(pathname).path)) return false
  return domains.some((domain) => hostname === domain || hostname.endsWith(`.${domain}`))
}

/** Opens a web address: a page of this app directly, a page of the operator inside the app, and any other in the browser. */
export function openUrl(address: string) {
  const url = readUrl(address)
  if (!url) return
  const { origin, pathname, hash } = url
  if (hash && origin === location.origin && pathname === location.pathname) void openAddress(hash)
  else if (isOwn(address)) void open(webPage, { link: address })
  else openInBrowser(address)
}

/**
 * Opens a link in a record of the services: a web address, or a page of the app. Some of these links still start with
 * "/restaurant", where an older version of the app was.
 */
export function openLink(link: string) {
  if (/^https?:/.test(link)) openUrl(link)
  else if (link) void openAddress(link.replace(/^\/restaurant(?=\/)/, ''))
}

/** Adds a value to the query of a link. */
export const withValue = (link: string, key: string, value: string) =>
  `${link}${link.includes('?') ? '&' : '?'}${key}=${encodeURIComponent(value)}`

/** The full address of a page of the app, to share. */
export const linkTo = <Takes extends object>({ path }: Page<Takes, unknown, unknown>, query: Takes) =>
  location.origin + location.pathname + pageAddress(path, query)
