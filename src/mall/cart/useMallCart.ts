import { computed, watch } from 'vue'
import { addLine, cartKey, isFlashLine, policies, useCart, type CartItem } from '@/app/carts'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import type { Refusal } from '@/app/refusal'
import { takesOrders, type MallShop } from '@/app/shops'
import { showModal, showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { deliveryCountry } from '../goods/goodsLine'
import type { MallGoods } from '../services'

export type MallCart = ReturnType<typeof useMallCart>

const agreesToReplace = () =>
  showModal({
    title: t('midautum.gentleTip'),
    content: t('midautum.gentleTip1'),
    showCancel: true,
    cancelText: t('midautum.back'),
    confirmText: t('midautum.confirm'),
  })

/** The cart of a mall shop. All its goods go to one country. */
export function useMallCart(getShop: () => MallShop) {
  const shop = computed(getShop)
  const place = usePlace()
  const skey = cartKey(shop.value)
  const { lines, add, clear, lower, raise, redeem, remove, renew } = useCart(skey)
  watch(shop, renew, { immediate: true })

  /** Where goods go. That is up to the shop, also while its user is abroad. */
  const countryOf = (goods: Pick<MallGoods, 'deliveryArea'>) =>
    deliveryCountry(goods, shop.value.countryCode || place.countryCode)
  /** What was bought in a flash sale is for the shop's own country. */
  const home = () => countryOf({})
  /** What can't be ordered together with this: goods for another country, or of the Mother's Day campaign. */
  const linesElsewhere = ({ deliveryArea = home(), mothersday }: Partial<CartItem> = {}) =>
    lines.value.filter((line) => (line.deliveryArea ?? home()) !== deliveryArea || line.mothersday !== mothersday)

  const closed = computed<Refusal | undefined>(() => (takesOrders(shop.value) ? undefined : { why: ['rest.noBusy1'] }))

  /** If the shop takes no orders, tells the user so, and answers `true`. */
  function refuseIfClosed() {
    if (closed.value) showToast(t('rest.noBusy2'))
    return Boolean(closed.value)
  }

  /** Adds goods. Answers whether they are in the cart now. */
  async function addGoods(line: CartItem) {
    if (refuseIfClosed()) return false
    const elsewhere = linesElsewhere(line)
    const others = lines.value.filter((each) => !elsewhere.includes(each))
    // Goods that can't be added replace nothing.
    if (elsewhere.length && !('why' in addLine(others, line, policies.mall))) {
      if (!(await agreesToReplace())) return false
      remove(elsewhere)
    }
    if (add(line, shop.value)) return false
    showToast(t('tips.addSuccess'))
    return true
  }

  /** Adds what was bought in flash sales, in place of what was there of it. Answers whether it is in the cart now. */
  async function addBought(bought: CartItem[], { isChosen = false } = {}) {
    const elsewhere = linesElsewhere()
    if (elsewhere.length && !(isChosen && (await agreesToReplace()))) return false
    remove(elsewhere)
    redeem(bought, shop.value)
    return true
  }

  const ownLines = computed(() => lines.value.filter((line) => !isFlashLine(line)))

  return {
    skey,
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
      remove(linesElsewhere(next[0]))
      for (const line of next) add(line, shop.value)
    },
    clear,
    lower,
    raise,
  }
}
