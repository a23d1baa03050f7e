import { isOwn } from '@/app/links'

const documentOf = (address: string) => {
  const { origin, pathname } = new URL(address)
  return origin + pathname
}

/** Where a link opens: inside the app, in the browser, or nowhere. The app isn't a page inside itself. */
export function mayOpen(link = ''): 'inside' | 'outside' | undefined {
  if (!/^https?:/i.test(link) || !URL.canParse(link) || documentOf(link) === documentOf(location.href)) return
  return isOwn(link) ? 'inside' : 'outside'
}
