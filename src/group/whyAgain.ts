import { computed, shallowRef, watch } from 'vue'
import { countOf, sentLines, withTotals, type CartItem } from '@/app/carts'
import { checkStock } from '@/checkout/order/services'
import { showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'
import { hasFinished, type GroupMember } from './records'

/** Why submitted dishes can't be ordered as they are, if so. The last ones of a dish may have gone to `others`. */
async function whatChanged(submitted: CartItem[], others: CartItem[]): Promise<MessageKey | undefined> {
  const reply = await checkStock({ goodsList: sentLines(submitted) })
  const answered = reply.ok ? reply.data?.goodsList : undefined
  if (!answered) return
  const today = answered.map((line) => ({ ...line, ...withTotals(line) }))
  const isLeft = today.map(({ dishCount, dishId, goodsStock = 0, isAvailable, isOnSale }) => {
    const wanted = dishCount + countOf(others.filter((line) => line.dishId === dishId))
    return isOnSale === 'Y' && isAvailable !== 'N' && wanted <= goodsStock
  })
  if (today.length < submitted.length || isLeft.includes(false)) return 'together.again'
  const hasOldPrice = ({ dishId, dishPrice }: CartItem) =>
    submitted.some((line) => line.dishId === dishId && line.dishPrice === dishPrice)
  if (!today.every(hasOldPrice)) return 'together.newPrice'
}

/**
 * Why the services want a member to choose again, until they have. The services don't say it, and members who change their
 * dishes by themselves look the same: so there is a reason only if one of the dishes has changed.
 */
export function useWhyAgain(getMember: () => GroupMember | undefined, getAll: () => GroupMember[]) {
  const why = shallowRef<MessageKey>()
  const progress = computed(() => {
    const member = getMember()
    if (!member?.orderDishList?.length) return
    return hasFinished(member) ? 'chosen' : 'again'
  })
  watch(progress, async (now, before) => {
    why.value = undefined
    if (now !== 'again') return
    const others = getAll().filter((member) => member !== getMember() && hasFinished(member))
    const found = await whatChanged(
      getMember()!.orderDishList!,
      others.flatMap(({ orderDishList = [] }) => orderDishList),
    )
    if (progress.value !== now) return
    why.value = found
    // On a page that doesn't say it, the user would miss it.
    if (found && before === 'chosen') showToast(t(found), { duration: 5000 })
  })
  return why
}
