import { defineStore } from 'pinia'
import { isText } from '@/kit/device/storage'

/** The group order that the user is in, as far as this device knows. All windows share it. */
export const useRunningGroup = defineStore('runningGroup', {
  state: () => ({
    orderTransactionId: 0,
    /** The user whose invitation was accepted. Only this device knows, and the services want to be told. */
    inviter: 0,
    /** The user who leads the group. 0 until the services have named them. */
    leader: 0,
    /** What the user says about their own dishes. The leader's order has remarks of its own. */
    remarks: { order: '', rider: '' },
  }),
  kept: {
    key: 'groupOrder',
    isSound: ({ inviter, leader, orderTransactionId, remarks: { order, rider } }) =>
      [orderTransactionId, inviter, leader].every(Number.isFinite) && [order, rider].every(isText),
    inAllWindows: true,
  },
})
