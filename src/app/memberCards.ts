import { defineStore } from 'pinia'
import { isText, readStored, store } from '@/kit/device/storage'
import { endpoint, latest } from './services/http'

/** The operator's own membership, the one shared with a partner, and a month for an invitation code. */
export type MemberCardType = 'memberCard' | 'redazavUnionCard' | 'exchangeUnionCard'

/** Renewed every month, or bought once for a month or a year. */
export type BillCycle = 'monthly' | 'oneTimeForMonth' | 'oneTimeForYear'

export interface MemberCardPrice {
  /** The user has never bought one. */
  first: boolean
  /** Of the first month, where that one is cheaper. */
  firstPrice?: number
  price: number
  originPrice?: number
  billCycle: BillCycle
}

export const getOfferedCards = endpoint<{}, string[]>({
  base: 'hostName',
  get: 'zazoverevezur/member/card/getMemberCardConfig',
  quiet: true,
})

/** Whether the user has a card, of one kind or of any. */
export const hasMemberCard = endpoint<{ memberCardType?: MemberCardType }, boolean>({
  base: 'hostName',
  get: 'zazoverevezur/member/card/ordering/check',
})

export const getMemberCardPrice = endpoint<{ billCycle: BillCycle; memberCardType?: MemberCardType }, MemberCardPrice>({
  base: 'hostName',
  get: 'zazoverevezur/member/card/getPriceInfo',
  loading: 'common.loading',
})

const askForCards = latest(getOfferedCards)

/** Other readers know this record as the bare list. */
const STORED = 'activityBaseInfo'

/** The kinds of paid cards that the user's country offers. */
export const useMemberCards = defineStore('memberCards', {
  state: () => ({ offered: readStored<string[]>(STORED, (offered) => offered.every(isText)) ?? [] }),
  getters: {
    membershipIsOpen: ({ offered }) => offered.includes('redazavUnionCard') || offered.includes('memberCard'),
  },
  actions: {
    async refresh() {
      const reply = await askForCards()
      if (!reply?.ok) return
      this.offered = reply.data ?? []
      store(STORED, this.offered)
    },
  },
})
