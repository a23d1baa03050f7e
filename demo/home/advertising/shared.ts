import type { Text } from '../../server/language.ts'
import type { PosterLook } from '../pictures/poster.ts'
import type { Advert } from './advert.ts'

/** Fills the screen when the app starts. */
export const poster = (look: PosterLook, text: Text, adLink: string) => ({
  look,
  title: { en: 'The whole family, one table', zh: '一家人，一桌菜' },
  text,
  adLink,
})

/** Invites friends of the user. */
export const friends = (text: Text): Advert => ({
  picture: 'friends',
  title: { en: 'Good food is for sharing', zh: '好味道，要分享' },
  text,
  action: 'share',
  adLink: '',
  bannerStyle: '#d9ead0',
})

/** Stands below orders. */
export const belowOrders: Advert = {
  picture: 'friends',
  title: { en: 'Something on your mind?', zh: '有话想说？' },
  text: { en: 'Our people listen', zh: '我们随时在听' },
  adLink: '/policy/contact.html',
}

/** The main advert of the campaign. */
export const newYearDinners = (adLink: string, en = 'Lunar New Year dinners'): Advert => ({
  picture: 'newYear',
  title: { en, zh: '年夜饭开订啦' },
  text: { en: 'Order now, eat together', zh: '提前订，团圆吃' },
  adCode: '1',
  adLink,
})
