/*
 * Draws the mid-autumn pictures: the shop's banner, the way in to the card maker, boxes of
 * mooncakes and greeting cards. mooncake is the piece they share, and picture wraps the result in
 * an SVG of a given size. Colours, prints and scenes lie in tables; mooncakeBox and greetingCard
 * look up the names they are given and return nothing for unknown ones. Gradients are found by id,
 * so a picture must define those its parts refer to.
 */
import type { Language } from '../../server/language.ts'
import { clouds, glow, lantern, pill } from '../../world/pictures/props.ts'
import { at, drawingOf, gradient, line, repeat } from '../../world/pictures/svg.ts'
import { font } from '../../world/pictures/text.ts'

/**
 * The size is also the viewBox, so one unit is one pixel until a page scales the picture.
 */
const picture = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"
    font-family="${font}">${content}</svg>`

/** Side, top, print and light of a mooncake. */
const bakes = {
  golden: ['#9a5414', '#e3a03c', '#b86a1a', '#f9d384'],
  dark: ['#4a2413', '#8a5230', '#5a2e18', '#b9804f'],
  snow: ['#e0b3b4', '#fdeeea', '#dc9d9f', '#fff'],
  green: ['#8da35e', '#dfe8bf', '#9cb36c', '#f6fae4'],
} satisfies Record<string, [string, string, string, string]>

/**
 * satisfies checks the colours but keeps the keys, so this is the union of the four names and
 * grows with the table. A plain Record annotation would make it string.
 */
export type Bake = keyof typeof bakes

/** What the mould presses into the middle. */
const prints = {
  // Six petals, 60 degrees apart. They set no colour of their own and take the stroke of the group
  // that mooncake puts around them.
  blossom: () =>
    repeat(6, (i) => `<path d="M100 92q-17 -16 0 -38q17 22 0 38" transform="rotate(${i * 60} 100 100)"/>`)
    + '<circle cx="100" cy="100" r="5"/>',
  // Solid, unlike the blossom: it fills itself with the ink it is given and switches off the
  // stroke it would inherit.
  rabbit: (ink: string) => `<g fill="${ink}" stroke="none"><ellipse cx="106" cy="118" rx="27" ry="20"/>
    <circle cx="82" cy="96" r="14"/><circle cx="133" cy="114" r="8"/><ellipse cx="84" cy="132" rx="12" ry="6"/>
    <ellipse cx="92" cy="70" rx="5.5" ry="19" transform="rotate(14 92 70)"/>
    <ellipse cx="79" cy="69" rx="5.5" ry="19" transform="rotate(-8 79 69)"/></g>`,
}

/** A mooncake from above, 200 × 200. */
function mooncake(bake: Bake = 'golden', print: keyof typeof prints = 'blossom') {
  const [side, top, ink, light] = bakes[bake]
  // Sixteen turns of 22.5 degrees make a full 360, so the scallops close up without a gap.
  const around = (drawn: string) => repeat(16, (i) => `<g transform="rotate(${i * 22.5} 100 100)">${drawn}</g>`)
  // The cake is drawn twice to give it thickness. The side reaches 24 - 18 = 6 from the edge, a
  // radius of 94; the top reaches 28 - 15 = 13, a radius of 87, and is moved up and left, so more
  // of the side shows at the lower right. The ticks are turned by 11 degrees, about half a step,
  // to point between the scallops.
  return `<g fill="${side}"><circle cx="100" cy="100" r="80"/>${around('<circle cx="100" cy="24" r="18"/>')}</g>
    <g transform="translate(-2 -3)">
      <g fill="${top}"><circle cx="100" cy="100" r="76"/>${around('<circle cx="100" cy="28" r="15"/>')}</g>
      ${line('M42 74a64 64 0 0136 -34', light, 7)}
      <g fill="none" stroke="${ink}" stroke-width="3.5" stroke-linecap="round"><circle cx="100" cy="100" r="56"/>
        <g transform="rotate(11 100 100)">${around('<path d="M100 36v-10"/>')}</g>${prints[print](ink)}</g></g>`
}

/**
 * Belongs inside defs. The halo is even up to 70% of its radius and then fades out. On the banner,
 * with radius 130, the fade begins at 91, just outside the mooncake, whose radius there is 94 ×
 * 192 / 200, about 90.
 */
const night = `${gradient('night', ['#10293a', '#2f6673'])}<radialGradient id="halo">
    <stop offset=".7" stop-color="#ffd98a" stop-opacity=".42"/><stop offset="1" stop-color="#ffd98a" stop-opacity="0"/>
  </radialGradient>`

/** Heads the mid-autumn shop in all languages, 375 × 196: the moon that rises is a mooncake. */
export const moonBanner = () =>
  picture(
    375,
    196,
    `<defs>${night}</defs>
  <rect width="375" height="196" fill="url(#night)"/><circle cx="188" cy="116" r="130" fill="url(#halo)"/>
  ${line('M92 26h0M64 74h0M30 92h0M24 146h0M272 30h0M312 118h0M358 66h0', '#fff3cf', 2.4)}
  ${at(92, 20, 192, mooncake('golden', 'rabbit'))}${clouds(
    [
      [92, 132, 0.56],
      [282, 84, 0.5],
    ],
    '#fff3cf',
  )}`,
  )

/** Leads to the greeting cards, 84 × 72. */
export const cardMakerEntry = (language: Language) =>
  picture(
    84,
    72,
    `<g transform="rotate(-8 42 30)">
    <rect x="17" y="7" width="54" height="44" rx="6" fill="#231f17" opacity=".18"/>
    <rect x="14" y="4" width="54" height="44" rx="6" fill="#fff"/>
    <rect x="17" y="7" width="48" height="38" rx="4" fill="#1d4152"/>${at(28, 13, 27, mooncake())}</g>
  <rect x="1" y="45" width="82" height="23" rx="11.5" fill="#fff"/>
  <g text-anchor="middle">${pill(42, 46.5, 79, 20, language === 'zh' ? '做张贺卡' : 'Make a card', 11.5)}</g>`,
  )

/** Inside and rim of a box, and the cloth below it. */
const boxes = {
  red: ['#b3301d', '#8f2112', '#f3dcc0', '#e8c49c'],
  blue: ['#2b5566', '#1c3d4b', '#dbe6ea', '#bacfd8'],
  rose: ['#c56a78', '#a84f5e', '#f2e0dc', '#dfc2bd'],
  sage: ['#4c7a5c', '#356046', '#e3eadf', '#c6d5c4'],
} satisfies Record<string, [string, string, string, string]>

export type Box = keyof typeof boxes

/** Four mooncakes in their box, 200 × 200, of one or two bakes. */
export function mooncakeBox(colour: string, one: string, other: string) {
  const box = drawingOf<[string, string, string, string]>(boxes, colour)
  // hasOwn keeps out names that objects inherit, such as "constructor". From here on the casts to
  // Bake hold.
  if (!box || !Object.hasOwn(bakes, one) || !Object.hasOwn(bakes, other)) return
  // The last two colours stay together as the ends of the cloth's gradient.
  const [inside, rim, ...cloth] = box
  // Each is drawn once and placed twice, on opposite corners, so two bakes alternate; the same
  // name twice fills the box with one kind.
  const cakes = [mooncake(one as Bake), mooncake(other as Bake)] as const
  return picture(
    200,
    200,
    `<defs>${gradient('cloth', cloth, 1)}</defs><rect width="200" height="200" fill="url(#cloth)"/>
    <g transform="rotate(-8 100 100)"><rect x="32" y="36" width="148" height="148" rx="14" fill="#3a2a1a" opacity=".2"/>
      <rect x="26" y="26" width="148" height="148" rx="14" fill="${rim}"/>
      <rect x="32" y="32" width="136" height="136" rx="9" fill="${inside}"/>
      ${line('M100 38v124M38 100h124', '#ffd98a', 1.6)}
      ${at(38, 38, 60, cakes[0])}${at(102, 38, 60, cakes[1])}${at(38, 102, 60, cakes[1])}${at(102, 102, 60, cakes[0])}</g>`,
  )
}

/**
 * The skyline's steps add up to 375 across and end at 812 down, the lower right corner of a card.
 * Scenes add it last, so it covers whatever hangs that low.
 */
const roofs = `<path d="M0 700q40 -6 70 -46q50 40 110 42v-30q52 -4 84 -48q44 46 111 48v146H0z" fill="#0b1e2b"/>`

/** The scenes of greeting cards, below the sky. Their lower halves are calm, as the wish is written there. */
const scenes = {
  // The cake's middle is at 58 + 130 = 188 across, the same as the halo that greetingCard paints
  // behind it.
  moon: () =>
    at(58, 96, 260, mooncake('golden', 'rabbit'))
    + clouds(
      [
        [84, 330, 1],
        [310, 270, 0.8],
      ],
      '#fff3cf',
    )
    + roofs,
  lanterns: () =>
    at(128, 120, 120, mooncake('snow', 'rabbit'))
    + lantern(64, 250, 92)
    + lantern(188, 330, 116)
    + lantern(314, 220, 84)
    + roofs,
  // The rabbits are drawn around 0 0 and face right. A way of -1 mirrors the second one, so the
  // two look at each other; as translate stands before scale, it is mirrored about its own middle
  // and stays at 258.
  rabbits: () =>
    at(78, 74, 220, mooncake('snow'))
    + '<path d="M0 470q180 -90 375 -10v352H0z" fill="#1d4a4c"/>'
    + [
      [112, 428, 1],
      [258, 424, -1],
    ]
      .map(
        ([x, y, way]) => `<g transform="translate(${x} ${y}) scale(${way} 1)" fill="#fff8ec">
        <ellipse rx="34" ry="26"/><circle cx="32" cy="-26" r="18"/><circle cx="-34" cy="-2" r="9"/>
        <ellipse cx="26" cy="-58" rx="6" ry="22" transform="rotate(-8 26 -58)"/>
        <ellipse cx="40" cy="-57" rx="6" ry="22" transform="rotate(10 40 -57)"/>
        <circle cx="38" cy="-28" r="2.6" fill="#b3301d"/></g>`,
      )
      .join(''),
  // The table top goes down to 396 + 416 = 812. The cakes on it overlap slightly, and a later one
  // lies over the one before.
  table: () =>
    at(226, 66, 110, mooncake('golden', 'rabbit'))
    + `<path d="M0 396h375v416H0z" fill="#5a2417"/><path d="M0 396h375v8H0z" fill="#ffc233"/>`
    + at(18, 258, 120, mooncake('green'))
    + at(118, 276, 136, mooncake('golden'))
    + at(238, 262, 116, mooncake('dark')),
  osmanthus: () =>
    at(88, 110, 200, mooncake('golden'))
    + line('M-10 60q120 20 190 110M96 92q60 -30 110 -24M140 126q10 60 -6 110M-10 330q70 -30 120 -20', '#3a2a1a', 5)
    + repeat(46, (i) => {
      // Remainders scatter the blossoms without chance, so the card looks the same each time.
      // Blossom 1 lies at 67 - 4 = 63 across and 50 + 41 + 40 = 131 down, with radius 5. Across
      // they stay between -4 and 205, down between 50 and 309.
      const [x, y] = [((i * 67) % 210) - 4, 50 + ((i * 41) % 180) + (i % 3) * 40]
      return `<circle cx="${x}" cy="${y}" r="${4 + (i % 3)}" fill="${i % 2 ? '#ffc233' : '#ffdf8f'}"/>`
    })
    + roofs,
} satisfies Record<string, () => string>

/**
 * The names greetingCard accepts, in the order of the table, so a new scene appears here by
 * itself.
 */
export const cardScenes = Object.keys(scenes)

/** A greeting card as high as a phone, 375 × 812. */
export function greetingCard(name: string) {
  const scene = drawingOf<() => string>(scenes, name)
  if (!scene) return
  // Sky, halo, stars and scene come first, and the calm gradient goes over them all. It is clear
  // down to 46% of the height, about 374, and reaches its full darkness at 70%, about 568, where
  // the wish is to be read. A star is a line of no length, which shows as a dot through its cap;
  // star 2 is at 446 % 375 = 71 across and 194 down.
  return picture(
    375,
    812,
    `<defs>${night}${glow}<linearGradient id="calm" x2="0" y2="1"><stop offset=".46" stop-color="#0b1e2b" stop-opacity="0"/>
      <stop offset=".7" stop-color="#0b1e2b" stop-opacity=".82"/></linearGradient></defs>
    <rect width="375" height="812" fill="url(#night)"/><circle cx="188" cy="220" r="220" fill="url(#halo)"/>
    ${line(
      repeat(26, (i) => `M${(i * 223) % 375} ${(i * 97) % 420}h0`),
      '#fff3cf',
      2.4,
    )}
    ${scene()}<rect width="375" height="812" fill="url(#calm)"/>`,
  )
}
