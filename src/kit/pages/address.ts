/** Addresses of pages: `#/` + route + query, as in shared links. Values are encoded only here. */

export function pageAddress(path: string, query: object = {}) {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`)
  return `#/${path}${pairs.length ? `?${pairs.join('&')}` : ''}`
}

/** Reads an address with or without `#` and `/` before the route. */
export function readAddress(address: string) {
  const [path = '', ...rest] = address.replace(/^#?\/*/, '').split('?')
  const query: Record<string, string> = {}
  for (const pair of rest.join('?').split('&')) {
    if (!pair) continue
    const [key = '', ...value] = pair.split('=')
    query[decode(key)] = decode(value.join('='))
  }
  return { path: decode(path), query }
}

/** Whether the address bar names this route, or none, which is the first page's. */
export const startsAt = (first: string) => [first, ''].includes(readAddress(location.hash).path)

/** Links from outside may contain a bare "%". It is part of the text, and the rest may be encoded all the same. */
function decode(text: string) {
  try {
    return decodeURIComponent(text.replace(/%(?![\da-f]{2})/gi, '%25'))
  } catch {
    return text
  }
}
