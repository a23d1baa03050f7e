/** Hides pictures that fail to load, where browsers show a broken one, and loads them again when the network is back. */
export function hideMissingPictures() {
  for (const end of ['error', 'load']) {
    document.addEventListener(
      end,
      ({ target }) => {
        if (target instanceof HTMLImageElement) target.style.visibility = end === 'error' ? 'hidden' : ''
      },
      true,
    )
  }
  addEventListener('online', () => {
    for (const picture of document.querySelectorAll('img')) {
      if (picture.style.visibility === 'hidden') picture.setAttribute('src', picture.src)
    }
  })
}
