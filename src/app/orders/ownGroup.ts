import { endpoint } from '../services/http'
import { useSession } from '../session'

/** An open group order, and whose it is. */
export interface OwnGroup {
  inviteUserId?: number
  orderTransactionId?: number
}

export const getOwnGroup = endpoint<{ userId: number }, OwnGroup>({
  base: 'apiAddress',
  get: 'order/user/is/in/group/order',
  quiet: true,
})

/** The open group order that the user is in. */
export async function findOwnGroup() {
  const reply = await getOwnGroup({ userId: useSession().userId })
  return reply.ok && reply.data?.inviteUserId ? reply.data : undefined
}
