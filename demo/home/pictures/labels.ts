/*
 * Draws short texts as small SVG pictures: a sticker, a heading and an entry with a caption. The
 * first two measure their text and grow with it, while the entry has a fixed size. The sticker
 * alone is irregular, with numbers drawn from a generator that is seeded with its text.
 */
import { randomFrom } from '../../world/pictures/random.ts'
import { escaped, font, widthOf } from '../../world/pictures/text.ts'

/** A few words on a sticker cut by hand, 24 high and as long as they are. */
export function stickerPicture(text: string) {
  const { next } = randomFrom(text)
  // Widths are counted in font sizes, so a text of width 4 gives 4 * 13.5 + 24 = 78. The factor is
  // a little above the font size of 13, which leaves room for the turned letters.
  const width = Math.ceil(widthOf(text) * 13.5 + 24)
  const corner = (x: number, y: number) =>
    `${(x + next() * 2.4 - 1.2).toFixed(1)} ${(y + next() * 1.6 - 0.8).toFixed(1)}`
  // Built once and used for both the shadow and the face, since each call of corner takes two new
  // numbers and a second outline would not match.
  const shape = `M${corner(3, 2.6)}L${corner(width - 4, 2.4)}L${corner(width - 3, 20)}L${corner(4, 20.4)}z`
  // One entry for each code point. Shifts in dy add up, so -0.7 and 0.7 in turn put the letters at
  // 16.3 and 17, not ever further away.
  const letters = [...text]
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="24" viewBox="0 0 ${width} 24">
    <g stroke-width="2.4" stroke-linejoin="round">
      <path d="${shape}" fill="#cdc7bb" stroke="#cdc7bb" transform="translate(.5 1.5)"/>
      <path d="${shape}" fill="#ffc233" stroke="#fff"/>
    </g>
    <text x="${width / 2}" y="17" text-anchor="middle" fill="#231f17"
      font-family="${font}" font-size="13" font-weight="700"
      rotate="${letters.map(() => Math.round(next() * 10 - 5)).join(' ')}"
      dy="${letters.map((_, i) => (i % 2 ? 0.7 : -0.7)).join(' ')}">${escaped(text)}</text>
  </svg>`
}

/** The heading of home's first section, as the app writes its other headings. Suppers stand on a dark ground. */
export function headingPicture(text: string) {
  // The whole text must match, in either language.
  const isSupper = ['Supper', '宵夜'].includes(text)
  const width = Math.ceil(widthOf(text) * 16 + 4)
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="28" viewBox="0 0 ${width} 28">
    <text y="20" fill="${isSupper ? '#fff' : '#231f17'}" font-family="${font}" font-size="16" font-weight="700"
      letter-spacing="-.16">${escaped(text)}</text>
  </svg>`
}

/** The entry beside the search box that leads to inviting friends. */
export const invitePicture = (text: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="44" height="44" viewBox="0 0 44 44">
    <g transform="rotate(-7 22 18)"><rect x="10" y="3" width="24" height="32" rx="3.5" fill="#e5402b"/>
    <path d="M10 6.5a3.5 3.5 0 013.5 -3.5h17a3.5 3.5 0 013.5 3.5v6q-12 10 -24 0z" fill="#f4694c"/>
    <circle cx="22" cy="17" r="5.5" fill="#ffc233"/><rect x="20.5" y="15.5" width="3" height="3" fill="#e5402b"/></g>
    <rect x="1" y="28" width="42" height="15" rx="7.5" fill="#ffc233" stroke="#fff" stroke-width="1.5"/>
    <text x="22" y="39.3" text-anchor="middle" fill="#231f17" font-family="${font}" font-size="10.5" font-weight="700">
      ${text}
    </text>
  </svg>`
