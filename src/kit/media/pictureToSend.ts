/** In px: longer sides are for printing. */
const LONGEST = 1600
/** In bytes: lighter pictures of a common form go out as they are. */
const LIGHT = 1024 * 1024
const commonForms = ['image/jpeg', 'image/png', 'image/webp']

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
  const isFine = scale === 1 && file.size <= LIGHT && commonForms.includes(file.type)
  const smaller = isFine ? file : await draw(picture, scale)
  picture.close()
  return smaller
}

async function draw(picture: ImageBitmap, scale: number) {
  const canvas = document.createElement('canvas')
  const width = canvas.width = Math.round(picture.width * scale)
  const height = canvas.height = Math.round(picture.height * scale)
  const context = canvas.getContext('2d')!
  // What can be seen through would turn black.
  context.fillStyle = '#fff'
  context.fillRect(0, 0, width, height)
  context.imageSmoothingQuality = 'high'
  context.drawImage(picture, 0, 0, width, height)
  const drawn = await new Promise<Blob | null>((give) => { canvas.toBlob(give, 'image/jpeg', 0.85) })
  return drawn ?? undefined
}
