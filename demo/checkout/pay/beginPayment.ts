import { networkInterfaces } from 'node:os'
import type { Context } from 'hono'
import { toBuffer } from 'qrcode'
import type { PayAnswer } from '@/checkout/pay/payStep'
import { languageOf } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import type { BankPayment } from './bank/bank.ts'
import type { Debt } from './debts.ts'
import { channelOf } from './payTypes.ts'

interface Choice {
  payType: string
  /** The id of a saved card. */
  userToStripeId?: string
}

/** The address of the bank's page for a payment. The bank has its own port, or its own host name in tests. */
export function addressOf({ token }: BankPayment, c: Context, { bankPort }: World) {
  const address = new URL(`/bank/${token}`, c.req.url)
  if (bankPort) address.port = String(bankPort)
  else address.hostname = `bank.${address.hostname}`
  address.searchParams.set('locale', languageOf(c) === 'zh' ? 'zh-CN' : 'en')
  return address.href
}

/** A QR code of an address. Another phone that scans it can't use "localhost", so it gets the address in the network. */
async function pictureOf(address: string) {
  const here = Object.values(networkInterfaces())
    .flat()
    .find((one) => one?.family === 'IPv4' && !one.internal)?.address
  const scanned = address.replace(/^http:\/\/(localhost|127\.0\.0\.1):/, here ? `http://${here}:` : '$&')
  return (await toBuffer(scanned, { margin: 2, width: 480 })).toString('base64')
}

/** Answers all that the app needs to pay a debt. A saved card is charged at once. */
export async function beginPayment(
  c: Context,
  world: World,
  debt: Debt,
  { payType, userToStripeId }: Choice,
): Promise<PayAnswer & { prepayId?: string }> {
  const payment = world.bank.collect(debt, payType)
  const address = addressOf(payment, c, world)
  switch (channelOf(payType)) {
    case 'picture':
      return { qrCodeInBase64: await pictureOf(address) }
    case 'card': {
      const card = world.savedCards.get(debt.userId)?.find(({ id }) => id === userToStripeId)
      if (card && debt.state === 'open') world.debts.credit(world.bank.charge(payment))
      return debt.state === 'paid' ? { creditCardPaid: 'Y' } : { payUrl: address, creditCardPaid: 'N' }
    }
    case 'page':
      return { payUrl: address }
    case 'alipay':
      return { aliPayUrl: address }
    case 'chat':
      return { nonceStr: payment.token, prepayId: payment.token, payReq: { prepayid: payment.token } }
    default:
      return {}
  }
}
