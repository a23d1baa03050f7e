import { usePlace } from '@/app/place'
import { language, t } from '@/locale'

/** What messengers carry about a restaurant, and what is copied. In Malaysia, English is another one. */
export function messageAbout(name: string, link: string) {
  if (language.value === 'en' && usePlace().countryCode === 'MY') {
    const title = t('shareRestaurant.inMalaysia', { name })
    return { title, link, copied: title + link }
  }
  return { title: t('shareRestaurant.message', { name }), link, copied: t('shareRestaurant.copied', { name, link }) }
}
