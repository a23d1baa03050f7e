/*
 * Draws the top-up banner as SVG text in the asked language. The coins and the wallet are fixed
 * and are put together once, when the module loads; each call adds the background and the two
 * lines of text around them.
 */
import type { Language, Text } from '../server/language.ts'
import { at, gradient, line } from '../world/pictures/svg.ts'
import { escaped, font } from '../world/pictures/text.ts'

const title: Text = { en: 'Top up once, pay in one tap', zh: '充值一次，一键付款' }
const text: Text = { en: 'No card, no code, no waiting', zh: '不刷卡，不输码，不用等' }

/**
 * The coin is drawn with a radius of 20, so size is its width: 54 gives a scale of 1.35. The
 * darker ellipse lies 3 lower and shows as the rim.
 */
const coin = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 40})">
    <ellipse cy="3" rx="20" ry="20" fill="#c98600"/><circle r="20" fill="#ffc233"/>
    <circle r="14.5" fill="none" stroke="#f4ae00" stroke-width="2.5"/><rect x="-5" y="-5" width="10" height="10" rx="1.5" fill="#f4ae00"/>
  </g>`

/**
 * Later shapes cover earlier ones, so the coins come first and seem to stick out of the wallet.
 */
const wallet = `${coin(62, 52, 54)}${coin(112, 38, 62)}
  <path d="M22 78a14 14 0 0114 -14h116a14 14 0 0114 14v74a16 16 0 01-16 16H38a16 16 0 01-16 -16z" fill="#8a4413"/>
  <path d="M22 88q72 18 144 0v64a16 16 0 01-16 16H38a16 16 0 01-16 -16z" fill="#a8561c"/>
  ${line('M34 156h118', '#c97a35', 3)}
  <path d="M128 104h46a8 8 0 018 8v20a8 8 0 01-8 8h-46a18 18 0 010 -36z" fill="#6f3409"/><circle cx="131" cy="122" r="7" fill="#ffc233"/>`

/** Draws the banner that leads to topping up the wallet, 343 × 72. */
export const topUpBanner = (language: Language) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="343" height="72" viewBox="0 0 343 72">
    <defs>${gradient('ground', ['#fff1c9', '#ffdf8f'], 1)}</defs>
    <rect width="343" height="72" rx="14" fill="url(#ground)"/>
    ${at(258, -2, 78, wallet)}
    <g font-family="${font}" fill="#231f17">
      <text x="16" y="33" font-size="16" font-weight="700" letter-spacing="-.2">${escaped(title[language])}</text>
      <text x="16" y="53" font-size="12" fill="#6f5a24">${escaped(text[language])}</text>
    </g>
  </svg>`
