/*
 * Builds icons from a pair of colours and a path, drawn as white lines on a rounded tile. Named
 * services look up their pair here, while other code can hand signPicture a pair of its own.
 */
import { drawingOf, gradient, line } from '../../world/pictures/svg.ts'

/** The path is drawn on a field of 24 by 24. */
export type Sign = [ground: [from: string, to: string], path: string]

/**
 * Checked with satisfies instead of a type annotation, so the keys stay known and ServiceKind is
 * the union of them. Annotated as a record of strings, it would accept any string.
 */
const drawings = {
  percent: [
    ['#ff7d5c', '#e5402b'],
    'M7 17L17 7M8.5 10.5a2 2 0 100 -4 2 2 0 000 4zM15.5 17.5a2 2 0 100 -4 2 2 0 000 4z',
  ],
  spark: [['#ffc94f', '#f09a12'], 'M12 5l1.8 5.2L19 12l-5.2 1.8L12 19l-1.8 -5.2L5 12l5.2 -1.8z'],
  bag: [['#6fbf8b', '#34885a'], 'M6.5 9.5h11l-.8 9h-9.4zM9.3 9.5V8a2.7 2.7 0 015.4 0v1.5'],
  table: [['#7ba3d9', '#4572b0'], 'M5 11h14M12 11v7.5M8.5 18.5h7M9 8a3 3 0 016 0'],
  basket: [['#f3a35c', '#d36f1f'], 'M5 10.5h14l-1.5 8h-11zM8.5 10.5L11 5.5M15.5 10.5L13 5.5M10 13.5v2.5M14 13.5v2.5'],
  chat: [['#a394dd', '#7461b8'], 'M5.5 7h13v8.5h-6l-3.5 3v-3H5.5zM9 11.2h.01M12 11.2h.01M15 11.2h.01'],
  lantern: [['#e5604a', '#b3220f'], 'M12 4.5V7M12 7c-4 0 -6 2 -6 4.5S8 16 12 16s6 -2 6 -4.5S16 7 12 7zM12 16v4M12 7v9'],
} satisfies Record<string, Sign>

export type ServiceKind = keyof typeof drawings

/** White lines on a coloured tile. */
export const signPicture = ([ground, path]: Sign) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">
    <defs>${gradient('ground', ground, 1)}</defs>
    <rect width="24" height="24" rx="8" fill="url(#ground)"/>
    <g stroke-linejoin="round">${line(path, '#fff', 1.6)}</g>
  </svg>`

/** The icon of one of the app's services. */
export function servicePicture(kind: string) {
  // An unknown kind has no drawing, and the undefined is passed on instead of a picture.
  const sign = drawingOf<Sign>(drawings, kind)
  return sign && signPicture(sign)
}
