import { defineStore } from 'pinia'
import { endpoint } from './http'

const getCardConfig = endpoint<{}, string[]>({
  base: 'hostName', get: 'zazoverevezur/member/card/getMemberCardConfig', quiet: true,
})

/** The kinds of paid cards that the user's country offers. */
export const useMemberCards = defineStore('memberCards', {
  state: () => ({ offered: [] as string[] }),
  getters: {
    membershipIsOpen: ({ offered }) => offered.includes('redazavUnionCard') || offered.includes('memberCard'),
  },
  actions: {
    async refresh() {
      const reply = await getCardConfig()
      if (reply.ok) this.offered = reply.data ?? []
    },
  },
  persist: {
    key: 'activityBaseInfo',
    // Other readers of this record know it as the bare list.
    serializer: {
      serialize: ({ offered }) => JSON.stringify(offered),
      deserialize: (stored) => ({ offered: JSON.parse(stored) }),
    },
  },
})
