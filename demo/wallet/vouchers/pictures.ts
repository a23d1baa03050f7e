/*
 * Draws the pictures of the voucher pages as SVG text and serves them. The banner, the title and
 * the picture for friends are put together from shared props and one ticket outline, then wrapped
 * by picture, which adds the frame, the font and the background gradient. They are drawn anew for
 * each request.
 */
import { Hono } from 'hono'
import { drawing } from '../../server/pictures.ts'
import { chopsticks, dishAt } from '../../world/pictures/props.ts'
import { gradient, line } from '../../world/pictures/svg.ts'
import { font } from '../../world/pictures/text.ts'

/**
 * Content is placed in units of width and height, while the image itself is twice as large: 343 ×
 * 104 becomes 686 × 208. The gradient's id must stay 'ground', because the backgrounds refer to it
 * by that name.
 */
const picture = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${2 * width}" height="${2 * height}" viewBox="0 0 ${width} ${height}">
    <defs>${gradient('ground', ['#c8381f', '#8f2112'], 1)}</defs>
    <g font-family="${font}">${content}</g>
  </svg>`

/** How a ticket of 82 × 42 is cut, around the point 0, 0. */
const cut =
  'M-34 -21h46a5 5 0 0010 0h12a6 6 0 016 6v30a6 6 0 01-6 6h-12a5 5 0 00-10 0h-46a6 6 0 01-6 -6v-30a6 6 0 016 -6z'

/** A golden ticket, centred on a point. */
const ticket = (x: number, y: number, turn: number) => `<g transform="translate(${x} ${y}) rotate(${turn})">
  <rect x="-36" y="-17" width="78" height="42" rx="6" fill="#3a0a04" opacity=".3"/>
  <path d="${cut}" fill="#ffc233"/>
  <path d="M17 -12v24" stroke="#b87800" stroke-width="2" stroke-dasharray="3 4"/>
  <text x="-12" y="8" font-size="22" font-weight="700" text-anchor="middle" fill="#8f2112">%</text></g>`

/** Readers of all languages see the same two pictures, so there are no words in them. */
const banner = () =>
  picture(
    343,
    104,
    `<rect width="343" height="104" fill="url(#ground)"/>
  ${dishAt(14, 92, 104, 'greens')}${dishAt(96, 14, 92, 'dumplings')}${dishAt(172, 62, 132, 'hotpot')}
  ${dishAt(262, 96, 92, 'prawns')}${dishAt(330, 20, 108, 'noodles')}${ticket(92, 76, -12)}${ticket(258, 32, 11)}`,
  )

/**
 * The lines run from 12 to 138 and from 205 to 331, which leaves a gap for the ticket at half its
 * size.
 */
const title = () =>
  picture(
    343,
    24,
    `${line('M12 12h126M205 12h126', '#e9c9a0', 2)}<g transform="translate(171 12) scale(.5)">
  <path d="${cut}" fill="#f4ae00"/><path d="M17 -12v24" stroke="#fff6de" stroke-width="3" stroke-dasharray="3 4"/></g>`,
  )

/** For inviting friends to buy the same voucher. */
const forFriends = () =>
  picture(
    200,
    200,
    `<rect width="200" height="200" fill="url(#ground)"/>
  ${dishAt(100, 108, 168, 'hotpot')}${chopsticks(178, 30, 104, 8)}${ticket(64, 44, -12)}`,
  )

/**
 * The paths end in .png and .jpg, though what is passed on is SVG text.
 */
export const pictures = new Hono()
  .get('/resource/voucherbanner.png', (c) => drawing(c, banner()))
  .get('/resource/vouchertitle.png', (c) => drawing(c, title()))
  .get('/resource/share-vouchers.jpg', (c) => drawing(c, forFriends()))
