/*
 * Draws avatars as SVG from a name. The name feeds a generator that picks colours, a haircut and
 * perhaps glasses, and is not written into the picture itself. The drawing and its background
 * colour are returned separately, so a caller can place the person on a ground of its own, and
 * avatarPicture combines them into a complete picture.
 */
import { randomFrom } from '../world/pictures/random.ts'

const grounds = ['#ffd98a', '#cfe3d2', '#f6cfc2', '#cfdcec', '#e2d6ee', '#f3dcc0']
const skins = ['#f6d3b0', '#eec197', '#d9a273', '#fbdfc4']
const hairs = ['#231f17', '#3b2417', '#5b3a22', '#2f3640']
const shirts = ['#e5482d', '#f4ae00', '#1f8a5b', '#39557a', '#8c2f39', '#fffdf9']

/**
 * The shapes have no fill of their own and take the hair colour from the group around them. They
 * are drawn to fit a head centred at 50, 49 that is 33 wide and 38 high.
 */
const cuts = {
  short: '<path d="M33 47q-2 -24 17 -24t17 24q-3 -11 -9 -13q-10 4 -19 0q-4 4 -6 13z"/>',
  bob: '<path d="M30 62q-5 -41 20 -41t20 41q-5 4 -9 0q3 -16 -2 -25q-12 5 -20 0q-4 9 -1 25q-4 4 -8 0z"/>',
  bun: '<circle cx="50" cy="18" r="8"/><path d="M32 48q-1 -25 18 -25t18 25q-4 -14 -18 -15q-14 1 -18 15z"/>',
  long: '<path d="M29 78q-6 -57 21 -57t21 57q-6 3 -11 0q5 -24 0 -40q-10 0 -16 -6q-2 6 -6 8q-3 14 2 38q-5 3 -11 0z"/>',
  parted: '<path d="M32 48q0 -27 20 -26q17 1 16 26q-2 -10 -6 -12q-11 0 -17 -7q-2 7 -8 8q-4 4 -5 11z"/>',
}

/** Draws a person's head and shoulders, 100 by 100, and picks a colour to put behind them. */
export function personOf(name: string) {
  const { pick, next } = randomFrom(name)
  // All picks draw on one generator in turn, so another order or an additional pick changes what
  // the later ones get.
  const [ground, skin, hair, shirt] = [pick(grounds), pick(skins), pick(hairs), pick(shirts)]
  const cut = pick(Object.values(cuts))
  const glasses =
    next() < 0.25
      ? '<g fill="none" stroke="#231f17" stroke-width="1.5"><circle cx="42.5" cy="50" r="5.5"/><circle cx="57.5" cy="50" r="5.5"/><path d="M48 50h4"/></g>'
      : ''
  // Later shapes cover earlier ones: shirt, neck, head, hair, then the face and the glasses. The
  // shoulders reach down to 104, past the lower edge, so no gap shows there.
  const drawn = `<path d="M16 104q0 -28 34 -28t34 28z" fill="${shirt}"/>
    <path d="M42 62h16v15q-8 8 -16 0z" fill="${skin}"/><path d="M42 66q8 6 16 0v4q-8 6 -16 0z" fill="#3a2a1a" opacity=".14"/>
    <ellipse cx="50" cy="49" rx="16.5" ry="19" fill="${skin}"/>
    <g fill="${hair}">${cut}</g>
    <g fill="#231f17"><circle cx="43" cy="50" r="1.9"/><circle cx="57" cy="50" r="1.9"/></g>
    <g fill="#e5482d" opacity=".22"><circle cx="38.5" cy="56" r="3.2"/><circle cx="61.5" cy="56" r="3.2"/></g>
    <path d="M45 58.500q5 4.5 10 0" fill="none" stroke="#8a3b28" stroke-width="1.8" stroke-linecap="round"/>
    ${glasses}`
  return { ground, drawn }
}

/** The face of a user. */
export function avatarPicture(name: string) {
  const { ground, drawn } = personOf(name)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
    <rect width="100" height="100" fill="${ground}"/>${drawn}
  </svg>`
}
