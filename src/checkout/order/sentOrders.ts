import { defineStore } from 'pinia'

/** An order that was sent, while nobody knows yet whether it arrived. */
interface SentOrder {
  body: object
  /** In ms since 1970. */
  at: number
  /** The user's orders from before, if they are known. */
  knownOrders?: string[]
  /** The app can't find out whether it arrived, and doesn't send it again. */
  isAbandoned?: true
}

/** The device remembers these orders, so that neither a reload nor another window leads to a second one. */
export const useSentOrders = defineStore('sentOrders', {
  state: () => ({
    /** By what is ordered: a cart, for instance. */
    orders: {} as Record<string, SentOrder>,
  }),
  kept: {
    key: 'sentOrders',
    isSound: ({ orders }) => Object.values(orders).every(({ at, body }) => at > 0 && body),
    inAllWindows: true,
  },
})
