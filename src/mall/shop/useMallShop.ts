/*
 * Starts finding the user's place, loading the shop and loading its goods side by side, so that
 * none of them holds up the others here.
 */
import { chooseCityOf } from '@/app/place/chooseCityOf'
import { findPlace } from '@/app/place/findPlace'
import { renewWhenOld } from '@/components/list/renewWhenOld'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { getShopInfoMarket } from '@/restaurant/services'
import { mallShopPage } from '../routes'
import { useShopGoods } from '../shelves/useShopGoods'

/** The shop of a page with its goods, for every layout. */
export function useMallShop() {
  const { query, refresh } = usePage(mallShopPage)
  void findPlace({ orGuess: false })

  const {
    data: shop,
    state,
    refusal,
  } = useLoaded(
    async () => {
      const reply = await getShopInfoMarket({ shopId: query.id, locale: locale.value })
      // Only a successful reply has a shop to choose the city by. The reply is returned in either
      // case, as `useLoaded` derives the state and the refusal from it.
      if (reply.ok) chooseCityOf(reply.data)
      return reply
    },
    { after: 'sessionIfSoon', onReturn: true },
  )
  const goods = useShopGoods(query.id)
  renewWhenOld(refresh)

  return { shop, state, refusal, goods, refresh }
}
