/*
 * Connects the picture paths of the campaigns with the functions that draw them, so what is asked
 * for as a png or jpg is drawn on request. The name in the path decides: a pattern limits what a
 * route takes, languageInName reads the language, and part of the name may choose an icon, a gift,
 * a box or a card. All routes are added to the one exported app while the module loads, some in a
 * chain and some from tables.
 */
import { type Context, Hono } from 'hono'
import { advertPicture } from '../home/pictures/advert.ts'
import { drawing } from '../server/pictures.ts'
import { autumnBanner, doubleElevenBanner, hubIcon, sharedHub } from './pictures/hub.ts'
import { listHead } from './pictures/lists.ts'
import { cardMakerEntry, greetingCard, moonBanner, mooncakeBox } from './pictures/moon.ts'
import { newYearGift } from './pictures/newYearGifts.ts'
import { newYearLine, saleTitle, sharedSale } from './pictures/saleTitles.ts'

/** Pictures have their language in their name: "main-en.png", "sales_zh-CN.png". Without one, it is Chinese. */
const languageInName = (c: Context) => (/[-_]en\b/.test(c.req.path) ? 'en' : 'zh')

/**
 * The braces hold a pattern for the name, with the backslash doubled so that the dot stays
 * literal. Optional parts let one route take several names: kill-header-title.png is drawn in
 * Chinese, kill-header-title-en.png in English, and a -my makes no difference to the drawing. For
 * icons, \w+ can't contain a hyphen, so the piece before the first one is the whole key:
 * firstOrder-icon.png gives "firstOrder".
 */
export const pictures = new Hono()
  .get('/images/double11-2/:name{kill-header-title(-en)?\\.png}', (c) =>
    drawing(c, saleTitle('sale', languageInName(c))),
  )
  .get('/resource/seckill/:name{seckill-newyear-header-title(-en)?\\.png}', (c) =>
    drawing(c, saleTitle('newYear', languageInName(c))),
  )
  .get('/resource/seckill/:name{seckill-newyear-desc-img(-en)?\\.png}', (c) =>
    drawing(c, newYearLine(languageInName(c))),
  )
  .get('/images/double11/:name{mp-share-activity(-bg)?(-my)?\\.(png|jpg)}', (c) => drawing(c, sharedSale('sale')))
  .get('/resource/seckill/:name{seckill-newyear-share-mp(-my)?(-en)?\\.jpg}', (c) => drawing(c, sharedSale('newYear')))
  .get('/images/double11/:name{sales_(en|zh-CN)\\.png}', (c) => drawing(c, autumnBanner(languageInName(c))))
  .get('/images/double11/:name{doubleElevenBanner-(en|zh)(-my)?\\.png}', (c) =>
    drawing(c, doubleElevenBanner(languageInName(c))),
  )
  .get('/images/double11/:name{\\w+-icon\\.png}', (c) => drawing(c, hubIcon(c.req.param('name').split('-')[0]!)))
  .get('/images/double11/:name{greatSales-share_(en|zh-CN)\\.png}', (c) => drawing(c, sharedHub('crabs')))
  .get('/images/double11/:name{doubleEleven-share(-en)?(-my)?\\.png}', (c) => drawing(c, sharedHub('doubleEleven')))

/** Invitations for restaurants and riders, by the names of their pictures. */
const invitations: Record<string, [scene: string, title: string, text: string]> = {
  'partnertoTop.png': ['steamboat', '成为餐厅合伙人', '把好味道送到全城'],
  'rider1.png': ['steamboat', 'Cook for the whole town', 'Become a restaurant partner'],
  'myCn1.png': ['steamboat', 'Cook for the whole town', 'Become a restaurant partner'],
  'RidersDownloadA.png': ['rider', '成为骑手', '时间自由，每周结算'],
  'rider4.png': ['rider', 'Ride with us', 'Your town, your hours'],
  'myCn2.png': ['rider', '成为骑手', '穿梭吉隆坡的美食地图'],
  'myEn2.png': ['rider', 'Ride with us', 'Kuala Lumpur is hungry'],
  'yuenanCn.png': ['rider', '成为骑手', '胡志明市等你出发'],
  'yuenanEn.png': ['rider', 'Ride with us', 'Saigon is hungry'],
  'jianpuzaiCn.png': ['rider', '成为骑手', '金边等你出发'],
  'jianpuzaiEn.png': ['rider', 'Ride with us', 'Phnom Penh is hungry'],
  'registeredRiderTop.png': ['rider', '好友邀请你', '一起做骑手'],
  'registeredRiderTopEn.png': ['rider', 'A friend invites you', 'Ride together'],
  'RidersDownloadTop.png': ['rider', 'Vorlo Rider', '骑手 App'],
  'school.png': ['friends', 'Curious Carp 好奇鲤', 'Swims against the stream 逆流而上'],
}
pictures.get('/resource/rjoin/:name', (c) => {
  // A name the table lacks gets the English invitation for riders. The words come from the table
  // and not from languageInName, which would take myEn2.png for Chinese, as its En has no hyphen
  // or underscore before it and is capitalised.
  const [scene, title, text] = invitations[c.req.param('name')] ?? invitations['rider4.png']!
  return drawing(c, advertPicture('banner', scene, title, text))
})

/** The heads of the campaigns' lists, and the pictures with which they are shared. */
const heads = {
  payment: [
    '/resource/activity1/:name{(mian|main)-0509-(zh|en)\\.png}',
    '/resource/activity1/:name{share-0509-(zh|en)\\.png}',
  ],
  spring: ['/resource/activity1/:name{act-main(-en)?\\.png}', '/resource/activity1/:name{share-2022-2-10(-en)?\\.png}'],
  islandwide: ['/resource/6-delivery/:name{(main|mp-share)(-en)?\\.png}'],
  dinner: ['/resource/local/shop/:name{new(YearFan|Fan)_(zh-CN|en)\\.png}'],
  reunion: ['/resource/:name{newyear-(banner1|activity-main)\\.png}'],
} as const
// All paths of a campaign share one handler, so the head of a list and the picture for sharing it
// are the same drawing.
for (const [head, paths] of Object.entries(heads)) {
  // The spread makes an array that on accepts from the readonly tuple. Object.entries types its
  // keys as plain strings, hence the cast, which holds because they come from heads. The reunion
  // names carry no language and count as Chinese, which doesn't show, since listHead has no words
  // for them.
  pictures.on('GET', [...paths], (c) => drawing(c, listHead(head as keyof typeof heads, languageInName(c))))
}

// Cuts off the beginning and, with a negative end, the ending: newyear-activity-fd.png gives "fd".
// The pattern lets three names in, and newyear-activity-main.png isn't one of them, so it stays
// with the reunion heads.
pictures.get('/resource/:name{newyear-activity-(newuser|fd|xj)\\.png}', (c) =>
  drawing(c, newYearGift(c.req.param('name').slice('newyear-activity-'.length, -'.png'.length))),
)

/** Mid-autumn. */
pictures
  .get('/mid-autumn/:name{(main|mp-share-main|mid_autumn_theme_1)\\.png}', (c) => drawing(c, moonBanner()))
  .get('/mid-autumn/:name{go-make-card(-en)?\\.png}', (c) => drawing(c, cardMakerEntry(languageInName(c))))
  .get('/mid-autumn/box/:colour/:one/:other', (c) => {
    // The last part has to be the bare name of a bake, as in box/red/golden/snow; with an ending
    // such as .png it would match none. For unknown names mooncakeBox returns undefined, and that
    // is what drawing gets.
    const { colour, one, other } = c.req.param()
    return drawing(c, mooncakeBox(colour, one, other))
  })
  .get('/mid-autumn/card/:name{\\w+\\.png}', (c) => drawing(c, greetingCard(c.req.param('name').split('.')[0]!)))
