import type { UserInfo } from '@/app/session'
import type { User } from '../../account/users.ts'
import type { Text } from '../../server/language.ts'
import { people } from '../../world/catalogue/known.ts'
import { DAY } from '../../world/clock.ts'
import { feeIn } from '../../world/money.ts'
import type { World } from '../../world/world.ts'

/** Somebody who has registered through a user's link. */
interface Invitation {
  inviter: number
  at: number
  friend: { info: Pick<UserInfo, 'mobile' | 'nickName' | 'avatarUrl'>; isMember: boolean }
}

/** The voucher for a friend who has completed the profile. */
export const forDetails = { en: 'A friend joined', zh: '好友入会红包' }

/** Keeps account of the friends whom users have invited, and gives the vouchers for them. */
export function createInvitations({ clock, sockets, users, wallets }: World) {
  const past = (mobile: string, nickName: string, days: number, isMember = true): Invitation => ({
    inviter: people.linMei,
    at: clock.now() - days * DAY,
    friend: { info: { mobile, nickName, avatarUrl: `/pictures/avatar/${encodeURIComponent(nickName)}` }, isMember },
  })
  const all = [past('98117342', 'Wei Ling', 1), past('87305615', 'Daniel', 5), past('90243877', 'Farah', 14, false)]

  function thank(inviter: number, name: Text, useWay: string, worth: number) {
    const { countryCode } = users.byId(inviter)!.info
    wallets.of(inviter).give({
      name,
      useWay,
      balance: feeIn(countryCode, worth),
      days: 30,
      promotionDesc: { en: 'For inviting a friend', zh: '邀请好友奖励' },
    })
    sockets.push(inviter)
  }

  return {
    /** The newest first. */
    of: (inviter: number) => all.filter((one) => one.inviter === inviter),
    /** Counts a new user for the one who has invited them. Others never count, and nobody counts twice. */
    join(user: User, inviterId: number) {
      const inviter = users.byId(inviterId)
      if (!inviter || inviter === user || user.invitedBy || !user.info.isNewUser) return
      user.invitedBy = inviterId
      all.unshift({ inviter: inviterId, at: clock.now(), friend: user })
      thank(inviterId, { en: 'Delivery for a friend', zh: '邀请好友运费券' }, '1', 3)
    },
    /** An invited user has completed the profile. */
    complete({ invitedBy }: User) {
      if (invitedBy) thank(invitedBy, forDetails, '2', 2)
    },
  }
}
