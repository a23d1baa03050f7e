import type { AddressInfo } from '@/app/place'
import { useSession } from '@/app/session'
import { getChosenAddress, saveChosenAddress } from './services'

/** The last choice that is being saved. Until then the services answer the old one. */
let saving: Promise<unknown> = Promise.resolve()

/** Sends the user's next orders to this address. Without one, they go to where the app is. */
export function sendOrdersTo(address: AddressInfo = {}) {
  saving = saveChosenAddress(address)
}

/** The address that the user picked last for an order, on any phone. */
export async function findOrderAddress() {
  await saving
  const reply = await getChosenAddress({ userId: useSession().userId })
  return reply.ok ? reply.data : undefined
}
