import { endpoint } from '../services/http'
import { useSession } from '../session'

/** The id of the area that covers the whole city. */
export const WHOLE_CITY = 1000

/** An open group order, and the user who started it. */
export interface OwnGroup {
  inviteUserId?: number
  orderTransactionId?: number
}

export const getOwnGroup = endpoint<{ userId: number }, OwnGroup>({
  base: 'apiAddress',
  get: 'order/user/is/in/group/order',
  quiet: true,
})

/** Answers the open group order that the user is in, if there is one. */
export async function findOwnGroup() {
  const reply = await getOwnGroup({ userId: useSession().userId })
  return reply.ok && reply.data?.inviteUserId ? reply.data : undefined
}
