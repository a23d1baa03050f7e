import { showModal, showToast } from '@/kit/dialogs'
import { text } from '@/kit/texts'

/** Copies a text and says so. Where the browser doesn't allow it, the text is shown, for the user to copy by hand. */
export async function copy(copied: string) {
  try {
    await navigator.clipboard.writeText(copied)
    showToast(text('activity.copySuccess'), { icon: 'success' })
  } catch {
    await showModal({ content: copied })
  }
}
