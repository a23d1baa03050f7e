import { computed } from 'vue'
import { minimumOfCart, readCartKey, sentLines, totalOf, useCart, useCarts } from '@/app/carts'
import { money } from '@/app/money'
import { mapReply } from '@/app/services/http'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { open } from '@/kit/pages'
import { locale, t } from '@/locale'
import { goodsDetailPage, mallShopPage } from '@/mall/routes'
import { checkoutLink } from '@/restaurant/cart/checkoutLink'
import { storefrontPage } from '@/restaurant/routes'
import { getShopInfo, getShopInfoMarket } from '@/restaurant/services'
import { foodStreetPage } from '../routes'
import { cartEntry, refusedLines, type CartEntry } from './cartEntry'
import { validateCarts, type AskedCart, type InvalidLine, type ValidCart } from './services'
import { useInvalidLines } from './useInvalidLines'

function askedCart({ key, name, shopId, lines }: CartEntry): AskedCart {
  const { kind, id } = readCartKey(key)
  return {
    key,
    restaurantName: name,
    restaurantId: shopId,
    type: kind === 'mall' ? 'shop' : undefined,
    area: kind === 'area' ? id : undefined,
    shopCart: sentLines(lines),
  }
}

/** The carts of the city, the newest first, and the lines that can't be ordered any more. */
export function useCartList() {
  const store = useCarts()
  const { lines: invalid, add: addInvalid, clear: clearInvalid } = useInvalidLines()

  /** Removes a refused dish from the carts that were checked. Answers whether it was still in one. */
  function removeRefused(from: CartEntry[], refused: InvalidLine, valid: ValidCart[]) {
    return from
      .map(({ key, lines }) => {
        const cart = useCart(key)
        const validLines = valid.filter((each) => each.key === key).flatMap(({ shopCart }) => shopCart)
        const ids = refusedLines(lines, refused, validLines).map(({ lineId }) => lineId)
        const found = cart.lines.value.filter(({ lineId }) => ids.includes(lineId))
        if (found.length) cart.remove(found)
        return found.length > 0
      })
      .some(Boolean)
  }

  // Only refused lines are removed. Lines that the answer doesn't mention stay, and so do changes made during the check.
  const { data: checked, lastTry } = useLoaded(
    async () => {
      const sent = carts.value
      if (!sent.length) return { ok: true, data: [] }
      const reply = await validateCarts(sent.map(askedCart))
      if (reply.ok) {
        const { availableList, unAvailableList } = reply.data
        addInvalid(
          unAvailableList.flatMap(({ key, shopCart }) =>
            shopCart.filter((line) =>
              removeRefused(
                sent.filter((cart) => !key || cart.key === key),
                line,
                availableList,
              ),
            ),
          ),
        )
      }
      return mapReply(reply, ({ availableList }) => availableList)
    },
    { onReturn: true, isExtra: true },
  )

  const carts = computed(() =>
    Object.entries(store.here)
      .toReversed()
      .map(([key, cart]) =>
        cartEntry(
          key,
          cart,
          checked.value?.find((each) => each.key === key),
        ),
      ),
  )

  /** Asks for the shop first: its record has the minimum order and what the checkout page has to know. */
  async function checkOut({ key, shopId, lines, currency }: CartEntry) {
    const { kind, isNewYear } = readCartKey(key)
    const inLocale = { locale: locale.value }
    const options = { loading: 'common.loading', otherwise: 'tips.requestFailed' } as const
    const { ok, data: shop } =
      kind === 'mall'
        ? await getShopInfoMarket({ ...inLocale, shopId }, options)
        : await getShopInfo({ ...inLocale, restaurantId: shopId, isNewYear }, options)
    if (!ok || !shop) return
    useCart(key).renew(shop)

    const { page, query } = checkoutLink(shop, { restaurant: key, isNewYear }, lines)
    const least = minimumOfCart(key, shop, lines)
    if (totalOf(lines) < least && !query.selfOnly) {
      showToast(t('checkout.minimum', { least: money(least, currency) }))
    } else {
      await open(page, query)
    }
  }

  function openShop({ key, shopId, lines: [line] }: CartEntry) {
    const { dishId, mothersday, area } = line!
    const { kind, id, isNewYear } = readCartKey(key)
    if (kind === 'area') return open(foodStreetPage, { areaId: id })
    if (kind !== 'mall') return open(storefrontPage, { id: shopId, dishId, isNewYear })
    return mothersday && area
      ? open(goodsDetailPage, { id: dishId, mothersday: JSON.stringify({ area }) })
      : open(mallShopPage, { id: shopId })
  }

  return { carts, invalid, clearInvalid, isChecking: computed(() => lastTry.value === 'loading'), checkOut, openShop }
}
