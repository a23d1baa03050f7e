export const font = `-apple-system, 'SF Pro Text', 'PingFang SC', Roboto, 'Noto Sans CJK SC', 'Noto Sans SC', sans-serif`

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }

export const escaped = (text: string) => text.replace(/[&<>"']/g, (letter) => entities[letter]!)

const isWide = (letter: string) => letter >= '\u2e80'

/** Roughly how wide a bold text runs, in its own size. */
export const widthOf = (text: string) =>
  [...text].reduce((width, letter) => width + (isWide(letter) ? 1 : letter === ' ' ? 0.26 : 0.56), 0)

/** Breaks a text into lines: Latin ones between words, Chinese ones anywhere. */
export function linesOf(text: string, size: number, width: number) {
  const pieces = text.match(/[\u2e80-\uffff][，。！？、：；）》”]*|[^\s\u2e80-\uffff]+\s*|\s+/g) ?? []
  const lines = ['']
  for (const piece of pieces) {
    const longer = lines.at(-1)! + piece
    if (widthOf(longer.trim()) * size <= width) lines[lines.length - 1] = longer
    else lines.push(piece)
  }
  return lines.map((line) => line.trim()).filter(Boolean)
}

/** Breaks a text into lines of about one length. */
export function balancedLinesOf(text: string, size: number, width: number) {
  const { length } = linesOf(text, size, width)
  let narrow = width
  while (linesOf(text, size, narrow - size / 4).length === length && narrow > size) narrow -= size / 4
  return linesOf(text, size, narrow)
}

/** Lines for a text element, one under the other. The first one stands at `y`. */
export const tspans = (lines: string[], x: number, y: number, step: number) =>
  lines.map((line, i) => `<tspan x="${x}" y="${+(y + i * step).toFixed(1)}">${escaped(line)}</tspan>`).join('')
