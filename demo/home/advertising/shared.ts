import type { Text } from '../../server/language.ts'
import type { Advert } from './advert.ts'

export const posterTitle = { en: 'The whole family, one table', zh: '一家人，一桌菜' }

/** Invites friends of the user. */
export const friends = (text: Text): Advert => ({
  picture: 'friends',
  title: { en: 'Good food is for sharing', zh: '好味道，要分享' },
  text,
  action: 'share',
  adLink: '',
  bannerStyle: '#d9ead0',
})

/** The main advert of the campaign. */
export const newYearDinners = (adLink: string, en = 'Lunar New Year dinners'): Advert => ({
  picture: 'newYear',
  title: { en, zh: '年夜饭开订啦' },
  text: { en: 'Order now, eat together', zh: '提前订，团圆吃' },
  adCode: '1',
  adLink,
})
