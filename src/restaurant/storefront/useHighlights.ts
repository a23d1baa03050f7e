import { computed } from 'vue'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { useShopSale } from '../flashSale/useShopSale'
import { storefrontPage } from '../routes'
import { getRecommendedDishes, getSpecialOffers, getVouchers } from '../services'
import { useCanShowBelow } from '../useCanShowBelow'

/** The vouchers, flash sale, special offers and recommended dishes above the menu. */
export function useHighlights() {
  const { query } = usePage(storefrontPage)
  const ofRestaurant = () => ({ restaurantId: query.id, locale: locale.value })
  const options = { after: 'sessionIfSoon', isExtra: true } as const

  const recommended = useLoaded(() => getRecommendedDishes(ofRestaurant()), options)
  const specials = useLoaded(() => getSpecialOffers(ofRestaurant()), options)
  const flashSale = useShopSale(query.id, options)
  const vouchers = useLoaded(() => getVouchers(ofRestaurant()), options)

  return {
    recommended: recommended.data,
    specials: specials.data,
    /** Without offers of its own, the restaurant still leads to all flash sales. */
    flashSale: computed(() => (flashSale.takesPart.value ? (flashSale.sale.value ?? {}) : undefined)),
    vouchers: computed(() => vouchers.data.value?.vouchers),
    /** The menu waits for this, so that late highlights don't push it down. */
    canShowMenu: useCanShowBelow([recommended, specials, flashSale, vouchers]),
  }
}
