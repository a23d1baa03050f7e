import { useDefaultAddress, usePlace, type AddressInfo } from '@/app/place'
import { showModal, showToast } from '@/kit/dialogs'
import { open, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { addressBookPage, addressFormPage } from '../routes'
import { sendOrdersTo } from './pickedAddress'
import { deleteAddress, listAddresses, listOrderAddresses } from './services'
import { makeDefaultIfNone, updateOpenLists, useAddresses } from './useAddresses'

export function useAddressBook() {
  const { query, title, answer } = usePage(addressBookPage)
  const purpose = query.navigationType || '1'
  const isForOrder = purpose === '2'
  if (isForOrder) title.value = t('address.pickAddress')

  const { addresses, state, isDefault, load, edit } = useAddresses(isForOrder ? listOrderAddresses : listAddresses)
  const defaultAddress = useDefaultAddress()
  const place = usePlace()

  async function pick(address: AddressInfo) {
    if (purpose === '1') return edit(address)
    if (purpose !== '5') {
      sendOrdersTo(address)
      void makeDefaultIfNone(address)
    }
    await answer(address)
  }

  async function add() {
    const hadNone = addresses.value?.length === 0
    if (!(await open(addressFormPage)) || !isForOrder) return
    await load()
    // A user who adds their first address during an order wants it sent there.
    const [first] = addresses.value ?? []
    if (hadNone && first) await pick(first)
  }

  const confirmRemoval = () =>
    showModal({
      title: t('address.del'),
      content: t('address.delTip'),
      confirmText: t('common.confirm'),
      cancelText: t('common.cancel'),
      showCancel: true,
    })

  async function remove(address: AddressInfo) {
    const { addressId } = address
    if (!addressId || !(await confirmRemoval())) return
    const { ok } = await deleteAddress({ addressId }, { loading: 'common.waiting', otherwise: 'tips.delFailed' })
    if (!ok) return
    showToast(t('tips.delSuccess'), { icon: 'success' })
    if (isDefault(address)) {
      void defaultAddress.set()
      sendOrdersTo()
    }
    if (place.addressInfo?.addressId === addressId) place.set({ ...place.$state, addressInfo: undefined })
    updateOpenLists({ deleted: addressId })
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
