import { defineStore } from 'pinia'
import { isText } from '@/kit/device/storage'

/** Somebody in China who gets orders from the mall. Nothing is in it until the user has saved one. */
export const useChinaContact = defineStore('chinaContact', {
  state: () => ({ consignee: '', mobile: '', delivery_address: '' }),
  kept: {
    key: '__chinese_address',
    isSound: (contact) => Object.values(contact).every(isText),
    asOne: true,
    inAllWindows: true,
  },
})

export type ChinaContact = ReturnType<typeof useChinaContact>['$state']
