import { defineStore } from 'pinia'
import { sendBehavior } from '../reports'

const HALF_AN_HOUR = 30 * 60_000

/** The entry through which the user came to order. Orders of the next half hour report it. */
export const useOrderSource = defineStore('orderSource', {
  state: () => ({ name: '', time: 0 }),
  actions: {
    beginAt(name: string) {
      this.$patch({ name, time: Date.now() })
      sendBehavior('', name, 'home')
    },
    current() {
      return Date.now() - this.time < HALF_AN_HOUR ? this.name : ''
    },
  },
})
