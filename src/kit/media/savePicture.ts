/**
 * Saves a picture to the phone, as a download: a browser has no way into the photo album. Tells whether there was a
 * picture to save.
 */
export async function savePicture(address: string, name: string) {
  try {
    const response = await fetch(address)
    const picture = await response.blob()
    const [, type] = /^image\/(\w+)/.exec(picture.type) ?? []
    if (!response.ok || !type) return false
    const href = URL.createObjectURL(picture)
    Object.assign(document.createElement('a'), { href, download: `${name}.${type}` }).click()
    setTimeout(() => URL.revokeObjectURL(href), 60_000)
    return true
  } catch {
    return false
  }
}
