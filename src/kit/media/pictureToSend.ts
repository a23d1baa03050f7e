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
  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  try {
    await picture.decode()
    const { naturalWidth, naturalHeight } = picture
    const scale = Math.min(1, LONGEST / Math.max(naturalWidth, naturalHeight))
    if (scale === 1 && file.size <= LIGHT && commonForms.includes(file.type)) return file
    return await draw(picture, Math.round(naturalWidth * scale), Math.round(naturalHeight * scale))
  } finally {
    URL.revokeObjectURL(picture.src)
  }
}

async function draw(picture: HTMLImageElement, width: number, height: number) {
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width, height })
  const context = canvas.getContext('2d')!
  // What can be seen through would turn black.
  context.fillStyle = '#fff'
  context.fillRect(0, 0, width, height)
  context.imageSmoothingQuality = 'high'
  context.drawImage(picture, 0, 0, width, height)
  const drawn = await new Promise<Blob | null>((give) => { canvas.toBlob(give, 'image/jpeg', 0.85) })
  return drawn ?? undefined
}
