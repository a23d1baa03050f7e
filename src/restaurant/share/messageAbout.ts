import { usePlace } from '@/app/place'
import { language, t } from '@/locale'

/** The texts about a restaurant for messengers and for the clipboard. English readers in Malaysia get other ones. */
export function messageAbout(name: string, link: string) {
  if (language.value === 'en' && usePlace().countryCode === 'MY') {
    const title = t('shareRestaurant.inMalaysia', { name })
    return { title, link, copied: title + link }
  }
  return { title: t('shareRestaurant.message', { name }), link, copied: t('shareRestaurant.copied', { name, link }) }
}
