/*
 * Chooses the pictures above the flash sales and what is shared of them, for ordinary days and for
 * the New Year. The caller passes in the season and the place, but the language is read inside
 * `inLanguage` at each call, so a result holds for the language of that moment. `picturesOf`
 * returns bare paths, while `sharedSale` passes its picture through `pictureAddress`.
 */
import { linkTo } from '@/app/links'
import type { usePlace } from '@/app/place'
import { pictureAddress } from '@/app/services/hostConfig'
import type { Shared } from '@/app/share/shareTo'
import { t } from '@/locale'
import { inLanguage } from '../inLanguage'
import { flashSalePage, newYearDinnerPage } from '../routes'

interface HeadPicture {
  path: string
  /** At a width of 375. */
  height: number
}

/** The pictures above the flash sales. */
export function picturesOf(isNewYear: boolean): HeadPicture[] {
  if (!isNewYear) return [{ path: inLanguage('images/double11-2/kill-header-title{|-en}.png'), height: 124 }]
  const path = (name: string) => inLanguage(`resource/seckill/seckill-newyear-${name}{|-en}.png?v=1.0.0`)
  return [
    { path: path('desc-img'), height: 28 },
    { path: path('header-title'), height: 124 },
  ]
}

type Where = Pick<ReturnType<typeof usePlace>, 'countryCode' | 'currency'>

/** What users share of the flash sales. At the New Year, it is the list of New Year dinners. */
export function sharedSale(isNewYear: boolean, { countryCode, currency }: Where): Shared {
  if (isNewYear) {
    // The New Year variant goes by currency, the ordinary one below by country: whatever isn't
    // 'S$' gets the "-my" picture.
    const isSingapore = currency === 'S$'
    const picture = `seckill-newyear-share-mp${isSingapore ? '' : '-my'}{|-en}.jpg?v=1.0.1`
    return {
      title: t(isSingapore ? 'activity.crabs' : 'activity.crabs1'),
      link: linkTo(newYearDinnerPage, {}),
      picture: pictureAddress(inLanguage(`resource/seckill/${picture}`)),
    }
  }
  const country = countryCode === 'MY' ? '-my' : ''
  // The file extension is part of the choice too: for 'MY' the picture ends in "-bg-my.png" in
  // Chinese and in "-my.jpg" in English.
  return {
    title: t('flashSales.share'),
    link: linkTo(flashSalePage, {}),
    picture: pictureAddress(inLanguage(`images/double11/mp-share-activity{-bg${country}.png|${country}.jpg}`)),
  }
}
