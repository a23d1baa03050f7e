/*
 * Draws what the invite pages show: banners, the poster, the entrance, small pictures of the steps
 * and a QR code of a user's link. Larger pictures share the wall, the headline and the noodle, and
 * each is wrapped by svg in a frame of its own size. The routes find a drawing by its file name.
 * The one for codes stands ahead of the one with two free parts, which would otherwise take its
 * paths.
 */
import { Hono } from 'hono'
import { toString } from 'qrcode'
import { personOf } from '../../account/avatar.ts'
import type { Language } from '../../server/language.ts'
import { drawing } from '../../server/pictures.ts'
import { fullAddress } from '../../server/request.ts'
import { drawingOf, gradient, line } from '../../world/pictures/svg.ts'
import { font } from '../../world/pictures/text.ts'
import { inviteLink } from './services.ts'
import { sharedNoodle, sized } from './sharedNoodle.ts'

/**
 * With "slice" the drawing fills a frame of other proportions and loses what sticks out, instead
 * of leaving empty margins.
 */
const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"
    preserveAspectRatio="xMidYMid slice" font-family="${font}">${content}</svg>`

/**
 * The first two texts are the halves of the headline and the third is the line below it. The
 * entrance joins the halves, with a space in English and none in Chinese.
 */
const invitation = {
  en: ['One noodle,', 'two friends', 'A delivery coupon for each friend who joins'],
  zh: ['一根面，', '两个朋友', '每邀一位好友注册，送你一张运费券'],
} as const

/**
 * The second line lies 1.18 times the font size lower: at y = 80 and size 27 it stands at 111.86.
 */
const headline = (language: Language, y: number, size = 27) => {
  const [first, second] = invitation[language]
  return `<g fill="#231f17" font-size="${size}" font-weight="700" letter-spacing="-.4">
    <text x="16" y="${y}">${first}</text><text x="16" y="${y + size * 1.18}">${second}</text></g>`
}

/**
 * The rectangle has the size of the largest picture that uses it, and smaller ones cut it off. The
 * gradient comes along with it, so that url(#wall) is found in each picture.
 */
const wall = `<defs>${gradient('wall', ['#ffc233', '#ffe08f'])}</defs><rect width="375" height="397" fill="url(#wall)"/>`

/** Heads the page. Its uppermost 48 px lie under the page's bar. */
const banner = (language: Language) =>
  svg(
    375,
    322,
    `${wall}<g transform="translate(0 116)">${sharedNoodle()}</g>${headline(language, 80)}
    <text x="16" y="134" font-size="13" fill="#231f17">${invitation[language][2]}</text>`,
  )

/** What friends get. The app writes on its white foot. */
const poster = (language: Language) =>
  svg(
    300,
    397,
    `${wall}<g transform="translate(-12 122) scale(.864)">${sharedNoodle()}</g><path d="M0 295h300v102H0z" fill="#fff"/>
    <text x="16" y="36" fill="#231f17" font-size="15" font-weight="700">Vorlo</text>${headline(language, 78, 30)}`,
  )

/** The way to the page, 343 × 80. */
const entrance = (language: Language) =>
  svg(
    343,
    80,
    `<defs>${gradient('wall', ['#ffc233', '#ffe08f'], 1)}</defs><rect width="343" height="80" fill="url(#wall)"/>
    <g transform="translate(202 -2) scale(.42)">${sharedNoodle()}</g>
    <text x="16" y="36" font-size="17" font-weight="700" fill="#231f17">${invitation[language].slice(0, 2).join(language === 'en' ? ' ' : '')}</text>
    <text x="16" y="56" font-size="12" fill="#231f17">${{ en: 'For friends who eat together', zh: '邀请好友，省下运费' }[language]}</text>`,
  )

const steps: Record<string, () => string> = {
  // The phone shows the real poster, scaled down. The viewBox starts at 40 and so leaves out the
  // strip with the name at the top.
  link: () => `<g transform="rotate(-5 48 36)"><rect x="28" y="7" width="44" height="70" rx="7" fill="#231f17"/>
    <svg x="31" y="11" width="38" height="60" viewBox="0 40 300 357">${poster('en')}</svg></g>`,
  friend: () => `${sized(14, 6, 68, personOf('Zoe').drawn)}<circle cx="74" cy="20" r="11" fill="#1d8357"/>
    ${line('M69 20l4 4 7 -8', '#fff', 2.4)}`,
  voucher: () => `<g transform="rotate(-7 48 36)"><rect x="12" y="18" width="72" height="38" rx="7" fill="#fffdf9"/>
    <path d="M19 18h18v38H19a7 7 0 01-7 -7V25a7 7 0 017 -7z" fill="#e5482d"/>${line('M45 30h28M45 38h20', '#e9c9a0', 4)}</g>`,
}

/**
 * Steps are functions, so a drawing is made when it is asked for. An unknown name has none and
 * gives no picture.
 */
const stepPicture = (name: string) => {
  const draw = drawingOf(steps, name)
  return draw && svg(96, 72, `<rect width="96" height="72" fill="#ffeab8"/>${draw()}`)
}

/**
 * The keys are the words that file names begin with. A shared link has the same picture as the
 * page's banner.
 */
const kinds = { banner, share: banner, poster, entrance }

/** Pictures for inviting friends. Those of all countries look the same. */
export const pictures = new Hono()
  .get('/inviteNewUser/codes/:userId{[0-9]+}', async (c) =>
    drawing(c, await toString(fullAddress(c, inviteLink(c.req.param('userId'))), { type: 'svg', margin: 0 })),
  )
  .get('/resource/InviteFriends/InviteFriends9.png', (c) => drawing(c, stepPicture('link')))
  .get('/resource/InviteFriends/InviteFriends8.png', (c) => drawing(c, stepPicture('friend')))
  .get('/resource/InviteFriends/InviteFriends10.png', (c) => drawing(c, stepPicture('voucher')))
  .get('/inviteNewUser/:country/:file', (c) => {
    // The country in the path is never read, as the pictures don't differ by country.
    const file = c.req.param('file')
    const [, step] = /^step-(\w+)\.png$/.exec(file) ?? []
    if (step) return drawing(c, stepPicture(step))
    // Both "banner-en.png" and "poster-sg-en.png" fit, since the middle part may be missing. A
    // name that doesn't fit leaves kind empty, and the language is then undefined. The cast relies
    // on a kind being found just when the pattern has matched, which also sets the language.
    const [, kind = '', language] = /^(\w+)-(?:\w+-)?(en|zh)\.png$/.exec(file) ?? []
    return drawing(c, drawingOf(kinds, kind)?.(language as Language))
  })
