import { pictureAddress } from '@/app/services/hostConfig'
import type { Board } from '@/app/share/drawPoster'
import { t } from '@/locale'

const [ofGoods, ofOrder] = ['mothersday/index-share1', 'mothersday/index-share2']

const countries: Partial<Record<string, string>> = { SG: '', KH: '', VN: '-vn', MY: '-my' }

/** The picture of an invitation to share. Only some countries have one. */
export function invitationPicture(forGoods: boolean, countryCode: string) {
  const country = countries[countryCode]
  return country === undefined ? undefined : pictureAddress(`${forGoods ? ofGoods : ofOrder}${country}.png`)
}

const [dark, pale] = ['#333', '#999']

/** A poster whose code leads to the gifts for mothers. `top` is where its lower part begins, with the code in it. */
const posterWith = (picture: string, code: string, top: number, pieces: Board['pieces']): Board => ({
  width: 300,
  height: top + 94,
  pieces: [
    { left: 0, top: 0, width: 300, height: top + 94, colour: '#fff' },
    { left: 5, top: 5, width: 290, height: 270, picture },
    { left: 23, top, width: 254, height: 1, colour: '#dadada' },
    { left: 23, top: top + 9, width: 77, height: 77, picture: code },
    { left: 107, top: top + 18, width: 170, text: t('mothersDay.scan'), size: 13, colour: dark },
    ...pieces,
  ],
})

/** Thanks a mother. Users share it with their order. */
export const thankfulPoster = (code: string) =>
  posterWith(pictureAddress(`${ofOrder}.png`), code, 383, [
    { left: 23, top: 286, width: 254, text: t('mothersDay.poem'), size: 14, colour: dark },
    { left: 107, top: 435, width: 170, text: t('mothersDay.scan'), size: 11, colour: pale },
  ])

/** Collects likes, and tells what they earn. */
export const likesPoster = (code: string) =>
  posterWith(pictureAddress(`${ofGoods}.png`), code, 394, [
    { left: 23, top: 283, width: 254, text: t('mothersDay.likes'), size: 16, weight: 600, colour: dark },
    { left: 23, top: 310, width: 254, text: t('mothersDay.likesEarn'), size: 12, colour: '#666' },
    { left: 107, top: 436, width: 170, text: t('mothersDay.likesClaim'), size: 12, colour: pale },
  ])
