import { readStored, store } from '@/kit/device/storage'

/** The kind of a paid order. Single orders of meals or goods have none. */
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

/** Messages to a page that the sender doesn't open itself, such as a tab. */
interface Messages {
  /** The order that was just paid. `checkout` is the `memoryKey` of the one that it came from, while that is still open. */
  paidOrder: { kind?: PaidKind; orderTransactionId: number | string; userId: number; checkout?: string }
  /** The vouchers that were just ordered. `discount` is their price in tenths of their value. */
  boughtVouchers: { orderTransactionId: string; discount: number; restaurantId: number; restaurantName: string }
}

const isSound: { [Name in keyof Messages]: (message: Messages[Name]) => unknown } = {
  paidOrder: ({ orderTransactionId, userId }) => orderTransactionId && userId,
  boughtVouchers: ({ orderTransactionId, restaurantId }) => orderTransactionId && restaurantId,
}

/** After this time, in ms, nobody expects a page to open because of a message. */
const TIME_TO_READ = 60 * 60_000

const keyOf = (name: keyof Messages) => `handOver-${name}`

interface Sent<Message> {
  message: Message
  at: number
}

/** Messages that the device had no room for. */
const unstored: { [Name in keyof Messages]?: Sent<Messages[Name]> } = {}

function read<Name extends keyof Messages>(name: Name): Messages[Name] | undefined {
  const sent = unstored[name] ?? readStored<Sent<Messages[Name]>>(keyOf(name), ({ message }) => isSound[name](message))
  return sent && Date.now() - sent.at < TIME_TO_READ ? sent.message : undefined
}

/** Messages are kept on the device, since a payment may lead out of the app and back. */
export const handOver = {
  put<Name extends keyof Messages>(name: Name, message: Messages[Name]) {
    const sent = { message, at: Date.now() }
    Object.assign(unstored, { [name]: store(keyOf(name), sent) ? undefined : sent })
  },
  read,
  /** Reads and deletes the message, if there is one. */
  take<Name extends keyof Messages>(name: Name) {
    const message = read(name)
    delete unstored[name]
    localStorage.removeItem(keyOf(name))
    return message
  },
}
