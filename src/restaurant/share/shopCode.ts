import { getShareCode } from '@/app/share/services'

/** The picture of the code that leads to a restaurant or shop. Throws if there is none. */
export async function shopCode(question: Parameters<typeof getShareCode>[0]) {
  const reply = await getShareCode(question)
  if (!reply.ok || !reply.data?.base64QRcode) throw new Error('There is no code')
  return `data:image/png;base64,${reply.data.base64QRcode}`
}
