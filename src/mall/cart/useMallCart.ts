import { computed, watch } from 'vue'
import { addLine, cartKeyOf, isFlashLine, policies, useCart, type CartItem } from '@/app/carts'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import type { Refusal } from '@/app/refusal'
import { takesOrders, type MallShop } from '@/app/shops'
import { showModal, showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { wayOfGoods } from '../checkout/wayOfGoods'
import { deliveryCountry } from '../goods/goodsLine'
import type { MallGoods } from '../services'
import { canStillUse } from './boughtGoods'

export type MallCart = ReturnType<typeof useMallCart>

const isTicket = (line: Partial<CartItem>) => wayOfGoods([line]) === 'ticket'

const agreesToReplace = (apart: CartItem[], added: Partial<CartItem> = {}) =>
  showModal({
    title: t('midautum.gentleTip'),
    content: t(
      apart.some((line) => isTicket(line) !== isTicket(added)) ? 'mallShop.ticketsApart' : 'midautum.gentleTip1',
    ),
    showCancel: true,
    cancelText: t('midautum.back'),
    confirmText: t('midautum.confirm'),
  })

/** The cart of a mall shop. All goods in it go to the same country, and tickets, which go by e-mail, are ordered apart. */
export function useMallCart(getShop: () => MallShop) {
  const shop = computed(getShop)
  const place = usePlace()
  const cartKey = cartKeyOf(shop.value)
  const { lines, add, clear, lower, raise, redeem, remove, renew } = useCart(cartKey)
  watch(shop, renew, { immediate: true })

  /** Where goods go. That is up to the shop, also while its user is abroad. */
  const countryOf = (goods: Pick<MallGoods, 'deliveryArea'>) =>
    deliveryCountry(goods, shop.value.countryCode || place.countryCode)
  /** What was bought in a flash sale is for the shop's own country. */
  const ownCountry = () => countryOf({})
  /** What can't be ordered together with this: tickets with other goods, and what goes to another country or campaign. */
  function linesApart(added: Partial<CartItem> = {}) {
    const { deliveryArea = ownCountry(), mothersday } = added
    return lines.value.filter(
      (line) =>
        (line.deliveryArea ?? ownCountry()) !== deliveryArea
        || line.mothersday !== mothersday
        || isTicket(line) !== isTicket(added),
    )
  }

  const closed = computed<Refusal | undefined>(() => (takesOrders(shop.value) ? undefined : { why: ['rest.noBusy1'] }))

  /** If the shop takes no orders, tells the user so, and answers `true`. */
  function refuseIfClosed() {
    if (closed.value) showToast(t('rest.noBusy2'))
    return Boolean(closed.value)
  }

  /** Adds goods. Answers whether they are in the cart now. */
  async function addGoods(line: CartItem) {
    if (refuseIfClosed()) return false
    const apart = linesApart(line)
    const others = lines.value.filter((each) => !apart.includes(each))
    // Goods that can't be added replace nothing.
    if (apart.length && !('why' in addLine(others, line, policies.mall))) {
      if (!(await agreesToReplace(apart, line))) return false
      remove(apart)
    }
    if (add(line, shop.value)) return false
    showToast(t('tips.addSuccess'))
    return true
  }

  /**
   * Adds what was bought in flash sales and can be used, in place of what was there of it. Answers whether it is in the cart
   * now.
   */
  async function addBought(bought: CartItem[], { isChosen = false } = {}) {
    const apart = bought.length ? linesApart(bought[0]).filter((line) => !isFlashLine(line)) : []
    if (apart.length && !(isChosen && (await agreesToReplace(apart, bought[0])))) {
      remove(lines.value.filter((line) => !canStillUse([line], bought)))
      return false
    }
    remove(apart)
    redeem(bought, shop.value)
    return true
  }

  const ownLines = computed(() => lines.value.filter((line) => !isFlashLine(line)))

  return {
    cartKey,
    shop,
    lines,
    /** Without what was bought in a flash sale. */
    ownLines,
    currency: computed(() => currencyOf(shop.value)),
    countryOf,
    closed,
    refuseIfClosed,
    addGoods,
    addBought,
    replaceLines(next: CartItem[]) {
      remove(ownLines.value)
      remove(linesApart(next[0]))
      for (const line of next) add(line, shop.value)
    },
    clear,
    lower,
    raise,
  }
}
