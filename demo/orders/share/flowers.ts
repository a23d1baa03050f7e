/*
 * Draws flowers and hearts as pieces of SVG text, without an svg element around them, so a caller
 * has to place them in a picture of its own. Petal rings of shrinking radius make a carnation, and
 * eight carnations with leaves, stems and paper make the bouquet. SVG paints in document order, so
 * the order of the pieces decides what covers what: the front folds of the paper come after the
 * flowers.
 */
import { line, repeat } from '../../world/pictures/svg.ts'

/**
 * Each list runs from dark to light, and carnation takes the three apart by position.
 */
const shades = {
  red: ['#c8324a', '#df4c60', '#f0788a'],
  rose: ['#e27a91', '#f09bad', '#fac2cd'],
  cream: ['#efc9a8', '#f8e0c6', '#fff3e4'],
} as const

/** A ring of petals around the middle. */
function petals(count: number, radius: number, turn: number) {
  // Turns a step around the ring into coordinates. Steps may be fractions: with a count of 6, step
  // 1.5 lies 90 degrees past the turn.
  const at = (step: number, far: number) => {
    const angle = turn + (step / count) * 2 * Math.PI
    return `${(Math.cos(angle) * far).toFixed(1)} ${(Math.sin(angle) * far).toFixed(1)}`
  }
  // Each petal is a curve between two neighbouring steps, pulled outwards by a control point
  // halfway between them. The curve stays inside that point: with 6 petals and radius 6 the point
  // is 7.92 out, the petal's tip about 6.6.
  return `M${at(0, radius)}${repeat(count, (i) => `Q${at(i + 0.5, radius * 1.32)} ${at(i + 1, radius)}`)}z`
}

/** A carnation from above, 60 wide. */
const carnation = (x: number, y: number, size: number, colour: keyof typeof shades) => {
  const [dark, middle, light] = shades[colour]
  return `<g transform="translate(${x} ${y}) scale(${size / 60})">
    <circle cx="2" cy="4" r="28" fill="#5a1624" opacity=".16"/>
    <path d="${petals(13, 25, 0)}" fill="${dark}"/><path d="${petals(11, 19, 0.3)}" fill="${middle}"/>
    <path d="${petals(9, 12.5, 0.1)}" fill="${light}"/><path d="${petals(6, 6, 0.5)}" fill="${middle}"/>
  </g>`
}

/**
 * The path is drawn around 0 0, so x and y give a point inside the heart, not a corner. Size 20
 * leaves it unscaled; 34 enlarges it 1.7 times.
 */
export const heart = (x: number, y: number, size: number, colour: string) =>
  `<path transform="translate(${x} ${y}) scale(${size / 20})" fill="${colour}"
    d="M0 8C-14 -1 -8 -11 -2.5 -9Q-.5 -8.3 0 -6Q.5 -8.3 2.5 -9C8 -11 14 -1 0 8z"/>`

/** Carnations in paper, 200 wide and 250 high. */
export const bouquet = () => `
  ${line('M62 66L92 178M100 50v130M138 66L108 178M40 92L88 176M160 92L112 176', '#4c8a4a', 5)}
  <g fill="#6aa75f"><ellipse cx="26" cy="74" rx="12" ry="26" transform="rotate(-48 26 74)"/>
    <ellipse cx="174" cy="74" rx="12" ry="26" transform="rotate(48 174 74)"/>
    <ellipse cx="100" cy="8" rx="10" ry="24"/><ellipse cx="62" cy="20" rx="10" ry="24" transform="rotate(-24 62 20)"/>
    <ellipse cx="138" cy="20" rx="10" ry="24" transform="rotate(24 138 20)"/></g>
  <path d="M14 96L90 206h20L186 96Q100 150 14 96z" fill="#f3dcc0"/>
  ${carnation(58, 48, 62, 'rose')}${carnation(142, 48, 62, 'red')}${carnation(100, 36, 66, 'cream')}
  ${carnation(36, 86, 56, 'red')}${carnation(164, 86, 56, 'rose')}${carnation(78, 88, 66, 'red')}
  ${carnation(126, 90, 64, 'rose')}${carnation(102, 116, 54, 'cream')}
  <path d="M10 92Q60 132 104 134L108 206L84 248Q96 210 90 200z" fill="#fff6ea"/>
  <path d="M190 92Q146 130 100 140L92 204L116 248Q104 210 110 200z" fill="#ffeeda"/>
  <path d="M84 248L92 200h16l8 48q-16 8 -32 0z" fill="#f6e2c8"/>
  <path d="M100 198q-34 -20 -36 0t36 4q34 16 36 -4t-36 0z" fill="#df4c60"/>
  ${line('M98 202L82 236M102 202l16 34', '#df4c60', 5)}<circle cx="100" cy="200" r="7" fill="#c8324a"/>`
