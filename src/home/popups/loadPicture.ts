/** Gives a picture's address as soon as it can be shown at once; nothing when it can't be had. */
export const loadPicture = (address: string) =>
  new Promise<string | undefined>((resolve) => {
    const picture = new Image()
    picture.addEventListener('load', () => resolve(address))
    picture.addEventListener('error', () => resolve(undefined))
    picture.src = address
  })
