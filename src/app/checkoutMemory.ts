import { defineStore } from 'pinia'
import { isText } from '@/kit/device/storage'
import { isAddress, type AddressInfo } from './place/address'

/** When an order is to come. */
interface DeliveryChoice {
  /** Checkouts find it again by its `value`. */
  deliveryDate?: { value: string }
  deliveryTime?: { time: string; desc: string }
}

/** What the user chose at the last checkout, for the next one to begin with. */
export const useCheckoutMemory = defineStore('checkoutMemory', {
  state: () => ({
    /** The default address: see `useDefaultAddress`. */
    addressInfo: undefined as AddressInfo | undefined,
    payType: '',
    /** Of the saved cards. */
    card: '',
    /** To the restaurant, and to the rider. */
    remarks: { order: '', rider: '' },
    /** For so many people; the last choice is for more than ten. */
    tableware: 2,
    /** By restaurant, shop or group. */
    lastDeliveryDate: {} as Record<string, DeliveryChoice>,
    /**
     * The carts whose orders were sent and not answered yet, with the orders that there were before, where they are
     * known: who loads a checkout anew meanwhile doesn't order twice.
     */
    unanswered: {} as Record<string, string[] | null>,
  }),
  actions: {
    /** A new date takes the time with it; a time alone leaves the date. */
    rememberDate(shopId: string | number, { deliveryDate, deliveryTime }: DeliveryChoice) {
      const known = this.lastDeliveryDate[shopId]
      this.lastDeliveryDate[shopId] = { deliveryDate: deliveryDate ?? known?.deliveryDate, deliveryTime }
    },
    /** An order went out: what was meant for it alone is over. */
    forgetOrder(shopId: string | number) {
      this.remarks = { order: '', rider: '' }
      delete this.lastDeliveryDate[shopId]
    },
  },
  kept: {
    key: 'temp_cartdata_v3',
    isSound: ({ addressInfo, payType, card, remarks, tableware, lastDeliveryDate, unanswered }) =>
      isAddress(addressInfo)
      && [payType, card, remarks.order, remarks.rider].every(isText)
      && Number.isInteger(tableware)
      && Object.values(lastDeliveryDate).every(Boolean)
      && Object.values(unanswered).every((before) => before === null || Array.isArray(before)),
  },
})
