/**
 * Marks pictures that have loaded with `data-end`, so that something can stand in their place until then. Hides those that fail,
 * where browsers show a broken one, and loads them again when the network is back.
 */
export function watchPictures() {
  for (const end of ['error', 'load']) {
    document.addEventListener(
      end,
      ({ target }) => {
        if (!(target instanceof HTMLImageElement)) return
        target.dataset.end = end
        target.style.visibility = end === 'error' ? 'hidden' : ''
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
