import { defineStore } from 'pinia'
import { isText } from '@/kit/device/storage'

/** What the user has applied for. A transaction from before may still say that its refund is to be had. */
export const useRefunds = defineStore('refunds', {
  state: () => ({
    /** By the numbers of their transactions. */
    applied: [] as string[],
  }),
  kept: { key: 'wallet-refunds', isSound: ({ applied }) => applied.every(isText) },
})
