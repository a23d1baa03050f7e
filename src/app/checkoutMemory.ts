import { defineStore } from 'pinia'
import { isText } from '@/kit/device/storage'
import { isAddress, type AddressInfo } from './place/address'

/** When the user wants an order. */
interface DeliveryChoice {
  /** Checkouts recognise the day by its `value`. */
  deliveryDate?: { value: string }
  deliveryTime?: { time: string; desc: string }
}

/** What the user chose at the last checkout. The next one starts with it. */
export const useCheckoutMemory = defineStore('checkoutMemory', {
  state: () => ({
    /** The default address: see `useDefaultAddress`. */
    addressInfo: undefined as AddressInfo | undefined,
    payType: '',
    /** The id of a saved card. */
    card: '',
    /** To the restaurant, and to the rider. */
    remarks: { order: '', rider: '' },
    /** Where a ticket is sent. */
    email: '',
    /** The number of people. The highest choice means more than ten. */
    tableware: 2,
    /** By restaurant, shop or group. */
    lastDeliveryDate: {} as Record<string, DeliveryChoice>,
  }),
  actions: {
    /** A new date clears the time. A new time keeps the date. */
    rememberDate(shopId: string | number, { deliveryDate, deliveryTime }: DeliveryChoice) {
      const last = this.lastDeliveryDate[shopId]
      this.lastDeliveryDate[shopId] = { deliveryDate: deliveryDate ?? last?.deliveryDate, deliveryTime }
    },
    /** Clears what was meant for one order alone, once it is sent. */
    forgetOrder(shopId: string | number) {
      this.remarks = { order: '', rider: '' }
      this.email = ''
      delete this.lastDeliveryDate[shopId]
    },
  },
  kept: {
    key: 'temp_cartdata_v3',
    isSound: ({ addressInfo, payType, card, email, remarks, tableware, lastDeliveryDate }) =>
      isAddress(addressInfo)
      && [payType, card, email, remarks.order, remarks.rider].every(isText)
      && Number.isInteger(tableware)
      && Object.values(lastDeliveryDate).every(Boolean),
  },
})
