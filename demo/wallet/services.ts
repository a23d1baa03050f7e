import type { Context } from 'hono'
import { Hono } from 'hono'
import type { getBalance, getRedPackets } from '@/app/wallet/services'
import type { getTopUpOffer } from '@/checkout/extras/services'
import type { User } from '../account/users.ts'
import { answer, answerInLanguage, forUsersOf } from '../server/answer.ts'
import { languageOf, markersOf } from '../server/request.ts'
import type { World } from '../world/world.ts'

/** A wallet pays at home only: elsewhere there is other money. */
const isAbroad = (c: Context, { info }: User) => {
  const { countryCode } = markersOf(c)
  return Boolean(countryCode && info.countryCode && countryCode !== info.countryCode)
}

export function services(world: World) {
  const forUsers = forUsersOf(world)
  return new Hono()
    .get('/qorwallet/wxapi/wallet/user/summary/couponcard', forUsers((c, user) => answer<typeof getBalance>(c, {
      walletBalanceAmount: isAbroad(c, user) ? 0 : world.wallets.of(user.info.userId).balance,
    })))
    .get('/zazoverevezur/wxapi/onlinevoucher/list', forUsers((c, user) =>
      answerInLanguage<typeof getRedPackets>(c, isAbroad(c, user) ? [] : world.wallets.of(user.info.userId).redPackets)))
    .get('/qorwallet/wxapi/wallet/user/topup/switch', forUsers((c, user) =>
      answer<typeof getTopUpOffer>(c, isAbroad(c, user) ? { success: 'false' } : {
        success: 'true',
        orderImg: `wallet/top-up/${languageOf(c)}`,
        path: '/pages/my-wallet/recharge',
        status: '1',
      })))
}
