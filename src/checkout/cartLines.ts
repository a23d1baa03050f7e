import { reactive } from 'vue'
import { keepLines, readCartKey, sentLines, useCart, type CartItem, type CartRecord } from '@/app/carts'
import { locale } from '@/locale'
import { getShopInfo, getShopInfoMarket } from '@/restaurant/services'
import { checkStock, type CheckedLine } from './order/services'
import type { ChangedLine, LineSource } from './profile'

/** How many of a line can still be ordered. */
function leftOf({ type, isOnSale, isAvailable, goodsStock, dishCount }: CheckedLine) {
  // Goods that were paid in a flash sale stay whole as long as there are any, even if the mall doesn't sell them any more.
  if (type === 'goodsSeckillProduct') return (goodsStock ?? 1) > 0 ? dishCount : 0
  if (isOnSale !== 'Y' || isAvailable === 'N') return 0
  return Math.max(0, Math.min(goodsStock ?? dishCount, dishCount))
}

/** Whether a line has another price or name now. Names are those of the user's language, which may have changed, too. */
const isNews = ({ dishId, dishName, dishPrice }: CheckedLine, before: CartItem[]) =>
  !before.some(
    (line) => line.dishId === dishId && line.dishPrice === dishPrice && line.dishName === (dishName || line.dishName),
  )
const isRenamed = ({ dishId, dishName }: CheckedLine, before: CartItem[]) =>
  before.some((line) => line.dishId === dishId && line.dishName !== (dishName || line.dishName))

/** The lines of a cart that have got another price. */
const repriced = (before: CartItem[], now: CartItem[]) =>
  now.flatMap((line): ChangedLine[] => {
    const formerPrice = before.find(({ lineId }) => lineId === line.lineId)?.dishPrice
    const isSame = formerPrice === undefined || formerPrice === line.dishPrice
    return isSame ? [] : [{ ...line, left: line.dishCount, formerPrice }]
  })

/** The lines of a cart for its checkout. The mall has a stock service of its own. */
export function cartLines(cartKey: string, askStock = checkStock): LineSource {
  const { lines, shops, add, raise, lower, keepOnly, renew, takeOut } = useCart(cartKey)

  /** Gives a restaurant or shop its names in the user's language. */
  async function renewShop(shop: CartRecord) {
    const inLocale = { locale: locale.value }
    const { isNewYear } = readCartKey(cartKey)
    const reply = await ('shopId' in shop
      ? getShopInfoMarket({ ...inLocale, shopId: shop.shopId }, { inBackground: true })
      : getShopInfo({ ...inLocale, restaurantId: shop.restaurantId, isNewYear }, { inBackground: true }))
    if (reply.ok) renew(reply.data)
  }

  async function check() {
    const ordered = lines.value
    const reply = await askStock({ goodsList: sentLines(ordered) })
    const goods = reply.ok ? reply.data?.goodsList : undefined
    if (!goods?.length) return []
    const checked = goods.map((line) => ({ ...line, left: leftOf(line) }))
    const reduced = checked.filter(({ left, dishCount }) => left < dishCount)
    // What the answer leaves out isn't sold any more.
    const answered = new Set(keepLines(ordered, goods).map(({ lineId }) => lineId))
    const gone = ordered.filter(({ lineId }) => !answered.has(lineId)).map((line) => ({ ...line, left: 0 }))
    if (goods.some((line) => isRenamed(line, ordered))) for (const shop of shops.value) void renewShop(shop)
    if (reduced.length || gone.length || goods.some((line) => isNews(line, ordered)))
      keepOnly(checked.map(({ left, ...line }) => ({ ...line, dishCount: left })))
    return [...reduced, ...gone, ...repriced(ordered, lines.value)]
  }

  return reactive({ lines, shops, add, raise, lower, takeOut, check })
}
