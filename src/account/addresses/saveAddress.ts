import { showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'
import { addAddress, updateAddress } from './services'
import { tellSaved } from './useAddresses'

/** Saves a new address or an edited one, and tells the user and the open lists. Answers whether it was saved. */
export async function saveAddress(
  sent: Parameters<typeof addAddress>[0],
  isNew: boolean,
  addFailed: MessageKey = 'tips.addFailed',
) {
  const { ok } = await (isNew ? addAddress : updateAddress)(sent, {
    loading: 'common.waiting', otherwise: isNew ? addFailed : 'tips.saveFailed',
  })
  if (ok) {
    showToast(t(isNew ? 'tips.addSuccess' : 'tips.saveSuccess'), { icon: 'success' })
    tellSaved(sent.addressInfo)
  }
  return ok
}
