import { usePlace } from '../place'
import { currencyOf } from '../place/currencyOf'
import { mapReply, type Reply } from '../services/http'
import { classify } from './kinds'
import type { OrderEntry } from './records'

/** The lists of a record, each with those of its entries. */
interface Lists {
  [name: string]: Lists
}

const ofDish: Lists = { dishItems: {}, dishSpecs: {} }
const listsOf: Partial<Record<string, Lists>> = {
  meal: {
    orderDishLists: ofDish,
    orderPromotionList: {},
    orderRestaurantList: { orderDishLists: ofDish },
    orderUserList: { orderDishList: ofDish },
  },
  purchase: { orderItemList: {} },
}

type Fields = Record<string, unknown>

function fill(record: object, lists: Lists): Fields {
  const fields: Fields = Object.fromEntries(Object.entries(record).filter(([, value]) => value !== null))
  for (const [name, inner] of Object.entries(lists)) {
    fields[name] = ((fields[name] ?? []) as object[]).map((entry) => fill(entry, inner))
  }
  return fields
}

/** The services leave out, or call null, what there is none of. */
const readOrder = <Order extends object>(order: Order) =>
  ({
    currencySign: currencyOf(usePlace()),
    ...fill(order, listsOf[classify(order as OrderEntry)?.kind ?? ''] ?? {}),
  }) as Order

type Ask<Question extends unknown[], Data> = (...question: Question) => Promise<Reply<Data>>

/** A call whose answer is an order, with all that its type promises. */
/* @__NO_SIDE_EFFECTS__ */
export const answersOrder =
  <Question extends unknown[], Order extends object>(ask: Ask<Question, Order>) =>
  async (...question: Question) =>
    mapReply(await ask(...question), (order) => order && readOrder(order))

/** The same for a list of them. */
/* @__NO_SIDE_EFFECTS__ */
export const answersOrders =
  <Question extends unknown[], Order extends object>(ask: Ask<Question, Order[]>) =>
  async (...question: Question) =>
    mapReply(await ask(...question), (orders) => orders?.map(readOrder))
