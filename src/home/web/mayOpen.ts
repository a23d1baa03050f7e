import { isOwn, readUrl } from '@/app/links'

const documentOf = ({ origin, pathname }: URL | Location) => origin + pathname

/** Where a link opens: inside the app, in the browser, or nowhere. The app isn't a page inside itself. */
export function mayOpen(link = ''): 'inside' | 'outside' | undefined {
  const url = readUrl(link)
  if (!url || !/^https?:$/.test(url.protocol) || documentOf(url) === documentOf(location)) return
  return isOwn(link) ? 'inside' : 'outside'
}
