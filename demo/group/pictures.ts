/*
 * Draws one picture of friends around a dish and serves it under two paths. The dish comes last in
 * the SVG, so it lies in front of the faces.
 */
import { Hono } from 'hono'
import { avatarPicture } from '../account/avatar.ts'
import { drawing } from '../server/pictures.ts'
import { dishAt } from '../world/pictures/props.ts'
import { gradient } from '../world/pictures/svg.ts'

/**
 * x is the middle of a face and y lies 10 above it: 46 and 52 become a shift of 16 and 32, and
 * half of the scaled 100 adds 30, which gives 46 and 62.
 */
const friends = [
  { name: 'Wei Ling', x: 46, y: 52 },
  { name: 'Farah', x: 100, y: 34 },
  { name: 'Daniel', x: 154, y: 52 },
]

/** Friends behind a dish that they share. */
const invitation = () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="400" viewBox="0 0 200 200">
    <defs>${gradient('ground', ['#ffc233', '#ffdf90'])}<clipPath id="face"><circle cx="50" cy="50" r="50"/></clipPath></defs>
    <rect width="200" height="200" fill="url(#ground)"/><path d="M0 112h200v88H0z" fill="#d4a570"/>
    ${friends
      .map(
        ({ name, x, y }) =>
          `<g transform="translate(${x - 30} ${y - 20}) scale(.6)"><circle cx="50" cy="50" r="55" fill="#fff"/>
        <g clip-path="url(#face)">${avatarPicture(name).replace('<svg', '<svg width="100" height="100"')}</g></g>`,
      )
      .join('')}
    ${dishAt(100, 138, 110, 'dumplings')}
  </svg>`

export const pictures = new Hono().on(['GET'], ['/resource/shareGroup.jpg', '/resource/shareGroupC.jpg'], (c) =>
  drawing(c, invitation()),
)
