import { defineStore } from 'pinia'

/** The refunds that the user has applied for. */
export const useRefunds = defineStore('refunds', {
  state: () => ({
    /** When they did, by the `transactionId` of the refund. */
    appliedAt: {} as Record<string, number>,
  }),
  kept: {
    key: 'wallet-refunds',
    isSound: ({ appliedAt }) => Object.values(appliedAt).every(Number.isFinite),
    inAllWindows: true,
  },
})
