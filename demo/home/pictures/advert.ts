import { at, drawingOf, gradient } from '../../world/pictures/svg.ts'
import { balancedLinesOf, font, tspans } from '../../world/pictures/text.ts'
import { headingPicture, popupPicture } from './popup.ts'
import { type Scene, sceneOf } from './scenes.ts'

interface Layout {
  width: number
  height: number
  /** Where the scene lies: its left upper corner, and its size. */
  scene: [x: number, y: number, size: number]
  left: number
  /** Of the title and of the text below: the size, and the room for it. */
  title: [size: number, room: number]
  text: [size: number, room: number]
  /** Where the title starts. By default title and text are in the middle. */
  top?: number
  isPale?: true
}

/** A small advert between other things. */
const laidOut =
  ({ width, height, scene: [x, y, across], left, title, text, top, isPale }: Layout) =>
  ({ ground, draw }: Scene, titleText: string, smallText: string) => {
    const above = balancedLinesOf(titleText, ...title)
    const below = balancedLinesOf(smallText, ...text)
    const [step, smallStep] = [title[0] * 1.2, text[0] * 1.3]
    const titleHeight = above.length * step + 3
    const start = top ?? (height - titleHeight - below.length * smallStep) / 2
    const box = `0 0 ${width} ${height}`
    return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}" preserveAspectRatio="xMidYMid slice">
      <defs>${gradient('ground', ground, 1)}</defs>
      <rect width="100%" height="100%" fill="url(#ground)"/>
      ${isPale ? '<rect width="100%" height="100%" fill="#fff8ec" opacity=".78"/>' : ''}
      ${at(x, y, across, draw())}
      <g fill="${isPale ? '#231f17' : '#fff'}" font-family="${font}">
        <text font-size="${title[0]}" font-weight="700" letter-spacing="-.2">
          ${tspans(above, left, start + step * 0.8, step)}
        </text>
        <text font-size="${text[0]}" opacity=".9">
          ${tspans(below, left, start + titleHeight + smallStep * 0.8, smallStep)}
        </text>
      </g>
    </svg>`
  }

type Draw = (scene: Scene, title: string, text: string) => string

/** The kinds of adverts that the home tab has room for. */
const kinds = {
  banner: laidOut({
    width: 343,
    height: 112,
    scene: [186, -26, 170],
    left: 18,
    title: [19, 162],
    text: [12, 162],
  }),
  campaign: laidOut({
    width: 343,
    height: 100,
    scene: [196, -22, 146],
    left: 18,
    title: [19, 170],
    text: [12, 170],
  }),
  card: laidOut({
    width: 167,
    height: 100,
    scene: [80, 14, 112],
    left: 14,
    title: [15, 145],
    text: [11, 74],
    top: 11,
    isPale: true,
  }),
  small: laidOut({
    width: 108,
    height: 100,
    scene: [14, 31, 104],
    left: 12,
    title: [13, 90],
    text: [11, 90],
    top: 11,
    isPale: true,
  }),
  popup: popupPicture,
  heading: headingPicture,
} satisfies Record<string, Draw>

export type AdvertKind = keyof typeof kinds

export const advertPicture = (kind: string, scene: string, title: string, text: string) =>
  drawingOf<Draw>(kinds, kind)?.(sceneOf(scene), title, text)
