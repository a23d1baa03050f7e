export const repeat = (times: number, draw: (index: number) => string) =>
  Array.from({ length: times }, (_, i) => draw(i)).join('')

/** Lines with round ends, as a path draws them. */
export const line = (path: string, colour: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`

/** A colour that runs into another one, towards the right and down. */
export const gradient = (id: string, [from, to]: readonly [from: string, to: string], right = 0) =>
  `<linearGradient id="${id}" x2="${right}" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/>`
  + '</linearGradient>'

/** Places a drawing of 200 by 200 somewhere, at another size. */
export const at = (x: number, y: number, size: number, drawing: string) =>
  `<g transform="translate(${x} ${y}) scale(${+(size / 200).toFixed(3)})">${drawing}</g>`

/** The drawing for a name that comes from an address, if there is one. */
export const drawingOf = <Drawing>(drawings: Record<string, Drawing>, name: string) =>
  Object.hasOwn(drawings, name) ? drawings[name] : undefined
