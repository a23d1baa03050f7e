/*
 * Returns pieces of SVG for festive scenes, which a larger drawing joins and places. Most are
 * drawn around their own origin and then moved, turned and scaled by a group, so shadows inside
 * the group turn and shrink with them. Within a piece, what comes later covers what came before,
 * so shadows are drawn first. `lantern` fills itself from `#glow`, so the SVG around it must
 * contain `glow`. `pill` sets no `text-anchor`: its text is centred on `x` only if an element
 * around it asks for `middle`.
 */
import { type FoodKind, plate } from './dish.ts'
import { at, line } from './svg.ts'
import { escaped } from './text.ts'

/** A dish around a point. */
export const dishAt = (x: number, y: number, size: number, kind: FoodKind) =>
  at(x - size / 2, y - size / 2, size, plate(kind, kind))

/** Looks as the app's main buttons do. `x` is its middle. */
export const pill = (x: number, y: number, width: number, height: number, text: string, size: number) =>
  `<rect x="${x - width / 2}" y="${y}" width="${width}" height="${height}" rx="${height / 2}" fill="#ffc233"/>
    <text x="${x}" y="${y + height / 2 + size * 0.36}" font-size="${size}" font-weight="700" fill="#231f17">
      ${escaped(text)}
    </text>`

/**
 * Two sticks, 7 apart, in three layers: a shadow moved by 2 and 5, the wood, and golden ends. They
 * turn around the golden end of the left stick. A `length` below 14 would leave the gold longer
 * than the wood.
 */
export const chopsticks = (x: number, y: number, length: number, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})">${line(`M2 5v${length}M9 5v${length}`, '#2a0c06', 4)}`
  + `${line(`M0 0v${length}M7 0v${length}`, '#5b2a17', 4)}${line('M0 0v14M7 0v14', '#ffc233', 4)}</g>`

/** It hangs from far above. Needs `glow`. */
export const lantern = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 100})">
    ${line('M0 -400V-46', '#e0a11b', 2.5)}
    <ellipse rx="54" ry="42" fill="#ff7a45" opacity=".18"/>
    <ellipse rx="46" ry="36" fill="#e03a22"/><ellipse rx="46" ry="36" fill="url(#glow)"/>
    <path d="M0 -36v72M-16 -34q-18 34 0 68M16 -34q18 34 0 68M-30 -27q-20 27 0 54M30 -27q20 27 0 54" fill="none"
      stroke="#b3220f" stroke-width="2" opacity=".55"/>
    ${line('M-15 -39h30M-15 39h30', '#ffc233', 9)}
    ${line('M-10 46v30M-4 46v38M4 46v38M10 46v30', '#ffc233', 3)}
  </g>`

/**
 * Fades from warm yellow to nothing at the edge. It stretches with the shape it fills, so lanterns
 * of different sizes share this one definition. The id must stay the one that `lantern` refers to.
 */
export const glow =
  '<radialGradient id="glow" cx=".5" cy=".45"><stop stop-color="#ffd36b" stop-opacity=".75"/>'
  + '<stop offset="1" stop-color="#ff8a4a" stop-opacity="0"/></radialGradient>'

/**
 * `x` and `y` are the middle, since the paper runs from -30 to 30 and from -42 to 42. It is scaled
 * first, then turned, then moved, so a `size` of 0.5 gives 30 by 42 around the same point.
 */
export const packet = (x: number, y: number, turn: number, size = 1) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">
    <rect x="-27" y="-38" width="58" height="84" rx="7" fill="#5a0f08" opacity=".25"/>
    <rect x="-30" y="-42" width="60" height="84" rx="7" fill="#e5402b"/>
    <path d="M-30 -35a7 7 0 017 -7h46a7 7 0 017 7v14q-30 26 -60 0z" fill="#f25a3c"/>
    <circle cy="-8" r="12" fill="#ffc233"/><circle cy="-8" r="8.5" fill="none" stroke="#f4ae00" stroke-width="2"/>
    <rect x="-3" y="-11" width="6" height="6" fill="#e5402b"/>
    ${line('M-14 26h28', '#ffb25e', 3)}
  </g>`

/**
 * `size` is about the width of the fruit: at 50 nothing is scaled and the circle is 48 wide, at
 * 100 it is 96. The leaves reach beyond that at the top.
 */
export const mandarin = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 50})">
    <ellipse cx="3" cy="5" rx="25" ry="23" fill="#3a1a0a" opacity=".22"/>
    <circle r="24" fill="#f58a1f"/>${line('M-17 -9a20 20 0 0116 -9', '#ffc27a', 5)}
    <path d="M0 -15q4 -16 22 -15q-3 16 -22 15z" fill="#4f9a45"/>
    <path d="M0 -15q-8 -13 -20 -9q5 12 20 9z" fill="#3d7631"/>
    <circle cy="-14" r="3" fill="#2f5c26"/>
  </g>`

/** Clouds as old masters carved them. */
export const clouds = (places: [x: number, y: number, size: number][], colour: string) =>
  places
    .map(
      ([x, y, size]) =>
        `<g transform="translate(${x} ${y}) scale(${size})">`
        + line(
          'M-60 12h96a15 15 0 10-14 -20a21 21 0 00-40 -4a15 15 0 00-24 14a9 9 0 1016 -4M22 -8a9 9 0 11-10 10'
            + 'M-34 24h44M24 24h18',
          colour,
          3.5,
        )
        + '</g>',
    )
    .join('')

/**
 * The petals are lines without length, which show only because `line` gives them round ends: each
 * becomes a dot 10.4 wide. Their five middles lie about 6 from the centre, 72 degrees apart, so
 * the dots overlap into one flower.
 */
const blossom = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})">`
  + line('M0 -6h0M5.7 -1.9h0M3.5 4.9h0M-3.5 4.9h0M-5.7 -1.9h0', '#ffc9bd', 10.4)
  + '<circle r="3" fill="#f4ae00"/></g>'

/** A branch of plum blossoms, growing from its left end. */
export const branch = (x: number, y: number, size: number, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">
    ${line('M0 0q40 -14 74 4t76 -14', '#4a1a10', 5)}${line('M46 -7q16 -22 34 -26M96 8q18 14 34 14', '#4a1a10', 3.5)}
    ${[
      [38, -10, 1],
      [66, 0, 1.2],
      [80, -34, 1],
      [104, 8, 0.9],
      [130, 22, 1.1],
      [148, -9, 1.2],
      [122, -6, 0.8],
    ]
      .map(([x, y, size]) => blossom(x!, y!, size!))
      .join('')}
  </g>`

/** A golden card with a crown. */
export const memberCard = () =>
  `<g transform="rotate(-8 100 112)"><rect x="29" y="76" width="150" height="92" rx="13" fill="#0f0c07" opacity=".4"/>
    <rect x="24" y="68" width="150" height="92" rx="13" fill="#f4ae00"/>
    <path d="M24 81a13 13 0 0113 -13h124a13 13 0 0113 13q-54 58 -150 54z" fill="#ffd467"/>
    <path d="M76 124l-7 -36l20 12l10 -22l10 22l20 -12l-7 36z" fill="#3a3022"/>
    ${line('M38 146h24M136 146h24', '#3a3022', 4)}</g>`
