import { isOwn, readUrl } from '@/app/links'

const documentOf = ({ origin, pathname }: URL | Location) => origin + pathname

/** Whether a link may open inside the app, in the browser, or not at all. The app can't open inside itself. */
export function mayOpen(link = ''): 'inside' | 'outside' | undefined {
  const url = readUrl(link)
  if (!url || !/^https?:$/.test(url.protocol) || documentOf(url) === documentOf(location)) return
  return isOwn(link) ? 'inside' : 'outside'
}

/** The host that the user reads before leaving the app. The operator's visit service leads on to another one. */
export function hostOf(link: string) {
  const { hostname, origin, searchParams } = new URL(link)
  const next = isOwn(origin) ? readUrl(searchParams.get('url') ?? '') : undefined
  return next?.hostname ?? hostname
}
