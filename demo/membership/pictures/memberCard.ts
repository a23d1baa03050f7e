/*
 * Draws the membership card as one SVG: a lacquer ground, brass rings and a pair of chopsticks,
 * then an edge and the words. The lacquer and the words are the only things that vary. Gradients,
 * mask and clip path are defined first and used by id further down.
 */
import { gradient, repeat } from '../../world/pictures/svg.ts'
import { font } from '../../world/pictures/text.ts'

/**
 * The tables of words in this folder are keyed by this type, so a new language has to be added to
 * those declared as a Record of it before they compile.
 */
export type Reader = 'en' | 'zh' | 'vn'

const words: Record<Reader, [name: string, kind: string]> = {
  en: ['Beyond Vorlo', 'Member'],
  zh: ['飞跃 Vorlo', '会员'],
  vn: ['Beyond Vorlo', 'Hội viên'],
}

/** The lacquer of the operator's own card, and of the one that it shares with a partner. */
const lacquers = { own: ['#3a3323', '#191610'], shared: ['#55261d', '#23100c'] } as const

/**
 * The membership card, 343 × 216: dark lacquer, with the plate and the chopsticks of the app's icon laid in brass. Its foot
 * stays dark, for what the page writes there. Without a reader, it has no words.
 */
export function memberCard(reader?: Reader, lacquer: keyof typeof lacquers = 'own') {
  const [name, kind] = reader ? words[reader] : ['', '']
  // Rings widen and fade outwards. At i = 0 the radius is 96, the stroke 1 and the opacity 0.420;
  // at i = 10 they are 306, 0.6 and 0.058. The square term makes the gaps grow, 10.2 and then
  // 12.6.
  const rings = repeat(
    13,
    (i) =>
      `<circle r="${96 + i * 9 + i * i * 1.2}" stroke-width="${1 - i * 0.04}" opacity="${(0.42 * 0.82 ** i).toFixed(3)}"/>`,
  )
  // The stick is 12.5 wide at the top and narrows to a rounded tip near the origin, which is the
  // centre of the plate.
  const stick = '<path d="M-2.2 52L-82 -170l12.5 -4.5L2.2 50.5a2.3 2.3 0 01-4.4 1.5z"/>'
  // Mirroring at x 0 makes the second stick, so both tips meet below the centre. The pair is used
  // twice, first dark and moved by 3 as a shadow, then in brass.
  const sticks = `${stick}<g transform="scale(-1 1)">${stick}</g>`
  // The plate is centred at 246, 92, so the tops of the sticks lie above the card and the clip
  // path cuts them off. The mask is full down to 66% of the height, about y 143, and falls to .12
  // at 86%, about y 186, which keeps the brass out of the foot.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="343" height="216" viewBox="0 0 343 216" font-family="${font}">
    <defs>${gradient('lacquer', lacquers[lacquer], 0.5)}
      <linearGradient id="brass" gradientUnits="userSpaceOnUse" x1="-80" y1="-100" x2="80" y2="90">
        <stop stop-color="#f7e6bf"/><stop offset=".5" stop-color="#cfa660"/><stop offset="1" stop-color="#f0d9a4"/>
      </linearGradient>
      <linearGradient id="edge" x2=".6" y2="1">
        <stop stop-color="#fff" stop-opacity=".34"/><stop offset=".5" stop-color="#fff" stop-opacity=".04"/>
        <stop offset="1" stop-color="#f0d9a4" stop-opacity=".2"/>
      </linearGradient>
      <radialGradient id="bowl">
        <stop offset=".4" stop-color="#f0d9a4" stop-opacity="0"/><stop offset="1" stop-color="#f0d9a4" stop-opacity=".12"/>
      </radialGradient>
      <linearGradient id="fade" x2="0" y2="1">
        <stop offset=".66" stop-color="#fff"/><stop offset=".86" stop-color="#fff" stop-opacity=".12"/>
      </linearGradient>
      <mask id="aboveFoot"><rect width="343" height="216" fill="url(#fade)"/></mask>
      <clipPath id="card"><rect width="343" height="216" rx="20"/></clipPath>
    </defs>
    <g clip-path="url(#card)">
      <rect width="343" height="216" fill="url(#lacquer)"/>
      <g mask="url(#aboveFoot)"><g transform="translate(246 92)">
        <g fill="none" stroke="url(#brass)">
          ${rings}<circle r="80" fill="url(#bowl)" stroke-width="1.6"/><circle r="63" stroke-width=".8" opacity=".7"/>
        </g>
        <g fill="#0f0d08" opacity=".45" transform="translate(3 3)">${sticks}</g><g fill="url(#brass)">${sticks}</g>
      </g></g>
    </g>
    <rect x=".5" y=".5" width="342" height="215" rx="19.500" fill="none" stroke="url(#edge)"/>
    <text x="22" y="42" font-size="20" font-weight="650" letter-spacing="-.2" fill="#f7e6bf">${name}</text>
    <text x="22" y="61" font-size="12" fill="#d8c7a2">${kind}${lacquer === 'shared' ? ' · Redazav' : ''}</text>
  </svg>`
}
