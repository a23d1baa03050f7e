/*
 * Serves the pictures for sharing orders, drawn anew for each request. The drawn ones are put
 * together from dishes, hearts and the bouquet, and picture sets them on a coloured ground. The
 * code for a user's share link comes from the qrcode library instead, but is SVG as well, so
 * everything leaves through drawing.
 */
import { Hono } from 'hono'
import { toString } from 'qrcode'
import { drawing } from '../../server/pictures.ts'
import { fullAddress } from '../../server/request.ts'
import { chopsticks, dishAt } from '../../world/pictures/props.ts'
import { gradient } from '../../world/pictures/svg.ts'
import { bouquet, heart } from './flowers.ts'

/**
 * Content is placed in units of the given width and height, while the picture's own size is twice
 * that: 200 by 200 units become 400 by 400. The gradient's name must stay the one that the rect's
 * fill refers to, and the content follows the rect so that it isn't covered.
 */
const picture = (width: number, height: number, [from, to]: [string, string], content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${2 * width}" height="${2 * height}" viewBox="0 0 ${width} ${height}">
    <defs>${gradient('ground', [from, to], 1)}</defs>
    <rect width="${width}" height="${height}" fill="url(#ground)"/>${content}
  </svg>`

const forFriends = () =>
  picture(
    200,
    200,
    ['#4b8a5f', '#2f6544'],
    dishAt(100, 100, 176, 'jiaozi') + chopsticks(6, 34, 104, -6) + chopsticks(184, 34, 104, 6),
  )

const forLovers = () =>
  picture(
    200,
    200,
    ['#f4a3a8', '#e0697a'],
    dishAt(100, 106, 172, 'dumplings')
      + heart(34, 40, 34, '#fff1ee')
      + heart(160, 30, 44, '#fff1ee')
      + heart(174, 172, 26, '#fff1ee'),
  )

/**
 * The keys are the endings that the route lets through, hyphen included. A new ending needs an
 * entry here and a place in the route's pattern, as picture can't take apart a missing pair of
 * colours.
 */
const groundsForMothers: Record<string, [string, string]> = {
  '': ['#ffe9e0', '#f7b9b4'],
  '-vn': ['#fff3d0', '#f6c667'],
  '-my': ['#e2f3ea', '#93cfb4'],
}

/**
 * The route cuts the country out of the file name: index-share1-vn.png gives "-vn". For
 * index-share1.png nothing matches, and the default steps in for undefined.
 */
const forMothers = (country = '') =>
  picture(
    290,
    270,
    groundsForMothers[country]!,
    `
  <circle cx="145" cy="128" r="118" fill="#fff6ee" opacity=".6"/>
  ${heart(40, 60, 26, '#f28b97')}${heart(254, 92, 34, '#f28b97')}${heart(34, 200, 18, '#fff')}${heart(244, 214, 22, '#fff')}
  <g transform="translate(49 20) scale(.96)">${bouquet()}</g>`,
  )

/** Heads the gifts for mothers, 375 × 200. */
const mothersDayBanner = () =>
  picture(
    375,
    200,
    ['#f7b9b4', '#e27a91'],
    `<circle cx="187" cy="96" r="110" fill="#fff6ee" opacity=".4"/>
  ${heart(52, 44, 28, '#fff1ee')}${heart(326, 36, 22, '#fff1ee')}${heart(36, 134, 16, '#c8324a')}${heart(330, 128, 28, '#c8324a')}
  <g transform="translate(103 4) scale(.84)">${bouquet()}</g>`,
  )

/** A coin with a piece cut out. */
const forBargains = () =>
  picture(
    200,
    200,
    ['#ef5a3c', '#cf3a20'],
    dishAt(100, 108, 168, 'dumplings')
      + `
  <circle cx="148" cy="52" r="36" fill="#5a1208" opacity=".25"/>
  <path d="M144 48L144 12A36 36 0 11108 48z" fill="#f5b93a"/><path d="M138 6L138 42L102 42A36 36 0 01138 6z" fill="#ffe9ae"/>`,
  )

/** Pictures for shared orders. */
export const pictures = new Hono()
  .get('/resource/share-order-theme1.png', (c) => drawing(c, forFriends()))
  .get('/resource/share-order-theme2.png', (c) => drawing(c, forLovers()))
  .get('/resource/shareBargain.png', (c) => drawing(c, forBargains()))
  .get('/mothersday/mothersday-banner.png', (c) => drawing(c, mothersDayBanner()))
  .get('/mothersday/:name{index-share[12](-vn|-my)?\\.png}', (c) =>
    drawing(c, forMothers(/-\w\w(?=\.)/.exec(c.req.param('name'))?.[0])),
  )
  .get('/mothersday/codes/:userId{[0-9]+}', async (c) => {
    // The address has to be complete, because the code is read by another device that knows no
    // base for a relative one. The route admits only digits as the id, so it needs no encoding.
    const address = fullAddress(c, `/customer/#/child/pages/mothersday/index?shareId=${c.req.param('userId')}`)
    return drawing(c, await toString(address, { type: 'svg', margin: 1, width: 240 }))
  })
