import { defineStore } from 'pinia'
import { endpoint } from './http'
import { usePlace, type AddressInfo } from './place'
import { useSession } from './session'

/** When an order is to come. */
export interface DeliveryChoice {
  /** Checkouts find it again by its `value`. */
  deliveryDate?: { value: string }
  deliveryTime?: { time: string; desc: string }
}

/** A code that was checked, and what it takes off. */
export interface PromotionCode { code: string; promotionAmount: number }

export const getDefaultAddress = endpoint<{ userId: number }, AddressInfo | null>({
  base: 'apiAddress', get: 'order/deliveryaddress/cache/get', quiet: true,
})
export const saveDefaultAddress = endpoint<{ userId: number; deliveryAddress: AddressInfo }>({
  base: 'apiAddress', post: 'order/deliveryaddress/cache/save', token: 'header',
})

/** The last default address on its way to the services. What they say before it is there is out of date. */
let saving: Promise<unknown> = Promise.resolve()

/** What the user chose at the last checkout, for the next one to begin with. */
export const useCheckoutMemory = defineStore('checkoutMemory', {
  state: () => ({
    /** The default address. The services know it too. */
    addressInfo: undefined as AddressInfo | undefined,
    payType: '',
    /** To the restaurant, and to the rider. */
    remarks: { order: '', rider: '' },
    tableware: '',
    /** By restaurant, shop or group. */
    lastDeliveryDate: {} as Record<string, DeliveryChoice>,
    promotionCode: undefined as PromotionCode | undefined,
  }),
  getters: {
    isDefault: ({ addressInfo }) => (address?: AddressInfo) =>
      Boolean(address?.addressId) && address?.addressId === addressInfo?.addressId,
  },
  actions: {
    /** Learns the default address from the services. Tells whether it is known now, or known that there is none. */
    async loadAddress() {
      const { userId } = useSession()
      if (!userId) return false
      await saving
      const before = this.addressInfo
      const reply = await getDefaultAddress({ userId })
      if (!reply.ok || useSession().userId !== userId) return false
      // What the user has chosen meanwhile is newer.
      if (this.addressInfo === before) this.keepAddress(reply.data?.countryCode ? reply.data : undefined)
      return true
    },
    /** The address that an order would go to: the default one, or that of the place where the user is. */
    async findAddress() {
      const known = () => [this.addressInfo, usePlace().addressInfo].find((address) => address?.countryCode)
      if (!known()) await this.loadAddress()
      return known()
    },
    /** Takes an address as the default one. Where the user is at that very address, the place follows its changes. */
    keepAddress(address?: AddressInfo) {
      this.addressInfo = address
      usePlace().renew(address)
    },
    /** Makes an address the default one, here and for the services; without one, there is none any more. */
    async setDefaultAddress(address?: AddressInfo) {
      const before = this.addressInfo
      this.keepAddress(address)
      const now = this.addressInfo
      const reply = saveDefaultAddress({ userId: useSession().userId, deliveryAddress: address ?? {} })
      saving = reply
      if (!(await reply).ok && this.addressInfo === now) this.keepAddress(before)
    },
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
  persist: { key: 'temp_cartdata_v3' },
})
