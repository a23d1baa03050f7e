import { copy } from '@/kit/device/clipboard'

interface ShareCard {
  title: string
  text?: string
  /** A full address. */
  url: string
}

/** Opens the phone's own dialog for sending something with another app. Tells whether it has one. */
export async function openShareDialog(sent: ShareData) {
  try {
    if (!navigator.share || (sent.files && !navigator.canShare?.(sent))) return false
    await navigator.share(sent)
    return true
  } catch (error) {
    // The user thought better of it, or the dialog stands open already.
    return ['AbortError', 'InvalidStateError'].includes((error as DOMException).name)
  }
}

/** Lets the user send something with another app. Where the phone has no dialog for it, the link is copied. */
export async function share(card: ShareCard, copied = card.url) {
  if (!(await openShareDialog(card))) await copy(copied)
}
