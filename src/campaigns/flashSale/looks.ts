/*
 * Chooses the pictures above the flash sales and what is shared of them, by season, language and
 * place. The language is read at each call, so a result doesn't follow a later change by itself.
 */
import { linkTo } from '@/app/links'
import type { usePlace } from '@/app/place'
import { pictureAddress } from '@/app/services/hostConfig'
import type { Shared } from '@/app/share/shareTo'
import { locale, t } from '@/locale'
import { flashSalePage, newYearDinnerPage } from '../routes'

const isChinese = () => locale.value === 'zh-CN'
/**
 * Every language but zh-CN gets the English pictures.
 */
const inLanguage = () => (isChinese() ? '' : '-en')

interface HeadPicture {
  path: string
  /** At a width of 375. */
  height: number
}

/** The pictures above the flash sales. */
export function picturesOf(isNewYear: boolean): HeadPicture[] {
  if (!isNewYear) return [{ path: `images/double11-2/kill-header-title${inLanguage()}.png`, height: 124 }]
  const path = (name: string) => `resource/seckill/seckill-newyear-${name}${inLanguage()}.png?v=1.0.0`
  return [
    { path: path('desc-img'), height: 28 },
    { path: path('header-title'), height: 124 },
  ]
}

type Where = Pick<ReturnType<typeof usePlace>, 'countryCode' | 'currency'>

/** What users share of the flash sales. At the New Year, it is the list of New Year dinners. */
export function sharedSale(isNewYear: boolean, { countryCode, currency }: Where): Shared {
  if (isNewYear) {
    // The currency decides here, whereas the usual picture further down goes by the country code.
    const isSingapore = currency === 'S$'
    // In English this ends in "mp-en.jpg" for S$ and in "mp-my-en.jpg" for other currencies,
    // before the version.
    const picture = `seckill-newyear-share-mp${isSingapore ? '' : '-my'}${inLanguage()}.jpg?v=1.0.1`
    return {
      title: t(isSingapore ? 'activity.crabs' : 'activity.crabs1'),
      link: linkTo(newYearDinnerPage, {}),
      picture: pictureAddress(`resource/seckill/${picture}`),
    }
  }
  const country = countryCode === 'MY' ? '-my' : ''
  // The Chinese pictures differ in name and format: for MY it is "-bg-my.png" in Chinese and
  // "-my.jpg" otherwise.
  const picture = isChinese() ? `-bg${country}.png` : `${country}.jpg`
  return {
    title: t('flashSales.share'),
    link: linkTo(flashSalePage, {}),
    picture: pictureAddress(`images/double11/mp-share-activity${picture}`),
  }
}
