/*
 * Puts held, offered and linked cards together and loads the details of the one in front. The look
 * turns them into the list from which that card is picked. A new choice or news loads again.
 */
import { computed, ref, watch } from 'vue'
import { useMemberCards } from '@/app/memberCards'
import { onNews } from '@/app/news'
import { useLoaded } from '@/components/list/useLoaded'
import { useHeldCards } from '../heldCards'
import type { Look } from './cardLooks'
import { isRedeemed, type SoldCardType } from './cardToShow'
import { findCard } from './findCard'

/** The cards of a page, and everything about the one in front. */
export function useMembership(look: Pick<Look, 'cards' | 'hasOwnDeals'>, linkedCard?: string) {
  const offers = useMemberCards()
  const own = useHeldCards()

  const cards = computed(() => ({ held: own.types ?? [], offered: offers.offered, shared: linkedCard }))
  const types = computed(() => look.cards(cards.value))
  const chosen = ref(linkedCard ?? '')
  // A choice that isn't in the list falls back to the first held card, then to the first of all,
  // so the list must not be empty.
  const type = computed({
    get: () =>
      types.value.find((type) => type === chosen.value) ?? types.value.find((type) => own.has(type)) ?? types.value[0]!,
    set: (type: SoldCardType) => {
      chosen.value = type
    },
  })

  const { data, lastTry, load } = useLoaded(
    async () => {
      // Both come before `type` is read, because held and offered cards decide which one is in
      // front.
      await Promise.all([own.load(), offers.refresh()])
      const reply = await findCard({
        type: type.value,
        isHeld: own.types && own.has(type.value),
        isRedeemed: type.value === 'memberCard' && isRedeemed(cards.value),
        hasOwnDeals: look.hasOwnDeals,
      })
      if (reply.ok && reply.data.isFirst !== undefined) own.isNewMember = reply.data.isFirst
      return reply
    },
    { after: 'place', onReturn: true },
  )
  onNews(load)
  watch(chosen, load)

  // Hides the previous card's details until those of the chosen one arrive.
  const card = computed(() => (data.value?.type === type.value ? data.value : undefined))
  return { types, type, card, state: computed(() => (card.value ? 'done' : lastTry.value)), load }
}
