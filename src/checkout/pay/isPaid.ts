import type { PaidThing } from '../routes'
import { paymentKindOf } from './paymentKinds'

/** What the services know of a payment; nothing if they can't be reached. */
export const getPaymentStatus = ({ orderTransactionId, pagefrom }: PaidThing) =>
  paymentKindOf(pagefrom).getStatus(orderTransactionId)

/** Whether the services have the money for an order. */
export const isPaid = async (thing: PaidThing) => Boolean((await getPaymentStatus(thing))?.isPaid)
