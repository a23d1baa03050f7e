import { defineStore } from 'pinia'
import { useSession } from '../session'
import type { RedPacket } from './redPacket'
import { getBalance, getRedPackets } from './services'

/** The user's money and red packets. */
export const useWallet = defineStore('wallet', {
  state: () => ({
    balance: 0,
    /** In the order in which the services give them. */
    redPackets: [] as RedPacket[],
  }),
  actions: {
    /** Asks for both, for an order from these restaurants. What doesn't come stays as it was. Tells whether all came. */
    async load(restaurants: number[] = []) {
      const { userId } = useSession()
      if (!userId) return false
      const question = { userId, restaurants }
      const [balance, redPackets] = await Promise.all([getBalance(question), getRedPackets(question)])
      if (useSession().userId !== userId) return false
      if (balance.ok && balance.data) this.balance = Number(balance.data.walletBalanceAmount) || 0
      if (redPackets.ok && redPackets.data) this.redPackets = redPackets.data
      return balance.ok && redPackets.ok
    },
  },
})
