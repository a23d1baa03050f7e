/*
 * Maps the picture addresses of the membership pages to drawings. Addresses with a fixed drawing
 * have their own routes, and the other names under user-vip fall to the last route, where
 * memberPicture goes through a table of patterns. The language comes from the file name, not from
 * the request.
 */
import { Hono } from 'hono'
import { drawing } from '../../server/pictures.ts'
import { benefitSign, benefitsPicture, deliveryVouchers } from './benefits.ts'
import { deliveryCardPicture, membershipPicture, unionMembershipPicture } from './cardPictures.ts'
import { entrancePicture } from './entrance.ts'
import { guidePicture } from './guide.ts'
import { medalPicture } from './medal.ts'
import { memberCard, type Reader } from './memberCard.ts'
import { memberEntryPicture, tabBarTopPicture } from './memberEntry.ts'

/**
 * For 'order-zavozid' this gives the three addresses ending in order-zavozid.png,
 * order-zavozid-en.png and order-zavozid-vn.png.
 */
const inEveryLanguage = (name: string) => ['', '-en', '-vn'].map((suffix) => `/resource/user-vip/${name}${suffix}.png`)

/** The language of a picture, from the end of its name. Chinese ones have none, or that of the locale. */
const readerOf = (file: string): Reader => (file.includes('-en.') ? 'en' : file.includes('-vn.') ? 'vn' : 'zh')

/** The names of pictures begin like this. The first that fits decides. */
const drawings: [name: RegExp, draw: (file: string) => string | undefined][] = [
  [/^(new-)?redazav-equity-/, (file) => benefitsPicture(readerOf(file))],
  [/^(redazav-|redazavUnionCard|beyondVorlo)/, (file) => memberCard(readerOf(file), 'shared')],
  [/^(new-redazav-|page-slogin-img|new-index-share|index-share)/, (file) => memberCard(readerOf(file))],
  [/^buy-vip-card-success/, () => memberCard()],
  [/^shipping-vouchers-/, (file) => deliveryVouchers(readerOf(file))],
  [/^use-type-/, (file) => benefitSign(file.slice(9, -4))],
  [/^(new-)?guide-\d/, (file) => guidePicture(Number(/\d/.exec(file)![0]), readerOf(file))],
]

/**
 * Order in the table matters: new-redazav-equity-en.png fits both the first and the third pattern
 * and has to reach the benefits. For signs, slice drops the 9 characters of "use-type-" and the 4
 * of ".png", so use-type-fruit.png asks for 'fruit'. For the guide, the first digit is the page. A
 * name that fits no pattern gives undefined.
 */
const memberPicture = (file: string) => drawings.find(([name]) => name.test(file))?.[1](file)

/**
 * The route for :file has to stay last, since it would also match tabbar-top.png and the plans. In
 * the level route, "user-leve-" is 10 characters long, so index 10 is the digit: user-leve-3.png
 * asks for medal 3. The pattern lets in digits without a medal, such as 0 and 5, for which
 * medalPicture returns undefined.
 */
export const pictures = new Hono()
  .get('/resource/user/:level{user-leve-\\d\\.png}', (c) => drawing(c, medalPicture(Number(c.req.param('level')[10]))))
  .get('/resource/user-vip/tabbar-top.png', (c) => drawing(c, tabBarTopPicture()))
  .on('GET', ['/resource/user-vip/new-member-Tavlo-en.png', '/resource/user-vip/newCard-entry-en.png'], (c) =>
    drawing(c, memberEntryPicture('Member')),
  )
  .on('GET', ['/resource/user-vip/new-member-Tavlo-zh-CN.png', '/resource/user-vip/newCard-entry-cn.png'], (c) =>
    drawing(c, memberEntryPicture('会员')),
  )
  .on('GET', ['/resource/user-vip/new-member-Tavlo-vn.png', '/resource/user-vip/newCard-entry-vn.png'], (c) =>
    drawing(c, memberEntryPicture('Hội viên')),
  )
  .on(
    'GET',
    [
      '/resource/order/logo.png',
      '/resource/cardHead.png',
      '/resource/monthlycard/successful.png',
      '/resource/monthlycard/newCard-buy-icon.png',
    ],
    (c) => drawing(c, deliveryCardPicture),
  )
  .on('GET', inEveryLanguage('new-order-name-icon'), (c) => drawing(c, membershipPicture))
  .on('GET', inEveryLanguage('order-zavozid'), (c) => drawing(c, unionMembershipPicture))
  .get('/resource/user-vip/plans.png', (c) => drawing(c, entrancePicture('zh')))
  .get('/resource/user-vip/plans-en.png', (c) => drawing(c, entrancePicture('en')))
  .get('/resource/user-vip/plans-vn.png', (c) => drawing(c, entrancePicture('vn')))
  .get('/resource/user-vip/:file', (c) => drawing(c, memberPicture(c.req.param('file'))))
