/*
 * Opens a shared red packet for the signed-in user: part of an order's packet if an order id is
 * sent, otherwise an invitation gift. The reply has the packet or the reason for a refusal, along
 * with those who have opened it.
 */
import { Hono } from 'hono'
import type { claimRedPacket } from '@/wallet/services'
import { maskedName } from '../account/nameForOthers.ts'
import { answer, forUsersOf } from '../server/answer.ts'
import { only } from '../server/only.ts'
import { attempt } from '../server/refusal.ts'
import { fullAddress, markersOf, queryOf } from '../server/request.ts'
import type { World } from '../world/world.ts'

const enjoy = { en: "You'll find it under Coupons. Enjoy your meal!", zh: '红包已放入您的账户，祝您用餐愉快！' }

export const claimServices = (world: World) =>
  new Hono().get(
    '/obtain',
    forUsersOf(world)((c, { info: { userId } }) => {
      const { claims } = world
      const sent: Partial<Record<string, string>> = queryOf<typeof claimRedPacket>(c)
      const { shareOrderTransactionId: orderId, countryCode = markersOf(c).countryCode } = sent
      const owner = Number(sent.shareUserId)
      // `attempt` hands back a refusal as `why`, so the reply can still list the claims. That list
      // is read afterwards and thus includes a claim just made.
      const { result: packet, why } = attempt(() =>
        orderId ? claims.openOrder(userId, owner, orderId, countryCode) : claims.openInvitation(userId, owner),
      )
      return answer<typeof claimRedPacket>(c, {
        haveRedPackage: packet ? 1 : 0,
        redPackages: packet && [packet],
        obtainedList: claims.of(owner, orderId).map((claim) => ({
          ...only(claim, ['issueDate', 'currencySign', 'issueAmount']),
          avatarUrl: claim.avatarUrl && fullAddress(c, claim.avatarUrl),
          nickName: maskedName(claim.nickName),
        })),
        message: why ?? enjoy,
      })
    }),
  )
