import { computed, watch } from 'vue'
import { countryOfFoodieCard } from '@/app/foodieCards'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import type { Needed } from '@/app/waitFor'
import { useLoaded } from '@/components/list/useLoaded'
import { locale } from '@/locale'
import { costOf } from './costOf'
import { getFoodieCard, getFoodieCardHistory } from './services'

/** How a link names a card, if it does. */
export interface CardQuery {
  avid?: string
  /** The id in the card's own record. No other card takes its place when it isn't on sale any more. */
  cardId?: string
}

/** The foodie card of a link, or else the one that is sold where the user is. `after` has to find out where that is. */
export function useFoodieCard({ cardId, avid = cardId }: CardQuery, after: Needed) {
  const place = usePlace()
  const whereSold = () => countryOfFoodieCard(avid) ?? place.countryCode

  async function ask() {
    const { isSignedIn, userId } = useSession()
    const countryCode = whereSold()
    const which = { avid: avid ?? '', locale: locale.value }
    const [card, history] = await Promise.all([
      getFoodieCard(which),
      isSignedIn ? getFoodieCardHistory({ ...which, userId }) : undefined,
    ])
    return mapReply(card, (card) => ({
      card: !cardId || String(card?.activityId) === cardId ? card : undefined,
      countryCode,
      isFirstTime: history?.ok ? history.data?.isFirstTime : undefined,
    }))
  }
  const { data, state, load } = useLoaded(ask, { after, onReturn: true })
  watch(whereSold, load)

  const card = computed(() => data.value?.card)
  /** Missing for visitors, and if the services couldn't say it. */
  const isFirstTime = computed(() => data.value?.isFirstTime)
  const countryCode = computed(() => data.value?.countryCode ?? whereSold())
  return {
    card,
    /** Nothing is sold here now. */
    isNone: computed(() => data.value !== undefined && !card.value),
    isFirstTime,
    cost: computed(() => card.value && costOf(card.value, isFirstTime.value ?? true)),
    countryCode,
    currency: computed(() => currencyOf({ countryCode: countryCode.value })),
    state,
    load,
  }
}
