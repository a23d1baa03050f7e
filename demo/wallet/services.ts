import type { Context } from 'hono'
import { Hono } from 'hono'
import type { getBalance, getRedPackets } from '@/app/wallet/services'
import type { getTopUpOffer } from '@/checkout/extras/services'
import type { User } from '../account/users.ts'
import { answer, answerInLanguage, forUsersOf } from '../server/answer.ts'
import { languageOf, markersOf } from '../server/request.ts'
import type { World } from '../world/world.ts'

export function services(world: World) {
  const forUsers = forUsersOf(world)
  const walletHere = (c: Context, { info }: User) => world.wallets.in(markersOf(c).countryCode, info.userId)
  return new Hono()
    .get('/qorwallet/wxapi/wallet/user/summary/couponcard', forUsers((c, user) => answer<typeof getBalance>(c, {
      walletBalanceAmount: walletHere(c, user)?.balance ?? 0,
    })))
    .get('/zazoverevezur/wxapi/onlinevoucher/list', forUsers((c, user) =>
      answerInLanguage<typeof getRedPackets>(c, walletHere(c, user)?.redPackets ?? [])))
    .get('/qorwallet/wxapi/wallet/user/topup/switch', forUsers((c, user) =>
      answer<typeof getTopUpOffer>(c, walletHere(c, user) ? {
        success: 'true',
        orderImg: `wallet/top-up/${languageOf(c)}`,
        path: '/pages/my-wallet/recharge',
        status: '1',
      } : { success: 'false' })))
}
