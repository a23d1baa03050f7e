import { readCartKey, type Cart, type CartItem } from '@/app/carts'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import type { Restaurant } from '@/app/shops'
import { ifSound } from '@/kit/device/storage'
import { t } from '@/locale'
import type { InvalidLine, ValidCart } from './services'

/** A cart with what is known of whom it is from. */
export interface CartEntry {
  key: string
  name: string
  /** The restaurant or shop; in a food street the first one. */
  shopId: number
  shop: Partial<Pick<Restaurant, 'inBusiness' | 'businessMode' | 'supportTakeout' | 'canEnjoyInRestaurant'>>
  promotions: string[]
  currency: string
  lines: CartItem[]
}

/** An offer that can't be read counts as none. */
const readPromotion = (json: string | undefined) =>
  ifSound<Restaurant['promotion']>(
    () => JSON.parse(json ?? ''),
    (promotion) => promotion?.desc,
  )

/** What the device knows of a cart, and what the services say of it now, once they do. */
export function cartEntry(key: string, { shops, shopcartData: lines }: Cart, now?: ValidCart): CartEntry {
  const { kind, id } = readCartKey(key)
  const [first] = shops
  const { promotion, restaurantName: name = lines[0]!.restaurantName, ...shop } = first ?? {}
  return {
    key,
    name: kind === 'area' && shops.length > 1 ? t('carts.several', { name, count: shops.length }) : name,
    shopId: kind === 'area' ? lines[0]!.restaurantId : id,
    shop: { ...shop, ...now },
    promotions: (now ? readPromotion(now.promotion) : promotion)?.desc.split(',') ?? [],
    currency: first ? currencyOf(first) : usePlace().currency,
    lines,
  }
}

/**
 * The lines that a refusal means: those of the dish with the same choices or, where the services word these anew, all
 * of the dish. One from a flash sale and a usual one are told apart by what can still be ordered.
 */
export function refusedLines(lines: CartItem[], { dishId, dishExtra }: InvalidLine, valid: ValidCart['shopCart']) {
  const isValid = (line: CartItem) =>
    valid.some(
      (each) =>
        Number(each.dishId) === line.dishId
        && each.dishExtra === line.dishExtra
        && each.seckillOrderId === line.seckillOrderId,
    )
  const ofDish = lines.filter((line) => line.dishId === Number(dishId) && !isValid(line))
  const alike = ofDish.filter((line) => line.dishExtra === dishExtra)
  return alike.length ? alike : ofDish
}
