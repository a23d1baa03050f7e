import DrawSmaller from './drawSmaller?worker&inline'

/** The longest side that is sent, in px. */
const LONGEST = 1600
/** Lighter pictures are sent as they are, in bytes. */
const LIGHT = 1024 * 1024
/** Pictures of other types are always drawn again: photos contain the place where they were taken. */
const typesWithoutPlace = ['image/png', 'image/webp']

/** Pictures are drawn one after the other, as a phone may have no memory for two large photos. */
let last: Promise<unknown> = Promise.resolve()

/** Makes a picture upright and small enough to be sent. Answers nothing for a picture that the phone can't read. */
export function pictureToSend(file: Blob) {
  const picture = last.then(() => shrink(file)).catch(() => undefined)
  last = picture
  return picture
}

async function shrink(file: Blob) {
  const picture = await createImageBitmap(file)
  const scale = Math.min(1, LONGEST / Math.max(picture.width, picture.height))
  if (scale === 1 && file.size <= LIGHT && typesWithoutPlace.includes(file.type)) {
    picture.close()
    return file
  }
  return draw(picture, scale)
}

async function draw(picture: ImageBitmap, scale: number) {
  const worker = new DrawSmaller()
  const drawn = await new Promise<Blob | undefined>((resolve) => {
    worker.addEventListener('message', ({ data }) => resolve(data))
    worker.addEventListener('error', () => resolve(undefined))
    worker.postMessage({ picture, scale }, [picture])
  })
  worker.terminate()
  return drawn
}
