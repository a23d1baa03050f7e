import { copy } from '@/kit/device/clipboard'

interface ShareCard {
  title: string
  text?: string
  /** A full address. */
  url: string
}

/** Lets the user send something with another app. Where the phone has no dialog for it, the link is copied. */
export async function share(card: ShareCard) {
  try {
    if (navigator.share) return await navigator.share(card)
  } catch (error) {
    // The user thought better of it, or the dialog stands open already.
    if (['AbortError', 'InvalidStateError'].includes((error as DOMException).name)) return
  }
  await copy(card.url)
}
