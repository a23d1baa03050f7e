import { defineStore } from 'pinia'
import { useCheckoutMemory } from '../checkoutMemory'
import { endpoint } from '../services/http'
import { rememberUser } from '../session/store'
import type { AddressInfo } from './address'
import { usePlace } from './store'

export const getDefaultAddress = endpoint<{ userId: number }, AddressInfo | null>({
  base: 'apiAddress',
  get: 'order/deliveryaddress/cache/get',
  quiet: true,
})
export const saveDefaultAddress = endpoint<{ userId: number; deliveryAddress: AddressInfo }>({
  base: 'apiAddress',
  post: 'order/deliveryaddress/cache/save',
  token: 'header',
})

/** The last one on its way to the services. What they say before it is there is out of date. */
let saving: Promise<unknown> = Promise.resolve()

/** The address that the user's orders go to, unless he picks another one. The services know it too. */
export const useDefaultAddress = defineStore('defaultAddress', {
  getters: {
    address: () => useCheckoutMemory().addressInfo,
    is(): (address?: AddressInfo) => boolean {
      return (address) => Boolean(address?.addressId) && address?.addressId === this.address?.addressId
    },
  },
  actions: {
    /** Learns it from the services. Tells whether it is known now, or known that there is none. */
    async load() {
      const { userId, isStillHere } = rememberUser()
      if (!userId) return false
      await saving
      const before = this.address
      const reply = await getDefaultAddress({ userId })
      if (!reply.ok || !isStillHere()) return false
      // What the user has chosen meanwhile is newer.
      if (this.address === before) this.keep(reply.data?.countryCode ? reply.data : undefined)
      return true
    },
    /** Makes an address the default one, here and for the services; without one, there is none any more. */
    async set(address?: AddressInfo) {
      const before = this.address
      this.keep(address)
      const now = this.address
      const { userId, isStillHere } = rememberUser()
      const reply = saveDefaultAddress({ userId, deliveryAddress: address ?? {} })
      saving = reply
      if (!(await reply).ok && this.address === now && isStillHere()) this.keep(before)
    },
    /** Takes it as the services know it. Where the user is at that very address, the place follows its changes. */
    keep(address?: AddressInfo) {
      useCheckoutMemory().addressInfo = address
      usePlace().renew(address)
    },
  },
})
