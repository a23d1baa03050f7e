import { platform } from '@/kit/device/phone'
import { showToast } from '@/kit/dialogs'
import { openShareDialog } from '@/kit/otherApps/share'
import { text } from '@/kit/texts'

/**
 * Saves a picture to the phone, as a download: a browser has no way into the photo album. iPhones keep downloads out of
 * it, so there the phone's own dialog saves the picture. Tells whether it is saved, and nothing where that dialog did.
 */
export const savePicture = (address: string, name: string) => give(address, name, platform() === 'ios')

/** Lets the user send a picture with another app. Where the phone has no dialog for it, the picture is saved. */
export const sendPicture = (address: string, name: string, message: string) => give(address, name, true, message)

async function give(address: string, name: string, byDialog: boolean, message?: string) {
  try {
    const response = await fetch(address)
    const picture = await response.blob()
    const [, form] = /^image\/(\w+)/.exec(picture.type) ?? []
    if (!response.ok || !form) return false
    const files = [new File([picture], `${name}.${form}`, { type: picture.type })]
    if (byDialog && (await openShareDialog({ files, text: message }))) return
    const href = URL.createObjectURL(picture)
    Object.assign(document.createElement('a'), { href, download: files[0]!.name }).click()
    setTimeout(() => URL.revokeObjectURL(href), 60_000)
    return true
  } catch {
    return false
  }
}

/** Says what became of a picture. */
export function tellSaved(isSaved?: boolean) {
  if (isSaved) showToast(text('tips.saveSuccess'), { icon: 'success' })
  else if (isSaved === false) showToast(text('tips.saveFailed'))
}
