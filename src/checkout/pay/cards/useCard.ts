import { computed, reactive, watch } from 'vue'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { mapReply } from '@/app/services/http'
import { useLoaded } from '@/components/list/useLoaded'
import { open } from '@/kit/pages'
import { t } from '@/locale'
import { netsCardPage, savedCardsPage } from '../../routes'
import type { PayCode } from '../choose/payNames'
import { getOwnNetsCard, getOwnSavedCards } from './ownCards'

/** A saved card or the NETS card. */
interface Card {
  id: string
  name: string
  last4Digits: string
}

const capitalised = (name: string) => name.charAt(0).toUpperCase() + name.slice(1)

const needsCard = (payType?: PayCode) => payType === 'CREDITCARD_PAY' || payType === 'NETS'

/** The user's cards for a way to pay: none where it needs no card. */
async function findCards(payType: PayCode | undefined) {
  switch (payType) {
    case 'CREDITCARD_PAY':
      return mapReply(await getOwnSavedCards(), (cards): Card[] =>
        cards.map(({ id, brand, last4Digits }) => ({ id, name: capitalised(brand), last4Digits })),
      )
    case 'NETS':
      return mapReply(await getOwnNetsCard(), (cards): Card[] =>
        cards.map(({ cardUniqueId: id, bankName: name, last4Digits }) => ({ id, name, last4Digits })),
      )
    default:
      return { ok: true as const, data: [] }
  }
}

/**
 * The card to pay with, if the way to pay needs one. The card of the last order is chosen by itself, and so is the only
 * card. Otherwise the user chooses one, or a new one. That is kept in the draft until the user chooses something else.
 */
export function useCard(payType: () => PayCode | undefined, draft = reactive({ usesNewCard: false })) {
  const memory = useCheckoutMemory()
  const { data: cards, state, load } = useLoaded(() => findCards(payType()), { immediate: false })
  const isNets = computed(() => payType() === 'NETS')
  const isNew = computed(() => draft.usesNewCard && !isNets.value)

  const card = computed(() => {
    if (isNew.value || !cards.value) return
    const usual = cards.value.find(({ id }) => id === memory.card)
    return usual ?? (cards.value.length === 1 ? cards.value[0] : undefined)
  })
  const isMissing = computed(() =>
    Boolean(cards.value && !card.value && !isNew.value && (isNets.value || cards.value.length)),
  )

  watch(
    payType,
    () => {
      cards.value = undefined
      void load()
    },
    { immediate: true },
  )

  async function pick() {
    if (isNets.value) {
      await open(netsCardPage)
    } else {
      const picked = await open(savedCardsPage)
      if (!picked) return
      draft.usesNewCard = !picked.id
      memory.card = picked.id ?? ''
    }
    await load()
  }

  return {
    card,
    /** The cards are still being loaded. Until then, nobody knows which one the user pays with. */
    isLoading: computed(() => needsCard(payType()) && state.value === 'loading'),
    /** The user still has to choose a card. */
    isMissing,
    /** The chosen card, or what there is to choose, in words. */
    inWords: computed(() => {
      if (card.value) return `${card.value.name} ···· ${card.value.last4Digits}`
      if (isNets.value) return t('pay.addCard')
      return cards.value?.length ? t(isNew.value ? 'pay.newCard' : 'cart.select') : undefined
    }),
    pick,
    /** Lets the user choose a card right after the way to pay, if they have to. */
    async askForCard() {
      await load()
      if (isMissing.value) await pick()
    },
  }
}
