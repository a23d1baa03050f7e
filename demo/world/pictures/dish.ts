/*
 * Builds a dish as SVG text from a name and a kind of food. The kind chooses the cloth, the ware
 * and the function that draws the food, and the name seeds the random numbers for that function.
 * `dishPicture` and `iconPicture` put the same cloth and plate in different frames, and `plate`
 * can be used without a cloth. All coordinates belong to a square of 200 with the dish around 100
 * 100.
 */
import { type Food, type FoodKind, foods } from './foods/index.ts'
import { randomFrom } from './random.ts'
import { gradient, line } from './svg.ts'

export type { FoodKind } from './foods/index.ts'

/** Unknown kinds look like noodles. */
export const foodKind = (text: string) => (Object.hasOwn(foods, text) ? (text as FoodKind) : 'noodles')

/** A dish seen from above, on its cloth. */
export function dishPicture(name: string, kind: FoodKind) {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">${cloth(kind)}${plate(name, kind)}</svg>`
}

/** The middle of the dish, as the round and square icons show it. */
export function iconPicture(name: string, kind: FoodKind) {
  // The frame runs from 21 to 179, one unit outside a plate of radius 78, which spans 22 to 178.
  // What reaches further, such as a pot's handles, is cut off.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="21 21 158 158">${cloth(kind)}${plate(name, kind)}</svg>`
}

const cloth = (kind: FoodKind) =>
  `<defs>${gradient('cloth', foods[kind].cloth.light, 1)}</defs><rect width="200" height="200" fill="url(#cloth)"/>`

/** The dish alone, 200 wide and high. */
export function plate(name: string, kind: FoodKind) {
  // Foods that name no ware are served on a plate.
  const { ground, draw, ware = 'plate' }: Food = foods[kind]
  // The ids are used beyond this function: the wares below paint with "shine", and so do the
  // dumplings. The clip of radius 59 ends just inside the ground of plate, pot and steamer, so
  // food can't spill over the rim. A board is square and gets no clip.
  return (
    `<defs><radialGradient id="shine" cx=".35" cy=".3"><stop stop-color="#fff" stop-opacity=".55"/>`
    + '<stop offset=".7" stop-color="#fff" stop-opacity="0"/></radialGradient>'
    + '<clipPath id="inside"><circle cx="100" cy="100" r="59"/></clipPath></defs>'
    + `${wares[ware](ground)}<g${ware === 'board' ? '' : ' clip-path="url(#inside)"'}>${draw(randomFrom(name))}</g>`
  )
}

const circle = (radius: number, paint: string) => `<circle cx="100" cy="100" r="${radius}" ${paint}/>`
const shadow = '<ellipse cx="106" cy="110" rx="80" ry="78" fill="#3a2a1a" opacity=".16"/>'

/**
 * Each ware is painted from the bottom up, with the ground of the food last, so that the food
 * drawn next lies on it.
 */
const wares = {
  plate: (ground: string) =>
    shadow
    + circle(78, 'fill="#fffdf9"')
    + circle(78, 'fill="url(#shine)"')
    + circle(66, 'fill="none" stroke="#e9e2d6" stroke-width="2"')
    + circle(60, `fill="${ground}"`),
  steamer: (ground: string) =>
    shadow
    + circle(78, 'fill="#c48f4a"')
    + circle(74, 'fill="none" stroke="#e8bf80" stroke-width="7"')
    + circle(66, 'fill="none" stroke="#a8743a" stroke-width="3" stroke-dasharray="22 3"')
    + circle(61, `fill="${ground}"`),
  // The handles come first, so the body of the pot covers their inner ends.
  pot: (ground: string) =>
    line('M14 84q-10 16 0 32M186 84q10 16 0 32', '#8f8a80', 9)
    + shadow
    + circle(78, 'fill="#a8a398"')
    + circle(72, 'fill="none" stroke="#dedad2" stroke-width="8"')
    + circle(62, 'fill="#7d786e"')
    + circle(60, `fill="${ground}"`),
  board: (ground: string) =>
    '<rect x="24" y="32" width="164" height="148" rx="22" fill="#3a2a1a" opacity=".18"/>'
    + `<rect x="18" y="24" width="164" height="148" rx="22" fill="${ground}"/>`
    + line('M30 58q60 -9 140 0M30 98q70 9 140 0M30 140q60 -9 140 0', '#b4834c', 2.5),
  glass: (ground: string) =>
    shadow
    + circle(78, 'fill="#fffdf9"')
    + circle(70, 'fill="none" stroke="#e9e2d6" stroke-width="2"')
    + circle(62, 'fill="#f3f1ec" stroke="#d9dcdc" stroke-width="2"')
    + circle(57, `fill="${ground}"`),
}
