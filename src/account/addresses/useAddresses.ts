import { watch, shallowRef } from 'vue'
import { useDefaultAddress, type AddressInfo } from '@/app/place'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { open } from '@/kit/pages'
import { addressFormPage, legacyAddressFormPage } from '../routes'
import { addressesIn, listAddresses } from './services'

interface AddressChange {
  saved?: AddressInfo
  /** The id of a deleted address. */
  deleted?: number
}
const lastChange = shallowRef<AddressChange>({})

/** Shows a saved or deleted address in every open list. */
export const updateOpenLists = (change: AddressChange) => {
  lastChange.value = change
}

/** The user's saved addresses, and which of them is the default one. */
export function useAddresses(list = listAddresses) {
  const defaultAddress = useDefaultAddress()

  const {
    data: addresses,
    state,
    load,
  } = useLoaded(
    async () => {
      const { isVisitor, userId } = useSession()
      // Only visitors have none for certain: a user may not be signed in again yet.
      if (!userId) return isVisitor ? { ok: true, data: [] } : { ok: false }
      void defaultAddress.load()
      return mapReply(await list({ userId }), addressesIn)
    },
    { onReturn: true },
  )

  watch(lastChange, ({ saved, deleted }) => {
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
    edit: (address: AddressInfo) =>
      open(address.countryArea ? addressFormPage : legacyAddressFormPage, { action: 'edit' }, address),
  }
}

/** Makes this the default address of a user who has none. */
export async function makeDefaultIfNone(address: AddressInfo) {
  const defaultAddress = useDefaultAddress()
  const isLoaded = defaultAddress.address?.addressId || (await defaultAddress.load())
  if (isLoaded && !defaultAddress.address?.addressId) await defaultAddress.set(address)
}
