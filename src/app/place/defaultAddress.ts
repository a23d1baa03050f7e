import { defineStore } from 'pinia'
import { useCheckoutMemory } from '../checkoutMemory'
import { endpoint } from '../services/http'
import { rememberUser, useSession } from '../session/store'
import { addressNumbers, type AddressInfo } from './address'
import { usePlace } from './store'

export const getDefaultAddress = endpoint<{ userId: number }, AddressInfo | undefined>({
  base: 'apiAddress',
  get: 'order/deliveryaddress/cache/get',
  numbers: addressNumbers,
  quiet: true,
})
export const saveDefaultAddress = endpoint<{ userId: number; deliveryAddress: AddressInfo }>({
  base: 'apiAddress',
  post: 'order/deliveryaddress/cache/save',
  token: 'header',
})

/** The last change that is being saved. Until then the services answer the old address. */
let saving: Promise<unknown> = Promise.resolve()

/** The address for the user's orders, unless they pick another one. The services store it too. */
export const useDefaultAddress = defineStore('defaultAddress', {
  getters: {
    /** Users whose session has ended find it again when they sign in. Until then nobody sees it. */
    address: () => (useSession().isVisitor ? undefined : useCheckoutMemory().addressInfo),
    is(): (address?: AddressInfo) => boolean {
      return (address) => Boolean(address?.addressId) && address?.addressId === this.address?.addressId
    },
  },
  actions: {
    /** Loads it from the services. Returns whether they answered; there may be no default address. */
    async load() {
      const { userId, isStillHere } = rememberUser()
      if (!userId) return false
      await saving
      const current = this.address
      const reply = await getDefaultAddress({ userId })
      if (!reply.ok || !isStillHere()) return false
      // The user may have chosen a newer one meanwhile.
      if (this.address === current) this.setLocally(reply.data?.countryCode ? reply.data : undefined)
      return true
    },
    /** Makes an address the default one, here and on the server. Without an address, it clears the default one. */
    async set(address?: AddressInfo) {
      const previous = this.address
      this.setLocally(address)
      const current = this.address
      const { userId, isStillHere } = rememberUser()
      const reply = saveDefaultAddress({ userId, deliveryAddress: address ?? {} }, { otherwise: 'tips.requestFailed' })
      saving = reply
      if (!(await reply).ok && this.address === current && isStillHere()) this.setLocally(previous)
    },
    /** Changes it in the app only, and the place with it if that is the same address. */
    setLocally(address?: AddressInfo) {
      useCheckoutMemory().addressInfo = address
      usePlace().renewAddress(address)
    },
  },
})
