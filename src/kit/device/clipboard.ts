import { showModal, showToast } from '@/kit/dialogs'
import { text } from '@/kit/texts'

/** Puts a text on the clipboard. Answers whether the browser allowed it: Safari does so only right after a tap. */
export async function fillClipboard(copied: string) {
  try {
    await navigator.clipboard.writeText(copied)
    return true
  } catch {
    return false
  }
}

/** Copies a text and says so. Where the browser doesn't allow it, the text is shown, for the user to copy by hand. */
export async function copy(copied: string, isCopied = fillClipboard(copied)) {
  if (await isCopied) showToast(text('activity.copySuccess'), { icon: 'success' })
  else await showModal({ content: copied })
}
