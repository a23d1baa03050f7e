import { usePlace } from '@/app/place'
import { withLink } from '@/app/share/shareTo'
import { language, t } from '@/locale'

const ofRestaurants = { message: 'shareRestaurant.message', copied: 'shareRestaurant.copied' } as const
const ofShops = { message: 'shareShop.message', copied: 'shareShop.copied' } as const

/** The texts about a restaurant or shop for messengers and for the clipboard. English readers in Malaysia get other ones. */
export function messageAbout(name: string, link: string, { isShop = false } = {}) {
  if (language.value === 'en' && usePlace().countryCode === 'MY') {
    const title = t('shareRestaurant.inMalaysia', { name })
    return { title, link, copied: withLink(title, link) }
  }
  const { message, copied } = isShop ? ofShops : ofRestaurants
  return { title: t(message, { name }), link, copied: t(copied, { name, link }) }
}
