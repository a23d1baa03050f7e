import { defineStore } from 'pinia'
import { isText } from '@/kit/device/storage'

/**
 * Orders that the user or the bank calls paid, while the services are still waiting for the money. That can take
 * minutes, in which nobody should pay again by mistake.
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
  kept: { key: 'moneyUnderWay', isSound: ({ orders }) => orders.every(isText), inAllWindows: true },
})
