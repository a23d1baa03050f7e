/** Loads a picture ahead. Returns its address, or `undefined` if it fails to load. */
export const loadPicture = (address: string) =>
  new Promise<string | undefined>((resolve) => {
    const picture = new Image()
    picture.addEventListener('load', () => resolve(address))
    picture.addEventListener('error', () => resolve(undefined))
    picture.src = address
  })
