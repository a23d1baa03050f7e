import { readCartKey, type Cart, type CartItem } from '@/app/carts'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import { piecesOf, type Restaurant } from '@/app/shops'
import { ifSound } from '@/kit/device/storage'
import { t } from '@/locale'
import type { InvalidLine, ValidCart } from './services'

/** A cart as the list of carts shows it. */
export interface CartEntry {
  key: string
  name: string
  /** The restaurant or the shop of the mall; the first one where there are several. */
  shopId: number
  shop: Partial<Pick<Restaurant, 'inBusiness' | 'businessMode' | 'supportTakeout' | 'canEnjoyInRestaurant'>>
  promotions: string[]
  currency: string
  lines: CartItem[]
}

/** A promotion that can't be parsed counts as none. */
const readPromotion = (json: string | undefined) =>
  ifSound<Restaurant['promotion']>(
    () => JSON.parse(json ?? ''),
    (promotion) => promotion?.desc,
  )

/** The device keeps names in the language in which they were ordered. The services answer in the present one. */
const inPresentLanguage = (line: CartItem, { shopCart }: ValidCart) => ({
  ...line,
  dishName: shopCart.find(({ dishId }) => dishId === line.dishId)?.dishName || line.dishName,
})

/** A cart as the device has it, with the news about its shop once the services have checked it. */
export function cartEntry(key: string, { shops, shopcartData }: Cart, checked?: ValidCart): CartEntry {
  const lines = checked ? shopcartData.map((line) => inPresentLanguage(line, checked)) : shopcartData
  const { kind, id } = readCartKey(key)
  const [first] = shops
  const { promotion, restaurantName = lines[0]!.restaurantName, ...shop } = first ?? {}
  const name = checked?.restaurantName || restaurantName
  return {
    key,
    name:
      kind === 'area' && shops.length > 1 ? t('carts.several', { name: restaurantName, count: shops.length }) : name,
    shopId: kind === 'area' ? lines[0]!.restaurantId : id,
    shop: { ...shop, ...checked },
    promotions: piecesOf((checked ? readPromotion(checked.promotion) : promotion)?.desc),
    currency: first ? currencyOf(first) : usePlace().currency,
    lines,
  }
}

/**
 * The lines that the services refuse by naming a dish: those with the same choices or, if the services word the choices
 * differently, all lines of the dish. A line that is among the valid ones is never meant.
 */
export function refusedLines(lines: CartItem[], { dishId, dishExtra }: InvalidLine, valid: ValidCart['shopCart']) {
  const isValid = (line: CartItem) =>
    valid.some(
      (each) =>
        each.dishId === line.dishId && each.dishExtra === line.dishExtra && each.seckillOrderId === line.seckillOrderId,
    )
  const ofDish = lines.filter((line) => line.dishId === dishId && !isValid(line))
  const withChoices = ofDish.filter((line) => line.dishExtra === dishExtra)
  return withChoices.length ? withChoices : ofDish
}
