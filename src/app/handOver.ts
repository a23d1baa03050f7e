import { readStored, store } from '@/kit/device/storage'

/** The kinds of paid orders that have an end of their own; any other order has none. */
export type PaidKind =
  | 'group' | 'buffet' | 'voucher' | 'monthlyCard' | 'memberCard' | 'redazavUnionCard' | 'exchangeUnionCard'
  | 'seckill' | 'mothersday' | 'addOnOrders'

/** What one page leaves for another one that it doesn't open itself, as for a tab. */
interface Messages {
  /** The order that was just paid. */
  paidOrder: { kind?: PaidKind; orderTransactionId: number | string }
  /** The vouchers that were just bought. */
  boughtVouchers: { discount: number; restaurantId: number; restaurantName: string }
  /** The next order that is shown was bought in a flash sale. */
  flashSale: true
}

const isSound: { [Name in keyof Messages]: (message: Messages[Name]) => unknown } = {
  paidOrder: ({ orderTransactionId }) => orderTransactionId,
  boughtVouchers: ({ restaurantId }) => restaurantId,
  flashSale: (is) => is === true,
}

const keyOf = (name: keyof Messages) => `handOver-${name}`

/** Messages wait on the device: a payment may lead out of the app and back. */
export const handOver = {
  put: <Name extends keyof Messages>(name: Name, message: Messages[Name]) => void store(keyOf(name), message),
  /** Takes the message away, if there is one. */
  take<Name extends keyof Messages>(name: Name) {
    const message = readStored(keyOf(name), isSound[name])
    localStorage.removeItem(keyOf(name))
    return message
  },
}
