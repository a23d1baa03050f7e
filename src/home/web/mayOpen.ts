import { isOwn, readUrl } from '@/app/links'

const documentOf = ({ origin, pathname }: URL | Location) => origin + pathname

/** Whether a link may open inside the app, in the browser, or not at all. The app can't open inside itself. */
export function mayOpen(link = ''): 'inside' | 'outside' | undefined {
  const url = readUrl(link)
  if (!url || !/^https?:$/.test(url.protocol) || documentOf(url) === documentOf(location)) return
  return isOwn(link) ? 'inside' : 'outside'
}
