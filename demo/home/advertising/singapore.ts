/*
 * Holds the advertising for Singapore, which phones also get while they don't know their country.
 * It is plain data: the services choose the fields, number the adverts by their position and make
 * pictures and full addresses from them. The usual banners stand apart, because the New Year's
 * list contains them again. Restaurants appear as bare ids or through known names, and each has to
 * exist in the catalogue.
 */
import { restaurants } from '../../world/catalogue/known.ts'
import { storefront } from '../../world/catalogue/restaurant.ts'
import type { Advert, CountryAdvertising } from './advert.ts'
import { friends, newYearDinners, poster } from './shared.ts'

/**
 * The "&" relies on storefront giving a link that already has a query. The poster and the campaign
 * share this link, so both open the same menu.
 */
const newYearMenu = `${storefront(restaurants.newYearMenu)}&isNewYear=Y`

/**
 * The order matters, as the position gives the id: the first is 1, the last of these seven is 7.
 * The action defaults to "navigate", so only adverts that do something else name one. The advert
 * with a src plays a video, whose path advertFor completes for the phone, as it does with links
 * ending in .html. An advert without a text gets a picture with its title alone.
 */
const banners: Advert[] = [
  {
    picture: 'steamboat',
    title: { en: 'Hotpot at home tonight', zh: '今晚在家吃火锅' },
    text: { en: 'Nine Pots brings the stove too', zh: '九鼎火锅，连炉子一起送' },
    adLink: storefront(104),
    bannerStyle: '#ffdf9e',
  },
  {
    picture: 'goods',
    title: { en: 'Something sweet for later', zh: '囤点零食吧' },
    text: { en: 'Snacks, sweets and mandarins', zh: '零食、糖果、蜜柑' },
    action: 'tab',
    adLink: '/pages/index/shop',
    bannerStyle: '#ffe6a3',
  },
  {
    picture: 'broth',
    title: { en: 'Six hours on a slow fire', zh: '慢火六小时' },
    action: 'media',
    adLink: storefront(114),
    bannerStyle: '#f6dfc4',
    src: '/pictures/videos/simmering.mp4',
  },
  {
    picture: 'crab',
    title: { en: 'Crab season', zh: '秋风起，蟹脚痒' },
    text: { en: 'Flash sales, deals and vouchers', zh: '秒杀、满减、代金券' },
    adLink: '/child/pages/greatSales/index',
    bannerStyle: '#ffd3cb',
  },
  {
    picture: 'sweet',
    title: { en: 'The moon is a mooncake', zh: '月亮是块月饼' },
    text: { en: 'Boxes for the table, cards for friends', zh: '礼盒上桌，贺卡寄情' },
    adLink: '/festival/pages/midautom/index',
    bannerStyle: '#dbe8ea',
  },
  friends({ en: 'Send a friend $9 off', zh: '送好友$9优惠券' }),
  {
    picture: 'rider',
    title: { en: 'Where is my dinner?', zh: '我的晚饭到哪了？' },
    text: { en: 'Ask our people', zh: '问问客服' },
    adLink: '/policy/contact.html',
    bannerStyle: '#d5e6ec',
  },
]

/**
 * The promotion has restaurants, so it is shown as a list and its own link stays empty. There is
 * no campaign outside newYear, so its openFlag is "N" for most of the year and "Y" with the one
 * advert in season. The New Year's banners are the usual seven and an eighth at the end, which
 * leaves the ids of the others as they were. A sponsor's link can differ by language, as the one
 * about tea does; advertFor picks the phone's.
 */
export const singapore: CountryAdvertising = {
  poster: poster(
    'evening',
    { en: 'Sichuan classics from Cloud Hill', zh: '云山小馆，地道川味' },
    storefront(restaurants.cloudHill),
  ),
  banners,
  promotion: {
    picture: 'wok',
    title: { en: "What's for dinner?", zh: '今晚吃什么？' },
    text: { en: 'Good deals near you', zh: '附近好店，今日有礼' },
    adLink: '',
    bannerStyle: 'background: #fffdf8',
    restaurants: [103, 101, 104, 112, 102],
  },
  fanGroups: {
    text: { en: 'New deals every Friday', zh: '每周五发福利' },
    about: {
      'noodle-friends': { en: 'Noodle friends', zh: '面条之友' },
      'night-owls': { en: 'Suppers for night owls', zh: '夜猫子宵夜' },
    },
  },
  sponsors: [
    {
      name: { en: 'Lantern Lane', zh: '灯笼巷' },
      picture: 'sweet',
      title: { en: 'Still room for something sweet?', zh: '还吃得下甜品吗？' },
      text: { en: 'Warm rice balls', zh: '热汤圆' },
      adLink: storefront(102),
    },
    {
      name: { en: 'The market next door', zh: '隔壁集市' },
      picture: 'goods',
      title: { en: 'For the film after dinner', zh: '饭后追剧搭子' },
      text: { en: 'Snacks and mandarins', zh: '零食和蜜柑' },
      adLink: '/pages/index/shop',
    },
    {
      name: { en: 'Peony Express', zh: '牡丹快递' },
      picture: 'friends',
      title: { en: 'Have you called your mother?', zh: '给妈妈打电话了吗？' },
      text: { en: 'Flowers say it, too', zh: '花也会说话' },
      adLink: '/child/pages/mothersday/index',
    },
    {
      name: { en: 'How tea is made', zh: '一杯茶的由来' },
      picture: 'friends',
      title: { en: 'Put the kettle on', zh: '先泡壶茶吧' },
      text: { en: 'Read while you wait', zh: '边等边看' },
      adLink: { en: 'https://en.wikipedia.org/wiki/Chinese_tea', zh: 'https://zh.wikipedia.org/wiki/中国茶' },
    },
  ],
  forOneself: [
    {
      picture: 'packets',
      title: { en: 'Red packets for your friends', zh: '红包送好友' },
      text: { en: 'Pass one on', zh: '转发就有' },
      action: 'share',
      adLink: '',
    },
    {
      picture: 'membership',
      title: { en: 'Free delivery, all month', zh: '整月免运费' },
      text: { en: 'With the membership', zh: '会员专享' },
      adLink: '/user/pages/vip/index',
    },
    {
      picture: 'friends',
      title: { en: 'Scan, pay, eat', zh: '扫一扫，吃饱饱' },
      text: { en: '$5 off from $50', zh: '满$50立减$5' },
      adLink: '/activity/pages/activity/activity',
    },
    {
      picture: 'packets',
      title: { en: 'What does your child love?', zh: '孩子喜欢学什么？' },
      text: { en: 'Three answers, one red packet', zh: '回答三题，红包到手' },
      adLink: '/child/pages/financial/insuranceQuestionnaire',
    },
  ],
  newYear: {
    poster: poster('newYear', { en: 'New Year dinners from Crab Moon', zh: '蟹月楼年夜饭，现已开订' }, newYearMenu),
    banners: [
      ...banners,
      {
        picture: 'reunion',
        title: { en: 'A full table, a lucky bag', zh: '团圆有饭，新年有福' },
        text: { en: 'Three gifts for the New Year', zh: '新年三重礼' },
        adLink: '/child/pages/newyearactivity/index',
        bannerStyle: '#f8dccf',
      },
    ],
    campaign: [newYearDinners(newYearMenu)],
  },
}
