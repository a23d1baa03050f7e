import { defineStore } from 'pinia'
import { exactNow } from '@/app/time/now'

interface VoucherUse {
  /** When the member confirmed it. */
  at: number
  /** The order that the services made of it. Missing until they answer. */
  orderId?: string
}

const MINUTE = 60_000

/** A member who hasn't got an answer by then has left the counter, and decides again. */
const TIME_TO_ANSWER = 10 * MINUTE
const TIME_TO_SHOW = 24 * 60 * MINUTE

const isCurrent = ({ at, orderId }: VoucherUse) =>
  exactNow() - at < (orderId === undefined ? TIME_TO_ANSWER : TIME_TO_SHOW)

/** The vouchers that the member is using, in all windows and through reloads. */
export const useVoucherUses = defineStore('voucherUses', {
  state: () => ({
    /** By the ids of the vouchers. */
    uses: {} as Record<string, VoucherUse>,
  }),
  actions: {
    forgetOld() {
      for (const [id, use] of Object.entries(this.uses)) if (!isCurrent(use)) delete this.uses[id]
    },
  },
  kept: {
    key: 'voucherUses',
    isSound: ({ uses }) => Object.values(uses).every(({ at }) => at > 0),
    inAllWindows: true,
  },
})
