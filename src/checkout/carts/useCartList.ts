import { computed } from 'vue'
import { minimumOf, readCartKey, sentLines, totalOf, useCart, useCarts } from '@/app/carts'
import { money } from '@/app/money'
import { usePlace } from '@/app/place'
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

function question({ key, name, shopId, lines }: CartEntry): AskedCart {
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

/** The carts of the city, the newest first, and what can't be ordered any more. */
export function useCartList() {
  const kept = useCarts()
  const { lines: invalid, add: addInvalid, clear: clearInvalid } = useInvalidLines()

  /** Takes a refused line out of its cart. Tells whether it was still there. */
  function takeOut(asked: CartEntry[], refused: InvalidLine, valid: ValidCart[]) {
    return asked
      .map(({ key, lines }) => {
        const cart = useCart(key)
        const validLines = valid.filter((each) => each.key === key).flatMap(({ shopCart }) => shopCart)
        const gone = refusedLines(lines, refused, validLines).map(({ lineId }) => lineId)
        const there = cart.lines.value.filter(({ lineId }) => gone.includes(lineId))
        if (there.length) cart.remove(there)
        return there.length > 0
      })
      .some(Boolean)
  }

  // Only what the services refuse goes. What they leave out stays, and so does whatever the user changes meanwhile.
  const { data: now, lastTry } = useLoaded(
    async () => {
      const asked = carts.value
      if (!asked.length) return { ok: true, data: [] }
      const reply = await validateCarts(asked.map(question))
      if (reply.ok) {
        const { availableList = [], unAvailableList = [] } = reply.data ?? {}
        addInvalid(
          unAvailableList.flatMap(({ key, shopCart }) =>
            shopCart.filter((line) =>
              takeOut(
                asked.filter((cart) => !key || cart.key === key),
                line,
                availableList,
              ),
            ),
          ),
        )
      }
      return mapReply(reply, (data) => data?.availableList ?? [])
    },
    { onReturn: true },
  )

  const carts = computed(() =>
    Object.entries(kept.here)
      .toReversed()
      .map(([key, cart]) =>
        cartEntry(
          key,
          cart,
          now.value?.find((each) => each.key === key),
        ),
      ),
  )

  /** The shop's record says what the checkout has to know, and its minimum. */
  async function checkOut({ key, shopId, lines, currency }: CartEntry) {
    const { kind, isNewYear } = readCartKey(key)
    const asked = { locale: locale.value }
    const { ok, data: shop } =
      kind === 'mall'
        ? await getShopInfoMarket({ ...asked, shopId }, { loading: 'common.loading' })
        : await getShopInfo({ ...asked, restaurantId: shopId, isNewYear }, { loading: 'common.loading' })
    if (!ok || !shop) return

    const { page, query } = checkoutLink(shop, { restaurant: key, isNewYear }, lines)
    // Restaurants of one street are ordered from together.
    const least = kind === 'area' ? usePlace().minOrderAmount : minimumOf(shop, lines)
    if (totalOf(lines) < least && !query.selfOnly) {
      showToast(t('checkout.minimum', { least: money(least, currency) }))
    } else {
      await open(page, query)
    }
  }

  function openShop({ key, shopId, lines: [line] }: CartEntry) {
    const { dishId, mothersday, area } = line!
    const { kind, isNewYear } = readCartKey(key)
    if (kind === 'area') return open(foodStreetPage)
    if (kind !== 'mall') return open(storefrontPage, { id: shopId, dishId, isNewYear })
    return mothersday && area
      ? open(goodsDetailPage, { id: dishId, mothersday: JSON.stringify({ area }) })
      : open(mallShopPage, { id: shopId })
  }

  return { carts, invalid, clearInvalid, isChecking: computed(() => lastTry.value === 'loading'), checkOut, openShop }
}
