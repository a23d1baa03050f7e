/** The layout of a poster, in px. Later pieces cover earlier ones. */
export interface Board {
  width: number
  height: number
  pieces: Piece[]
}

interface Spot {
  left: number
  top: number
  width: number
}
interface Area extends Spot {
  height: number
  radius?: number
}
interface Picture extends Area {
  picture: string
  /** If the picture can't be loaded, the poster is drawn without it. */
  optional?: true
}
interface Words extends Spot {
  text: string
  size: number
  colour: string
  weight?: number
  centred?: true
}
/** A coloured rectangle, or a line if it is thin. */
interface Box extends Area {
  colour: string
}
type Piece = Picture | Words | Box

/** Draws a poster as sharp as the phone's screen, and answers its address. Throws if a picture can't be loaded. */
export async function drawPoster({ width, height, pieces }: Board) {
  const pictures = await Promise.all(pieces.map((piece) => ('picture' in piece ? load(piece) : undefined)))
  const canvas = document.createElement('canvas')
  const sharpness = Math.max(2, devicePixelRatio)
  Object.assign(canvas, { width: width * sharpness, height: height * sharpness })
  const context = canvas.getContext('2d')!
  context.scale(sharpness, sharpness)
  context.textBaseline = 'top'
  for (const [index, piece] of pieces.entries()) {
    if ('text' in piece) {
      write(context, piece)
      continue
    }
    const { left, top, width, height, radius = 0 } = piece
    context.save()
    context.beginPath()
    context.roundRect(left, top, width, height, radius)
    context.clip()
    const picture = pictures[index]
    if (picture) context.drawImage(picture, left, top, width, height)
    else if ('colour' in piece) {
      context.fillStyle = piece.colour
      context.fillRect(left, top, width, height)
    }
    context.restore()
  }
  return canvas.toDataURL()
}

async function load({ picture: address, optional }: Picture) {
  const picture = new Image()
  picture.crossOrigin = 'anonymous'
  picture.src = address
  try {
    await picture.decode()
    return picture
  } catch (error) {
    if (!optional) throw error
  }
}

function write(
  context: CanvasRenderingContext2D,
  { text, left, top, width, size, colour, weight = 400, centred }: Words,
) {
  context.fillStyle = colour
  context.textAlign = centred ? 'center' : 'start'
  context.font = `${weight} ${size}px ${getComputedStyle(document.body).fontFamily}`
  const fits = (line: string) => context.measureText(line).width <= width
  for (const [index, line] of text.split('\n').entries()) {
    context.fillText(shorten(line, fits), centred ? left + width / 2 : left, top + index * size * 1.7)
  }
}

/** Shortens a text until it fits. */
export function shorten(text: string, fits: (text: string) => boolean) {
  if (fits(text)) return text
  const letters = [...text]
  while (letters.length && !fits(`${letters.join('')}…`)) letters.pop()
  return `${letters.join('').trimEnd()}…`
}
