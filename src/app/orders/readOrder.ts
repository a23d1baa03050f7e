import { worded } from '@/locale/worded'
import { usePlace } from '../place'
import { currencyOf } from '../place/currencyOf'
import { mapAnswers, needsData, type Ask } from '../services/answers'
import { classify } from './classify'
import { fees } from './fees'
import { useMembershipCurrencies } from './membershipCurrencies'
import type { OrderEntry, OrderRecord } from './records'
import { statusText } from './statusText'

/** What a record always has once it is read: numbers as `0`, and lists as `[what each entry has]`. */
interface Template {
  [name: string]: 0 | [Template]
}

const amounts: Template = Object.fromEntries(
  [...fees, 'payServiceFee', 'payAmountOrig'].map((name) => [name, 0 as const]),
)
const dish: Template = { dishItems: [{}], dishSpecs: [{}] }
const templates = {
  meal: {
    ...amounts,
    walletPayAmount: 0,
    orderDishCategoryList: [{ orderDishList: [{}] }],
    orderDishLists: [dish],
    orderPromotionList: [{}],
    orderRestaurantList: [{ orderDishLists: [dish] }],
    orderUserList: [{ ...amounts, dishAmount: 0, orderDishList: [dish] }],
  },
  purchase: { orderItemList: [{}] },
  membership: {},
  reservation: {},
} satisfies Record<string, Template>

type Fields = Record<string, unknown>

function readFields(record: object, template: Template): Fields {
  const fields: Fields = { ...record }
  if (fields.orderTransactionId) fields.orderTransactionId = String(fields.orderTransactionId)
  for (const [name, part] of Object.entries(template)) {
    fields[name] = part
      ? ((fields[name] || []) as object[]).map((entry) => readFields(entry, part[0]))
      : fields[name] || 0
  }
  return fields
}

/**
 * Fills in what the services may leave out: the currency, the status in words, and all that is empty. Pages tell purchases by
 * their `orderItemList` and memberships by their `memberCardType`, so other orders have no such field, not even an empty one.
 */
function read<Order extends object>(order: Order, kind = classify(order as OrderEntry)?.kind) {
  const fields: Fields = {
    // It follows the place, which may be found later.
    get currencySign() {
      return useMembershipCurrencies().signs[this.orderTransactionId as string] ?? currencyOf(usePlace())
    },
    ...readFields(order, kind ? templates[kind] : {}),
  }
  if (kind === 'purchase') fields.showType = 'unifiedOrder'
  else delete fields.orderItemList
  if (kind !== 'membership') delete fields.memberCardType
  const { orderStatus, orderStatusDesc } = fields as Partial<OrderRecord>
  if (orderStatus !== undefined)
    fields.orderStatusDesc = worded(orderStatusDesc, statusText(fields as Partial<OrderRecord>))
  return fields as Order
}

/**
 * Makes sure that the order which a call answers has every field that its type promises. Name the kind where the answer
 * itself doesn't tell it.
 */
/* @__NO_SIDE_EFFECTS__ */
export const answersOrder = <Question extends unknown[], Order extends object>(
  ask: Ask<Question, Order>,
  kind?: keyof typeof templates,
) => mapAnswers(needsData(ask), (order) => read(order, kind))

/** Makes sure that all orders in the list which a call answers have every field that their type promises. */
/* @__NO_SIDE_EFFECTS__ */
export const answersOrders = <Question extends unknown[], Order extends object>(ask: Ask<Question, Order[]>) =>
  mapAnswers(ask, (orders) => orders.map((order) => read(order)))
