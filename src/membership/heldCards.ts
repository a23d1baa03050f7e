import { defineStore } from 'pinia'
import type { MemberCardType } from '@/app/memberCards'
import { onNews } from '@/app/news'
import { getOrderedMemberships } from '@/app/ownMemberCards'
import { latest } from '@/app/services/http'
import { rememberUser, whenReady } from '@/app/session'
import { usePage } from '@/kit/pages'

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
    /** If the services can't be reached, the user keeps what they had. */
    async load() {
      await whenReady()
      const { userId, isStillHere } = rememberUser()
      if (!userId) {
        this.types = []
        return
      }
      const reply = await ask({}, { silent: true })
      if (!reply?.ok || !isStillHere()) return
      const { memberCardType, ordering } = reply.data ?? {}
      this.types = ordering && memberCardType ? (memberCardType.split(',') as MemberCardType[]) : []
    },
  },
})

/** The same for a page, which then learns when a card was bought, has ended, or came with a sign-in. */
export function useFreshHeldCards() {
  const cards = useHeldCards()
  usePage().onShow(() => cards.load())
  onNews(() => cards.load())
  return cards
}
