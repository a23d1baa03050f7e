import { mapReply, type Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { deviceId } from '@/kit/device/phone'
import { getNetsCards, getSavedCards, type NetsCard } from '../services'

export const getOwnSavedCards = () => getSavedCards({ userId: useSession().userId }, { otherwise: 'pay.cardsFailed' })

/** How the services identify this phone. */
export const ownPhone = () => ({ userId: useSession().userId, deviceId: deviceId() })

/** The card that the user registered on this phone, as a list. If there is none, some services refuse to answer. */
export async function getOwnNetsCard(): Promise<Reply<NetsCard[]>> {
  const reply = await getNetsCards(ownPhone())
  if (reply.reason === 'refused') return { ok: true, data: [], message: '' }
  return mapReply(reply, (cards) => cards.slice(0, 1))
}
