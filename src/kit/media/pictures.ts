/** A picture that can't be had leaves its place empty, where browsers would draw a broken one. */
export function hideMissingPictures() {
  for (const end of ['error', 'load']) {
    document.addEventListener(end, ({ target }) => {
      if (target instanceof HTMLImageElement) target.style.visibility = end === 'error' ? 'hidden' : ''
    }, true)
  }
}
