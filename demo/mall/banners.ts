import type { AdBanner } from '@/app/ads'
import type { Bilingual, Language } from '../server/language.ts'
import { type ShelfBanner, waresOf } from '../world/catalogue/mall/banners.ts'

/** The banner that a phone gets. It has a Chinese and an English picture, and the phone chooses one. */
export function adOf({ title, text, ground, wares, adLink = '' }: ShelfBanner, index: number): Bilingual<AdBanner> {
  const pictureIn = (language: Language) =>
    `shelf/${ground}/${waresOf(wares)}/${encodeURIComponent(title[language])}`
    + `?text=${encodeURIComponent(text[language])}`
  return {
    adId: index + 1,
    adName: title,
    adImage: pictureIn('zh'),
    adImageEn: pictureIn('en'),
    adLink,
    action: 'navigate',
  }
}
