import { Hono } from 'hono'
import { drawing } from '../../server/pictures.ts'
import { chopsticks, dishAt } from '../../world/pictures/props.ts'
import { gradient, line } from '../../world/pictures/svg.ts'
import { font } from '../../world/pictures/text.ts'

const picture = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${2 * width}" height="${2 * height}" viewBox="0 0 ${width} ${height}">
    <defs>${gradient('ground', ['#c8381f', '#8f2112'], 1)}</defs>
    <g font-family="${font}">${content}</g>
  </svg>`

/** A golden ticket, centred on a point. */
const ticket = (x: number, y: number, turn: number) => `<g transform="translate(${x} ${y}) rotate(${turn})">
  <rect x="-36" y="-17" width="78" height="42" rx="6" fill="#3a0a04" opacity=".3"/>
  <path d="M-34 -21h46a5 5 0 0010 0h12a6 6 0 016 6v30a6 6 0 01-6 6h-12a5 5 0 00-10 0h-46a6 6 0 01-6 -6v-30a6 6 0 016 -6z"
    fill="#ffc233"/>
  <path d="M17 -12v24" stroke="#b87800" stroke-width="2" stroke-dasharray="3 4"/>
  <text x="-12" y="8" font-size="22" font-weight="700" text-anchor="middle" fill="#8f2112">%</text></g>`

/** All readers see the same banner, so its texts are in both languages. */
const banner = () =>
  picture(
    343,
    132,
    `<rect width="343" height="132" fill="url(#ground)"/>
  ${dishAt(342, 20, 116, 'greens')}${dishAt(196, 138, 84, 'dumplings')}${dishAt(270, 76, 128, 'hotpot')}
  ${dishAt(346, 124, 74, 'prawns')}${ticket(206, 44, -14)}
  <g fill="#fff"><text x="18" y="58" font-size="24" font-weight="700">到店更划算</text>
  <text x="18" y="82" font-size="15" opacity=".92">Eat out for less</text></g>`,
  )

const title = () =>
  picture(
    343,
    44,
    `${line('M12 22h44M287 22h44', '#e9c9a0', 2)}
  <circle cx="64" cy="22" r="3" fill="#f4ae00"/><circle cx="279" cy="22" r="3" fill="#f4ae00"/>
  <text x="171.5" y="28" font-size="17" font-weight="700" text-anchor="middle" fill="#231f17">好店代金券 Vouchers</text>`,
  )

/** For inviting friends to buy the same voucher. */
const forFriends = () =>
  picture(
    200,
    200,
    `<rect width="200" height="200" fill="url(#ground)"/>
  ${dishAt(100, 108, 168, 'hotpot')}${chopsticks(178, 30, 104, 8)}${ticket(64, 44, -12)}`,
  )

export const pictures = new Hono()
  .get('/resource/voucherbanner.png', (c) => drawing(c, banner()))
  .get('/resource/vouchertitle.png', (c) => drawing(c, title()))
  .get('/resource/share-vouchers.jpg', (c) => drawing(c, forFriends()))
