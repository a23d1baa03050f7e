/**
 * A picture that can't be had leaves its place empty, where browsers would draw a broken one. It is asked for again when
 * the network is back.
 */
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
