import { computed, type Ref } from 'vue'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import type { FlashOffer } from '@/restaurant/flashSale/offer'

/** How many of an offer are bought: as many as the user chose, unless there are fewer or one purchase can't have them. */
export function useCount(offer: Ref<FlashOffer | undefined>, draft: { count: number; isOrdered: boolean }) {
  const most = computed(() => {
    const { restrictionQuantity, seckillStock = Infinity } = offer.value ?? {}
    // The order has taken its own part of the stock.
    const stock = draft.isOrdered ? Infinity : seckillStock
    return Math.max(1, Math.min(restrictionQuantity || Infinity, stock))
  })
  const count = computed(() => Math.min(draft.count, most.value))

  return {
    most,
    count,
    raise() {
      if (count.value < most.value) draft.count = count.value + 1
      else showToast(t('flashPurchase.most', { most: most.value }))
    },
    lower() {
      draft.count = Math.max(1, count.value - 1)
    },
  }
}
