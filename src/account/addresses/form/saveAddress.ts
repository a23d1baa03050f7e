import type { AddressInfo } from '@/app/place'
import { showFailure } from '@/app/services/calls'
import { isUnanswered } from '@/app/services/http'
import { useSession } from '@/app/session'
import { asUser } from '@/app/session/asUser'
import { showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'
import { addAddress, addressesIn, listAddresses, updateAddress } from '../services'
import { updateOpenLists } from '../useAddresses'

/** Saves a new or an edited address, and returns it as it was saved. */
export async function saveAddress(
  sent: Parameters<typeof addAddress>[0],
  isNew: boolean,
  addFailed: MessageKey = 'tips.addFailed',
) {
  const saved = await asUser(async (): Promise<AddressInfo | undefined> => {
    const addressInfo = { ...sent.addressInfo, userId: useSession().userId }
    const save = isNew ? addAddress : updateAddress
    const reply = await save({ ...sent, addressInfo }, { loading: 'common.waiting' })
    if (reply.ok || (isNew && isUnanswered(reply) && (await isAdded(addressInfo)))) return addressInfo
    showFailure(reply, isNew ? addFailed : 'tips.saveFailed')
  })
  if (!saved) return
  showToast(t(isNew ? 'tips.addSuccess' : 'tips.saveSuccess'), { icon: 'success' })
  updateOpenLists({ saved })
  return saved
}

/** Maybe only the answer got lost. Another try would then add the address twice. */
async function isAdded(sent: AddressInfo) {
  const found = await findAdded(sent)
  return found?.userName === sent.userName && found?.mobile === sent.mobile
}

/** Finds an address that was added a moment ago among the saved ones. Only the services know its id. */
export async function findAdded({ addressDetail, unitNo }: AddressInfo) {
  const reply = await listAddresses({ userId: useSession().userId }, { loading: 'common.waiting' })
  return addressesIn(reply.ok ? reply.data : undefined)
    .filter((one) => one.addressDetail === addressDetail && one.unitNo === unitNo)
    .toSorted((one, other) => other.addressId! - one.addressId!)[0]
}
