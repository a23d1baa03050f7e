import { computed, ref, shallowRef } from 'vue'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { latest } from '@/app/http'
import type { AddressInfo } from '@/app/place'
import { useSession, whenReady } from '@/app/session'
import { open, usePage } from '@/kit/pages'
import { addressFormPage, legacyAddressFormPage } from '../routes'
import { listAddresses } from './services'

/** The user's saved addresses and which of them is the default one, read anew whenever the page comes to the front. */
export function useAddresses(list = listAddresses) {
  const { onShow } = usePage()
  const memory = useCheckoutMemory()
  const ask = latest(list)
  /** Those of the older form aren't shown, nor counted. */
  const addresses = shallowRef<AddressInfo[]>()
  const failed = ref(false)

  async function refresh() {
    const { userId } = useSession()
    if (!userId) {
      addresses.value = []
      return
    }
    failed.value = false
    const reply = await ask({ userId })
    if (!reply) return
    if (!reply.ok) failed.value = true
    else addresses.value = listed(reply.data).filter(({ countryArea }) => countryArea)
  }

  /** Whoever opens a page that changes an address asks again for itself, after the answer. */
  onShow(async ({ answered }) => {
    if (answered) return
    await whenReady()
    void memory.loadAddress()
    void refresh()
  })

  return {
    addresses,
    /** A list that was there once stays when it can't be read again. */
    state: computed(() => (addresses.value ? 'done' : failed.value ? 'failed' : 'loading')),
    isDefault: ({ addressId }: AddressInfo) => Boolean(addressId) && addressId === memory.addressInfo?.addressId,
    refresh,
    /** Whoever has no default address has this one from now on. */
    async beDefault(address: AddressInfo) {
      if (!memory.addressInfo?.addressId) await memory.loadAddress()
      if (!memory.addressInfo?.addressId) memory.setDefaultAddress(address)
    },
    async edit(address: AddressInfo) {
      const form = address.countryArea ? addressFormPage : legacyAddressFormPage
      if (await open(form, { action: 'edit' }, address)) await refresh()
    },
  }
}

const listed = (data: AddressInfo[] | { userDeliveryAddress: AddressInfo[] } | null) =>
  (Array.isArray(data) ? data : data?.userDeliveryAddress) ?? []
