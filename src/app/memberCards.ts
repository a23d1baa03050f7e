import { defineStore } from 'pinia'
import { isText, readStored, store } from '@/kit/device/storage'
import { listEndpoint, latest } from './services/http'

/** The operator's own card, the card shared with a partner, and the free month for an invitation code. */
export type MemberCardType = 'memberCard' | 'redazavUnionCard' | 'exchangeUnionCard'

export type BillCycle = 'monthly' | 'oneTimeForMonth' | 'oneTimeForYear'

export interface MemberCardPrice {
  /** The user has never bought this card. */
  first: boolean
  /** The price of the first month, if it is cheaper. */
  firstPrice?: number
  price: number
  originPrice?: number
  billCycle: BillCycle
}

export const getOfferedCards = listEndpoint<{}, string>({
  base: 'hostName',
  get: 'zazoverevezur/member/card/getMemberCardConfig',
  quiet: true,
})

const askForCards = latest(getOfferedCards)

/** The record is the bare list, as other readers expect. So the store doesn't use `kept`. */
const STORED = 'activityBaseInfo'

/** The types of membership cards that are sold in the user's country. */
export const useMemberCards = defineStore('memberCards', {
  state() {
    const offered = readStored<string[]>(STORED, (offered) => offered.every(isText))
    return { offered: offered ?? [], isAnswered: Boolean(offered) }
  },
  getters: {
    membershipIsOpen: ({ offered }) => offered.includes('redazavUnionCard') || offered.includes('memberCard'),
  },
  actions: {
    async refresh() {
      const reply = await askForCards()
      this.isAnswered = true
      if (!reply?.ok) return
      this.offered = reply.data
      store(STORED, this.offered)
    },
  },
})
