import { isSameCountry, placeOf, useDefaultAddress, usePlace, type AddressInfo } from '@/app/place'
import { showModal, showToast } from '@/kit/dialogs'
import { open, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { addressBookPage, addressFormPage } from '../routes'
import { deleteAddress, listAddresses, listOrderAddresses, saveChosenAddress } from './services'
import { tellDeleted, useAddresses } from './useAddresses'

export function useAddressBook() {
  const { query, title, answer } = usePage(addressBookPage)
  const job = query.navigationType || '1'
  const isForOrder = job === '2'
  if (isForOrder) title.value = t('address.pickAddress')

  const { addresses, state, isDefault, beDefault, load, edit } = useAddresses(
    isForOrder ? listOrderAddresses : listAddresses,
  )
  const defaultAddress = useDefaultAddress()
  const place = usePlace()

  /** An order goes to this address, and the app works for the city where it lies. */
  function choose(address: AddressInfo) {
    void saveChosenAddress(address)
    if (liesElsewhere(address)) place.set(placeOf(address))
    void beDefault(address)
  }

  function liesElsewhere({ city, countryCode }: AddressInfo) {
    if (!countryCode) return false
    return !isSameCountry(countryCode, place.countryCode) || Boolean(city && city !== place.city)
  }

  async function pick(address: AddressInfo) {
    if (job === '1') return edit(address)
    if (job !== '5') choose(address)
    await answer(address)
  }

  /** Whoever adds the first address on the way to an order wants this one. */
  async function add() {
    if (!(await open(addressFormPage)) || !isForOrder) return
    await load()
    const [only, ...others] = addresses.value ?? []
    if (only && !others.length) await pick(only)
  }

  async function remove(address: AddressInfo) {
    const { addressId } = address
    if (
      !addressId
      || !(await showModal({
        title: t('address.del'),
        content: t('address.delTip'),
        confirmText: t('common.confirm'),
        cancelText: t('common.cancel'),
        showCancel: true,
      }))
    )
      return

    const { ok } = await deleteAddress({ addressId }, { loading: 'common.waiting', otherwise: 'tips.delFailed' })
    if (!ok) return
    showToast(t('tips.delSuccess'), { icon: 'success' })
    if (isDefault(address)) {
      void defaultAddress.set()
      void saveChosenAddress({})
    }
    if (place.addressInfo?.addressId === addressId) place.set({ ...place.$state, addressInfo: undefined })
    tellDeleted(addressId)
  }

  return {
    addresses,
    state,
    isDefault,
    load,
    pick,
    edit,
    add,
    remove,
    hint: t(isForOrder ? 'address.clicePickAdd' : 'address.clickEditAdd'),
  }
}
