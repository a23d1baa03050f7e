/** Addresses of pages: `#/` + route + query, as in shared links. Values are encoded only here. */

export function pageAddress(path: string, query: object = {}) {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`)
  return `#/${path}${pairs.length ? `?${pairs.join('&')}` : ''}`
}

/** Words right behind a link in a Chinese message may have become part of it. Routes, ids and codes have no such letters. */
const withoutWords = (text: string) => text.replace(/[^ -~].*/s, '')

/**
 * Reads an address with or without `#` and `/` before the route. Other apps may have encoded the whole of it, written its "&"
 * as web pages do, or added a "/" to the route.
 */
export function readAddress(address: string) {
  const written = (address.includes('?') ? address : decode(address)).replaceAll('&amp;', '&')
  const [path = '', ...rest] = written.replace(/^#?\/*/, '').split('?')
  const query: Record<string, string> = {}
  for (const pair of rest.join('?').split('&')) {
    if (!pair) continue
    const [key = '', ...value] = pair.split('=')
    const text = decode(value.join('='))
    query[decode(key)] = /(id|sn|scene|code)$/i.test(key) ? withoutWords(text) : text
  }
  return { path: withoutWords(decode(path)).replace(/\/+$/, ''), query }
}

/** Whether the app starts at its first page. Without a route in the address bar, it does. */
export const startsAt = (first: string) => [first, ''].includes(readAddress(location.hash).path)

/** Links from outside may contain a bare "%". It is part of the text, and the rest may be encoded all the same. */
function decode(text: string) {
  try {
    return decodeURIComponent(text.replace(/%(?![\da-f]{2})/gi, '%25'))
  } catch {
    return text
  }
}
