import { defineStore } from 'pinia'
import { isText } from '@/kit/device/storage'

/**
 * Orders that are paid, as their user or his bank says, while the services don't have the money yet: that can take
 * minutes. Nobody should pay for one of them again by mistake.
 */
export const useMoneyUnderWay = defineStore('moneyUnderWay', {
  state: () => ({ orders: [] as string[] }),
  actions: {
    add(order: string) {
      this.remove(order)
      this.orders = [...this.orders.slice(-9), order]
    },
    remove(order: string) {
      this.orders = this.orders.filter((other) => other !== order)
    },
  },
  kept: { key: 'moneyUnderWay', isSound: ({ orders }) => orders.every(isText) },
})
