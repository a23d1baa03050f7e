/** Records on the device. A damaged one counts as none, and full storage is no reason to stop. */

type Records = Record<string, string>
const inMemory = {
  getItem(this: Records, key: string) { return this[key] ?? null },
  setItem(this: Records, key: string, text: string) { this[key] = text },
  removeItem(this: Records, key: string) { delete this[key] },
}

// Where the browser blocks the site's storage, even looking at it fails. Then the app lives from memory.
try {
  void localStorage.length
} catch {
  Object.defineProperty(window, 'localStorage', { value: Object.create(inMemory) })
}

export function readStored<Value>(key: string): Value | undefined {
  try {
    return JSON.parse(localStorage.getItem(key) ?? 'null') ?? undefined
  } catch {
    return undefined
  }
}

/** Tells whether there was room. */
export const store = (key: string, value: unknown) => storeText(key, JSON.stringify(value))

export function storeText(key: string, text: string) {
  try {
    localStorage.setItem(key, text)
    return true
  } catch (error) {
    console.warn(`"${key}" could not be stored`, error)
    return false
  }
}

/** The keys of all records that begin like this. */
export const storedKeys = (start: string) => Object.keys(localStorage).filter((key) => key.startsWith(start))

const lasting = new Set<string>()

/**
 * Declares a record of the device, which stays when its user signs out. That may happen before any page is there, so it
 * is declared in code that the app starts with.
 */
export function lastingRecord(key: string) {
  lasting.add(key)
  return key
}

/** Removes all records but the lasting ones. */
export function clearRecords() {
  for (const key of Object.keys(localStorage)) if (!lasting.has(key)) localStorage.removeItem(key)
}
