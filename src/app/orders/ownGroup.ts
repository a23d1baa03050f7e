import { mapAnswers } from '../services/answers'
import { endpoint } from '../services/http'
import { useSession } from '../session'

/** The id of the area that covers the whole city. */
export const WHOLE_CITY = 1000

/** An open group order, and the user who leads it. */
export interface OwnGroup {
  inviteUserId: number
  orderTransactionId: number
}

/** Asks for the open group order that the user is in. The answer is empty if there is none. */
export const getOwnGroup = mapAnswers(
  endpoint<{ userId: number }, OwnGroup | undefined>({
    base: 'apiAddress',
    get: 'order/user/is/in/group/order',
    numbers: ['inviteUserId', 'orderTransactionId'],
    quiet: true,
  }),
  (own) => (own?.inviteUserId ? own : undefined),
)

/** Answers the open group order that the user is in, if there is one. */
export async function findOwnGroup() {
  const reply = await getOwnGroup({ userId: useSession().userId })
  return reply.ok ? reply.data : undefined
}
