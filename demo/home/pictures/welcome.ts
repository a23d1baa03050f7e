/*
 * Draws two sheets for newcomers, an invitation to sign in and a gift of red packets, in the
 * language asked for. Both hand their content to one frame, which brings the rounded clip, the red
 * gradient and the font. Amounts and currency come from the country, the words from tables in this
 * module.
 */
import type { Language } from '../../server/language.ts'
import { welcomeAmounts } from '../../wallet/redPackets.ts'
import { currencyIn } from '../../world/money.ts'
import { dishAt, mandarin, packet, pill } from '../../world/pictures/props.ts'
import { gradient, line } from '../../world/pictures/svg.ts'
import { balancedLinesOf, font, tspans, widthOf } from '../../world/pictures/text.ts'
import { countrySettings } from '../../world/settings.ts'

/**
 * Content relies on what is set here: it may fill with the gradient feast, and the x of its texts
 * is their middle, unless it says otherwise.
 */
const sheet = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
    <defs>
      <clipPath id="sheet"><rect width="${width}" height="${height}" rx="24"/></clipPath>
      ${gradient('feast', ['#d93a20', '#a81c10'], 0.4)}
    </defs>
    <g clip-path="url(#sheet)" font-family="${font}" text-anchor="middle">${content}</g>
  </svg>`

const invitation = {
  title: { en: 'A welcome gift is waiting', zh: '新人礼包等你来领' },
  text: { en: 'Red packets for your first orders', zh: '首单红包，登录即得' },
  signIn: { en: 'Sign in', zh: '立即登录' },
  notNow: { en: 'Not now', zh: '暂不领取' },
}

/**
 * Invites visitors to sign in, 325 wide. The app lays its buttons over those that are drawn here: signing in, 50 high,
 * ends 37.5 above the foot; closing lies below it and in the right upper corner.
 */
export function invitationPicture(language: Language) {
  // The buttons are placed from the foot. The drawn one runs from 333.5 to 381.5, which leaves it
  // a unit inside the app's button at 332.5 to 382.5. Change the numbers here and in the app
  // together.
  const height = 420
  // Up to 270 wide at size 22. The text below moves with the number of lines: its baseline is at
  // 282 under one line and at 308 under two.
  const title = balancedLinesOf(invitation.title[language], 22, 270)
  return sheet(
    325,
    height,
    `<rect width="325" height="${height}" fill="#fff"/>
    <rect width="325" height="210" fill="url(#feast)"/><ellipse cx="162" cy="216" rx="230" ry="34" fill="#fff"/>
    ${dishAt(62, 132, 122, 'jiaozi')}${dishAt(268, 128, 116, 'greens')}
    ${packet(128, 108, -14, 1.25)}${packet(200, 110, 13, 1.25)}${packet(164, 102, 0, 1.5)}
    ${mandarin(96, 176, 44)}${mandarin(232, 180, 38)}
    <circle cx="297" cy="28" r="14" fill="#231f17" opacity=".35"/>${line('M292 23l10 10M302 23l-10 10', '#fff', 2.2)}
    <text font-size="22" font-weight="700" letter-spacing="-.3" fill="#231f17">${tspans(title, 162.5, 254, 26)}</text>
    ${pill(162.5, height - 86.5, 285, 48, invitation.signIn[language], 16)}
    <g fill="#6f695e">
      <text x="162.5" y="${256 + title.length * 26}" font-size="14">${invitation.text[language]}</text>
      <text x="162.5" y="${height - 13}" font-size="13">${invitation.notNow[language]}</text>
    </g>`,
  )
}

/**
 * The orders are matched to the amounts by their place, so each language needs as many as
 * welcomeAmounts gives.
 */
const gift = {
  title: { en: 'Three red packets for you', zh: '送你三个红包' },
  orders: {
    en: ['off your first order', 'off your second order', 'off your third order'],
    zh: ['首单立减', '第二单立减', '第三单立减'],
  },
  look: { en: 'See my red packets', zh: '查看红包' },
}

/**
 * Tickets are 62 high and placed 70 apart, so the third ends at 348, just above the button at 364.
 * The circles have the colour of the ground and look like notches at both ends of the dashed line.
 */
function ticket(top: number, amount: string, order: string) {
  // Long amounts shrink to stay within 78, left of the dashed line: a width of 4 font sizes gives
  // 19.5, while one of 3 or less keeps the full 26.
  const size = Math.min(26, 78 / widthOf(amount))
  return `<rect x="22" y="${top}" width="275" height="62" rx="12" fill="#fff9ec"/>
    <circle cx="122" cy="${top}" r="6" fill="#c22a17"/><circle cx="122" cy="${top + 62}" r="6" fill="#c22a17"/>
    <path d="M122 ${top + 12}v38" stroke="#e9c9a0" stroke-width="1.5" stroke-dasharray="4 4"/>
    <text x="70" y="${top + 40}" font-size="${size}" font-weight="700" fill="#e5482d">${amount}</text>
    <text x="209" y="${top + 36}" font-size="14" fill="#231f17">${order}</text>`
}

/** The gift that users see after their first sign-in. */
export function welcomeGiftPicture(countryCode: string, language: Language) {
  const sign = currencyIn(countryCode, countrySettings())
  // From 10,000 on, amounts are shortened: 9,000 stays as it is, 15,000 becomes 15k and 12,500
  // becomes 12.5k.
  const amounts = welcomeAmounts(countryCode).map((amount) => sign + (amount < 10_000 ? amount : `${amount / 1000}k`))
  return sheet(
    319,
    424,
    `<rect width="319" height="424" fill="url(#feast)"/>
    <path d="M0 0h319v58q-160 66 -319 0z" fill="#f25a3c"/><circle cx="159" cy="70" r="25" fill="#ffc233"/>
    <circle cx="159" cy="70" r="18" fill="none" stroke="#f4ae00" stroke-width="3"/>
    <rect x="153" y="64" width="12" height="12" fill="#c22a17"/>
    <text x="159.5" y="128" font-size="21" font-weight="700" fill="#fff3d6">${gift.title[language]}</text>
    ${amounts.map((amount, i) => ticket(146 + i * 70, amount, gift.orders[language][i]!)).join('')}
    ${pill(159.5, 364, 279, 44, gift.look[language], 16)}`,
  )
}
