import { isSame } from '../isSame'

type Entries = Record<string, unknown>

const mergeLists = (stored: unknown[], old: unknown[], now: unknown[]) => [
  ...stored.filter((entry) => now.includes(entry) || !old.includes(entry)),
  ...now.filter((entry) => !old.includes(entry) && !stored.includes(entry)),
]

function mergeRecords(stored: Entries, old: Entries, now: Entries) {
  const isChanged = ([key]: [string, unknown]) => !isSame(old[key], now[key])
  return Object.fromEntries([
    ...Object.entries(stored).filter((entry) => !isChanged(entry)),
    ...Object.entries(now).filter(isChanged),
  ])
}

/**
 * Adds what a window has changed in its state, from `old` to `now`, to what other windows have stored meanwhile. A field
 * that is an empty list or record at first is a collection, and windows change different entries of it. Lists are of texts.
 */
export function mergeStates(first: Entries, stored: Entries, old: Entries, now: Entries): Entries {
  const merged = (field: string) => {
    const versions = [stored[field], old[field], now[field]]
    if (Array.isArray(first[field])) return mergeLists(...(versions as [unknown[], unknown[], unknown[]]))
    if (isSame(first[field], {})) return mergeRecords(...(versions as [Entries, Entries, Entries]))
    return isSame(old[field], now[field]) ? stored[field] : now[field]
  }
  return Object.fromEntries(Object.keys(first).map((field) => [field, merged(field)]))
}
