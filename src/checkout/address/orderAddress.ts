import { findOrderAddress } from '@/account/addresses/pickedAddress'
import { checkAddress, getAddress } from '@/account/addresses/services'
import { useDefaultAddress, usePlace, type AddressInfo } from '@/app/place'
import { useSession } from '@/app/session'
import { chooseAddress } from './chooseAddress'

/** Finds the address that is preselected for an order from this country. */
export async function findAddress(countryCode: string): Promise<AddressInfo | undefined> {
  const defaultAddress = useDefaultAddress()
  const [picked] = await Promise.all([findOrderAddress(), defaultAddress.address ?? defaultAddress.load()])
  return chooseAddress({
    picked,
    byDefault: defaultAddress.address,
    place: usePlace(),
    countryCode,
  })
}

/** The latest version of an address; nothing if it was deleted, or is no longer delivered to. */
export async function renewAddress(address: AddressInfo): Promise<AddressInfo | undefined> {
  const { userId } = useSession()
  const addressId = address.addressId!
  const [latest, usable] = await Promise.all([
    getAddress({ userId, addrId: addressId }),
    checkAddress({ userId, addressId }),
  ])
  if (usable.ok && usable.data?.available === 'N') return
  return latest.ok ? (latest.data ?? undefined) : address
}

/** Whom a shop can ask about an order: the person at the address, or the user. */
export function contactOf(address: AddressInfo | undefined) {
  const { nickName = '', phoneNumber = '' } = useSession().userInfo
  return address
    ? { userName: address.userName ?? '', mobile: dialled(address.mobile, address) }
    : { userName: nickName, mobile: phoneNumber }
}

/** A phone number with its country code. */
export function dialled(phone: string | undefined, { countryArea = '' }: AddressInfo) {
  if (!phone || phone.startsWith('+')) return phone ?? ''
  return countryArea + phone
}
