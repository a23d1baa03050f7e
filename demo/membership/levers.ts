/*
 * Gives whoever runs the demo a way to hand a user a member card, and shows all memberships and
 * invitation codes. `give-membership` doesn't touch the memberships itself: it makes an order that
 * is already paid, from which the membership follows. `show` then reads the result from the stores
 * of the world.
 */
import { join } from 'node:path'
import type { BillCycle, MemberCardType } from '@/app/memberCards'
import { pastMembership } from '../orders/made/buy.ts'
import type { Levers } from '../server/levers.ts'

interface Card {
  userId: number | string
  memberCardType?: MemberCardType
  billCycle?: BillCycle
}

export const levers: Levers = {
  pull: {
    /** Gives a user a card. One for every month is renewed, as a bank card pays for it. */
    'give-membership'(world, { userId, memberCardType = 'memberCard', billCycle = 'monthly' }: Card) {
      // Only the monthly plan renews itself, and `isRenewed` also wants a payment type that starts
      // with `CREDITCARD_PAY`, so the two are set together. The defaults give a renewed card for
      // 5.99; `oneTimeForYear` gives one for 59.9 that simply ends.
      const isSubscribed = billCycle === 'monthly'
      const pay = isSubscribed ? 'CREDITCARD_PAY' : 'PAY_NOW'
      pastMembership(
        world,
        Number(userId),
        {
          memberCardType,
          billCycle,
          isSubscribed,
          payStatus: '1',
          payAmount: billCycle === 'oneTimeForYear' ? 59.9 : 5.99,
          payType: pay,
          payTypeCode: pay,
        },
        world.clock.now(),
      )
      world.sockets.push(Number(userId))
    },
  },
  show: ({ invitationCodes, memberships, users }) => ({
    memberships: memberships.all.map((membership) => {
      // `isCancelled` is asked first because `isRenewed` is false for a cancelled card too, which
      // would then read `ends`. Cards that have run out are still listed.
      const { isCancelled, memberCardType, until, userId } = membership
      return {
        nickName: users.byId(userId)?.info.nickName,
        memberCardType,
        until,
        end: isCancelled ? 'cancelled' : memberships.isRenewed(membership) ? 'renewed' : 'ends',
      }
    }),
    invitationCodes: invitationCodes.all.map(({ code, cycles, order }) => ({ code, cycles, isSpent: Boolean(order) })),
  }),
  page: join(import.meta.dirname, 'levers.html'),
}
