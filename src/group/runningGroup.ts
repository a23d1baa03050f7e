import { defineStore } from 'pinia'

/** The group order that the user is in, as far as this device knows. All windows share it. */
export const useRunningGroup = defineStore('runningGroup', {
  state: () => ({ orderTransactionId: 0 }),
  kept: {
    key: 'groupOrder',
    isSound: ({ orderTransactionId }) => Number.isFinite(Number(orderTransactionId)),
    inAllWindows: true,
  },
})
