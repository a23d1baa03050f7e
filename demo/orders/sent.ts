import type { CartOption, DishSpec } from '@/app/carts'
import { only } from '../server/only.ts'

type Forms = Partial<Record<string, (value: never) => unknown>>

/** The operator's services write some ids as texts, and don't tell everything about the options of dishes. */
const forms: Forms = {
  restaurantId: String,
  userId: String,
  dishItems: (items: CartOption[]) => items.map((item) => only(item, ['itemCount', 'itemId', 'itemName', 'itemPrice'])),
  dishSpecs: (specs: DishSpec[]) => specs.map((spec) => only(spec, ['specId', 'specName', 'specPrice'])),
}

/** Their service for purchases has a way of its own. */
const formsOfPurchases: Forms = { orderTransactionId: Number, payStatus: String, seckillProductStatus: String }

/** An order as the operator's services send it. */
export function sent<Order extends object>(order: Order): Order {
  const all = 'orderItemList' in order ? formsOfPurchases : forms
  return JSON.parse(JSON.stringify(order), (name, value) => all[name]?.(value as never) ?? value)
}

/** What the details of an order have, and its entry in the lists hasn't: the menu of a party, and a membership's plan. */
const detailed = new Set([
  'numberOfDiners',
  'orderDishCategoryList',
  'pricePerDiners',

  'billCycle',
  'enjoyFirstPromotion',
  'firstMonthPrice',
  'sellPrice',
  'unionCardList',
])
const detailedOfMembership = new Set(['currencySign', 'payType', 'payTypeCode', 'payTypeDesc'])

/** An order as an entry of the user's lists. */
export const listed = <Order extends object>(order: Order) =>
  Object.fromEntries(
    Object.entries(order).filter(
      ([name]) => !detailed.has(name) && !('memberCardType' in order && detailedOfMembership.has(name)),
    ),
  ) as Order
