import { pictureAddress } from '@/app/services/hostConfig'
import type { Board } from '@/app/share/drawPoster'
import { t } from '@/locale'

export const mothersDayPicture = () => pictureAddress('mothersday/index-share2.png')

/** A poster with thanks to a mother and a code that leads to the flowers. */
export const mothersDayPoster = (code: string): Board => ({
  width: 300,
  height: 477,
  pieces: [
    { left: 0, top: 0, width: 300, height: 477, colour: '#fff' },
    { left: 5, top: 5, width: 290, height: 270, picture: mothersDayPicture() },
    { left: 23, top: 286, width: 254, text: t('mothersDay.poem'), size: 14, colour: '#333' },
    { left: 23, top: 383, width: 254, height: 1, colour: '#dadada' },
    { left: 23, top: 392, width: 77, height: 77, picture: code },
    { left: 107, top: 409, width: 170, text: t('mothersDay.scan'), size: 13, colour: '#333' },
    { left: 107, top: 435, width: 170, text: t('mothersDay.scan'), size: 11, colour: '#999' },
  ],
})
