/*
 * Draws the small pictures of the cards on sale. The function card puts one of two emblems on a
 * gradient, and the three results are built once when the module loads, so they are plain strings
 * that take no language.
 */
import { gradient } from '../../world/pictures/svg.ts'

/**
 * Both emblems are drawn straight in card coordinates. The crown runs from x 42 to 78, which
 * centres it on 60, half the width.
 */
const emblems = {
  crown:
    '<path d="M46 43l-4 -20l10 7l8 -12l8 12l10 -7l-4 20z" fill="#ffd98a" stroke="#ffd98a" stroke-width="2" stroke-linejoin="round"/>',
  scooter: `<g fill="none" stroke="#231f17" stroke-width="3.4" stroke-linecap="round" stroke-linejoin="round">
    <circle cx="48" cy="42" r="5"/><circle cx="73" cy="42" r="5"/>
    <path d="M53 42h11q1 -10 7 -12l-4 -12h-6M42 34q1 -7 8 -7h9v15M34 22h8M30 28h7"/></g>`,
}

/** A card that users buy, 120 × 64. Its name is in the middle, since small places cut off the rest. */
const card = (emblem: keyof typeof emblems, colours: [string, string]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="120" height="64" viewBox="0 0 120 64">
    <defs>${gradient('ground', colours, 1)}</defs>
    <rect width="120" height="64" fill="url(#ground)"/>
    <circle cx="112" cy="4" r="34" fill="#fff" opacity=".1"/><circle cx="4" cy="66" r="30" fill="#fff" opacity=".08"/>
    ${emblems[emblem]}
  </svg>`

export const membershipPicture = card('crown', ['#4a3f2c', '#231f17'])
export const unionMembershipPicture = card('crown', ['#b23a2a', '#6e1e1a'])
export const deliveryCardPicture = card('scooter', ['#ffd467', '#f4ae00'])
