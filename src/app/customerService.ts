import { endpoint } from './http'
import { useSession } from './session/store'

export const getServiceChat = endpoint<{}, { url?: string }>({
  base: 'apiAddress', get: 'whatsapp/customerservice/url', quiet: true,
})

/** Learns the address of the chat with customer service. */
export async function loadServiceChat() {
  const reply = await getServiceChat()
  if (reply.ok && reply.data?.url) useSession().whatsAppUrl = reply.data.url
}

export function openServiceChat() {
  const { whatsAppUrl } = useSession()
  if (whatsAppUrl) window.open(whatsAppUrl, '_blank', 'noopener')
}
