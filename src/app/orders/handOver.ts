import { readStored, store } from '@/kit/device/storage'

/** The kinds of paid orders that have an end of their own; any other order has none. */
export type PaidKind =
  | 'group'
  | 'buffet'
  | 'voucher'
  | 'monthlyCard'
  | 'memberCard'
  | 'redazavUnionCard'
  | 'exchangeUnionCard'
  | 'seckill'
  | 'mothersday'
  | 'addOnOrders'

/** What one page leaves for another one that it doesn't open itself, as for a tab. */
interface Messages {
  /** The order that was just paid. */
  paidOrder: { kind?: PaidKind; orderTransactionId: number | string; userId: number }
  /** The vouchers that were just ordered. What is paid for them is so many tenths of what they are worth. */
  boughtVouchers: { orderTransactionId: string; discount: number; restaurantId: number; restaurantName: string }
}

const isSound: { [Name in keyof Messages]: (message: Messages[Name]) => unknown } = {
  paidOrder: ({ orderTransactionId, userId }) => orderTransactionId && userId,
  boughtVouchers: ({ orderTransactionId, restaurantId }) => orderTransactionId && restaurantId,
}

const keyOf = (name: keyof Messages) => `handOver-${name}`
const read = <Name extends keyof Messages>(name: Name) => readStored(keyOf(name), isSound[name])

/** Messages wait on the device: a payment may lead out of the app and back. */
export const handOver = {
  put: <Name extends keyof Messages>(name: Name, message: Messages[Name]) => void store(keyOf(name), message),
  isWaiting: (name: keyof Messages) => read(name) !== undefined,
  /** Takes the message away, if there is one. */
  take<Name extends keyof Messages>(name: Name) {
    const message = read(name)
    localStorage.removeItem(keyOf(name))
    return message
  },
}
