import { usePlace } from '../place'
import { currencyOf } from '../place/currencyOf'
import { mapReply, type Reply } from '../services/http'
import { classify } from './kinds'
import type { OrderEntry } from './records'

/** The names of a record's lists, each with the lists inside its entries. */
interface Lists {
  [name: string]: Lists
}

const dishLists: Lists = { dishItems: {}, dishSpecs: {} }
const listsByKind: Partial<Record<string, Lists>> = {
  meal: {
    orderDishLists: dishLists,
    orderPromotionList: {},
    orderRestaurantList: { orderDishLists: dishLists },
    orderUserList: { orderDishList: dishLists },
  },
  purchase: { orderItemList: {} },
}

type Fields = Record<string, unknown>

function fillLists(record: object, lists: Lists): Fields {
  const fields: Fields = Object.fromEntries(Object.entries(record).filter(([, value]) => value !== null))
  for (const [name, inner] of Object.entries(lists)) {
    fields[name] = ((fields[name] ?? []) as object[]).map((entry) => fillLists(entry, inner))
  }
  return fields
}

/** Fills in empty lists and the currency, which the services may leave out or answer as null. */
const complete = <Order extends object>(order: Order) =>
  ({
    currencySign: currencyOf(usePlace()),
    ...fillLists(order, listsByKind[classify(order as OrderEntry)?.kind ?? ''] ?? {}),
  }) as Order

type Ask<Question extends unknown[], Data> = (...question: Question) => Promise<Reply<Data>>

/** Makes sure that the order which a call answers has every field that its type promises. */
/* @__NO_SIDE_EFFECTS__ */
export const answersOrder =
  <Question extends unknown[], Order extends object>(ask: Ask<Question, Order>) =>
  async (...question: Question) =>
    mapReply(await ask(...question), (order) => order && complete(order))

/** The same for a call that answers a list of orders. */
/* @__NO_SIDE_EFFECTS__ */
export const answersOrders =
  <Question extends unknown[], Order extends object>(ask: Ask<Question, Order[]>) =>
  async (...question: Question) =>
    mapReply(await ask(...question), (orders) => orders?.map(complete))
