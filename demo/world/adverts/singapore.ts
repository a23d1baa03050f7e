/*
 * Holds what the app advertises in Singapore, with its texts in English and Chinese. Links to
 * restaurants are built from ids by two helpers, one of which extends the other, so both forms of
 * a route change together. The link to the New Year menu is made once and shared by the poster and
 * the first entry of the campaign.
 */
import type { CountryAdvertising } from '../advertising.ts'
import { restaurants } from '../catalogue/known.ts'

/** Campaigns name a page of the app by its route; banners by the place of an older build. */
export const storefront = (restaurantId: number) => `/pages/restaurant/index?id=${restaurantId}`
/**
 * For 114 this gives `/restaurant/pages/restaurant/index?id=114`: the current route behind a
 * prefix.
 */
export const olderStorefront = (restaurantId: number) => `/restaurant${storefront(restaurantId)}`
/**
 * The parameter can be added with `&` because `storefront` already ends in a query. With the id
 * 115 the link is `/pages/restaurant/index?id=115&isNewYear=Y`.
 */
const newYearMenu = `${storefront(restaurants.newYearMenu)}&isNewYear=Y`

/**
 * What `adLink` holds goes with the banner's `action`: a page of the app for `tab`, a path beside
 * an `appId` for `miniprogram`, nothing for `share`, and for `navigate` a storefront, another page
 * or one address per language. The banner with `media` names its film in `video`. Ids written as
 * numbers also have names in `restaurants`: 109 is `boxes`, 112 `nightEmbers` and 114
 * `timeUnchosen`. If one changes there, it has to be changed here by hand.
 */
export const singapore: CountryAdvertising = {
  poster: {
    title: { en: 'The whole family, one table', zh: '一家人，一桌菜' },
    text: { en: 'New Year dinners from Crab Moon', zh: '蟹月楼年夜饭，现已开订' },
    adLink: newYearMenu,
  },
  banners: [
    {
      picture: 'hotpot',
      title: { en: 'Hotpot at home tonight', zh: '今晚在家吃火锅' },
      text: { en: 'Nine Pots brings the stove too', zh: '九鼎火锅，连炉子一起送' },
      action: 'navigate',
      adLink: olderStorefront(restaurants.twoMandatoryDishes),
      bannerStyle: '#ffdf9e',
    },
    {
      picture: 'goods',
      title: { en: 'Fill the New Year pantry', zh: '年货备起来' },
      text: { en: 'Snacks, sweets and mandarins', zh: '零食、糖果、年桔' },
      action: 'tab',
      adLink: '/pages/index/shop',
      bannerStyle: '#ffe6a3',
    },
    {
      picture: 'broth',
      title: { en: 'Six hours on a slow fire', zh: '慢火六小时' },
      action: 'media',
      adLink: olderStorefront(114),
      bannerStyle: '#f6dfc4',
      video: 'simmering',
    },
    {
      picture: 'packets',
      title: { en: 'Shake for red packets', zh: '摇一摇，抢红包' },
      text: { en: 'In the chat app, every day at 8 pm', zh: '每晚八点，小程序里见' },
      action: 'miniprogram',
      appId: 'demo-red-packets',
      adLink: 'pages/shake/index',
      bannerStyle: '#ffd3cb',
    },
    {
      picture: 'reunion',
      title: { en: 'Why everybody comes home', zh: '年夜饭的由来' },
      text: { en: 'The story of the reunion dinner', zh: '一顿饭，一千多年' },
      action: 'navigate',
      adLink: { en: 'https://en.wikipedia.org/wiki/Reunion_dinner', zh: 'https://zh.wikipedia.org/wiki/年夜饭' },
      bannerStyle: '#f8dccf',
    },
    {
      picture: 'friends',
      title: { en: 'Good food is for sharing', zh: '好味道，要分享' },
      text: { en: 'Send a friend $9 off', zh: '送好友$9优惠券' },
      action: 'share',
      adLink: '',
      bannerStyle: '#d9ead0',
    },
    {
      picture: 'rider',
      title: { en: 'Where is my dinner?', zh: '我的晚饭到哪了？' },
      text: { en: 'Ask our people', zh: '问问客服' },
      action: 'navigate',
      adLink: '/policy/contact.html',
      bannerStyle: '#d5e6ec',
    },
  ],
  campaign: [
    {
      picture: 'newYear',
      title: { en: 'Lunar New Year dinners', zh: '年夜饭开订啦' },
      text: { en: 'Order now, eat together', zh: '提前订，团圆吃' },
      adCode: '1',
      adLink: newYearMenu,
    },
    { picture: 'dumplings', title: { en: 'Dumplings', zh: '饺子' }, adLink: storefront(109) },
    { picture: 'duck', title: { en: 'Roast duck', zh: '烧鸭' }, adLink: storefront(restaurants.oldOven) },
    { picture: 'riceBalls', title: { en: 'Rice balls', zh: '汤圆' }, adLink: storefront(restaurants.lanternLane) },
  ],
  festivalCards: [],
  promotion: {
    picture: 'wok',
    title: { en: 'What\'s for dinner?', zh: '今晚吃什么？' },
    text: { en: 'Good deals near you', zh: '附近好店，今日有礼' },
    adLink: '',
    bannerStyle: 'background: #fffdf8',
    restaurants: [
      restaurants.oldOven, restaurants.cloudHill, restaurants.twoMandatoryDishes, 112, restaurants.lanternLane,
    ],
  },
  fanGroups: { text: { en: 'New deals every Friday', zh: '每周五发福利' }, names: ['noodle-friends', 'night-owls'] },
}
