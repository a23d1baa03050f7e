/*
 * Answers requests for pictures with drawings made on demand, through two Hono apps. `pictures`
 * reads names, kinds and sizes from the address, and `images` adds the fixed paths of `hosted`
 * before it takes in all routes of `pictures`. A drawing leaves either through `svg`, as markup
 * drawn anew for each request, or through `photo`, which turns it into WebP once for each address
 * and keeps it in `taken`. Only the video is a file from disk.
 */
import { join } from 'node:path'
import { serveStatic } from '@hono/node-server/serve-static'
import { type Context, Hono } from 'hono'
import { fullAddress } from '../../server/request.ts'
import { advertPicture } from '../../home/pictures/advert.ts'
import { posterPicture } from '../../home/pictures/poster.ts'
import { invitationPicture, welcomeGiftPicture } from '../../home/pictures/welcome.ts'
import { avatarPicture } from '../../account/avatar.ts'
import { dishPicture, foodKind, iconPicture } from './dish.ts'
import { goodsPicture } from './goods.ts'
import { groupCodePicture } from '../../home/pictures/groupCode.ts'
import { invitePicture, stickerPicture } from '../../home/pictures/labels.ts'
import { memberEntryPicture, tabBarTopPicture } from '../../membership/pictures.ts'
import { noticePicture } from '../../home/pictures/notice.ts'
import { logoPicture, storefrontPicture } from './restaurant.ts'
import { servicePicture } from '../../home/pictures/service.ts'
import { photoPicture, tablePicture } from './table.ts'

const forADay = 'public, max-age=86400'

/** Nothing is there for what nobody has drawn. */
const svg = (c: Context, picture: string | undefined) => (picture === undefined
  ? c.notFound()
  : c.body(picture, 200, { 'content-type': 'image/svg+xml; charset=utf-8', 'cache-control': forADay }))

/**
 * Holds promises rather than finished bytes, so requests that come while a photo is still being
 * made wait for the same work. The key is the whole URL with its host and query.
 */
const taken = new Map<string, Promise<Uint8Array<ArrayBuffer>>>()

async function take(picture: string) {
  // Loaded with the first photo and not with the module, so starting up and answering with SVG do
  // without it. Later imports get the same module again.
  const { default: sharp } = await import('sharp')
  // Drawn large enough for the sheet of a dish on a sharp screen.
  const photo = await sharp(Buffer.from(picture), { density: 200 }).resize({ width: 480 }).webp().toBuffer()
  // Copies the bytes into an array with an `ArrayBuffer` of its own, which the type of `taken`
  // asks for.
  return new Uint8Array(photo)
}

/** What photos show in a real image store is a photo here too: phones draw a long menu of them with ease. */
async function photo(c: Context, draw: () => string) {
  const { url } = c.req
  // Nothing is awaited between looking and storing, so two requests for one address can't both
  // start drawing. `draw` runs only if the address is new.
  if (!taken.has(url)) taken.set(url, take(draw()))
  return c.body(await taken.get(url)!, 200, { 'content-type': 'image/webp', 'cache-control': forADay })
}

/** Pictures drawn from a name, always the same for the same name. */
export const pictures = new Hono()
  .get('/dish/:kind/:name', (c) => photo(c, () => dishPicture(c.req.param('name'), foodKind(c.req.param('kind')))))
  .get('/icon/:kind/:name', (c) => svg(c, iconPicture(c.req.param('name'), foodKind(c.req.param('kind')))))
  .get('/table/:kind/:name', (c) => photo(c, () => tablePicture(c.req.param('name'), foodKind(c.req.param('kind')))))
  .get('/photo/:kind/:name', (c) => photo(c, () => photoPicture(c.req.param('name'), foodKind(c.req.param('kind')))))
  .get('/goods/:kind/:name', (c) => svg(c, goodsPicture(c.req.param('kind'), c.req.param('name'))))
  .get('/service/:kind', (c) => svg(c, servicePicture(c.req.param('kind'))))
  .get('/advert/:kind/:scene/:title', (c) => {
    const { kind, scene, title } = c.req.param()
    return svg(c, advertPicture(kind, scene, title, c.req.query('text') ?? ''))
  })
  .get('/poster/:width{[0-9]+}/:height{[0-9]+}/:title', (c) => {
    // The patterns in the route let only digits through, so `Number` never gives NaN here.
    // `/poster/wide/200/Menu` matches no route.
    const { width, height, title } = c.req.param()
    return svg(c, posterPicture(title, c.req.query('text') ?? '', Number(width), Number(height)))
  })
  .get('/videos/simmering.mp4', async (c, next) => {
    // The header has to wait for `next`, as it belongs on the response that `serveStatic` makes.
    await next()
    c.header('cache-control', forADay)
  }, serveStatic({ root: join(import.meta.dirname, '../../home/pictures/videos'), path: 'simmering.mp4' }))
  .get('/label/:text', (c) => svg(c, stickerPicture(c.req.param('text'))))
  .get('/group/:name', (c) => {
    const { name } = c.req.param()
    // This picture depends on the request and not just on the name. As `taken` goes by the whole
    // URL, each host gets a picture of its own.
    return photo(c, () => groupCodePicture(name, fullAddress(c.req, `/policy/contact.html?group=${name}`)))
  })
  .get('/logo/:name', (c) => svg(c, logoPicture(c.req.param('name'))))
  .get('/storefront/:name', (c) => svg(c, storefrontPicture(c.req.param('name'))))
  .get('/avatar/:name', (c) => svg(c, avatarPicture(c.req.param('name'))))

/** The image store has its own pictures too, under the names that the app asks for. */
const hosted: Record<string, () => string | undefined> = {
  'resource/user-vip/new-member-Tavlo-en.png': () => memberEntryPicture('Member'),
  'resource/user-vip/new-member-Tavlo-zh-CN.png': () => memberEntryPicture('会员'),
  'resource/user-vip/new-member-Tavlo-vn.png': () => memberEntryPicture('Hội viên'),
  'resource/user-vip/tabbar-top.png': tabBarTopPicture,
  'resource/user-vip/newCard-entry-en.png': () => memberEntryPicture('Member'),
  'resource/user-vip/newCard-entry-cn.png': () => memberEntryPicture('会员'),
  'resource/user-vip/newCard-entry-vn.png': () => memberEntryPicture('Hội viên'),
  'resource/local/shop/shop-banner-year_en.png': () =>
    advertPicture('banner', 'reunion', 'New Year dinners', 'Order ahead for the family'),
  'resource/local/shop/shop-banner-year_zh-CN.png': () =>
    advertPicture('banner', 'reunion', '年夜饭', '提前预订，全家团圆'),
  'resource/users/newUserWindow20220425.png': () => invitationPicture('zh'),
  'resource/users/newUserWindow20220425-en.png': () => invitationPicture('en'),
  'resource/InvitefriendsIndex.png': () => invitePicture('邀请'),
  'resource/InvitefriendsIndexEn.png': () => invitePicture('Invite'),
  'resource/local/notice.png': noticePicture,
}

export const images = new Hono()
// The keys have no leading slash, so it is added here. Each drawing is made when it is asked for,
// not at the start. The paths end in `.png` though SVG is sent, which works because browsers go by
// the content type.
for (const [path, draw] of Object.entries(hosted)) images.get(`/${path}`, (c) => svg(c, draw()))
// `route` copies the routes that `pictures` has at this moment. One added to `pictures` later
// would not be answered by `images`.
images
  .get('/resource/newuser/:country/zh_CN.png', (c) => svg(c, welcomeGiftPicture(c.req.param('country'), 'zh')))
  .get('/resource/newuser/:country/en.png', (c) => svg(c, welcomeGiftPicture(c.req.param('country'), 'en')))
  .route('/', pictures)
