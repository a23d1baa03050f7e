/** All windows that were used share this lock. */
export const IN_USE = 'in use'

let wasUsed = false
export const isInUse = () => wasUsed

function noteUse() {
  if (wasUsed) return
  wasUsed = true
  void navigator.locks?.request(IN_USE, { mode: 'shared' }, () => new Promise(() => undefined)).catch(() => undefined)
}

/** Notes the first tap or key in this window. */
export function watchUse() {
  for (const use of ['pointerdown', 'click', 'keydown']) addEventListener(use, noteUse)
  // Taps inside a web page can't be heard, only that the focus moves there.
  addEventListener('blur', () => {
    if (document.activeElement instanceof HTMLIFrameElement) noteUse()
  })
}
