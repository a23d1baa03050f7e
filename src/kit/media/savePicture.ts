import { platform } from '@/kit/device/phone'
import { showToast } from '@/kit/dialogs'
import { openShareDialog } from '@/kit/otherApps/share'
import { text } from '@/kit/texts'

/** Browsers inside other apps, such as chat apps, ignore downloads without saying so. */
const ignoresDownloads = /; wv\)|Mobile\/(?!.*Safari\/)/.test(navigator.userAgent)

/**
 * Saves a picture as a download. An iPhone's photo album doesn't show downloads, so there the phone's own dialog saves
 * the picture. Answers whether it is saved, or nothing after that dialog, which says so itself.
 */
export const savePicture = (address: string, name: string) => saveOrShare(address, name, platform() === 'ios')

/** Lets the user send a picture with another app. On a phone without a dialog for this, the picture is saved. */
export const sendPicture = (address: string, name: string, message: string) => saveOrShare(address, name, true, message)

/** Hands a picture to the phone's dialog, or downloads it. */
async function saveOrShare(address: string, name: string, byDialog: boolean, message?: string) {
  try {
    const response = await fetch(address)
    const picture = await response.blob()
    const [, form] = /^image\/(\w+)/.exec(picture.type) ?? []
    if (!response.ok || !form) return false
    const files = [new File([picture], `${name}.${form}`, { type: picture.type })]
    if (byDialog && (await openShareDialog({ files, text: message }))) return
    if (ignoresDownloads) return false
    const href = URL.createObjectURL(picture)
    Object.assign(document.createElement('a'), { href, download: files[0]!.name }).click()
    setTimeout(() => URL.revokeObjectURL(href), 60_000)
    return true
  } catch {
    return false
  }
}

/** Tells the user whether a picture is saved. */
export function showSaved(isSaved?: boolean) {
  if (isSaved) showToast(text('tips.saveSuccess'), { icon: 'success' })
  else if (isSaved === false) showToast(text(ignoresDownloads ? 'app.holdToSave' : 'tips.saveFailed'))
}
