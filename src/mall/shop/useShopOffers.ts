import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { useShopSale } from '@/restaurant/flashSale/useShopSale'
import { useCanShowBelow } from '@/restaurant/useCanShowBelow'
import { mallShopPage } from '../routes'
import { getShopBanners } from '../services'

/** The banners and the flash sale above the goods of a shop. */
export function useShopOffers() {
  const { query } = usePage(mallShopPage)
  const options = { after: 'sessionIfSoon', isExtra: true } as const
  const banners = useLoaded(() => getShopBanners({ shopId: Number(query.id), locale: locale.value }), options)
  const sale = useShopSale(query.id, options)
  return {
    banners: banners.data,
    sale: sale.sale,
    /** The goods wait for this, so that late offers don't push them down. */
    canShowGoods: useCanShowBelow([banners, sale]),
  }
}
