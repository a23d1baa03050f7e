import { defineStore } from 'pinia'
import { isText } from '@/kit/device/storage'

/** The refunds that the user has applied for. The services may still offer them for a while. */
export const useRefunds = defineStore('refunds', {
  state: () => ({
    /** The `transactionId` of each. */
    applied: [] as string[],
  }),
  kept: { key: 'wallet-refunds', isSound: ({ applied }) => applied.every(isText), inAllWindows: true },
})
