import { watch, shallowRef } from 'vue'
import { useDefaultAddress, type AddressInfo } from '@/app/place'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { open } from '@/kit/pages'
import { addressFormPage, legacyAddressFormPage } from '../routes'
import { listAddresses, type AddressList } from './services'

/** What was saved or deleted last. Every list that is open follows. */
const changed = shallowRef<{ saved?: AddressInfo; deleted?: number }>({})

export const tellSaved = (saved: AddressInfo) => {
  changed.value = { saved }
}
export const tellDeleted = (deleted: number) => {
  changed.value = { deleted }
}

/** The addresses in an answer. Those of the older form aren't shown, nor counted. */
const addressesIn = (data: AddressList | null) =>
  ((Array.isArray(data) ? data : data?.userDeliveryAddress) ?? []).filter(({ countryArea }) => countryArea)

/** The user's saved addresses, and which of them is the default one. */
export function useAddresses(list = listAddresses) {
  const defaultAddress = useDefaultAddress()

  const {
    data: addresses,
    state,
    load,
  } = useLoaded(
    async () => {
      const { userId } = useSession()
      if (!userId) return { ok: true, data: [] }
      void defaultAddress.load()
      return mapReply(await list({ userId }), addressesIn)
    },
    { onReturn: true },
  )

  watch(changed, ({ saved, deleted }) => {
    addresses.value = addresses.value
      ?.filter(({ addressId }) => addressId !== deleted)
      .map((address) => (address.addressId === saved?.addressId ? { ...address, ...saved } : address))
    void load()
  })

  return {
    addresses,
    state,
    load,
    isDefault: (address: AddressInfo) => defaultAddress.is(address),
    /** Whoever has no default address has this one from now on. */
    async beDefault(address: AddressInfo) {
      const isKnown = defaultAddress.address?.addressId || (await defaultAddress.load())
      if (isKnown && !defaultAddress.address?.addressId) await defaultAddress.set(address)
    },
    edit: (address: AddressInfo) =>
      open(address.countryArea ? addressFormPage : legacyAddressFormPage, { action: 'edit' }, address),
  }
}
