import { defineStore } from 'pinia'
import { newRequestId } from '@/app/services/oncePerIntent'
import { exactNow } from '@/app/time/now'

interface Request {
  voucherId: string
  /** When the member confirmed the use. */
  at: number
}

/** What a member shows at the counter. */
export interface Receipt {
  at: number
  /** The order that the services made of the use. */
  orderId: string
}

const MINUTE = 60_000

/** A member who hasn't got an answer by then has left the counter, and decides again. */
const TIME_TO_ANSWER = 10 * MINUTE
const TIME_TO_SHOW = 24 * 60 * MINUTE

const isOlder = ({ at }: { at: number }, age: number) => exactNow() - at > age

/**
 * The vouchers that the member is using, in all windows and through reloads. Each window removes only requests that it has an
 * answer to, so that a refusal in one window doesn't cost another its receipt.
 */
export const useRedemptions = defineStore('voucherUses', {
  state: () => ({
    /** Requests without an answer, by their ids. */
    requests: {} as Record<string, Request>,
    /** By the ids of the vouchers. */
    receipts: {} as Record<string, Receipt>,
  }),
  actions: {
    forgetOld() {
      for (const [id, request] of Object.entries(this.requests))
        if (isOlder(request, TIME_TO_ANSWER)) delete this.requests[id]
      for (const [id, receipt] of Object.entries(this.receipts))
        if (isOlder(receipt, TIME_TO_SHOW)) delete this.receipts[id]
    },
    /** The id of the request for a voucher that has no answer yet. */
    requestFor(voucherId: string) {
      this.forgetOld()
      return Object.keys(this.requests).find((id) => this.requests[id]!.voucherId === voucherId)
    },
    addRequest(voucherId: string) {
      const id = newRequestId()
      this.requests[id] = { voucherId, at: exactNow() }
      return id
    },
  },
  kept: {
    key: 'voucherUses',
    isSound: ({ receipts, requests }) =>
      [...Object.values(requests), ...Object.values(receipts)].every(({ at }) => at > 0),
    inAllWindows: true,
  },
})
