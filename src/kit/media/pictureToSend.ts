// eslint-disable-next-line import/default
import DrawSmaller from './drawSmaller?worker&inline'

/** In px: longer sides are for printing. */
const LONGEST = 1600
/** In bytes: lighter pictures go out as they are, but for photos, which tell where they were taken. */
const LIGHT = 1024 * 1024
const placeless = ['image/png', 'image/webp']

/** The phone has room for one large photo at a time. */
let last: Promise<unknown> = Promise.resolve()

/** Makes a picture small enough to be sent, and upright. Nothing comes back for one that this phone can't read. */
export function pictureToSend(file: Blob) {
  const picture = last.then(() => shrink(file)).catch(() => undefined)
  last = picture
  return picture
}

async function shrink(file: Blob) {
  const picture = await createImageBitmap(file)
  const scale = Math.min(1, LONGEST / Math.max(picture.width, picture.height))
  if (scale === 1 && file.size <= LIGHT && placeless.includes(file.type)) {
    picture.close()
    return file
  }
  return draw(picture, scale)
}

async function draw(picture: ImageBitmap, scale: number) {
  const worker = new DrawSmaller()
  const drawn = await new Promise<Blob | undefined>((give) => {
    worker.addEventListener('message', ({ data }) => give(data))
    worker.addEventListener('error', () => give(undefined))
    worker.postMessage({ picture, scale }, [picture])
  })
  worker.terminate()
  return drawn
}
