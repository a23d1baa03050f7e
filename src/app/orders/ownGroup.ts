import { endpoint, mapReply } from '../services/http'
import { useSession } from '../session'

/** The id of the area that covers the whole city. */
export const WHOLE_CITY = 1000

/** An open group order, and the user who leads it. */
export interface OwnGroup {
  inviteUserId: number
  orderTransactionId: number
}

const askForOwnGroup = endpoint<{ userId: number }, OwnGroup | undefined>({
  base: 'apiAddress',
  get: 'order/user/is/in/group/order',
  quiet: true,
})

/** Asks for the open group order that the user is in. The answer is empty if there is none. */
export const getOwnGroup = async () =>
  mapReply(await askForOwnGroup({ userId: useSession().userId }), (own): OwnGroup | undefined =>
    own?.inviteUserId
      ? { inviteUserId: Number(own.inviteUserId), orderTransactionId: Number(own.orderTransactionId) }
      : undefined,
  )

/** Answers the open group order that the user is in, if there is one. */
export async function findOwnGroup() {
  const reply = await getOwnGroup()
  return reply.ok ? reply.data : undefined
}
