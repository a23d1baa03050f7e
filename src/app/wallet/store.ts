import { defineStore } from 'pinia'
import { usePlace } from '../place'
import { currencyOf } from '../place/currencyOf'
import { latest } from '../services/http'
import { rememberUser } from '../session'
import type { RedPacket } from './redPacket'
import { getBalance, getRedPackets } from './services'

const ask = latest((userId: number, restaurants: number[], countryCode: string) =>
  Promise.all([
    getBalance({ userId, restaurants }, { countryCode }),
    getRedPackets({ userId, restaurants }, { countryCode }),
  ]),
)

/** The user's money and red packets. */
export const useWallet = defineStore('wallet', {
  state: () => ({
    /** Missing until it is known, like the red packets. */
    balance: undefined as number | undefined,
    /** Where the money can be spent. */
    countryCode: '',
    /** In the order of the services. */
    redPackets: undefined as RedPacket[] | undefined,
  }),
  getters: {
    currency: ({ countryCode }) => currencyOf({ countryCode: countryCode || usePlace().countryCode }),
  },
  actions: {
    /**
     * Loads both, for an order from these restaurants, which may be in another country than the app. If one fails, its
     * old value stays, and the answer is false.
     */
    async load(restaurants: number[] = [], countryCode = usePlace().countryCode) {
      const { userId, isStillHere } = rememberUser()
      if (countryCode !== this.countryCode) {
        this.$reset()
        this.countryCode = countryCode
      }
      const answers = userId ? await ask(userId, restaurants, countryCode) : undefined
      if (!answers || !isStillHere()) return false
      const [balance, redPackets] = answers
      const hasBalance = balance.ok && balance.data !== undefined
      if (hasBalance) this.balance = Number(balance.data?.walletBalanceAmount) || 0
      if (redPackets.ok) this.redPackets = redPackets.data
      return hasBalance && redPackets.ok
    },
  },
})
