import { defineStore } from 'pinia'
import type { MemberCardType } from '@/app/memberCards'
import { getOrderedMemberships } from '@/app/ownMemberCards'
import { latest } from '@/app/services/http'
import { rememberUser } from '@/app/session'
import { waitFor } from '@/app/waitFor'

const ask = latest(getOrderedMemberships)

/** The cards that the user has now. */
export const useHeldCards = defineStore('heldCards', {
  state: () => ({
    /** Missing until the services have said it. */
    types: undefined as MemberCardType[] | undefined,
    /** The user never had a card before this one, and hasn't seen the guide yet. */
    isNewMember: false,
  }),
  getters: {
    isMember: ({ types = [] }) => types.length > 0,
    has:
      ({ types = [] }) =>
      (type: MemberCardType) =>
        types.includes(type),
  },
  actions: {
    /** Answers whether it worked. If the services can't be reached, the user keeps what they had. */
    async load() {
      await waitFor('session')
      const { userId, isStillHere } = rememberUser()
      if (!userId) {
        this.types = []
        return true
      }
      const reply = await ask({}, { inBackground: true })
      if (reply?.ok && isStillHere()) {
        const { memberCardType, ordering } = reply.data ?? {}
        this.types = ordering && memberCardType ? (memberCardType.split(',') as MemberCardType[]) : []
      }
      return reply?.ok !== false
    },
  },
})
