/** Records on the device. A damaged one counts as none, and full storage is no reason to stop. */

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
