import type { Context } from 'hono'
import type { AdBanner } from '@/app/ads'
import { type Bilingual, inLanguage, type Language } from '../../server/language.ts'
import { fullAddress, languageOf } from '../../server/request.ts'
import type { AdvertKind } from '../pictures/advert.ts'
import type { Advert } from './advert.ts'

/** The end of the path of an advert's picture: the texts on it. */
export const wordsFor = (c: Context, advert: Pick<Advert, 'title' | 'text'>) => wordsIn(languageOf(c), advert)
const wordsIn = (language: Language, { title, text }: Pick<Advert, 'title' | 'text'>) =>
  `${encodeURIComponent(title[language])}?text=${encodeURIComponent(text?.[language] ?? '')}`

/** A path that ends in .html is one of the operator's own web pages. */
export const linkFor = (c: Context, link: string) => (link.endsWith('.html') ? fullAddress(c, link) : link)

/** Makes the banner that a phone gets. */
export const advertFor =
  (c: Context, kind: AdvertKind) =>
  ({ picture, title, text, adLink, src, ...more }: Advert, index: number): Bilingual<AdBanner> => ({
    action: 'navigate',
    ...more,
    adId: index + 1,
    adName: title,
    adImage: `advert/${kind}/${picture}/${wordsFor(c, { title, text })}`,
    adLink: linkFor(c, inLanguage(adLink, languageOf(c))),
    ...(src && { src: fullAddress(c, src) }),
  })

/** Makes a banner with a Chinese and an English picture. The phone chooses one. */
export const bilingualAdvertFor =
  (c: Context, kind: AdvertKind) =>
  (advert: Advert, index: number): Bilingual<AdBanner> => {
    const pictureIn = (language: Language) => `advert/${kind}/${advert.picture}/${wordsIn(language, advert)}`
    return { ...advertFor(c, kind)(advert, index), adImage: pictureIn('zh'), adImageEn: pictureIn('en') }
  }
