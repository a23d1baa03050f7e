import { platform } from '@/kit/device/phone'

/**
 * Saves a picture to the phone, as a download: a browser has no way into the photo album. iPhones keep downloads out of
 * it, so there the phone's own dialog saves the picture. Tells whether it is saved, and nothing where that dialog did.
 */
export async function savePicture(address: string, name: string) {
  try {
    const response = await fetch(address)
    const picture = await response.blob()
    const [, form] = /^image\/(\w+)/.exec(picture.type) ?? []
    if (!response.ok || !form) return false
    const files = [new File([picture], `${name}.${form}`, { type: picture.type })]
    if (platform() === 'ios' && navigator.canShare?.({ files })) {
      // Who thinks better of it has seen that nothing was saved.
      await navigator.share({ files }).catch(() => undefined)
      return
    }
    const href = URL.createObjectURL(picture)
    Object.assign(document.createElement('a'), { href, download: files[0]!.name }).click()
    setTimeout(() => URL.revokeObjectURL(href), 60_000)
    return true
  } catch {
    return false
  }
}
