import type { Context } from 'hono'
import type { AdBanner } from '@/app/ads'
import type { Language } from '../server/language.ts'
import { textOf } from '../server/language.ts'
import { languageOf } from '../server/request.ts'
import { type ShelfBanner, waresOf } from '../world/catalogue/mall/banners.ts'

/** Makes the banner that a phone gets. It has a Chinese and an English picture, and the phone chooses one. */
export const bannerFor =
  (c: Context) =>
  (banner: ShelfBanner, index: number): AdBanner => {
    const [title, text] = [textOf(banner.title), textOf(banner.text)]
    const pictureIn = (language: Language) =>
      `shelf/${banner.ground}/${waresOf(banner.wares)}/${encodeURIComponent(title[language])}`
      + `?text=${encodeURIComponent(text[language])}`
    return {
      adId: index + 1,
      adName: title[languageOf(c)],
      adImage: pictureIn('zh'),
      adImageEn: pictureIn('en'),
      adLink: banner.adLink ?? '',
      action: 'navigate',
    }
  }
