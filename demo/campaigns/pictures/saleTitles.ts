/*
 * Draws the headings of the sales as SVG text, and a card to share for each sale. The titles table
 * pairs a drawing with words in both languages: saleTitle uses both, sharedSale the drawing alone.
 * The drawings are fragments without an svg element of their own, so the same one can be placed in
 * a heading or a card, and svg wraps the result.
 */
import type { Language } from '../../server/language.ts'
import { lantern, glow, mandarin } from '../../world/pictures/props.ts'
import { at, gradient, line, repeat } from '../../world/pictures/svg.ts'
import { font } from '../../world/pictures/text.ts'

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"
    font-family="${font}">${content}</svg>`

/**
 * Drawn around the origin, so the caller has to move it into place. dumplingClock puts it at 100,
 * 43, which is 57 above the plate's centre, and turns it around that centre by 30 degrees an hour.
 */
function dumpling(dough: string, fold: string) {
  // Nine pleats, 40 degrees apart, close the circle of 360, so the count and the angle have to
  // change together.
  const pleat = (index: number) =>
    `<path d="M0 0V-11" stroke="${fold}" stroke-width="1.4" transform="rotate(${index * 40})"/>`
  return `<ellipse cx="2" cy="4" rx="14" ry="13" fill="#b99b6a" opacity=".5"/>
    <circle r="13.5" fill="${dough}"/><circle r="2.6" fill="${fold}"/>${repeat(9, pleat)}`
}

/**
 * Points straight up from the centre at 100, 100 until it is turned. A length of 88 runs from y
 * 104 to 16, with gold over the last 18 units, from 34 to 16. The clock's turns of -62 and 0 show
 * about ten o'clock.
 */
const chopstick = (turn: number, length: number) => `<g transform="rotate(${turn} 100 100)">
  ${line(`M103 107V${106 - length}`, '#5a1206', 6.5)}${line(`M100 104V${104 - length}`, '#3a1d10', 6)}
  ${line(`M100 ${122 - length}V${104 - length}`, '#ffc233', 6)}</g>`

/** A plate that tells the time, 200 by 200: twelve dumplings, and chopsticks for hands. */
export const dumplingClock = () => `<ellipse cx="107" cy="112" rx="92" ry="90" fill="#3a0a04" opacity=".28"/>
  <circle cx="100" cy="100" r="92" fill="#fffdf9"/><circle cx="100" cy="100" r="77" fill="#f3ead9"/>
  <circle cx="100" cy="100" r="84" fill="none" stroke="#e9e2d6" stroke-width="2"/>
  ${repeat(
    12,
    (hour) => `<g transform="rotate(${hour * 30} 100 100) translate(100 43)">
      ${hour % 3 ? dumpling('#fffaf0', '#dcc59c') : dumpling('#f7d37c', '#d79a2b')}</g>`,
  )}
  <circle cx="100" cy="100" r="24" fill="#fffdf9"/><circle cx="100" cy="100" r="19" fill="#7d1f10"/>
  ${line('M90 95h0M106 92h0M98 109h0M111 104h0', '#f2a03c', 4)}${chopstick(-62, 62)}${chopstick(0, 88)}`

/** Mandarins in a bowl under a lantern, 200 by 200. */
const newYearBowl = () => `<defs>${glow}</defs>${lantern(160, 34, 46)}
  <ellipse cx="98" cy="186" rx="82" ry="10" fill="#3a0a04" opacity=".3"/>
  ${mandarin(66, 96, 58)}${mandarin(126, 98, 58)}${mandarin(96, 64, 58)}
  <path d="M20 112h156q-4 54 -50 68h-56q-46 -14 -50 -68z" fill="#fffdf9"/>
  <path d="M26 132h144" stroke="#c8381f" stroke-width="5"/><path d="M20 112h156" stroke="#e9e2d6" stroke-width="4"/>`

/**
 * Readonly, because "as const" makes the pairs in titles readonly, and those can't be assigned to
 * a mutable pair.
 */
type Words = readonly [above: string, below: string]

const titles = {
  sale: { draw: dumplingClock, en: ['First come,', 'first fed'], zh: ['手快有', '手慢无'] },
  newYear: { draw: newYearBowl, en: ['A full larder,', 'a full year'], zh: ['年货满仓', '年味满满'] },
} as const

type Title = keyof typeof titles

/** Heads the flash sales, 375 by 124, on the page's own red. */
export function saleTitle(title: Title, language: Language) {
  // The words go into the markup as they stand, so a title can't contain a bare ampersand or
  // less-than sign.
  const [above, below]: Words = titles[title][language]
  return svg(
    375,
    124,
    `${at(228, -4, 130, titles[title].draw())}
    <g fill="#fff" font-size="27" font-weight="700" letter-spacing="-.4">
      <text x="16" y="36">${above}</text><text x="16" y="68">${below}</text></g>`,
  )
}

/** The line above the New Year's title, 375 by 28. */
export const newYearLine = (language: Language) =>
  svg(
    375,
    28,
    `<text x="16" y="18" font-size="13" fill="#ffeec4">
      ${{ en: 'New Year goodies, while they last', zh: '年货限定，先到先得' }[language]}</text>`,
  )

/** For shared cards. */
export const sharedSale = (title: Title) =>
  svg(
    250,
    200,
    `<defs>${gradient('red', ['#c8381f', '#8f2112'], 0.5)}</defs><rect width="250" height="200" fill="url(#red)"/>
    ${at(35, 10, 180, titles[title].draw())}`,
  )
