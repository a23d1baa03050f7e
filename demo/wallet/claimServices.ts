import { Hono } from 'hono'
import type { claimRedPacket } from '@/wallet/services'
import { endsOf } from '../account/nameForOthers.ts'
import { answer, forUsersOf } from '../server/answer.ts'
import type { Text } from '../server/language.ts'
import { Refusal } from '../server/refusal.ts'
import { fullAddress, markersOf, queryOf } from '../server/request.ts'
import type { World } from '../world/world.ts'
import type { Granted } from './claims.ts'

const enjoy = { en: "You'll find it under Coupons. Enjoy your meal!", zh: '红包已放入您的账户，祝您用餐愉快！' }

/** Opens a red packet, or answers why the user gets nothing. */
function packetOrWhy(open: () => Granted): { packet?: Granted; message: Text } {
  try {
    return { packet: open(), message: enjoy }
  } catch (error) {
    if (error instanceof Refusal) return { message: error.why }
    throw error
  }
}

export const claimServices = (world: World) =>
  new Hono().get(
    '/obtain',
    forUsersOf(world)((c, { info: { userId } }) => {
      const { claims } = world
      const sent: Partial<Record<string, string>> = queryOf<typeof claimRedPacket>(c)
      const { shareOrderTransactionId: orderId, countryCode = markersOf(c).countryCode } = sent
      const owner = Number(sent.shareUserId)
      const { packet, message } = packetOrWhy(() =>
        orderId ? claims.openOrder(userId, owner, orderId, countryCode) : claims.openInvitation(userId, owner),
      )
      return answer<typeof claimRedPacket>(c, {
        haveRedPackage: packet ? 1 : 0,
        redPackages: packet && [packet],
        obtainedList: claims
          .of(owner, orderId)
          .map(({ avatarUrl, nickName, issueDate, currencySign, issueAmount }) => ({
            avatarUrl: avatarUrl && fullAddress(c, avatarUrl),
            nickName: endsOf(nickName),
            issueDate,
            currencySign,
            issueAmount,
          })),
        message,
      })
    }),
  )
