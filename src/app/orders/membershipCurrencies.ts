import { defineStore } from 'pinia'
import { isText } from '@/kit/device/storage'

/**
 * The currency signs of the memberships that were ordered on this device. The services name none in their records, and the user
 * may be in another country by now.
 */
export const useMembershipCurrencies = defineStore('membershipCurrencies', {
  state: () => ({
    /** By `orderTransactionId`. */
    signs: {} as Partial<Record<string, string>>,
  }),
  kept: {
    key: 'membershipCurrencies',
    isSound: ({ signs }) => Object.values(signs).every(isText),
    inAllWindows: true,
  },
})
