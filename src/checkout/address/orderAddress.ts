import { checkAddress, getAddress, getChosenAddress } from '@/account/addresses/services'
import { useDefaultAddress, usePlace, type AddressInfo } from '@/app/place'
import { useSession } from '@/app/session'
import { chooseAddress } from './chooseAddress'

/** Finds the address that an order goes to. */
export async function findAddress(): Promise<AddressInfo | undefined> {
  const defaultAddress = useDefaultAddress()
  const [picked] = await Promise.all([
    getChosenAddress({ userId: useSession().userId }),
    defaultAddress.address ?? defaultAddress.load(),
  ])
  return chooseAddress({
    picked: picked.ok ? picked.data : undefined,
    byDefault: defaultAddress.address,
    place: usePlace(),
  })
}

/** An address as it is by now; nothing where it is gone, or no order can go there any more. */
export async function renewAddress(address: AddressInfo): Promise<AddressInfo | undefined> {
  const { userId } = useSession()
  const addressId = address.addressId!
  const [known, usable] = await Promise.all([
    getAddress({ userId, addrId: addressId }),
    checkAddress({ userId, addressId }),
  ])
  if (usable.ok && usable.data?.available === 'N') return
  return known.ok ? (known.data ?? undefined) : address
}

/** A phone number as it is dialled from anywhere. */
export function dialled(phone: string | undefined, { countryArea = '' }: AddressInfo) {
  if (!phone || phone.startsWith('+')) return phone ?? ''
  return countryArea + phone
}
