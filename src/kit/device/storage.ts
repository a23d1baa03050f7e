/** Records on the device. Full storage is no reason to stop. */

type Records = Record<string, string>
const inMemory = {
  getItem(this: Records, key: string) {
    return this[key] ?? null
  },
  setItem(this: Records, key: string, text: string) {
    this[key] = text
  },
  removeItem(this: Records, key: string) {
    delete this[key]
  },
}

// Where the browser blocks the site's storage, even looking at it fails. Then the app lives from memory.
for (const storage of ['localStorage', 'sessionStorage'] as const) {
  try {
    window[storage].getItem('')
  } catch {
    Object.defineProperty(window, storage, { value: Object.create(inMemory) })
  }
}

/** What can't be used counts as none: it fails the test, or hasn't even the form that the test reads. */
export function ifSound<Value>(read: () => Value, isSound: (value: Value) => unknown): Value | undefined {
  try {
    const value = read()
    return isSound(value) ? value : undefined
  } catch {
    return undefined
  }
}

/** Reads a record, if it can be used. */
export const readStored = <Value>(key: string, isSound: (stored: Value) => unknown) =>
  ifSound<Value>(() => JSON.parse(localStorage.getItem(key) ?? ''), isSound)

/** How the device keeps the state of something. */
export interface Kept<State> {
  key: string
  /** Whether what was kept can be used. */
  isSound: (state: State) => unknown
}

/** Reads a state. Where it can't be used, and where something of it is missing, it is as at `first`. */
export function readState<State extends object>(first: State, { key, isSound }: Kept<State>): State {
  const stored = readStored<Record<string, unknown>>(key, Boolean) ?? {}
  const whole = Object.entries(first).map(([field, value]) => [field, stored[field] ?? value])
  return ifSound<State>(() => Object.fromEntries(whole), isSound) ?? first
}

export const isText = (value: unknown) => typeof value === 'string'

/** The test of a list whose entries all have these fields. */
export const eachHas =
  <Entry>(...fields: (keyof Entry)[]) =>
  (entries: Entry[]) =>
    entries.every((entry) => fields.every((field) => entry[field]))

/** Tells whether there was room. */
export const store = (key: string, value: unknown) => storeText(key, JSON.stringify(value))

export function storeText(key: string, text: string, storage = localStorage) {
  try {
    storage.setItem(key, text)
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

/** Reads what this window keeps for itself, if it can be used. */
export const readInWindow = <Value>(key: string, isSound: (kept: Value) => unknown) =>
  ifSound<Value>(() => JSON.parse(sessionStorage.getItem(key) ?? ''), isSound)

/** Keeps something for this window alone, through a reload: phones load apps anew that were behind another one for a while. */
export function keepInWindow(key: string, value?: unknown) {
  if (value === undefined) sessionStorage.removeItem(key)
  else storeText(key, JSON.stringify(value), sessionStorage)
}

export function clearWindow() {
  for (const key of Object.keys(sessionStorage)) sessionStorage.removeItem(key)
}

/** Removes all records but the lasting ones. Other windows may take the end of the last one as the sign that all are gone. */
export function clearRecords(last: string) {
  for (const key of Object.keys(localStorage)) if (key !== last && !lasting.has(key)) localStorage.removeItem(key)
  localStorage.removeItem(last)
}
