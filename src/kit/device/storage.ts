/** Records on the device. The app goes on when the storage is full or blocked. */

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

// Where the browser blocks the storage, reading it throws. Then the records are kept in memory.
for (const storage of ['localStorage', 'sessionStorage'] as const) {
  try {
    window[storage].getItem('')
  } catch {
    Object.defineProperty(window, storage, { value: Object.create(inMemory) })
  }
}

/** Answers a value that passes its test. A value for which the reading or the test throws counts as missing, too. */
export function ifSound<Value>(read: () => Value, isSound: (value: Value) => unknown): Value | undefined {
  try {
    const value = read()
    return isSound(value) ? value : undefined
  } catch {
    return undefined
  }
}

/** Reads a record. One that fails its test counts as missing. */
export const readStored = <Value>(key: string, isSound: (stored: Value) => unknown) =>
  ifSound<Value>(() => JSON.parse(localStorage.getItem(key) ?? ''), isSound)

/** How a state is kept on the device. */
export interface Kept<State> {
  key: string
  /** The test that a stored state has to pass. */
  isSound: (state: State) => unknown
  /** All fields belong together. Without this, each window stores only what it has changed. */
  asOne?: true
  /** What one window changes, all of them show. */
  inAllWindows?: true
}

/** Reads a state. Fields that are missing come from `first`, and so does all of it if it fails its test. */
export function readState<State extends object>(first: State, { key, isSound }: Kept<State>): State {
  const stored = readStored<Record<string, unknown>>(key, Boolean) ?? {}
  const whole = Object.entries(first).map(([field, value]) => [field, stored[field] ?? value])
  return ifSound<State>(() => Object.fromEntries(whole), isSound) ?? first
}

export const isText = (value: unknown) => typeof value === 'string'

/** A test for a list: all entries have these fields. */
export const eachHas =
  <Entry>(...fields: (keyof Entry)[]) =>
  (entries: Entry[]) =>
    entries.every((entry) => fields.every((field) => entry[field]))

/** Stores a record. Answers whether there was room for it. */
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

/** The keys of all records that start with this. */
export const storedKeys = (start: string) => Object.keys(localStorage).filter((key) => key.startsWith(start))

const lasting = new Set<string>()

/**
 * Declares a record that stays when the user signs out. A sign-out may come before any page has loaded, so call this only
 * in code that the app starts with.
 */
export function lastingRecord(key: string) {
  lasting.add(key)
  return key
}

/** Reads a record of this window. One that fails its test counts as missing. */
export const readInWindow = <Value>(key: string, isSound: (kept: Value) => unknown) =>
  ifSound<Value>(() => JSON.parse(sessionStorage.getItem(key) ?? ''), isSound)

/**
 * Keeps a record for this window alone. It survives a reload: phones reload an app that was in the background for a
 * while. Without a value, the record is removed.
 */
export function keepInWindow(key: string, value?: unknown) {
  if (value === undefined) sessionStorage.removeItem(key)
  else storeText(key, JSON.stringify(value), sessionStorage)
}

export function clearWindow() {
  for (const key of Object.keys(sessionStorage)) sessionStorage.removeItem(key)
}

/** Removes all records but the lasting ones, this one last: other windows watch it to learn that all are gone. */
export function clearRecords(last: string) {
  for (const key of Object.keys(localStorage)) if (key !== last && !lasting.has(key)) localStorage.removeItem(key)
  localStorage.removeItem(last)
}
