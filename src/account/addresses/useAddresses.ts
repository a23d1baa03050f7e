import { computed, ref, shallowRef, watch } from 'vue'
import { latest } from '@/app/http'
import { useDefaultAddress, type AddressInfo } from '@/app/place'
import { useSession, whenReady } from '@/app/session'
import { open, usePage } from '@/kit/pages'
import { addressFormPage, legacyAddressFormPage } from '../routes'
import { listAddresses } from './services'

/** What was saved or deleted last. Every list that is open follows. */
const changed = shallowRef<{ saved?: AddressInfo; deleted?: number }>({})

export const tellSaved = (saved: AddressInfo) => { changed.value = { saved } }
export const tellDeleted = (deleted: number) => { changed.value = { deleted } }

/** The user's saved addresses and which of them is the default one, read anew whenever the page comes to the front. */
export function useAddresses(list = listAddresses) {
  const { onShow } = usePage()
  const defaultAddress = useDefaultAddress()
  const ask = latest(list)
  /** Those of the older form aren't shown, nor counted. */
  const addresses = shallowRef<AddressInfo[]>()
  const failed = ref(false)

  let newest: Promise<void> | undefined
  /** Done once the list is as new as can be, also when another refresh has overtaken this one. */
  const refresh = () => (newest = readAgain())

  async function readAgain(): Promise<void> {
    const { userId } = useSession()
    if (!userId) {
      addresses.value = []
      return
    }
    failed.value = false
    const reply = await ask({ userId })
    if (!reply) return newest
    if (!reply.ok) failed.value = true
    else addresses.value = listed(reply.data).filter(({ countryArea }) => countryArea)
  }

  watch(changed, ({ saved, deleted }) => {
    addresses.value = addresses.value
      ?.filter(({ addressId }) => addressId !== deleted)
      .map((address) => (address.addressId === saved?.addressId ? { ...address, ...saved } : address))
    void refresh()
  })

  onShow(async ({ answered }) => {
    if (answered) return
    await whenReady()
    void defaultAddress.load()
    void refresh()
  })

  return {
    addresses,
    /** A list that was there once stays when it can't be read again. */
    state: computed(() => (addresses.value ? 'done' : failed.value ? 'failed' : 'loading')),
    isDefault: (address: AddressInfo) => defaultAddress.is(address),
    refresh,
    /** Done with the refresh that is under way. */
    refreshed: () => newest,
    /** Whoever has no default address has this one from now on. */
    async beDefault(address: AddressInfo) {
      const isKnown = defaultAddress.address?.addressId || await defaultAddress.load()
      if (isKnown && !defaultAddress.address?.addressId) await defaultAddress.set(address)
    },
    edit: (address: AddressInfo) =>
      open(address.countryArea ? addressFormPage : legacyAddressFormPage, { action: 'edit' }, address),
  }
}

const listed = (data: AddressInfo[] | { userDeliveryAddress: AddressInfo[] } | null) =>
  (Array.isArray(data) ? data : data?.userDeliveryAddress) ?? []
