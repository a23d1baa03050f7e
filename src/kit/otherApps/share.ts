import { copy } from '@/kit/device/clipboard'

interface ShareCard {
  title: string
  text?: string
  /** A full address. */
  url: string
}

/** Opens the phone's own dialog for sharing. Answers whether the phone has one. */
export async function openShareDialog(sent: ShareData) {
  try {
    if (!navigator.share || (sent.files && !navigator.canShare?.(sent))) return false
    await navigator.share(sent)
    return true
  } catch (error) {
    // The user has closed the dialog, or it is open already.
    return ['AbortError', 'InvalidStateError'].includes((error as DOMException).name)
  }
}

/** Lets the user share a link. On a phone without a dialog for this, the link is copied. */
export async function share(card: ShareCard, copied = card.url) {
  if (!(await openShareDialog(card))) await copy(copied)
}
