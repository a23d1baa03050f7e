/*
 * Lets an operator change the running demo by hand and see the outcome. Each lever under pull
 * takes the stores it needs from the world and the data sent with it, while show builds a fresh
 * summary from the same stores. The levers for money and red packets change the wallet first and
 * push to the user's sockets afterwards, so whoever reacts to the push finds the new state.
 */
import { join } from 'node:path'
import type { Levers } from '../server/levers.ts'
import { type Gift, over } from './redPackets.ts'

type ToUser<What> = What & { userId: number | string }

export const levers: Levers = {
  pull: {
    // The id may arrive as text, so it is made a number to find the wallet.
    money({ sockets, wallets }, { userId, amount }: ToUser<{ amount: number }>) {
      wallets.of(Number(userId)).receive(amount)
      sockets.push(userId)
    },
    'red-packet'(
      { sockets, wallets },
      { userId, useWay, balance, minOrderAmount }: ToUser<Gift & { minOrderAmount?: number }>,
    ) {
      // A minimum that is missing or 0 gives a red packet without conditions.
      wallets.of(Number(userId)).give({
        name: { en: 'Gift', zh: '惊喜红包' },
        promotionDesc: { en: 'From the operator', zh: '平台赠送' },
        useWay,
        balance,
        days: 30,
        useConditions: minOrderAmount ? over(minOrderAmount, '') : undefined,
      })
      sockets.push(userId)
    },
    'friend-opens': ({ claims }, { orderTransactionId }: { orderTransactionId: string }) =>
      claims.letFriendOpen(orderTransactionId),
    'use-voucher'({ vouchers }, { code }: { code: string }) {
      // A code may be typed in two halves: "1234-5678" is compared as "12345678".
      const isThis = ({ vouchersCodeId }: { vouchersCodeId: string }) => vouchersCodeId === code.replace('-', '')
      // The search covers usable codes alone, so a code already used ends in the error below.
      const order = vouchers.all.find((one) => vouchers.usableCodesOf(one).some(isThis))
      if (!order) throw new Error('No voucher to be used has this code')
      vouchers.use(order, order.codes.filter(isThis))
    },
  },
  // Red packets are shown by their count, not their contents.
  show: ({ claims, users, wallets }) => ({
    sharedRedPackets: claims.open(),
    wallets: users.all.map(({ info: { userId, nickName } }) => {
      const { balance, redPackets } = wallets.of(userId)
      return { userId, nickName, balance, redPackets: redPackets.length }
    }),
  }),
  page: join(import.meta.dirname, 'levers.html'),
}
