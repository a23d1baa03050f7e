import { computed } from 'vue'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { storefrontPage } from '../routes'
import { getMenu } from '../services'
import { sectionsOf } from './menuSections'

/** The menu of the page's restaurant: the usual one, or that for New Year or for group orders. */
export function useMenu({ isNewYear = '', groupOrder }: { isNewYear?: 'Y' | ''; groupOrder?: 'Y' } = {}) {
  const { query } = usePage(storefrontPage)
  const { data, state } = useLoaded(
    () => getMenu({ restaurantId: query.id, locale: locale.value, isNewYear, groupOrder }),
    { after: 'sessionIfSoon' },
  )
  return { sections: computed(() => sectionsOf(data.value ?? [])), state }
}
